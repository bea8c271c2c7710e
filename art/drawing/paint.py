"""What every picture is made of: colours, boxes, words, and the definitions that drawings refer to."""

import re
from dataclasses import dataclass

FONT = "font-family=\"'Noto Sans CJK SC'\""

# Captions and lines
CREAM, INK, GOLD = "#fff4d6", "#3a2417", "#ffe6a3"
MIST, TAN, LINE = "#cfe3d8", "#cdb98a", "#e9b44c"

# Faces: upper colour, lower colour, lower edge, caption, shade under the caption
TONES = {
    "gold": ("#ffe6a3", "#e9a83a", "#b8741c", INK, "#fff8e0"),
    "blue": ("#3f9fb8", "#216a86", "#174c61", CREAM, "#06303f"),
    "red": ("#d0402b", "#9a2114", "#641309", CREAM, "#3d0c06"),
    "green": ("#3f9a72", "#1d6247", "#10402d", CREAM, "#08251d"),
    "grey": ("#8c9490", "#67706c", "#4c5350", "#d8ddda", "#3c4340"),
    "jade": ("#2b6f62", "#12352f", "#0a1f1b", GOLD, "#06120f"),
    "wine": ("#7c1d11", "#4e0f08", "#2a0703", CREAM, "#2a0703"),
    "amber": ("#f7c869", "#d8862c", "#8f5a14", INK, "#fff8e0"),
    "plum": ("#a2628f", "#663459", "#3f1c36", CREAM, "#2b1025"),
    "slate": ("#6f87b8", "#3a4f80", "#22315a", CREAM, "#16203c"),
}

# ---- definitions ----------------------------------------------------------------------------------------------

DEFS = {}  # by their id; a picture carries only those it refers to


def define(*elements):
    """Makes SVG elements known by their id, for url(#id) and href="#id"."""
    for element in elements:
        DEFS[re.search(r'\bid="([^"]+)"', element)[1]] = element


def gradient(name, *stops, across=False):
    """From top to bottom, or from left to right; each stop is (place, colour, opacity)."""
    end = 'x2="1" y2="0"' if across else 'x2="0" y2="1"'
    body = "".join(
        f'<stop offset="{at}" stop-color="{colour}" stop-opacity="{opacity}"/>' for at, colour, opacity in stops
    )
    define(f'<linearGradient id="{name}" x1="0" y1="0" {end}>{body}</linearGradient>')


def glow(name, *stops, where=""):
    """From the middle outwards."""
    body = "".join(
        f'<stop offset="{at}" stop-color="{colour}" stop-opacity="{opacity}"/>' for at, colour, opacity in stops
    )
    define(f'<radialGradient id="{name}" {where}>{body}</radialGradient>')


def referred(svg):
    """The definitions that a drawing needs, and those that they need."""
    found, open_ = {}, [svg]
    while open_:
        for name in re.findall(r'(?:url\(|href=")#([\w-]+)', open_.pop()):
            if name not in found:
                found[name] = DEFS[name]
                open_.append(DEFS[name])
    return "\n".join(found.values())


for tone, (upper, lower, *_) in TONES.items():
    gradient(tone, (0, upper, 1), (1, lower, 1))
gradient("goldDeep", (0, "#fff0bd", 1), (0.48, "#f2c05b", 1), (1, "#bd7a22", 1))
gradient("silver", (0, "#ffffff", 1), (0.48, "#cfd8d8", 1), (1, "#7f8f90", 1))
gradient("bronze", (0, "#f6cfa2", 1), (0.48, "#d1874a", 1), (1, "#85481e", 1))
gradient("letters", (0.1, "#fffbe6", 1), (0.5, "#ffe08a", 1), (0.9, "#f0a93c", 1))
gradient("beam", (0, "#8a1f13", 1), (0.55, "#b5331f", 1), (1, "#8c2013", 1))
gradient("page", (0, "#16564c", 1), (0.45, "#0f3f38", 1), (1, "#082a26", 1))
gradient("panelDark", (0, "#1d403a", 1), (0.5, "#122a27", 1), (1, "#0c1c1a", 1))
gradient("panelInk", (0, "#10211f", 0.58), (1, "#10211f", 0.74))
gradient("panelCream", (0, "#fffaf0", 1), (0.4, "#fff6e0", 1), (1, "#f7e6c0", 1))
gradient("cardFace", (0, "#fffdf6", 1), (1, "#f6ecd4", 1))
gradient("gloss", (0, "#fff", 0.22), (1, "#fff", 0.04))
gradient("shine", (0, "#fff", 0.5), (1, "#fff", 0))
gradient("rim", (0, "#fff", 0.75), (0.45, "#fff", 0))
gradient("fadeLine", (0, LINE, 0), (0.5, GOLD, 1), (1, LINE, 0), across=True)
gradient("fadeOut", (0, LINE, 0.9), (1, LINE, 0), across=True)
gradient("fadeDark", (0, "#06110f", 0), (0.3, "#06110f", 0.85), (0.7, "#06110f", 0.85), (1, "#06110f", 0), across=True)
gradient("fadeShadow", (0, "#000000", 0.5), (1, "#000000", 0))
gradient("fadeSides", (0, "#fff", 1), (0.32, "#000", 1), (0.68, "#000", 1), (1, "#fff", 1), across=True)
glow("glow", (0, "#ffd98a", 0.55), (1, "#ffd98a", 0))
glow("beams", (0.1, "#ffe9a8", 0.9), (1, "#ffe9a8", 0))
glow("dot", (0, "#ff7a5c", 1), (1, "#d0281a", 1), where='cx=".4" cy=".3" r=".8"')
glow("face", (0, "#ffe98f", 1), (0.7, "#ffc83f", 1), (1, "#e59a24", 1), where='cx=".42" cy=".32" r=".8"')
glow("edgesOnly", (0.5, "#000", 1), (1, "#fff", 1), where='r=".72"')
define(
    '<mask id="atEdges" maskContentUnits="objectBoundingBox"><rect width="1" height="1" fill="url(#edgesOnly)"/></mask>',
    '<mask id="atEnds" maskContentUnits="objectBoundingBox"><rect width="1" height="1" fill="url(#fadeSides)"/></mask>',
    '<mask id="beamsOnly"><circle r="100" fill="url(#beams)"/></mask>',
    '<filter id="soft2" x="-30%" y="-60%" width="160%" height="220%"><feGaussianBlur stdDeviation="2"/></filter>',
    '<filter id="soft4" x="-20%" y="-20%" width="140%" height="150%"><feGaussianBlur stdDeviation="4"/></filter>',
    '<pattern id="coins" width="64" height="64" patternUnits="userSpaceOnUse"><g fill="none" stroke="#fff4d6" stroke-width="1.2">'
    '<circle r="32"/><circle cx="64" r="32"/><circle cy="64" r="32"/><circle cx="64" cy="64" r="32"/><circle cx="32" cy="32" r="32"/></g></pattern>',
    '<pattern id="fret" width="28" height="28" patternUnits="userSpaceOnUse">'
    '<path d="M2 26V2H26V20H8V8H20V14H14" fill="none" stroke="#ffe6a3" stroke-width="1.6"/></pattern>',
)

# ---- pictures -------------------------------------------------------------------------------------------------


@dataclass(frozen=True)
class Picture:
    """A drawing around its centre. Nothing of it lies outside its width and height."""

    width: float
    height: float
    svg: str

    def at(self, x, y, scale=1, turn=0):
        """The drawing moved to a place (y down, as in SVG)."""
        more = (f" rotate({turn:g})" if turn else "") + (f" scale({scale:g})" if scale != 1 else "")
        return f'<g transform="translate({x:g} {y:g}){more}">{self.svg}</g>'

    def document(self):
        """A whole SVG file."""
        w, h = self.width, self.height
        return (
            f'<svg xmlns="http://www.w3.org/2000/svg" width="{w:g}" height="{h:g}" viewBox="{-w / 2:g} {-h / 2:g} {w:g} {h:g}">'
            f"<defs>{referred(self.svg)}</defs>{self.svg}</svg>"
        )


def group(width, height, *placed):
    """Several pictures as one: (picture, x, y), measured from the new centre, y down."""
    return Picture(width, height, "".join(picture.at(x, y) for picture, x, y in placed))


def scaled(size, units, svg):
    """A square picture from a drawing that was made so many units wide."""
    return Picture(size, size, moved(svg, f"scale({size / units:g})"))


def resized(width, height, picture):
    """The same drawing, fitted into another size."""
    return Picture(width, height, picture.at(0, 0, min(width / picture.width, height / picture.height)))


def turned(degrees, picture):
    """A picture turned by quarters."""
    width, height = (picture.height, picture.width) if degrees % 180 else (picture.width, picture.height)
    return Picture(width, height, picture.at(0, 0, turn=degrees))


# ---- shapes ---------------------------------------------------------------------------------------------------
# Paints: "#..." is a plain colour, any other word the name of a gradient above.


def paint(name):
    return name if name.startswith("#") else f"url(#{name})"


def fill(name, opacity=1):
    return f'fill="{paint(name)}"' + (f' opacity="{opacity:g}"' if opacity != 1 else "")


def edge(name, width=1.0, opacity=1):
    """A line around a filled shape."""
    return f'stroke="{paint(name)}" stroke-width="{width:g}"' + (
        f' stroke-opacity="{opacity:g}"' if opacity != 1 else ""
    )


def line(name, width=1.0, opacity=1):
    """Only a line, with round ends."""
    return f'fill="none" {edge(name, width, opacity)} stroke-linecap="round" stroke-linejoin="round"'


def shadow(opacity=0.4, blur=0):
    return f'opacity="{opacity:g}"' + (f' filter="url(#soft{blur})"' if blur else "")


def path(shape, look, move=""):
    return f'<path d="{shape}" {look}' + (f' transform="{move}"/>' if move else "/>")


def disc(radius, look, x=0, y=0):
    return f'<circle cx="{x:g}" cy="{y:g}" r="{radius:g}" {look}/>'


def box(width, height, radius, look, x=0, y=0):
    """A rounded rectangle around (x, y)."""
    return (
        f'<rect x="{x - width / 2:g}" y="{y - height / 2:g}" width="{width:g}" height="{height:g}"'
        f' rx="{min(radius, width / 2, height / 2):g}" {look}/>'
    )


def outline(width, height, radius, name, thickness=1, opacity=1, x=0, y=0):
    """A line just inside the edge of a rounded rectangle."""
    return box(width - thickness, height - thickness, radius - thickness / 2, line(name, thickness, opacity), x, y)


def moved(svg, move):
    return f'<g transform="{move}">{svg}</g>'


def is_wide(character):
    """Whether the font gives it the room of a Chinese character."""
    return ord(character) > 0x2000 or character == "×"


def words_width(text, size, spacing=0):
    return size * sum(1 if is_wide(c) else 0.58 for c in text) + spacing * (len(text) - 1)


def fitting(text, width, size):
    """The size at which the text fits the width, at most the given one."""
    return min(size, size * width / max(words_width(text, size), 1))


def words(text, size, name, x=0, y=0, anchor="middle", spacing=0, shade=None, bold=True, rim=None):
    """One line of text whose middle height is y; shade is a colour just below it, rim one around it."""
    if not text:
        return ""
    base = y + size * (0.38 if any(map(is_wide, text)) else 0.362)
    style = f'{FONT} font-size="{size:g}" font-weight="{700 if bold else 400}" text-anchor="{anchor}"' + (
        f' letter-spacing="{spacing:g}"' if spacing else ""
    )
    around = f'{edge(rim, size * .16)} stroke-linejoin="round" paint-order="stroke"' if rim else ""
    below = f'<text x="{x:g}" y="{base + size * .06:g}" {style} {fill(shade, .5)}>{text}</text>' if shade else ""
    return below + f'<text x="{x:g}" y="{base:g}" {style} {fill(name)} {around}>{text}</text>'
