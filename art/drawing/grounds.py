"""Pages, panels, fields, bars and lines."""

from .paint import *
from .signs import lettering


def page(width=640, height=1136):
    """The ground of a full-screen page: jade, darker than the lobby, so that light blue and yellow texts stand out."""
    return Picture(
        width,
        height,
        box(width, height, 0, fill("page")) + box(width, height, 0, fill("coins", 0.07) + ' mask="url(#atEdges)"'),
    )


def panel(width, height, tone="dark", radius=22):
    """Dark and cream panels carry pop-ups and have a shadow; ink is see-through and lies flat on a page."""
    if tone == "ink":
        return Picture(
            width, height, box(width, height, 18, fill("panelInk")) + outline(width, height, 18, LINE, 1.5, 0.7)
        )
    w, h = width - 16, height - 20
    ground, inner, opacity = {"dark": ("panelDark", LINE, 0.25), "cream": ("panelCream", "#d9a94f", 0.5)}[tone]
    return Picture(
        width,
        height,
        box(w - 4, h - 4, radius, shadow(0.5, 4), 0, 5)
        + box(w, h, radius, fill(ground), 0, -2)
        + outline(w, h, radius, LINE, 2, 1, 0, -2)
        + outline(w - 13, h - 13, radius - 6, inner, 1, opacity, 0, -2),
    )


SLICES = {  # ground, its opacity, line, its opacity
    "dark": ("#122a27", 1, LINE, 1),
    "ink": ("#10211f", 0.8, LINE, 0.6),
    "cream": ("#fff6e0", 1, LINE, 1),
    "white": ("#fffdf6", 1, "#cfae6c", 1),
    "sand": ("#f6d27c", 1, LINE, 1),
    "veil": ("#000000", 0.5, "#000000", 0),
}


def nine_slice(tone="dark", size=60):
    """A small panel made for stretching: corners and lines keep clear of the 2 x 2 points at a third of its size."""
    ground, solid, rim, strength = SLICES[tone]
    radius = 0 if tone == "veil" else min(18, size * 0.27)
    return Picture(
        size, size, box(size, size, radius, fill(ground, solid)) + outline(size, size, radius, rim, 1.6, strength)
    )


def cutting(x, y, width, height, svg, view):
    """A window of a drawing, stretched to a rectangle."""
    return (
        f'<svg x="{x:g}" y="{y:g}" width="{width:g}" height="{height:g}" viewBox="{" ".join(f"{v:g}" for v in view)}"'
        f' preserveAspectRatio="none">{svg}</svg>'
    )


def part_of(picture, x, y, width, height):
    """What a frame around (x, y) shows of a picture."""
    view = x - width / 2, y - height / 2, width, height
    return Picture(width, height, cutting(-width / 2, -height / 2, width, height, picture.svg, view))


def stretched(picture, width, height, at=1 / 3):
    """A nine-slice picture as the program shows it: only the 2 x 2 points at a third of its size stretch."""

    def cuts(old, new):
        near = round(old * at)
        far = old - near - 2
        return (
            (-old / 2, near, -new / 2, near),
            (near - old / 2, 2, near - new / 2, new - near - far),
            (old / 2 - far, far, new / 2 - far, far),
        )

    return Picture(
        width,
        height,
        "".join(
            cutting(nx, ny, nw, nh, picture.svg, (ox, oy, ow, oh))
            for ox, ow, nx, nw in cuts(picture.width, width)
            for oy, oh, ny, nh in cuts(picture.height, height)
        ),
    )


def field(width, height, tone="cream"):
    """The ground of an edit box or a value, fit for stretching: cream for dark text, dark for light text."""
    radius = min(12, height * 0.3, width * 0.3)
    if tone == "dark":
        return Picture(
            width,
            height,
            box(width, height, radius, fill("#050e0c", 0.62)) + outline(width, height, radius, LINE, 1, 0.32),
        )
    return Picture(
        width,
        height,
        box(width, height, radius, fill("#fffaf0"))
        + box(width - 3, 5, 2.5, fill("#7a5520", 0.13), 0, 4.5 - height / 2)
        + outline(width, height, radius, "#c99a4e", 1.6),
    )


def title_bar(width=640, height=94, caption=""):
    """The red lacquer beam at the top of a page."""
    h = height - 6  # its shadow takes the rest
    svg = (
        box(width, height, 0, shadow(0.22))
        + box(width, h, 0, fill("beam"), 0, -3)
        + box(width, h, 0, fill("fret", 0.1) + ' mask="url(#atEnds)"', 0, -3)
        + box(width, 4, 0, fill("goldDeep"), 0, height / 2 - 8)
        + box(width, 1, 0, fill(GOLD, 0.5), 0, height / 2 - 14)
    )
    return Picture(
        width, height, svg + (lettering(width * 0.5, h * 0.72, caption, "title").at(0, -5) if caption else "")
    )


def panel_head(width, height):
    """The same beam across the top of a pop-up's panel of this width, whose corners it follows."""
    w, top, foot, r = width / 2 - 9, 6 - height / 2, height / 2 - 4, 21
    shape = f"M{-w:g} {foot:g}V{top + r:g}a{r} {r} 0 0 1 {r}-{r}H{w - r:g}a{r} {r} 0 0 1 {r} {r}V{foot:g}Z"
    return Picture(
        width,
        height,
        path(shape, shadow(0.25), "translate(0 4)")
        + path(shape, f'{fill("beam")} {edge(LINE, 2)}')
        + path(shape, fill("fret", 0.1) + ' mask="url(#atEnds)"'),
    )


RIBBONS = {  # face, tails, folds, letters
    "red": ("red", "#7d1a10", "#3d0c06", "gold"),
    "green": ("green", "#14503a", "#08251d", "gold"),
    "slate": ("grey", "#4c5350", "#2b302e", "silver"),
}


def ribbon(width, height, caption="", tone="red"):
    """Heads a pop-up or tells a result; slate is for a lost hand."""
    face, tails, folds, letters = RIBBONS[tone]
    half, end = 48 * width / height - 44, 48 * width / height - 2
    band = f"M{-half:g}-37Q0-49 {half:g}-37V27Q0 15 {-half:g} 27Z"
    seams = f"M{4 - half:g}-32Q0-44 {half - 4:g}-32M{4 - half:g} 21.5Q0 9.5 {half - 4:g} 21.5"
    tail = path(f"M{end:g}-18H{half - 20:g}V40H{end:g}L{end - 18:g} 11Z", fill(tails)) + path(
        f"M{half:g} 27L{half - 20:g} 40V25Z", fill(folds)
    )
    size = fitting(caption, half * 1.7, 45)
    svg = (
        tail
        + moved(tail, "scale(-1 1)")
        + path(band, shadow(0.35), "translate(0 4)")
        + path(band, fill(face))
        + path(seams, line("#ffd98a", 1.8))
        + words(caption, size, folds, 0, -10, spacing=size * 0.17, rim=folds)
        + words(caption, size, letters, 0, -12, spacing=size * 0.17)
    )
    return Picture(width, height, moved(svg, f"scale({height / 96:g})"))


ROWS = {  # ground, its opacity, opacity of the line
    ("dark", False): (CREAM, 0.05, 0.16),
    ("dark", True): ("#f1bf5c", 0.17, 0.8),
    ("cream", False): ("#fffdf6", 0.7, 0.35),
    ("cream", True): ("#f6d27c", 0.55, 1),
}


def row(width, height, on=False, tone="dark"):
    """A line of a list; on marks the chosen one."""
    ground, solid, strength = ROWS[tone, on]
    return Picture(
        width, height, box(width, height, 14, fill(ground, solid)) + outline(width, height, 14, LINE, 1.2, strength)
    )


def cell(width, height, on=False):
    """The place of one thing: a prize, a tool, a product picture."""
    glow = f'<ellipse rx="{width * .48:g}" ry="{height * .46:g}" {fill("glow", .95 if on else .6)}/>'
    rim = outline(width, height, 16, "goldDeep", 2.4) if on else outline(width, height, 16, LINE, 1.6, 0.75)
    return Picture(width, height, box(width, height, 16, fill("jade")) + glow + rim)


def hairline(width, height=2, ornament=False):
    """A gold line that fades towards both ends; with its ornament it is brighter and parts a panel."""
    mark = path("M0-5L5 0L0 5L-5 0Z", fill(GOLD)) if ornament else ""
    return Picture(
        width,
        max(height, 12 if ornament else 0),
        box(width, min(height, 2), 0, fill("fadeLine", 1 if ornament else 0.5)) + mark,
    )


def heading(width, height, caption):
    """The name of a section between two gold lines."""
    size = fitting(caption, width * 0.5, height * 0.62)
    side = words_width(caption, size, size * 0.11) / 2 + size * 1.06
    long = width / 2 - side - 8
    half = box(long, 2, 0, fill("fadeOut"), side + 8 + long / 2) + path(
        "M0-6L6 0L0 6L-6 0Z", fill("gold"), f"translate({side:g} 0)"
    )
    return Picture(
        width,
        height,
        half + moved(half, "scale(-1 1)") + words(caption, size, GOLD, spacing=size * 0.11, shade="#06120f"),
    )


def pointer(width, height, tone="dark"):
    """A point that ties a panel to the thing above it; stands on the panel's upper edge."""
    ground, rim = {"dark": ("#1d403a", LINE), "cream": ("#fffaf0", LINE), "gold": ("#ffe6a3", "#fff6cf")}[tone]
    shape = f"M{2 - width / 2:g} {height / 2:g}L0 {2 - height / 2:g}L{width / 2 - 2:g} {height / 2:g}"
    return Picture(width, height, path(shape, f"{fill(ground)} {edge(rim, 2)}"))


BUBBLES = {  # ground, point, rim, caption
    "gold": ("gold", "#e9a83a", "#fff6cf", INK),
    "cream": ("#fff6e0", "#fff6e0", LINE, INK),
    "dark": ("#10211f", "#10211f", LINE, CREAM),
}


def bubble(width, height, caption="", tone="gold", tail="down", at=0.5):
    """A speech bubble. Tail: up, down, left or right; at: where along that side, 0 to 1."""
    upright = tail in ("up", "down")
    point = min(12, width * 0.16, height * 0.28)
    w, h = (width - 2, height - point - 5) if upright else (width - point - 2, height - 6)
    x, y = {"left": point / 2, "right": -point / 2}.get(tail, 0), {"up": point / 2, "down": -point / 2}.get(
        tail, 0
    ) - 1.6
    radius = min(16, h / 2, w * 0.22)
    along = (at - 0.5) * ((w if upright else h) - 2 * radius - 1.4 * point)
    px, py, turn = {
        "down": (x + along, y + h / 2, 0),
        "up": (x + along, y - h / 2, 180),
        "left": (x - w / 2, y + along, 90),
        "right": (x + w / 2, y + along, 270),
    }[tail]
    ground, foot, rim, colour = BUBBLES[tone]
    shape, place = f"M{-point * .75:g}-1.5L0 {point:g}L{point * .75:g}-1.5Z", f"translate({px:g} {py:g}) rotate({turn})"
    return Picture(
        width,
        height,
        box(w, h, radius, shadow(0.28), x, y + 3)
        + path(shape, f"{fill(foot)} {edge(rim, 1.4)}", place)
        + box(w, h, radius, f"{fill(ground)} {edge(rim, 1.4)}", x, y)
        + path(shape, fill(foot), place)
        + words(caption, fitting(caption, w - radius, min(h * 0.62, 26)), colour, x, y),
    )


def tip_bar(width, height, caption=""):
    """A short message in the middle of the screen."""
    return Picture(
        width,
        height,
        box(width, height, 18, fill("#06110f", 0.94))
        + outline(width, height, 18, LINE, 1.4, 0.6)
        + words(caption, fitting(caption, width - 48, min(height * 0.36, 26)), CREAM, bold=False),
    )


def strip(width, height):
    """A dark band behind a line of text, fading towards both ends."""
    rims = "".join(box(width, 1.5, 0, fill("fadeLine", 0.7), 0, side * (height - 1.5) / 2) for side in (-1, 1))
    return Picture(width, height, box(width, height, 0, fill("fadeDark")) + rims)
