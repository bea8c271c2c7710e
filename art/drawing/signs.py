"""Captions, numbers and icons."""

from . import icons  # defines the stencils
from .paint import *

LETTERS = {  # face, shade below
    "cream": (CREAM, "#06303f"),
    "gold": ("gold", "#3a1206"),
    "ink": (INK, "#fff8e0"),
    "grey": ("#d8ddda", "#3c4340"),
}
EMBOSSED = (  # the layers of a title: down, outline, paint, opacity
    (5, 9, "#2a0703", 0.45),
    (3, 8, "#6b1d0a", 1),
    (0, 8, "#8a2a10", 1),
    (1.2, 3, "#d98f2f", 1),
    (0, 1.6, "letters", 1),
)


def embossed(text, size, spacing):
    """Golden letters for titles."""
    unit = size / 60
    style = f'{FONT} font-size="{size:g}" font-weight="700" text-anchor="middle" letter-spacing="{spacing:g}" stroke-linejoin="round"'
    return "".join(
        f'<text y="{(22 + down) * unit:g}" {style} {fill(face, opacity)} {edge(face, around * unit)}>{text}</text>'
        for down, around, face, opacity in EMBOSSED
    )


def lettering(width, height, text, tone="cream"):
    """A caption as a picture: cream, gold, ink or grey for buttons and panels, title for page titles."""
    size = fitting(text, width * 0.96, height * (0.7 if tone == "title" else 0.76))
    spacing = min(size * 0.14, (width * 0.96 - words_width(text, size)) / len(text))
    if tone == "title":
        return Picture(width, height, embossed(text, size, spacing))
    face, shade = LETTERS[tone]
    return Picture(width, height, words(text, size, face, spacing=spacing, shade=shade))


DIGITS = {  # the number colours of the program: face, rim
    "Gold": ("gold", "#5a2a08"),
    "BigGold": ("gold", "#5a2a08"),
    "Green": ("#8fdc9a", "#0d3b22"),
    "thin_Yellow": ("#ffe27a", "#4a3208"),
    "weakBlue": ("#a6edff", "#12475a"),
    "Blue": ("#bfeaff", "#0b2b3a"),
    "PaleBlue": ("#dff5ff", "#1d5266"),
    "BestList": ("#cfe9f5", "#123a4a"),
    "White": ("#ffffff", "#23302e"),
    "DeepBlue": ("#0d4f86", None),
    "deepred": ("#c8281e", "#fff6e0"),
    "HollowGreen": ("#3a2417", "#fff8e0"),  # prices, which stand on gold buttons
    "Faded": ("#7d766b", None),
    "Prize": ("#fffbe6", "#641309"),
}


def digit(width, height, character, tone="Gold"):
    """One character of a number: 0 to 9 + - , . 万 亿 元."""
    face, rim = DIGITS[tone]
    size = min(height * 0.86, width * 1.5) * (0.92 if is_wide(character) else 1)
    return Picture(width, height, words("−" if character == "-" else character, size, face, rim=rim))


def number(height, text, tone="Gold"):
    """A row of digits, laid edge to edge as the program does it."""
    widths = [height * (0.36 if c in ",." else 0.95 if is_wide(c) else 0.59) for c in text]
    places = [sum(widths[:i]) + w / 2 - sum(widths) / 2 for i, w in enumerate(widths)]
    return group(sum(widths), height, *((digit(height * 0.59, height, c, tone), x, 0) for c, x in zip(text, places)))


def digit_strip(width, height, tone="White", characters="0123456789"):
    """Equal cells in one picture, for numbers that are cut out of a strip."""
    step = width / len(characters)
    return group(
        width,
        height,
        *((digit(step, height, c, tone), step * (i + 0.5) - width / 2, 0) for i, c in enumerate(characters)),
    )


PAINTS = {
    "cream": CREAM,
    "ink": INK,
    "tan": TAN,
    "pale": "#d8ddda",
    "leaf": "#3fae6c",
    "lacquer": "#d0402b",
    "pink": "#ff9db0",
    "sky": "#7fd0ff",
}


def stencilled(name, look, whole=False):
    """Paint that falls through the stencil of an icon; whole: without its cuts, and with a rim."""
    return box(48, 48, 0, f'mask="url(#{"shape" if whole else "icon"}-{name})" {look}')


def icon(size, name, tone="gold"):
    """A simple icon in one colour; see icons.py for the names."""
    shade = "" if tone == "ink" else moved(stencilled(name, shadow(0.28)), "translate(0 1.6)")
    return scaled(size, 42, shade + stencilled(name, fill(PAINTS.get(tone, tone))))


def emblem(size, name, tone="red"):
    """The same icon as a coloured thing with golden details, for prizes, tools and goods."""
    return scaled(
        size,
        46,
        moved(stencilled(name, shadow(0.3), True), "translate(0 2)")
        + stencilled(name, fill("#8a4c12" if tone == "gold" else "goldDeep"), True)
        + stencilled(name, fill(tone))
        + stencilled(name, fill("rim", 0.3)),
    )
