"""Playing cards. A card is 132 x 176; the program lays rank, suit and figure on its face.

Cards of a hand cover each other but for 61 units on the left, 82 in a small hand: nothing but rank and small suit
may stand there, or slivers of it would show.
"""

from .paint import *

gradient("paper", (0, "#fffefb", 1), (1, "#fbf6e8", 1))
gradient("suitRed", (0, "#c8281e", 1), (1, "#9a0717", 1))
gradient("suitInk", (0, "#33393e", 1), (1, "#0d0f11", 1))
gradient("steel", (0, "#8d979c", 1), (1, "#4b555a", 1))
gradient("wild", (0, "#9a5fd0", 1), (1, "#5a2a92", 1))
define(
    '<pattern id="backLattice" width="9" height="9" patternUnits="userSpaceOnUse" patternTransform="rotate(45)">'
    '<path d="M0 0H9M0 0V9" fill="none" stroke="#f1bf5c" stroke-width="1.1"/></pattern>'
)

WIDTH, HEIGHT = 132, 176
SUITS = {  # about 100 high
    "heart": "M0 46C-15 31-48 8-48-18C-48-36-35-47-22-47C-12-47-4-41 0-31C4-41 12-47 22-47C35-47 48-36 48-18C48 8 15 31 0 46Z",
    "diamond": "M0-50C10-32 25-14 40 0C25 14 10 32 0 50C-10 32-25 14-40 0C-25-14-10-32 0-50Z",
    "spade": "M0-50C14-31 46-8 46 15C46 31 34 39 23 39C14 39 7 35 3 27C4 38 9 46 18 50H-18C-9 46-4 38-3 27C-7 35-14 39-23 39C-34 39-46 31-46 15C-46-8-14-31 0-50Z",
    "club": "M0-50A23 23 0 0 1 18-13A24 24 0 1 1 3 21C4 36 9 46 18 50H-18C-9 46-4 36-3 21A24 24 0 1 1-18-13A23 23 0 0 1 0-50Z",
}


def suit(name, height, look=None, x=0, y=0):
    """The sign of a suit, in its own colour if no look is given."""
    return path(
        SUITS[name],
        look or fill("suitRed" if name in ("heart", "diamond") else "suitInk"),
        f"translate({x:g} {y:g}) scale({height / 100:g})",
    )


# ---- what the program puts together ---------------------------------------------------------------------------


def face():
    """The empty face, with a soft edge on the left and below."""
    edges = (
        (132, 175, 12, "#2a1a06", 0.1, 0, 0.5),
        (131, 174.7, 11.5, "#2a1a06", 0.16, 0.5, -0.15),
        (130, 174.5, 11, "#2a1a06", 0.28, 1, -0.75),
        (129, 173.5, 10.5, "#d8caa4", 1, 1.5, -1.25),
    )
    return Picture(
        WIDTH,
        HEIGHT,
        "".join(box(w, h, r, fill(colour, strength), x, y) for w, h, r, colour, strength, x, y in edges)
        + box(127, 171.5, 9.6, fill("paper"), 1.5, -1.25),
    )


RANKS = {
    "A": (-14.7, 1),
    "J": (-13.1, 1),
    "Q": (-15, 0.847),
    "K": (-15, 0.951),
    "10": (-16.5, 0.608),
}  # left end and share of the width, to fit the visible strip


def rank(text, colour="#ffffff"):
    """White, for the program to tint."""
    left, share = RANKS.get(text, (-13.6, 1))
    return Picture(
        42,
        54,
        f'<text transform="translate({left} 16.5) scale({share} 1)" {FONT} font-size="46" font-weight="700" {fill(colour)} {edge(colour)}>{text}</text>',
    )


def small_suit(name):
    return Picture(26, 26, suit(name, 25))


def big_suit(name):
    """Stands right of its picture's middle, clear of the next card and of its own card's edge."""
    return Picture(80, 56, suit(name, 38, None, 14.5, -1.5))


FIGURES = {
    "J": """<path d="M-31 37C-31 19-20 13 0 13C20 13 31 19 31 37Z" fill="#31556b"/><path d="M-16 15L0 30L16 15L11 11H-11Z" fill="url(#goldDeep)"/>
<ellipse rx="14" ry="16" fill="#f5dab6"/>
<path d="M-18 12L-19-4C-19-20-11-27 0-27C11-27 19-20 19-4L18 12C14 8 13 2 13-4H-13C-13 2-14 8-18 12Z" fill="#4b6d80"/>
<path d="M-19-4C-12-9 12-9 19-4L18-10C11-15-11-15-18-10Z" fill="url(#goldDeep)"/>
<path d="M0-26C-3-34 3-40 12-37C8-35 6-31 4-26Z" fill="#c8281e"/><circle cx="1" cy="-26" r="3.4" fill="#f1bf5c"/>
<path d="M-4 8Q0 10.5 4 8" fill="none" stroke="#9a4a30" stroke-width="2" stroke-linecap="round"/>
<circle cx="-5.5" cy="1" r="1.8" fill="#2b3335"/><circle cx="5.5" cy="1" r="1.8" fill="#2b3335"/>""",
    "Q": """<path d="M-31 37C-31 19-20 13 0 13C20 13 31 19 31 37Z" fill="#2b7f6c"/><path d="M-8 13L0 24L8 13Z" fill="#fff6e0"/>
<path d="M-12 12L0 30L12 12" fill="none" stroke="#e9a83a" stroke-width="3.6"/><circle cy="-27" r="10" fill="#2b3335"/>
<path d="M-20 8C-25-18-14-26 0-26C14-26 25-18 20 8C16 10 13 8 13 4L-13 4C-13 8-16 10-20 8Z" fill="#2b3335"/>
<path d="M-14-6C-6-8 0-12 3-17C6-11 10-8 14-6C14 8 7 14 0 14C-7 14-14 8-14-6Z" fill="#f7dfc0"/>
<path d="M-23-30L-6-25M23-30L6-25" stroke="#e9a83a" stroke-width="3" stroke-linecap="round"/>
<circle cx="-24" cy="-30" r="3" fill="#e9a83a"/><circle cx="24" cy="-30" r="3" fill="#e9a83a"/>
<g fill="#c8281e"><circle cy="-27.5" r="3.4"/><circle cx="-4.6" cy="-23" r="3.4"/><circle cx="4.6" cy="-23" r="3.4"/></g>
<circle cy="-24" r="2" fill="#ffe6a3"/>
<path d="M-3 8Q0 10 3 8" fill="none" stroke="#c8281e" stroke-width="2.2" stroke-linecap="round"/>
<path d="M-8.5 0Q-6-2-3.5 0M8.5 0Q6-2 3.5 0" fill="none" stroke="#2b3335" stroke-width="1.9" stroke-linecap="round"/>""",
    "K": """<path d="M-31 37C-31 18-20 11 0 11C20 11 31 18 31 37Z" fill="#a92a1d"/><path d="M-9 11L0 26L9 11Z" fill="#fff6e0"/>
<path d="M-13 10L0 33L13 10" fill="none" stroke="#e9a83a" stroke-width="4"/><ellipse cy="-5" rx="15" ry="17" fill="#f5dab6"/>
<path d="M-15-4C-14 14-6 22 0 24C6 22 14 14 15-4C10 4 6 4 0 4C-6 4-10 4-15-4Z" fill="#2b3335"/>
<path d="M-5 9Q0 12 5 9" fill="none" stroke="#f5dab6" stroke-width="2"/>
<path d="M-9-8H-4M9-8H4" stroke="#2b3335" stroke-width="2" stroke-linecap="round"/>
<circle cx="-6.5" cy="-4" r="1.7" fill="#2b3335"/><circle cx="6.5" cy="-4" r="1.7" fill="#2b3335"/>
<path d="M-20-13L-23-35L-10-25L0-38L10-25L23-35L20-13Z" fill="url(#goldDeep)" stroke="#8f5a14"/>
<circle cy="-21" r="3.6" fill="#c8281e"/><circle cx="-11" cy="-19" r="2.2" fill="#2b8a72"/>
<circle cx="11" cy="-19" r="2.2" fill="#2b8a72"/>""",
}


def figure(name):
    """Jack, queen or king in the upper right corner."""
    return Picture(WIDTH, HEIGHT, moved(FIGURES[name], "translate(38 -49) scale(.64)"))


def wild_suit(width, height):
    """Takes the place of a suit on a wild card."""
    size = min(width, height) * 0.94
    plate = box(size, size, size * 0.26, f'{fill("wild")} {edge("goldDeep", size * .05)}')
    return Picture(width, height, plate + words("癞", size * 0.76, "#ffffff"))


def landlord_corner():
    """Over the upper right corner of the landlord's cards."""
    return Picture(
        70,
        86,
        path("M-35-43H29Q35-43 35-37V27Z", fill("#5c120a"))
        + path("M-33-42H28Q34-42 34-36V25Z", fill("red"))
        + path("M-27-39.5H27Q31.5-39.5 31.5-35V19Z", line("#f1bf5c", 1.6))
        + words("地", 32, GOLD, 13, -22),
    )


def veil():
    """Over a card that is marked or can't be played."""
    return Picture(WIDTH, HEIGHT, box(129, 173.5, 10.5, fill("#0a1f1b", 0.45), 1.5, -1.25))


def bright_frame():
    return Picture(WIDTH, HEIGHT, outline(132, 176, 12, "#fff3b8", 10, 0.35) + outline(130, 174, 11, "goldDeep", 5))


def crack():
    """A card breaks open, and light shines through."""
    gaps = (
        "M-12-86L-3-50L-22-28L6-4L-11 24L12 50L0 86L7 50L-2 25L15-5L-11-27L7-51Z"
        "M-15-32L-40-22L-63-10L-16-27ZM8 1L38-12L63-26L10-5ZM-8 19L-34 31L-60 50L-7 23ZM10 45L34 53L60 68L9 49Z"
    )
    light = path(gaps, f'{edge("#ffb347", 12)} fill="none" {shadow(.7, 4)}')
    return Picture(WIDTH, HEIGHT, light + path(gaps, line("#f2a032", 2)) + path(gaps, fill("#fffdf0")))


# ---- whole cards ----------------------------------------------------------------------------------------------


def card(text, name):
    """A finished card, as the program composes it."""
    colour = "#9a0717" if name in ("heart", "diamond") else "#000000"
    parts = [(face(), 0, 0), (rank(text, colour), -38, -58), (small_suit(name), -38, -16), (big_suit(name), 21, 35)]
    return group(WIDTH, HEIGHT, *parts, *([(figure(text), 0, 0)] if text in FIGURES else []))


def joker(colour=True):
    red, gold, ink, lips = (
        ("red", "goldDeep", "suitRed", "#9a0717") if colour else ("steel", "silver", "suitInk", "#23272b")
    )
    light, dark = ("#f1bf5c", "#c8281e") if colour else ("#cfd8d8", "#4b555a")
    cheeks = disc(3.6, fill("#e88a72", 0.7), -13, 14) + disc(3.6, fill("#e88a72", 0.7), 15, 14) if colour else ""
    head = (
        path("M-26 34L-32 54L-17 46L-6 60L4 47L17 60L25 45L34 52L26 32C16 24-16 24-26 34Z", fill(gold))
        + f'<ellipse cx="1" cy="8" rx="21" ry="24" {fill("#f7dfc0" if colour else "#eceae4")}/>'
        + path(
            "M-21 2C-36 0-38-22-24-34C-26-18-16-14-8-18C-10-36 2-52 16-50C8-42 8-28 12-20C22-16 30-22 30-34C40-20 36 0 23 2C10-8-8-8-21 2Z",
            fill(red),
        )
        + path("M-8-18C-10-36 2-52 16-50C8-42 8-28 12-20C6-22-2-22-8-18Z", fill(gold))
        + disc(5, fill(light), -24, -35)
        + disc(5, fill(dark), 17, -51)
        + disc(5, fill(light), 30, -35)
        + path("M-12 6Q-8 1-4 6M6 6Q10 1 14 6", line("#2b3335", 2.6))
        + path("M-9 16Q1 28 11 16Q1 20-9 16Z", fill(lips))
        + cheeks
    )
    letters = "".join(words(letter, 25, ink, -38, -61 + 26 * i, rim=None) for i, letter in enumerate("JOKER"))
    return Picture(WIDTH, HEIGHT, face().svg + moved(head, "translate(39.5 12) scale(.6)") + letters)


def back_pattern(width, height, radius):
    """Red lacquer with a golden lattice and a medal."""
    medal = min(width, height) * 0.29
    return (
        box(width, height, radius, fill("red"))
        + box(width, height, radius, fill("backLattice", 0.6))
        + disc(medal, fill("#7d1a10"))
        + disc(medal * 0.87, fill("goldDeep"))
        + suit("spade", medal * 1.12, fill("#9a2114"))
    )


def back():
    return Picture(
        WIDTH,
        HEIGHT,
        face().svg
        + moved(back_pattern(111, 155.5, 6) + outline(111, 155.5, 6, "#f1bf5c", 1.6), "translate(1.5 -1.25)"),
    )


def count_plate():
    """A small back beside the field where an opponent's card count starts."""
    small = (
        box(32, 44, 5.5, fill("#1d0905", 0.45), 0, 0.5)
        + box(31, 43, 5, fill("#fffdf6"), 0, -0.5)
        + moved(back_pattern(26, 38, 3.4), "translate(0 -.5)")
    )
    return Picture(
        76,
        46,
        box(63, 34, 11, f'{fill("#04120f")} {shadow(.4, 2)}', 5.5, 2)
        + box(63, 33, 10, fill("#b8761f"), 5.5, 0)
        + box(61, 31, 9, fill("#fff6e0"), 5.5, 0)
        + moved(small, "translate(-20 0) rotate(-5)"),
    )


def count_warning():
    """Blinks over the count plate when few cards are left; see-through in the middle."""
    sign = path("M-20-18L-5 9H-35Z", f'{fill("#ffd84a")} {edge("#8a1408", 2.4)} stroke-linejoin="round"') + words(
        "!", 18, "#8a1408", -20, 0.5
    )
    return Picture(76, 46, outline(75, 45, 12, "#ff3b24", 7, 0.35) + outline(73, 43, 11, "#ff4a30", 3) + sign)


# ---- small cards for tiles and prizes -------------------------------------------------------------------------


def small_card(height, text, name):
    """A playing card for tiles and prizes; the cards of the table have their own pictures."""
    colour = "#c8281e" if name in ("heart", "diamond") else "#23272b"
    svg = (
        box(56, 78, 7, shadow(0.22), 0, 2)
        + box(56, 78, 7, f'{fill("cardFace")} {edge("#d8caa4")}')
        + words(text, 20, colour, -17, -25)
        + suit(name, 13, fill(colour), -17, -6)
        + suit(name, 31, fill(colour), 7, 15)
    )
    return Picture(height * 0.72, height, moved(svg, f"scale({height / 82:g})"))


def fan(size, *cards):
    """A few small cards, spread; each is (rank, suit)."""
    middle, turn = (len(cards) - 1) / 2, 34 / max(len(cards) - 1, 1)
    return Picture(
        size,
        size,
        "".join(
            small_card(size * 0.72, *one).at(
                (i - middle) * size * 0.25, abs(i - middle) * size * 0.06, turn=(i - middle) * turn
            )
            for i, one in enumerate(cards)
        ),
    )
