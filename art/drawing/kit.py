"""The kit: one function for each kind of picture, sized by its arguments.

Sizes are those of the picture files: the soft shadow lies inside them.
"""
import math

from . import icons  # defines the stencils
from .paint import *

# ---- words and signs ------------------------------------------------------------------------------------------

LETTERS = {  # face, shade below
    "cream": (CREAM, "#06303f"), "gold": ("gold", "#3a1206"), "ink": (INK, "#fff8e0"), "grey": ("#d8ddda", "#3c4340")}
EMBOSSED = (  # the layers of a title: down, outline, paint, opacity
    (5, 9, "#2a0703", .45), (3, 8, "#6b1d0a", 1), (0, 8, "#8a2a10", 1), (1.2, 3, "#d98f2f", 1), (0, 1.6, "letters", 1))


def embossed(text, size, spacing):
    """Golden letters for titles."""
    unit = size / 60
    style = f'{FONT} font-size="{size:g}" font-weight="700" text-anchor="middle" letter-spacing="{spacing:g}" stroke-linejoin="round"'
    return "".join(f'<text x="{spacing / 2:g}" y="{(22 + down) * unit:g}" {style} {fill(face, opacity)} {edge(face, around * unit)}>{text}</text>'
                   for down, around, face, opacity in EMBOSSED)


def lettering(width, height, text, tone="cream"):
    """A caption as a picture: cream, gold, ink or grey for buttons and panels, title for page titles."""
    size = fitting(text, width * .96, height * (.7 if tone == "title" else .76))
    spacing = min(size * .14, (width * .96 - words_width(text, size)) / len(text))
    if tone == "title":
        return Picture(width, height, embossed(text, size, spacing))
    face, shade = LETTERS[tone]
    return Picture(width, height, words(text, size, face, spacing=spacing, shade=shade))


DIGITS = {  # the number colours of the program: face, rim
    "Gold": ("gold", "#5a2a08"), "BigGold": ("gold", "#5a2a08"), "Green": ("#8fdc9a", "#0d3b22"), "thin_Yellow": ("#ffe27a", "#4a3208"),
    "weakBlue": ("#a6edff", "#12475a"), "Blue": ("#bfeaff", "#0b2b3a"), "PaleBlue": ("#dff5ff", "#1d5266"), "BestList": ("#cfe9f5", "#123a4a"),
    "White": ("#ffffff", "#23302e"), "DeepBlue": ("#0d4f86", None), "deepred": ("#b3241a", None), "HollowGreen": ("#fffdf0", "#1d6247"),
    "Faded": ("#8a8378", None),
}


def digit(width, height, character, tone="Gold"):
    """One character of a number: 0 to 9 + - , . 万 亿 元."""
    face, rim = DIGITS[tone]
    size = min(height * .86, width * 1.5) * (.92 if is_wide(character) else 1)
    return Picture(width, height, words("−" if character == "-" else character, size, face, rim=rim))


def number(height, text, tone="Gold"):
    """A row of digits, laid edge to edge as the program does it."""
    widths = [height * (.36 if c in ",." else .95 if is_wide(c) else .59) for c in text]
    places = [sum(widths[:i]) + w / 2 - sum(widths) / 2 for i, w in enumerate(widths)]
    return group(sum(widths), height, *((digit(height * .59, height, c, tone), x, 0) for c, x in zip(text, places)))


def digit_strip(width, height, tone="White", characters="0123456789"):
    """Equal cells in one picture, for numbers that are cut out of a strip."""
    step = width / len(characters)
    return group(width, height, *((digit(step, height, c, tone), step * (i + .5) - width / 2, 0) for i, c in enumerate(characters)))


PAINTS = {"cream": CREAM, "ink": INK, "tan": TAN, "pale": "#d8ddda", "leaf": "#3fae6c", "lacquer": "#d0402b", "pink": "#ff9db0", "sky": "#7fd0ff"}


def stencilled(name, look, whole=False):
    """Paint that falls through the stencil of an icon; whole: without its cuts, and with a rim."""
    return box(48, 48, 0, f'mask="url(#{"shape" if whole else "icon"}-{name})" {look}')


def icon(size, name, tone="gold"):
    """A simple icon in one colour; see icons.py for the names."""
    shade = "" if tone == "ink" else moved(stencilled(name, shadow(.28)), "translate(0 1.6)")
    return scaled(size, 42, shade + stencilled(name, fill(PAINTS.get(tone, tone))))


def emblem(size, name, tone="red"):
    """The same icon as a coloured thing with golden details, for prizes, tools and goods."""
    return scaled(size, 46, moved(stencilled(name, shadow(.3), True), "translate(0 2)")
                  + stencilled(name, fill("goldDeep"), True) + stencilled(name, fill(tone)))


# ---- buttons --------------------------------------------------------------------------------------------------

ON_FACE = {INK: "ink", CREAM: "cream"}  # the icon that goes with a caption


def button(width, height, caption="", tone="gold", state="normal", sign=None):
    """A pill. State: normal, pressed or disabled. Sign: an icon's name or a small picture before the caption."""
    unit = min(1, height / 72)
    w, h, lip = width - 8 * unit, height - 12 * unit, 3 * max(unit, .5)
    tone = "grey" if state == "disabled" else tone
    dark, colour, shade = TONES[tone][2:]
    face, middle = h - lip, -lip / 2 + (lip * .7 if state == "pressed" else 0)
    svg = (box(w - 6 * unit, h - 2 * unit, h, shadow(.45 * unit ** .5, 2), 0, 4 * unit) + box(w, h, h, fill(dark)) + box(w, face, h, fill(tone), 0, middle)
           + box(w - 12 * unit, face * .44, h, fill("gloss"), 0, middle - face * .22 + 1.5 * unit)
           + outline(w, face, h, "rim", 1.6 * unit, 1, 0, middle))
    if state == "pressed":
        svg += box(w, face, h, fill(dark, .34), 0, middle)
    if isinstance(sign, str):
        sign = icon(h * .56, sign, ON_FACE.get(colour, "pale"))
    mark, gap = (sign.width, h * .14 if caption else 0) if sign else (0, 0)
    size = fitting(caption, w - h * .6 - mark - gap, h * .5)
    if not sign:
        return Picture(width, height, svg + words(caption, size, colour, 0, middle, spacing=size * .13 if len(caption) <= 3 else 0, shade=shade))
    left = -(mark + gap + words_width(caption, size)) / 2
    return Picture(width, height, svg + sign.at(left + mark / 2, middle) + words(caption, size, colour, left + mark + gap, middle, "start", shade=shade))


def round_button(size, sign, tone="blue", state="normal"):
    """A disc with an icon. Jade and wine have the gold rim of the lobby's menu."""
    tone = "grey" if state == "disabled" else tone
    dark, colour = TONES[tone][2:4]
    sunk = 1.5 if state == "pressed" else 0
    if tone in ("jade", "wine"):
        paints = "gold"
        face = (disc(26, f'{fill(tone)} {edge("goldDeep", 2.4)}')
                + path("M-20-12A24 24 0 0 1 20-12A31 23 0 0 0-20-12Z", fill("#ffffff", .2)))
    else:
        paints = ON_FACE.get(colour, "pale")
        face = disc(27, fill(dark)) + moved(
            path("M-27 0A27 27 0 0 1 27 0A27 24 0 0 1-27 0Z", fill(tone))
            + path("M-22.1-8.1A23.5 23.5 0 0 1 22.1-8.1Q0-16.7-22.1-8.1Z", fill("gloss"))
            + disc(25.4, line("rim", 1.6), 0, -.8), f"translate(0 {sunk})")
    if state == "pressed":
        face += disc(27, fill(dark, .34))
    return scaled(size, 63, disc(27, shadow(.4, 2), 0, 3) + face + icon(29, sign, paints).at(0, sunk - 1))


def plate_button(width, height, caption="", sign=None, tone="wine", state="normal"):
    """A plate with a gold rim: the icon stands above the caption, or beside it when the plate is wide."""
    w, h = width - 2, height - 6
    tone = "grey" if state == "disabled" else tone
    radius = min(18, h * .26)
    colour, paints, rim = (CREAM, "gold", "goldDeep") if tone != "grey" else ("#d8ddda", "pale", "silver")
    svg = (box(w, h, radius, shadow(.45), 0, 2) + box(w - 2, h - 2, radius, f"{fill(tone)} {edge(rim, 2)}", 0, -1)
           + box(w - 8, h * .34, radius - 3, fill("gloss"), 0, 3 - h * .33))
    if state == "pressed":
        svg += box(w, h, radius, shadow(.28), 0, -1)
    if not sign:
        svg += words(caption, fitting(caption, w - 24, h * .42), colour, shade="#000000")
    elif width < height * 1.45:
        size = fitting(caption, w - 10, min(27, h * .27))
        svg += icon(h * .46, sign, paints).at(0, -h * .19) + words(caption, size, colour, 0, h * .27, shade="#000000")
    else:
        mark, size = h * .5, fitting(caption, w - h * .95, h * .42)
        left = -(mark + 5 + words_width(caption, size)) / 2
        svg += icon(mark, sign, paints).at(left + mark / 2, -1) + words(caption, size, colour, left + mark + 5, -1, "start", shade="#000000")
    return Picture(width, height, svg)


def back_button(width=104, height=60, caption="返回"):
    """Leaves a page; stands at the left end of the title bar."""
    return plate_button(width, height, caption, "back")


def close_button(size=56, state="normal"):
    """Closes a pop-up; sits on its upper right corner."""
    return round_button(size, "cross", "red", state)


def tab(width, height, caption="", on=True):
    """A tab. The one that is off ends 10 higher, as if it lay behind."""
    size = fitting(caption, width - 40, min(31, height * .47))
    if on:
        return Picture(width, height, box(width, height, 16, fill("red")) + box(width - 10, height * .42, 12, fill("gloss"), 0, 4 - height * .27)
                       + outline(width, height, 16, "goldDeep", 2.4) + words(caption, size, "#fff0c0", spacing=size * .1, shade="#2a0703"))
    return Picture(width, height, box(width, height - 10, 16, fill("#10211f", .72), 0, -5) + outline(width, height - 10, 16, LINE, 1.4, .38, 0, -5)
                   + words(caption, size, TAN, 0, -5, spacing=size * .1))


def tile(width, height, caption, art, tone="red"):
    """A game or a place to play: a picture with its name."""
    h, side = height - 4, width / 2
    foot = (f"M{-side:g} {h * .225:g}H{side:g}V{h / 2 - 20:g}A20 20 0 0 1 {side - 20:g} {h / 2:g}"
            f"H{20 - side:g}A20 20 0 0 1 {-side:g} {h / 2 - 20:g}Z")
    face = (box(width, h, 20, fill(tone)) + disc(min(width, h) * .38, fill("glow"), 0, -h * .1) + box(width - 6, h * .2, 17, fill("shine", .4), 0, 3 - h * .4)
            + art.at(0, -h * .13) + path(foot, fill("#2a0d05", .62)) + outline(width, h, 20, "goldDeep", 3)
            + words(caption, fitting(caption, width * .86, min(27, h * .17)), CREAM, 0, h * .355, shade="#000000"))
    return Picture(width, height, box(width, height, 20, fill("#4a2408")) + moved(face, "translate(0 -2)"))


# ---- grounds --------------------------------------------------------------------------------------------------

def page(width=640, height=1136):
    """The ground of a full-screen page: jade, darker than the lobby, so that light blue and yellow texts stand out."""
    return Picture(width, height, box(width, height, 0, fill("page")) + box(width, height, 0, fill("coins", .07) + ' mask="url(#atEdges)"'))


def panel(width, height, tone="dark", radius=22):
    """Dark and cream panels carry pop-ups and have a shadow; ink is see-through and lies flat on a page."""
    if tone == "ink":
        return Picture(width, height, box(width, height, 18, fill("panelInk")) + outline(width, height, 18, LINE, 1.5, .7))
    w, h = width - 16, height - 20
    ground, inner, opacity = {"dark": ("panelDark", LINE, .25), "cream": ("panelCream", "#d9a94f", .5)}[tone]
    return Picture(width, height, box(w - 4, h - 4, radius, shadow(.5, 4), 0, 5) + box(w, h, radius, fill(ground), 0, -2)
                   + outline(w, h, radius, LINE, 2, 1, 0, -2) + outline(w - 13, h - 13, radius - 6, inner, 1, opacity, 0, -2))


SLICES = {  # ground, its opacity, line, its opacity
    "dark": ("#122a27", 1, LINE, 1), "ink": ("#10211f", .8, LINE, .6), "cream": ("#fff6e0", 1, LINE, 1), "white": ("#fffdf6", 1, "#cfae6c", 1),
    "sand": ("#f6d27c", 1, LINE, 1), "veil": ("#000000", .5, "#000000", 0)}


def nine_slice(tone="dark", size=60):
    """A small panel made for stretching: corners and lines keep clear of the 2 x 2 points at a third of its size."""
    ground, solid, rim, strength = SLICES[tone]
    radius = 0 if tone == "veil" else min(18, size * .27)
    return Picture(size, size, box(size, size, radius, fill(ground, solid)) + outline(size, size, radius, rim, 1.6, strength))


def cutting(x, y, width, height, svg, view):
    """A window of a drawing, stretched to a rectangle."""
    return (f'<svg x="{x:g}" y="{y:g}" width="{width:g}" height="{height:g}" viewBox="{" ".join(f"{v:g}" for v in view)}"'
            f' preserveAspectRatio="none">{svg}</svg>')


def part_of(picture, x, y, width, height):
    """What a frame around (x, y) shows of a picture."""
    view = x - width / 2, y - height / 2, width, height
    return Picture(width, height, cutting(-width / 2, -height / 2, width, height, picture.svg, view))


def stretched(picture, width, height, at=1 / 3):
    """A nine-slice picture as the program shows it: only the 2 x 2 points at a third of its size stretch."""
    def cuts(old, new):
        near = round(old * at)
        far = old - near - 2
        return (-old / 2, near, -new / 2, near), (near - old / 2, 2, near - new / 2, new - near - far), (old / 2 - far, far, new / 2 - far, far)
    return Picture(width, height, "".join(cutting(nx, ny, nw, nh, picture.svg, (ox, oy, ow, oh))
                                          for ox, ow, nx, nw in cuts(picture.width, width) for oy, oh, ny, nh in cuts(picture.height, height)))


def field(width, height, tone="cream"):
    """The ground of an edit box or a value, fit for stretching: cream for dark text, dark for light text."""
    radius = min(12, height * .3, width * .3)
    if tone == "dark":
        return Picture(width, height, box(width, height, radius, fill("#050e0c", .62)) + outline(width, height, radius, LINE, 1, .32))
    return Picture(width, height, box(width, height, radius, fill("#fffaf0")) + box(width - 3, 5, 2.5, fill("#7a5520", .13), 0, 4.5 - height / 2)
                   + outline(width, height, radius, "#c99a4e", 1.6))


def title_bar(width=640, height=94, caption=""):
    """The red lacquer beam at the top of a page."""
    h = height - 6  # its shadow takes the rest
    svg = (box(width, height, 0, shadow(.22)) + box(width, h, 0, fill("beam"), 0, -3)
           + box(width, h, 0, fill("fret", .1) + ' mask="url(#atEnds)"', 0, -3)
           + box(width, 4, 0, fill("goldDeep"), 0, height / 2 - 8) + box(width, 1, 0, fill(GOLD, .5), 0, height / 2 - 14))
    return Picture(width, height, svg + (lettering(width * .5, h * .72, caption, "title").at(0, -5) if caption else ""))


RIBBONS = {  # face, tails, folds, letters
    "red": ("red", "#7d1a10", "#3d0c06", "gold"), "green": ("green", "#14503a", "#08251d", "gold"), "slate": ("grey", "#4c5350", "#2b302e", "silver")}


def ribbon(width, height, caption, tone="red"):
    """Heads a pop-up or tells a result; slate is for a lost hand."""
    face, tails, folds, letters = RIBBONS[tone]
    half, end = 48 * width / height - 44, 48 * width / height - 2
    band = f"M{-half:g}-37Q0-49 {half:g}-37V27Q0 15 {-half:g} 27Z"
    seams = f"M{4 - half:g}-32Q0-44 {half - 4:g}-32M{4 - half:g} 21.5Q0 9.5 {half - 4:g} 21.5"
    tail = path(f"M{end:g}-18H{half - 20:g}V40H{end:g}L{end - 18:g} 11Z", fill(tails)) + path(f"M{half:g} 27L{half - 20:g} 40V25Z", fill(folds))
    size = fitting(caption, half * 1.7, 45)
    svg = (tail + moved(tail, "scale(-1 1)") + path(band, shadow(.35), "translate(0 4)") + path(band, fill(face)) + path(seams, line("#ffd98a", 1.8))
           + words(caption, size, folds, 0, -10, spacing=size * .17, rim=folds) + words(caption, size, letters, 0, -12, spacing=size * .17))
    return Picture(width, height, moved(svg, f"scale({height / 96:g})"))


ROWS = {  # ground, its opacity, opacity of the line
    ("dark", False): (CREAM, .05, .16), ("dark", True): ("#f1bf5c", .17, .8), ("cream", False): ("#fffdf6", .7, .35), ("cream", True): ("#f6d27c", .55, 1)}


def row(width, height, on=False, tone="dark"):
    """A line of a list; on marks the chosen one."""
    ground, solid, strength = ROWS[tone, on]
    return Picture(width, height, box(width, height, 14, fill(ground, solid)) + outline(width, height, 14, LINE, 1.2, strength))


def cell(width, height, on=False):
    """The place of one thing: a prize, a tool, a product picture."""
    glow = f'<ellipse rx="{width * .48:g}" ry="{height * .46:g}" {fill("glow", .95 if on else .6)}/>'
    rim = outline(width, height, 16, "goldDeep", 2.4) if on else outline(width, height, 16, LINE, 1.6, .75)
    return Picture(width, height, box(width, height, 16, fill("jade")) + glow + rim)


def hairline(width, height=2, ornament=False):
    """A gold line that fades towards both ends; with its ornament it is brighter and parts a panel."""
    mark = path("M0-5L5 0L0 5L-5 0Z", fill(GOLD)) if ornament else ""
    return Picture(width, max(height, 12 if ornament else 0), box(width, min(height, 2), 0, fill("fadeLine", 1 if ornament else .5)) + mark)


def heading(width, height, caption):
    """The name of a section between two gold lines."""
    size = fitting(caption, width * .5, height * .62)
    side = words_width(caption, size, size * .11) / 2 + size * 1.06
    long = width / 2 - side - 8
    half = box(long, 2, 0, fill("fadeOut"), side + 8 + long / 2) + path("M0-6L6 0L0 6L-6 0Z", fill("gold"), f"translate({side:g} 0)")
    return Picture(width, height, half + moved(half, "scale(-1 1)") + words(caption, size, GOLD, spacing=size * .11, shade="#06120f"))


def pointer(width, height, tone="dark"):
    """A point that ties a panel to the thing above it; stands on the panel's upper edge."""
    ground, rim = {"dark": ("#1d403a", LINE), "cream": ("#fffaf0", LINE), "gold": ("#ffe6a3", "#fff6cf")}[tone]
    shape = f"M{2 - width / 2:g} {height / 2:g}L0 {2 - height / 2:g}L{width / 2 - 2:g} {height / 2:g}"
    return Picture(width, height, path(shape, f"{fill(ground)} {edge(rim, 2)}"))


BUBBLES = {  # ground, point, rim, caption
    "gold": ("gold", "#e9a83a", "#fff6cf", INK), "cream": ("#fff6e0", "#fff6e0", LINE, INK), "dark": ("#10211f", "#10211f", LINE, CREAM)}


def bubble(width, height, caption="", tone="gold", tail="down", at=.5):
    """A speech bubble. Tail: up, down, left or right; at: where along that side, 0 to 1."""
    upright = tail in ("up", "down")
    point = min(12, width * .16, height * .28)
    w, h = (width - 2, height - point - 5) if upright else (width - point - 2, height - 6)
    x, y = {"left": point / 2, "right": -point / 2}.get(tail, 0), {"up": point / 2, "down": -point / 2}.get(tail, 0) - 1.6
    radius = min(16, h / 2, w * .22)
    along = (at - .5) * ((w if upright else h) - 2 * radius - 1.4 * point)
    px, py, turn = {"down": (x + along, y + h / 2, 0), "up": (x + along, y - h / 2, 180),
                    "left": (x - w / 2, y + along, 90), "right": (x + w / 2, y + along, 270)}[tail]
    ground, foot, rim, colour = BUBBLES[tone]
    shape, place = f"M{-point * .75:g}-1.5L0 {point:g}L{point * .75:g}-1.5Z", f"translate({px:g} {py:g}) rotate({turn})"
    return Picture(width, height, box(w, h, radius, shadow(.28), x, y + 3) + path(shape, f"{fill(foot)} {edge(rim, 1.4)}", place)
                   + box(w, h, radius, f"{fill(ground)} {edge(rim, 1.4)}", x, y) + path(shape, fill(foot), place)
                   + words(caption, fitting(caption, w - radius, min(h * .52, 26)), colour, x, y))


def tip_bar(width, height, caption=""):
    """A short message in the middle of the screen."""
    return Picture(width, height, box(width, height, 18, fill("#06110f", .82)) + outline(width, height, 18, LINE, 1.4, .6)
                   + words(caption, fitting(caption, width - 48, min(height * .36, 26)), CREAM, bold=False))


def strip(width, height):
    """A dark band behind a line of text, fading towards both ends."""
    rims = "".join(box(width, 1.5, 0, fill("fadeLine", .7), 0, side * (height - 1.5) / 2) for side in (-1, 1))
    return Picture(width, height, box(width, height, 0, fill("fadeDark")) + rims)


# ---- marks ----------------------------------------------------------------------------------------------------

def badge_dot(size=24):
    """Something new waits here."""
    return scaled(size, 24, disc(10, shadow(.3), 0, 1.7) + disc(10, f'{fill("dot")} {edge(CREAM, 2)}', 0, -.5))


def badge_count(size, text):
    """A red dot with a number of at most two characters."""
    return Picture(size, size, badge_dot(size).svg + words(text, size * (.54 if len(text) < 2 else .46), "#ffffff", 0, -size * .02))


def badge_hot(size=56, text="HOT"):
    """A seal for what is wanted most."""
    corners = [(r * math.sin(i * math.pi / 16), -r * math.cos(i * math.pi / 16)) for i, r in enumerate((22, 19.4) * 16)]
    seal = "M" + "L".join(f"{x:.4g} {y:.4g}" for x, y in corners) + "Z"
    return scaled(size, 48, path(seal, shadow(.3), "translate(0 1.5)") + path(seal, f'{fill("goldDeep")} {edge("goldDeep")} stroke-linejoin="round"')
                  + disc(17.5, fill("dot")) + moved(words(text, 15 if len(text) > 2 else 18, "#fff6cf", rim="#8a1408"), "rotate(-12)"))


def badge_corner(size, text, tone="red"):
    """A sash across the upper left corner of a picture or a panel."""
    dark, colour, shade = TONES[tone][2:]
    sash = "M-35-10L-10-35H25L-35 25Z"
    return scaled(size, 70, path(sash, shadow(.35), "translate(1.5 3)") + path(sash, fill(tone))
                  + path("M-34.4-7.6L-7.6-34.4M-34.4 21.4L21.4-34.4", edge(dark if tone == "gold" else GOLD, 1.3, .8))
                  + moved(words(text, 17.5, colour, spacing=1, shade=shade), "translate(-13.7 -13.7) rotate(-45)"))


def tag(width, height, text, tone="red"):
    """A small flag that names a state, such as 进行中, 已结束 or 新."""
    w, h = width / 2 - 1, height / 2 - 2
    flag = f"M{-w:g} {-h:g}H{w:g}L{w - h * .6:g} 0L{w:g} {h:g}H{-w:g}Z"
    return Picture(width, height, path(flag, shadow(.3), "translate(0 2)") + path(flag, f'{fill(tone)} {edge(GOLD, 1.2)} stroke-linejoin="round"')
                   + words(text, fitting(text, width - h * 1.2 - 6, h * 1.2), TONES[tone][3], -h * .2, 0))


def stamp(width, height, text, colour="#d0402b"):
    """A seal set over something that is done, such as 已领取 or 已签到."""
    w, h = width * .9, min(height * .62, width * .5)
    return Picture(width, height, moved(box(w, h, h * .2, fill("#fff6e0", .88)) + outline(w, h, h * .2, colour, h * .08)
                                        + words(text, fitting(text, w * .82, h * .6), colour), "rotate(-12)"))


def medal(size, text, metal="goldDeep"):
    """A round medal with a few letters, for ranks and memberships."""
    return scaled(size, 44, disc(19, shadow(.35), 0, 1.8) + disc(19, f'{fill(metal)} {edge("#3a2417")}') + disc(15, line("#ffffff", 1, .6))
                  + words(text, fitting(text, 29, 17), "#ffffff", rim="#3a2417"))


def place_crown(size, place):
    """The crown of the first, second and third place."""
    metal = ("goldDeep", "silver", "bronze")[place - 1]
    return scaled(size, 46, moved(stencilled("crown", fill("#3a1c08"), True), "translate(0 1)") + stencilled("crown", fill(metal))
                  + words(str(place), 17, "#5a2a08", 0, 3.5))


# ---- controls -------------------------------------------------------------------------------------------------

def bar_ground(width, height):
    """The empty track of a progress bar or a slider."""
    return Picture(width, height, box(width, height, height, fill("#050e0c", .72)) + outline(width, height, height / 2, LINE, 1, .45))


def bar_fill(width, height, tone="gold"):
    """The full bar, as large as its ground; the program cuts it to its share."""
    w, h = width - 4, height - 4
    return Picture(width, height, box(w, h, h, fill(tone)) + box(w - h * .7, h * .34, h, fill("#ffffff", .42), 0, -h * .2))


def cut_to(share, picture):
    """What the program shows of a full bar: its left part, 0 to 1."""
    left, top, w, h = -picture.width / 2, -picture.height / 2, picture.width * share, picture.height
    return Picture(picture.width, h, cutting(left, top, w, h, picture.svg, (left, top, w, h)))


def thumb(size):
    """The knob of a slider or a switch."""
    return scaled(size, 48, disc(20, shadow(.35, 2), 0, 3) + disc(20, f'{fill("goldDeep")} {edge("#8f5a14")}')
                  + disc(13, f'{fill("#fffaf0")} {edge("#c9963f", 1.2)}'))


def switch(width, height, on=True):
    """The ground of a switch; the program writes on it and lays the thumb over it."""
    face, rim = ("green", LINE) if on else ("grey", "#b9c0bd")
    return Picture(width, height, box(width, height, height, fill(face)) + outline(width, height, height / 2, rim, 2, .8))


def check_box(size, on=True):
    """Any number of these may be on."""
    return scaled(size, 44, box(38, 38, 9, fill("green" if on else "#fffaf0")) + outline(38, 38, 9, LINE, 2.6) + (icon(28, "check", "cream").svg if on else ""))


def radio(size, on=True):
    """One of these is on."""
    return scaled(size, 44, disc(18, f'{fill("#fffaf0")} {edge(LINE if on else "#b39a68", 2.6)}') + (disc(10.5, fill("green")) if on else ""))


def page_dot(size=18, on=True):
    """Tells which page of several is shown."""
    if on:
        return scaled(size, 18, disc(9, fill("glow")) + disc(6, f'{fill("gold")} {edge("#fff6cf")}'))
    return scaled(size, 18, disc(5, f'{fill(CREAM, .3)} {edge(CREAM)}'))


def timer(width=72, height=80):
    """An alarm clock with an empty face for the seconds."""
    bell = path("M-10-31A10 9 0 0 1 10-31Z", f'{fill("goldDeep")} {edge("#8f5a14")}') + path("M0-31V-26", edge("#8f5a14", 3))
    svg = (f'<ellipse cy="35" rx="26" ry="4" {shadow(.3)}/>' + path("M-17 24L-23 34M17 24L23 34", line("#b8741c", 5))
           + moved(bell, "rotate(-38)") + moved(bell, "rotate(38)")
           + disc(29, f'{fill("red")} {edge("goldDeep", 2.4)}') + disc(21.5, f'{fill("#fffaf0")} {edge("#7d1a10", 1.6)}'))
    return Picture(width, height, moved(svg, f"scale({min(width / 72, height / 80):g})"))


# ---- prizes and light ----------------------------------------------------------------------------------------

BEAN = (path("M-4-14C8-18 17-7 14 4C11 14-1 17-9 12C-17 7-13-1-8-3C-4-5-12-10-4-14Z", f'{fill("goldDeep")} {edge("#a8671c", 1.2)}')
        + path("M1-11C7-12 11-7 10.5-2", line("#ffffff", 2.6, .85)))


def beans(size, amount=0):
    """Gold beans, the chips of the game: 0 is a single one, 1 to 4 are growing heaps."""
    heap = "".join(moved(BEAN, f"translate({(i - n / 2) * 22:g} {n * 15}) rotate({(i * 67 + n * 41) % 70 - 35})")
                   for n in range(amount, -1, -1) for i in range(n + 1))
    ground = f'<ellipse cy="{amount * 15 + 12}" rx="{14 + amount * 12}" ry="{4 + amount}" {shadow(.3)}/>'
    return scaled(size, 34 if amount == 0 else 64 + 14 * amount, moved(ground + heap, f"translate(0 {-amount * 7.5:g})"))


def wheel_sector(radius, tone="red", sectors=10):
    """One piece of the lucky wheel: its point is the centre of the picture, its rim the top."""
    x, y = radius * math.sin(math.pi / sectors), -radius * math.cos(math.pi / sectors)

    def arc(part):
        return f"M{-x * part:.5g} {y * part:.5g}A{radius * part:.5g} {radius * part:.5g} 0 0 1 {x * part:.5g} {y * part:.5g}"
    return Picture(radius * 2, radius * 2, path(arc(1) + "L0 0Z", f'{fill("panelCream" if tone == "cream" else tone)} {edge("#f1bf5c", radius * .012)}')
                   + path(arc(.93), line(LINE, radius * .008, .7)))


def wheel(size, tones=("red", "cream") * 5, first=15):
    """The whole disc; sectors follow counter-clockwise, the first one turned by so many degrees."""
    r, step = size / 2, 360 / len(tones)
    sectors = "".join(wheel_sector(r * .95, tone, len(tones)).at(0, 0, turn=-first - step * i) for i, tone in enumerate(tones))
    return Picture(size, size, disc(r, fill("goldDeep")) + sectors + disc(r * .15, f'{fill("goldDeep")} {edge("#8f5a14")}') + disc(r * .1, fill("red")))


def lamps(size, count=20):
    """A ring of lamps, every second one lit; turned by one step they seem to run."""
    r = size / 2
    lit, dim = disc(r * .1, fill("glow")) + disc(r * .045, fill("#fff3b8")), disc(r * .04, fill("#b8741c"))
    return Picture(size, size, "".join(moved(lit if i % 2 else dim, f"rotate({360 / count * i:g}) translate(0 {-r * .9:g})") for i in range(count)))


def halo(size):
    """A soft light behind something."""
    return Picture(size, size, disc(size / 2, fill("glow")))


def rays(size, count=16):
    """Beams of light that turn behind a prize."""
    beam = "M0 0L-9-100H9Z"
    return scaled(size, 200, disc(60, fill("beams")) + '<g mask="url(#beamsOnly)">'
                  + "".join(path(beam, fill("#ffe9a8"), f"rotate({360 / count * i:g})") for i in range(count)) + "</g>")


def sparkle(size):
    """A small star of light."""
    return scaled(size, 28, path("M0-14C1.5-3 3-1.5 14 0C3 1.5 1.5 3 0 14C-1.5 3-3 1.5-14 0C-3-1.5-1.5-3 0-14Z", fill("#fffbe6")) + disc(7, fill("#ffffff", .35)))
