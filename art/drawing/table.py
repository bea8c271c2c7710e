"""The card table: its ground, bars, panels and the players' faces."""

from . import people  # defines the shape of a portrait
from .cards import suit
from .kit import panel, row
from .paint import *

gradient("ink", (0, "#17332f", 1), (1, "#0c1c1a", 1))
gradient("barGround", (0, "#15302c", 1), (1, "#081513", 1))
gradient("wheat", (0, "#f7dc9a", 1), (1, "#d79a45", 1))
gradient("mint", (0, "#9fd0c2", 1), (1, "#4d978a", 1))
gradient("sky", (0, "#bfe3ef", 1), (1, "#6fb0c8", 1))
glow(
    "felt",
    (0, "#23876f", 1),
    (0.35, "#1c7a66", 1),
    (0.72, "#125548", 1),
    (1, "#0a3f38", 1),
    where='gradientUnits="userSpaceOnUse" cx="0" cy="0" r="690" gradientTransform="translate(0 -20) scale(1 .68)"',
)
glow("farEdges", (0.42, "#000", 1), (1, "#fff", 1), where='cx=".5" cy=".48" r=".62"')
glow("burst", (0, "#ffe9a8", 0.85), (0.45, "#ffc65a", 0.28), (1, "#ffb53a", 0))
glow(
    "burstRays", (0.35, "#ffe9a8", 0.3), (1, "#ffe9a8", 0), where='gradientUnits="userSpaceOnUse" cx="0" cy="0" r="102"'
)
define(
    '<pattern id="lattice" width="52" height="52" patternUnits="userSpaceOnUse" x="-568" y="-320"><path d="M15 0H37L52 15V37L37 52H15L0 37V15Z"'
    ' fill="none" stroke="#d7fff0" stroke-width="1.2"/><path d="M26 19L33 26L26 33L19 26Z" fill="#d7fff0"/></pattern>',
    '<mask id="feltEdges"><rect x="-568" y="-320" width="1136" height="640" fill="url(#farEdges)"/></mask>',
)

# ---- ground and bars ------------------------------------------------------------------------------------------

CLOUD = (
    "M0 28C-3 17-13 15-23 15A12.5 12.5 0 1 1-15-8A16 16 0 1 1 15-8A12.5 12.5 0 1 1 23 15C13 15 3 17 0 28Z"
    "M-16 6A5 5 0 1 1-21-1M16 6A5 5 0 1 0 21-1M-5-7A7 7 0 1 1 7-11"
)


def felt():
    """The table seen from above."""
    rings = "".join(disc(r, line("#d7fff0", 2)) for r in (100, 106, 170))
    clouds = "".join(
        path(CLOUD, line("#d7fff0", 2), f"rotate({turn}) translate(0 -137) scale(.92)") for turn in range(0, 360, 45)
    )
    middle = f'<g opacity=".07">{rings}{clouds}</g>' + suit("spade", 105, fill("#d7fff0", 0.045))
    return Picture(
        1136,
        640,
        box(1136, 640, 0, fill("felt"))
        + box(1136, 640, 0, f'{fill("lattice", .045)} mask="url(#feltEdges)"')
        + moved(middle, "translate(0 -58)"),
    )


LANTERN = """<path d="M0 18V28M0 54V60" stroke="#e9b44c" stroke-width="1.6"/>
<ellipse cy="42" rx="24" ry="19" fill="#ff9a4a" opacity=".16" filter="url(#soft4)"/>
<rect x="-15" y="30" width="30" height="23" rx="11.5" fill="url(#red)"/>
<path d="M-7 30.5C-10 36-10 47-7 52.5M0 30V53M7 30.5C10 36 10 47 7 52.5" fill="none" stroke="#f1bf5c" stroke-width="1.1" opacity=".75"/>
<rect x="-8" y="27" width="16" height="4.5" rx="1.5" fill="url(#goldDeep)"/>
<rect x="-8" y="51.5" width="16" height="4.5" rx="1.5" fill="url(#goldDeep)"/>
<path d="M-4 59L-5 74M-1.5 59V76M1.5 59V76M4 59L5 74" stroke="#d0402b" stroke-width="2" stroke-linecap="round"/>
<circle cy="59" r="3" fill="#f1bf5c"/>"""


def head_strip(score=True):
    """Runs along the upper edge and widens to a plate for the buttons; with fields for base score and multiplier.

    It stays thin at both ends, where the opponents' names stand below it.
    """
    shape = "M0 20H252C274 20 278 33 284 49C289 64 298 71 314 71H822C838 71 847 64 852 49C858 33 862 20 884 20H1136"
    inner = "M0 15.5H255C279 15.5 284 31 289 46C293 60 301 66.5 316 66.5H820C835 66.5 843 60 847 46C852 31 857 15.5 881 15.5H1136"
    fields = (
        (
            box(140, 58, 13, f'{fill("#1f4741")} fill-opacity=".55" {edge(LINE, 1, .45)}', 568.5, 35.5)
            + box(71, 22, 7, fill("#050e0c", 0.75), 596.5, 23)
            + box(71, 22, 7, fill("#050e0c", 0.75), 596.5, 48)
        )
        if score
        else ""
    )
    svg = (
        moved(LANTERN, "translate(218 0)")
        + moved(LANTERN, "translate(918 0)")
        + path(f"{shape}V0H0Z", shadow(0.45, 2), "translate(0 3)")
        + path(f"{shape}V0H0Z", fill("ink"))
        + path(shape, line(LINE, 2))
        + path(inner, line(LINE, 1, 0.3))
        + fields
    )
    return Picture(1136, 78, moved(svg, "translate(-568 -39)"))


def info_bar():
    """The lower edge of the offline table: a gold line 43 above its foot, and only shadow above that."""
    waves = "M-58 12H-26C-40 12-42-4-30-5C-30-15-17-17-12-9C-6-18 10-16 10-4C20-8 30 2 22 12H72M-26 4C-30 2-26-3-22 0M-6 12C-12 5-2-1 1 5M14 4C19 2 21 8 17 9"
    svg = (
        box(1136, 5, 0, shadow(0.16), 0, 2.5)
        + box(1136, 3, 0, shadow(0.2), 0, 4)
        + box(1136, 43, 0, fill("barGround"), 0, 26.5)
        + box(1136, 2, 0, fill(LINE), 0, 5)
        + path(waves, line(LINE, 1.4, 0.28), "translate(472 26)")
    )
    return Picture(1136, 48, moved(svg, "translate(0 -24)"))


def info_head():
    """Before the nickname, at the picture's right end."""
    return Picture(
        68,
        34,
        moved(
            disc(15, f'{fill("#2a4f49")} {edge(LINE, 1.4)}')
            + disc(4.7, fill(GOLD), 0, -4)
            + path(
                "M-9 9C-9 3.5-4.5 2.3 0 2.3C4.5 2.3 9 3.5 9 9C6.5 11.5 3 12.5 0 12.5C-3 12.5-6.5 11.5-9 9Z", fill(GOLD)
            ),
            "translate(17 -1.5)",
        ),
    )


INFO_SIGNS = {
    "star": "M0-12L3.6-4.4L12-3.6L5.8 2L7.6 10.2L0 6L-7.6 10.2L-5.8 2L-12-3.6L-3.6-4.4Z",
    "cup": "M-8-11H8V-8H13C13-1 10 2 6 3C4 6 2 6.5 2 8H6V12H-6V8H-2C-2 6.5-4 6-6 3C-10 2-13-1-13-8H-8ZM-10.5-5.5C-10-2.5-9-1-7.5 0L-8-5.5ZM10.5-5.5L8-5.5L7.5 0C9-1 10-2.5 10.5-5.5Z",
    "hat": "M-8-1C-8-9-4-12 0-12C4-12 8-9 8-1ZM-15 0H15V4.5H-15ZM-6 5.5H6V10H-6Z",
}


def info_caption(sign, caption):
    """What the next value of the info bar means, at the picture's right end."""
    return Picture(
        112,
        32,
        path(INFO_SIGNS[sign], f'{fill("goldDeep")} fill-rule="evenodd"', "translate(-3 0) scale(.95)")
        + words(caption, 19, TAN, 15, 0, "start"),
    )


# ---- panels ---------------------------------------------------------------------------------------------------


def card_counter():
    """How many cards of each rank are out: the ranks stand here, the program writes the counts below them."""
    ranks = ("3", "4", "5", "6", "7", "8", "9", "10", "J", "Q", "K", "A", "2", "小", "大")
    colours = {"小": "#23272b", "大": "#c8281e"}
    svg = (
        box(616, 60, 16, shadow(0.45, 2), 0, 1)
        + box(618, 61, 16, f'{fill("#fff6e0")} {edge("#e9a83a", 2)}', 0, -0.5)
        + box(410, 27, 0, fill("#f1dfb4", 0.75), -11, -16.5)
        + path("M-230-23V22M206-23V22", line("#d9bd7c", 1.4))
        + "".join(words(text, 17, colours.get(text, INK), 27 * i - 200, -15.5) for i, text in enumerate(ranks))
    )
    mark = (
        moved(box(14, 20, 2.5, fill("#9a2114")), "translate(-5 0) rotate(-12)")
        + box(15, 21, 2.5, f'{fill("#fffdf6")} {edge("#9a2114", 1.6)}', 3.5, 0.5)
        + suit("heart", 9, fill("#c8281e"), 3.5, 0.5)
    )
    return Picture(
        620, 64, svg + moved(mark, "translate(225 0) scale(.9)") + words("记牌器", 17, "#8a5a1c", 243, 0, "start")
    )


def prize_prompt():
    """Stands beside the table; the program writes beside the gift what can be won."""
    gift = """<rect x="-15" y="-6" width="30" height="21" rx="3" fill="url(#red)"/>
<rect x="-17.5" y="-12" width="35" height="9" rx="2.5" fill="#d95440"/>
<rect x="-3" y="-12" width="6" height="27" fill="#f1bf5c"/>
<path d="M0-12C-12-12-13-21-7-21C-3-21 0-16 0-12C0-16 3-21 7-21C13-21 12-12 0-12Z" fill="none" stroke="#f1bf5c" stroke-width="3"/>"""
    return Picture(
        176,
        66,
        box(174, 64, 16, fill("#10211f", 0.6)) + outline(174, 64, 16, LINE, 1.4, 0.7) + moved(gift, "translate(-60 0)"),
    )


EAR = (
    "M0 0C-16-10-34-26-40-50",
    ((-15, -7, -78), (-10, -16, -8), (-27, -17, -68), (-20, -27, 2), (-37, -30, -56), (-29, -40, 8), (-41, -54, -18)),
)
HATS = {
    "farmer": """<path d="M-33 8C-24-2-12-6 0-6C12-6 24-2 33 8C24 15 12 18 0 18C-12 18-24 15-33 8Z" fill="url(#{0})" stroke="{1}" stroke-width="1.4"/>
<path d="M-17 5C-17-11-9-21 0-21C9-21 17-11 17 5C10 10-10 10-17 5Z" fill="url(#{0})" stroke="{1}" stroke-width="1.4"/>
<path d="M-17.5 5C-10 10 10 10 17.5 5L17-2C10 3-10 3-17-2Z" fill="{2}"/>
<path d="M-25 9C-15 13 15 13 25 9" fill="none" stroke="{1}" stroke-width="1.4"/>""",
    "landlord": """<path d="M-24 14L-29-14L-12-2L0-24L12-2L29-14L24 14Z" fill="url(#{0})" stroke="{1}" stroke-width="1.4" stroke-linejoin="round"/>
<path d="M-23 14H23V21H-23Z" fill="url(#{0})" stroke="{1}" stroke-width="1.4"/><circle cy="-25" r="3.6" fill="{2}"/>
<circle cx="-29" cy="-15" r="3" fill="{2}"/>
<circle cx="29" cy="-15" r="3" fill="{2}"/><circle cy="6" r="4.6" fill="{2}"/>""",
}


def result_panel(caption, who, won):
    """How the hand ended: the whole panel, whose three fields the program fills with the scores.

    It ends under the bar at the foot of the table, so that no card looks out between them.
    """
    metal, rim, jewel, disc_tone, ribbon_tone, folds, letters = (
        ("goldDeep", "#8f5a14", "#c8281e", "red", "red", "#3d0c06", "gold")
        if won
        else ("silver", "#5d6b6c", "#4b5b60", "dusk", "dusk", "#1c2a2e", "silver")
    )
    tails = "#7d1a10" if won else "#2a3a3f"
    light = (
        (
            f'<ellipse cy="-154" rx="170" ry="102" {fill("burst")}/>'
            + moved(
                "".join(
                    path("M0 0L-8-104L8-104Z", fill("burstRays"), f"rotate({turn})") for turn in range(-90, 91, 15)
                ),
                "translate(0 -154) scale(1.6 1)",
            )
        )
        if won
        else ""
    )
    ground = panel(676, 400).at(0, 100)
    fields = "".join(
        row(192, 82, on).at(x, -3) + words(text, 18, GOLD if on else MIST, x, -26)
        for x, on, text in ((-210, False, "上家"), (0, True, "我"), (210, False, "下家"))
    )
    ear = path(EAR[0], line("#c98a2a" if won else "#7f8f90", 2.6)) + "".join(
        f'<ellipse rx="4.6" ry="9" {fill(metal)} {edge(rim, .7)} transform="translate({x} {y}) rotate({turn})"/>'
        for x, y, turn in EAR[1]
    )
    emblem = (
        moved(ear, "translate(-14 34)")
        + moved(ear, "translate(14 34) scale(-1 1)")
        + disc(39, fill(folds))
        + disc(38, fill(metal))
        + disc(32.5, fill(tails))
        + disc(31.5, fill(disc_tone))
        + moved(HATS[who].format(metal, rim, jewel), "translate(0 1) scale(.82)")
    )
    tail = path("M-232-14H-170V44H-232L-214 15Z", fill(tails)) + path("M-190 31L-170 44V31Z", fill(folds))
    band = (
        tail
        + moved(tail, "scale(-1 1)")
        + path("M-190-33Q0-45 190-33V31Q0 19-190 31Z", shadow(0.35), "translate(0 4)")
        + path("M-190-33Q0-45 190-33V31Q0 19-190 31Z", fill(ribbon_tone))
        + path("M-186-28Q0-40 186-28M-186 25.5Q0 13.5 186 25.5", line("#ffd98a" if won else "#c3cdd0", 1.8))
        + words(caption, 46, folds, 0, -6.5, spacing=8, rim=folds)
        + words(caption, 46, letters, 0, -8.5, spacing=8)
    )
    return Picture(
        700, 600, light + ground + fields + moved(emblem, "translate(0 -162)") + moved(band, "translate(0 -96)")
    )


gradient("dusk", (0, "#5b6f73", 1), (1, "#33464b", 1))


def tally(*captions):
    """Three wells with a caption and a times sign; the program writes the numbers behind them."""
    return Picture(
        582,
        40,
        "".join(
            box(160, 38, 19, f'{fill("#050e0c")} fill-opacity=".55" {edge(LINE, 1, .22)}', x, 0)
            + words(caption, fitting(caption, 56, 20), MIST, x - 12, 0, "end")
            + path("M-4-4L4 4M4-4L-4 4", line("#8fb0a5", 2), f"translate({x + 6} 0)")
            for x, caption in zip((-210, 0, 210), captions)
        ),
    )


# ---- players --------------------------------------------------------------------------------------------------


def role_sign(caption, tone):
    """Hangs on the edge of a player's portrait: 地主 or 农民, upright."""
    dark, rim, letters = ("#3d0c06", "#ffd98a", GOLD) if tone == "red" else ("#08251d", "#dff0c8", CREAM)
    return Picture(
        36,
        66,
        path("M-12-32H12L17-26V26L12 32H-12L-17 26V-26Z", fill(dark))
        + path("M-11.5-30.5H11.5L15.5-25.5V25.5L11.5 30.5H-11.5L-15.5 25.5V-25.5Z", f"{fill(tone)} {edge(rim, 1.8)}")
        + "".join(words(letter, 22, letters, 0, y) for letter, y in zip(caption, (-11.4, 12.6))),
    )


HEROES = {
    "guanyu": """<rect x="-44" y="-44" width="88" height="88" fill="url(#wheat)"/><circle cy="-8" r="38" fill="#fff4d6" opacity=".35"/>
<path d="M-44 44C-42 24-26 17 0 17C26 17 42 24 44 44Z" fill="#1f6b4a"/>
<path d="M-18 18L0 44L18 18" fill="none" stroke="#f1bf5c" stroke-width="5"/>
<path d="M-21-14C-34-10-37 4-33 16C-29 10-24 2-20-2Z" fill="#1d6247"/><path d="M21-14C34-10 37 4 33 16C29 10 24 2 20-2Z" fill="#1d6247"/>
<path d="M-20-14C-20 8-13 20 0 20C13 20 20 8 20-14C20-24-20-24-20-14Z" fill="#c9553c"/>
<path d="M-20-2C-19 16-12 26-8 32C-5 37-2 42 0 44C2 42 5 37 8 32C12 26 19 16 20-2C15 6 9 7 0 7C-9 7-15 6-20-2Z" fill="#1f2629"/>
<path d="M-7 14Q-5 28-1 38M7 14Q5 28 1 38" fill="none" stroke="#4a5459" stroke-width="1.4"/>
<path d="M-9 7Q0 2 9 7Q4 11 0 10Q-4 11-9 7Z" fill="#1f2629"/>
<path d="M-4 10.5Q0 13 4 10.5" fill="none" stroke="#e79a82" stroke-width="2" stroke-linecap="round"/>
<path d="M-23-13C-25-33-14-40 0-40C14-40 25-33 23-13C12-20-12-20-23-13Z" fill="#2c8a5f"/>
<path d="M-23-13C-12-20 12-20 23-13L23-18C12-26-12-26-23-18Z" fill="url(#goldDeep)"/>
<circle cy="-22" r="4.6" fill="#c8281e" stroke="#ffe6a3" stroke-width="1.4"/>
<path d="M-16-9Q-10-14-4-9M16-9Q10-14 4-9" fill="none" stroke="#1f2629" stroke-width="3.4" stroke-linecap="round"/>
<path d="M-13-3.5Q-9-6-5-3.5M13-3.5Q9-6 5-3.5" fill="none" stroke="#1f2629" stroke-width="2.4" stroke-linecap="round"/>""",
    "zhangfei": """<rect x="-44" y="-44" width="88" height="88" fill="url(#mint)"/><circle cy="-6" r="38" fill="#fff" opacity=".22"/>
<path d="M-44 44C-42 25-26 18 0 18C26 18 42 25 44 44Z" fill="#8f2418"/>
<path d="M-20 19L0 42L20 19" fill="none" stroke="#f1bf5c" stroke-width="5"/>
<path d="M-25-6L-33 0L-26 5L-33 13L-24 15L-28 24L-18 22L-17 31L-8 26L0 35L8 26L17 31L18 22L28 24L24 15L33 13L26 5L33 0L25-6Z" fill="#1f2629"/>
<path d="M-21-14C-22 8-13 17 0 17C13 17 22 8 21-14C20-25-20-25-21-14Z" fill="#b9805c"/>
<path d="M-21-4C-18 6-12 4-8 3C-3 1 3 1 8 3C12 4 18 6 21-4C22 14 12 24 0 24C-12 24-22 14-21-4Z" fill="#1f2629"/>
<path d="M-8 9Q0 18 8 9Q0 11-8 9Z" fill="#fff"/>
<path d="M-23-13C-24-31-14-37 0-37C14-37 24-31 23-13C12-21-12-21-23-13Z" fill="#2b3335"/>
<path d="M-23-12C-12-20 12-20 23-12L23-18C12-26-12-26-23-18Z" fill="#d0402b"/>
<circle cy="-39" r="6" fill="#2b3335"/><path d="M-6-35H6" stroke="#f1bf5c" stroke-width="3"/>
<path d="M-17-13L-5-9M17-13L5-9" stroke="#1f2629" stroke-width="4" stroke-linecap="round"/><circle cx="-10" cy="-4" r="5" fill="#fff"/>
<circle cx="10" cy="-4" r="5" fill="#fff"/>
<circle cx="-9" cy="-3.5" r="2.6" fill="#1f2629"/><circle cx="9" cy="-3.5" r="2.6" fill="#1f2629"/>
<ellipse cy="1.5" rx="4" ry="3" fill="#a06a48"/>""",
}


def hero(name, size=88):
    """The computer players of the offline table."""
    return scaled(size, 88, f'<g clip-path="url(#portrait)">{HEROES[name]}</g>')


def laurels(metal):
    """Lies over a portrait's frame: two branches that meet at its foot."""
    leaves = "".join(
        f'<ellipse rx="4.4" ry="8.6" {fill(metal)} {edge("#5a3a10", .7)} transform="rotate({turn}) translate(0 49) rotate({lean})"/>'
        for turn in range(12, 85, 12)
        for lean in (62,)
    )
    return Picture(
        108,
        108,
        moved(leaves, "translate(0 -4)")
        + moved(leaves, "translate(0 -4) scale(-1 1)")
        + suit("spade", 17, f'{fill(metal)} {edge("#5a3a10", 5)}', 0, 45),
    )


# ---- state of the telephone ------------------------------------------------------------------------------------


def signal(bars):
    """Bars of the network's strength, 0 to 4."""
    return Picture(
        30,
        22,
        "".join(box(5, 4 + 4 * i, 1.5, fill(CREAM, 1 if i < bars else 0.3), 7.5 * i - 11, 8 - 2 * i) for i in range(4)),
    )


def battery(fifths):
    """The battery's charge in fifths."""
    return Picture(
        38,
        20,
        outline(32, 17, 4, CREAM, 2, 0.9, -2)
        + box(3, 7, 1.5, fill(CREAM, 0.9), 16.5)
        + "".join(box(4, 9, 1, fill("#ff7a5c" if fifths < 2 else "#8fdc9a"), 5.2 * i - 12.4) for i in range(fifths)),
    )
