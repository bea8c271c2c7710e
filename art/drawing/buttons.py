"""Buttons, tabs and tiles."""

from .paint import *
from .signs import icon

ON_FACE = {INK: "ink", CREAM: "cream"}  # the icon that goes with a caption


def button(width, height, caption="", tone="gold", state="normal", sign=None):
    """A pill. State: normal, pressed or disabled. Sign: an icon's name or a small picture before the caption."""
    unit = min(1, height / 72)
    w, h, lip = width - 8 * unit, height - 12 * unit, 3 * max(unit, 0.5)
    tone = "grey" if state == "disabled" else tone
    dark, colour, shade = TONES[tone][2:]
    face, middle = h - lip, -lip / 2 + (lip * 0.7 if state == "pressed" else 0)
    svg = (
        box(w - 6 * unit, h - 2 * unit, h, shadow(0.45 * unit**0.5, 2), 0, 4 * unit)
        + box(w, h, h, fill(dark))
        + box(w, face, h, fill(tone), 0, middle)
        + box(w - 12 * unit, face * 0.44, h, fill("gloss"), 0, middle - face * 0.22 + 1.5 * unit)
        + outline(w, face, h, "rim", 1.6 * unit, 1, 0, middle)
    )
    if state == "pressed":
        svg += box(w, face, h, fill(dark, 0.34), 0, middle)
    if isinstance(sign, str):
        sign = icon(h * 0.56, sign, ON_FACE.get(colour, "pale"))
    mark, gap = (sign.width, h * 0.14 if caption else 0) if sign else (0, 0)
    size = fitting(caption, w - h * 0.6 - mark - gap, h * 0.5)
    if not sign:
        return Picture(
            width,
            height,
            svg + words(caption, size, colour, 0, middle, spacing=size * 0.13 if len(caption) <= 3 else 0, shade=shade),
        )
    left = -(mark + gap + words_width(caption, size)) / 2
    return Picture(
        width,
        height,
        svg
        + sign.at(left + mark / 2, middle)
        + words(caption, size, colour, left + mark + gap, middle, "start", shade=shade),
    )


def round_button(size, sign, tone="blue", state="normal"):
    """A disc with an icon. Jade and wine have the gold rim of the lobby's menu."""
    tone = "grey" if state == "disabled" else tone
    dark, colour = TONES[tone][2:4]
    sunk = 1.5 if state == "pressed" else 0
    if tone in ("jade", "wine"):
        paints = "gold"
        face = disc(26, f'{fill(tone)} {edge("goldDeep", 2.4)}') + path(
            "M-20-12A24 24 0 0 1 20-12A31 23 0 0 0-20-12Z", fill("#ffffff", 0.2)
        )
    else:
        paints = ON_FACE.get(colour, "pale")
        face = disc(27, fill(dark)) + moved(
            path("M-27 0A27 27 0 0 1 27 0A27 24 0 0 1-27 0Z", fill(tone))
            + path("M-22.1-8.1A23.5 23.5 0 0 1 22.1-8.1Q0-16.7-22.1-8.1Z", fill("gloss"))
            + disc(25.4, line("rim", 1.6), 0, -0.8),
            f"translate(0 {sunk})",
        )
    if state == "pressed":
        face += disc(27, fill(dark, 0.34))
    return scaled(size, 63, disc(27, shadow(0.4, 2), 0, 3) + face + icon(29, sign, paints).at(0, sunk - 1))


def plate_button(width, height, caption="", sign=None, tone="wine", state="normal"):
    """A plate with a gold rim: the icon stands above the caption, or beside it when the plate is wide."""
    w, h = width - 2, height - 6
    tone = "grey" if state == "disabled" else tone
    radius = min(18, h * 0.26)
    colour, paints, rim = (CREAM, "gold", "goldDeep") if tone != "grey" else ("#d8ddda", "pale", "silver")
    svg = (
        box(w, h, radius, shadow(0.45), 0, 2)
        + box(w - 2, h - 2, radius, f"{fill(tone)} {edge(rim, 2)}", 0, -1)
        + box(w - 8, h * 0.34, radius - 3, fill("gloss"), 0, 3 - h * 0.33)
    )
    if state == "pressed":
        svg += box(w, h, radius, shadow(0.28), 0, -1)
    if not sign:
        svg += words(caption, fitting(caption, w - 24, h * 0.42), colour, shade="#000000")
    elif width < height * 1.45:
        size = fitting(caption, w - 10, min(27, h * 0.27))
        svg += icon(h * 0.46, sign, paints).at(0, -h * 0.19) + words(
            caption, size, colour, 0, h * 0.27, shade="#000000"
        )
    else:
        mark, size = h * 0.5, fitting(caption, w - h * 0.95, h * 0.42)
        left = -(mark + 5 + words_width(caption, size)) / 2
        svg += icon(mark, sign, paints).at(left + mark / 2, -1) + words(
            caption, size, colour, left + mark + 5, -1, "start", shade="#000000"
        )
    return Picture(width, height, svg)


def back_button(width=104, height=60, caption="返回"):
    """Leaves a page; stands at the left end of the title bar."""
    return plate_button(width, height, caption, "back")


def close_button(size=56, state="normal"):
    """Closes a pop-up; sits on its upper right corner."""
    return round_button(size, "cross", "red", state)


def tab(width, height, caption="", on=True):
    """A tab. The one that is off ends 10 higher, as if it lay behind."""
    size = fitting(caption, width - 40, min(31, height * 0.47))
    if on:
        return Picture(
            width,
            height,
            box(width, height, 16, fill("red"))
            + box(width - 10, height * 0.42, 12, fill("gloss"), 0, 4 - height * 0.27)
            + outline(width, height, 16, "goldDeep", 2.4)
            + words(caption, size, "#fff0c0", spacing=size * 0.1, shade="#2a0703"),
        )
    return Picture(
        width,
        height,
        box(width, height - 10, 16, fill("#10211f", 0.72), 0, -5)
        + outline(width, height - 10, 16, LINE, 1.4, 0.38, 0, -5)
        + words(caption, size, TAN, 0, -5, spacing=size * 0.1),
    )


def tile(width, height, caption, art, tone="red"):
    """A game or a place to play: a picture with its name."""
    h, side = height - 4, width / 2
    foot = (
        f"M{-side:g} {h * .225:g}H{side:g}V{h / 2 - 20:g}A20 20 0 0 1 {side - 20:g} {h / 2:g}"
        f"H{20 - side:g}A20 20 0 0 1 {-side:g} {h / 2 - 20:g}Z"
    )
    face = (
        box(width, h, 20, fill(tone))
        + disc(min(width, h) * 0.38, fill("glow"), 0, -h * 0.1)
        + box(width - 6, h * 0.2, 17, fill("shine", 0.4), 0, 3 - h * 0.4)
        + art.at(0, -h * 0.13)
        + path(foot, fill("#2a0d05", 0.62))
        + outline(width, h, 20, "goldDeep", 3)
        + words(caption, fitting(caption, width * 0.86, min(27, h * 0.17)), CREAM, 0, h * 0.355, shade="#000000")
    )
    return Picture(width, height, box(width, height, 20, fill("#4a2408")) + moved(face, "translate(0 -2)"))
