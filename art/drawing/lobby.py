"""The lobby: its ground, the player's panel, the greeter, and the pictures of the games."""

from .cards import small_card, suit
from .kit import embossed, heading, part_of, round_button, tile
from .paint import *

gradient("counter", (0, "#1b3a35", 1), (0.2, "#132b28", 1), (1, "#0a1917", 1))
gradient("screen", (0, "#2fa085", 1), (1, "#115146", 1))
gradient("leaf", (0, "#5fb07a", 1), (1, "#2d7350", 1))
glow(
    "hall",
    (0, "#1f8069", 1),
    (0.45, "#17695a", 1),
    (1, "#0a3f38", 1),
    where='gradientUnits="userSpaceOnUse" cx="0" cy="0" r="640"',
)
glow("outside", (0.45, "#000", 1), (0.9, "#fff", 1), where='gradientUnits="userSpaceOnUse" cx="0" cy="0" r="640"')
glow("lamp", (0, "#ff9a55", 1), (0.55, "#dc4629", 1), (1, "#a42616", 1), where='cx=".5" cy=".45" r=".6"')
glow("fur", (0, "#fffefa", 1), (0.7, "#fdf3e0", 1), (1, "#ecd9b8", 1), where='cx=".45" cy=".35" r=".75"')
define(
    '<linearGradient id="robe" gradientUnits="userSpaceOnUse" x1="0" y1="-30" x2="0" y2="202"><stop stop-color="#d0402b"/><stop offset="1" stop-color="#9a2114"/></linearGradient>',
    '<mask id="hallEdges"><rect x="-640" y="-640" width="1280" height="1280" fill="url(#outside)"/></mask>',
)

# ---- grounds --------------------------------------------------------------------------------------------------


def petals(count, inner, outer, width):
    middle = (inner + outer) / 2
    petal = (
        f"M{-width * .35:g} {-inner}C{-width} {-middle:g} {-width * .7:g} {10 - outer} 0 {-outer}"
        f"C{width * .7:g} {10 - outer} {width} {-middle:g} {width * .35:g} {-inner}"
    )
    return "".join(path(petal, "", f"rotate({turn * 360 / count:g})") for turn in range(count))


def hall(width, height):
    """The lobby's ground: jade with a coin lattice towards the edges and a rosette in the middle."""
    rosette = (
        "".join(disc(r, "") for r in (44, 38, 190, 198))
        + box(28, 28, 0, "")
        + petals(8, 50, 118, 26)
        + petals(16, 116, 182, 24)
    )
    svg = (
        box(width, height, 0, fill("hall"))
        + box(width, height, 0, f'{fill("coins", .09)} mask="url(#hallEdges)"')
        + disc(302, line(GOLD, 2, 0.2))
        + disc(292, line(GOLD, 10, 0.05))
        + disc(282, line(GOLD, 1, 0.2))
        + f'<g {line(GOLD, 1.8)} opacity=".11">{rosette}</g>'
    )
    return part_of(Picture(width, height, svg), 0, 0, width, height)


def hall_quarter():
    """Its upper left quarter; the program mirrors it into the others."""
    return part_of(hall(640, 1136), -160, -284, 320, 568)


def counter():
    """The dark counter at the lobby's foot: 138 high around the picture's middle, and its shadow above."""
    waves = "".join(
        moved(disc(30, "") + disc(21, "") + disc(12, ""), f"translate({side * (320 - 30 * step)} {height})")
        for height, steps in ((32, (0,)), (47, (1,)), (62, (0, 2)), (77, (1, 3, 5, 7, 9)))
        for step in steps
        for side in (-1, 1)
    )
    drawn = Picture(
        640,
        158,
        box(640, 16, 0, shadow(0.25, 4), 0, -67)
        + box(640, 138, 0, fill("counter"))
        + box(640, 3, 0, fill("gold"), 0, -67.5)
        + box(640, 1, 0, fill(LINE, 0.45), 0, -61.5)
        + f'<g {fill("#0e221f")} {edge(GOLD, 1.5, .13)}>{waves}</g>',
    )
    return part_of(drawn, 0, 0, 640, 158)


LANTERN = """<ellipse rx="70" ry="62" cy="3" fill="url(#glow)"/><path d="M0-47V-25" stroke="#e9b44c" stroke-width="2.5"/>
<rect x="-13" y="-27" width="26" height="7" rx="2" fill="url(#goldDeep)"/><ellipse rx="31" ry="22" fill="url(#lamp)"/>
<g fill="none" stroke="#ffcf7d" stroke-opacity=".45" stroke-width="1.3"><ellipse rx="19" ry="22"/><ellipse rx="7" ry="22"/></g>
<rect x="-13" y="20" width="26" height="6" rx="2" fill="url(#goldDeep)"/>
<path d="M-6 26V43M0 26V48M6 26V43" stroke="#f3c15a" stroke-width="2.2" stroke-linecap="round"/>"""


def player_panel():
    """The panel behind the player's portrait, with wells for chips and vouchers, and a lantern. Its upper part is empty."""
    wells = "".join(
        box(w, h, h, "", x, y) for w, h, x, y in ((124, 12, -60, 38), (208, 36, -72, 72), (248, 36, 170, 72))
    )
    return Picture(
        640,
        228,
        box(608, 122, 18, shadow(0.3, 4), 0, 47)
        + box(612, 122, 18, f'{fill("panelInk")} {edge(LINE, 1.5, .7)}', 0, 41)
        + f'<g {fill("#06110f")} fill-opacity=".55" {edge(LINE, 1, .28)}>{wells}</g>'
        + moved(LANTERN, "translate(262 -3)"),
    )


def grid_heading():
    """Above the games; all but its lowest part is empty, since it lies over the player's panel."""
    return Picture(540, 184, heading(540, 40, "选择玩法").at(0, 78))


def game_name(text="斗地主"):
    """The name of the game in the title bar."""
    size = min(60, 182 / len(text))
    side = len(text) * size * 0.63 + 19
    return Picture(
        290,
        76,
        embossed(text, size, size * 0.26)
        + suit("spade", 21, fill("gold"), -side, 0)
        + suit("heart", 20, fill("gold"), side, 0),
    )


def nickname_line():
    return Picture(150, 2, box(150, 1.5, 0, fill("fadeOut")))


# ---- games ----------------------------------------------------------------------------------------------------

INGOT = """<path d="M-34-12C-26 2-20 2-16-2C-10-16 10-16 16-2C20 2 26 2 34-12C36 6 24 18 0 18C-24 18-36 6-34-12Z" fill="url(#goldDeep)" stroke="#a8671c" stroke-width="1.5"/>
<ellipse cy="-5" rx="16" ry="8" fill="#fff0bd" opacity=".9"/>
<path d="M-24 6C-14 12 10 13 20 8" fill="none" stroke="#fff" stroke-opacity=".6" stroke-width="2.5" stroke-linecap="round"/>"""
CHIP = """<ellipse cy="5" rx="19" ry="8" fill="#6e150b"/><ellipse rx="19" ry="8" fill="#d0402b" stroke="#fff0bd" stroke-width="2" stroke-dasharray="6 5"/>
<ellipse rx="10" ry="4" fill="#fff0bd"/>"""


def spread(*cards):
    """Cards by their (x, y, turn, rank, suit) and scale."""
    return "".join(
        small_card(82 * (size[0] if size else 1), rank, name).at(x, y, turn=turn)
        for x, y, turn, rank, name, *size in cards
    )


def brick(x, y, turn, glyph, colour, size=1.0):
    """A mahjong brick."""
    return moved(
        box(46, 64, 8, shadow(0.25), 0, 5)
        + box(46, 61, 8, fill("#2f8a63"), 0, 3.5)
        + box(46, 58, 8, f'{fill("cardFace")} {edge("#d8caa4")}', 0, -1)
        + words(glyph, 34, colour, 0, -1),
        f"translate({x} {y}) rotate({turn}) scale({size})",
    )


PHONE = (
    box(72, 116, 12, shadow(0.22), 0, 8)
    + box(72, 116, 12, f'{fill("#10211f")} {edge("#fff0bd", 2)}', 0, 4)
    + box(62, 92, 6, fill("screen"))
    + moved(
        spread((-26, 4, -20, "3", "club"), (26, 4, 20, "5", "diamond"), (0, -4, 0, "4", "spade")),
        "translate(0 -4) scale(.52)",
    )
)

GAMES = {  # caption, ground, drawing
    "doudizhu": (
        "斗地主",
        "red",
        spread((-34, -18, -18, "K", "heart"), (34, -18, 18, "2", "diamond"), (0, -26, 0, "A", "spade"))
        + moved(INGOT, "translate(0 22) scale(.9)"),
    ),
    "danji": (
        "单机斗地主",
        "amber",
        moved(PHONE, "translate(-24 -23) rotate(-9) scale(.94)") + spread((36, -6, 12, "K", "heart", 0.98)),
    ),
    "majiang": (
        "麻将",
        "leaf",
        brick(-40, -20, -10, "發", "#2d7350")
        + brick(40, -20, 10, "萬", "#23272b")
        + brick(0, -24, 0, "中", "#c8281e", 1.08),
    ),
    "pingshi": (
        "拼十",
        "blue",
        spread((-24, -20, -11, "4", "heart", 1.02), (24, -20, 11, "6", "spade", 1.02))
        + disc(19, f'{fill("goldDeep")} {edge("#a8671c", 1.5)}', 0, 14)
        + words("十", 23, "#9a2114", 0, 14),
    ),
    "puke": (
        "扑克",
        "slate",
        spread(
            (-42, -14, -27, "A", "diamond", 0.9),
            (-15, -24, -9, "A", "club", 0.9),
            (15, -24, 9, "A", "heart", 0.9),
            (42, -14, 27, "A", "spade", 0.9),
        ),
    ),
    "yingsanzhang": (
        "赢三张",
        "plum",
        spread((-32, -22, -15, "Q", "club", 0.95), (32, -22, 15, "Q", "diamond", 0.95), (0, -28, 0, "Q", "heart", 0.95))
        + "".join(moved(CHIP, f"translate({x} {y}) scale(.9)") for x, y in ((-20, 24), (20, 24), (0, 20), (0, 13))),
    ),
}


def game(name):
    """A game to choose in the lobby."""
    caption, tone, art = GAMES[name]
    drawn = tile(164, 170, caption, Picture(164, 170, moved(art, "translate(0 23.6)")), tone)
    if name != "danji":
        return drawn
    corner = path(
        "M-2-83.5H62A18.5 18.5 0 0 1 80.5-65V-54H14A16 16 0 0 1-2-70Z", f'{fill("#0a3f38")} {edge("#fff0bd", 1.5)}'
    ) + words("离线可玩", 17.5, GOLD, 39, -69)
    return Picture(164, 170, drawn.svg + corner)


# ---- greeter --------------------------------------------------------------------------------------------------

COIN_MARKS = "".join(
    moved(disc(15, "") + disc(11, "") + box(8, 8, 0, ""), f"translate({x} {y})")
    for x, y in ((-42, 92), (-58, 152), (-28, 176), (72, 152), (40, 176))
)
GREETER = (
    """<path d="M-30-30C-56-14-62 10-66 50C-74 110-84 160-88 202H102C98 160 88 110 80 50C76 10 70-14 44-30Z" fill="url(#robe)" stroke="#6e150b" stroke-width="2"/>
<g fill="none" stroke="#ffd98a" stroke-width="2" opacity=".42">"""
    + COIN_MARKS
    + """</g><path d="M7 14V202" stroke="#f3c15a" stroke-width="2.5"/>
<path d="M-40 56C-74 64-106 42-106-16L-62-30C-60-14-54-6-36-12Z" fill="url(#robe)"/>
<path d="M-36 55C-74 64-106 42-106-16M-62-30C-60-14-54-8-44-9" fill="none" stroke="#6e150b" stroke-width="2" stroke-linecap="round"/>
<path d="M-101-14L-60-30L-63-42L-104-26Z" fill="url(#gold)" stroke="#a8671c" stroke-width="1.5"/>
<path d="M-104-28C-112-58-104-84-84-86C-66-88-56-68-62-42Z" fill="url(#fur)" stroke="#8a5a34" stroke-width="2"/>
<path d="M-92-82V-72M-80-84V-74" fill="none" stroke="#c99a6c" stroke-width="2.4" stroke-linecap="round"/>
<path d="M-58-108L-66-166C-66-172-60-174-56-170L-14-138Z" fill="#e9a83a" stroke="#8a5a34" stroke-width="2"/>
<path d="M72-108L82-166C82-172 76-174 72-170L28-138Z" fill="url(#fur)" stroke="#8a5a34" stroke-width="2"/>
<path d="M-52-122L-56-154L-30-136ZM66-122L71-154L44-136Z" fill="#f3a48c"/>
<path d="M7-142C60-142 88-112 86-74C84-34 52-18 7-18C-38-18-70-34-72-74C-74-112-46-142 7-142Z" fill="url(#fur)" stroke="#8a5a34" stroke-width="2"/>
<path d="M-36-126C-30-170 44-170 50-126C22-136-8-136-36-126Z" fill="#23272b"/>
<path d="M-38-118C-36-130-34-134-32-136C-6-146 20-146 46-136C49-132 51-128 52-118C22-130-8-130-38-118Z" fill="url(#goldDeep)" stroke="#a8671c" stroke-width="1.2"/>
<circle cx="7" cy="-162" r="8" fill="url(#red)"/><circle cx="7" cy="-133" r="6" fill="#3fa07a" stroke="#fff0bd" stroke-width="1.5"/>
<path d="M-38-76Q-26-92-14-76M28-76Q40-92 52-76" fill="none" stroke="#3a2417" stroke-width="4.5" stroke-linecap="round"/>
<path d="M1-66H13L7-59Z" fill="#e0705a"/>
<path d="M7-59V-55M-7-54Q0-46 7-54Q14-46 21-54" fill="none" stroke="#3a2417" stroke-width="3" stroke-linecap="round"/>
<g fill="#f08f78" opacity=".45"><ellipse cx="-42" cy="-58" rx="12" ry="7"/><ellipse cx="56" cy="-58" rx="12" ry="7"/></g>
<path d="M-60-66L-88-72M-60-56L-88-54M74-66L102-72M74-56L102-54" stroke="#c99a6c" stroke-width="1.8" stroke-linecap="round"/>
<path d="M-44-20C-20-6 34-6 58-20L60-8C34 8-20 8-46-8Z" fill="url(#gold)" stroke="#a8671c" stroke-width="1.5"/>
<circle cx="7" cy="8" r="15" fill="url(#goldDeep)" stroke="#a8671c" stroke-width="1.5"/>"""
)
GREETING_HAND = """<path d="M60 6C94 22 112 84 92 116C82 130 54 126 40 113L46 91C58 94 68 88 68 74C70 52 66 30 60 6Z" fill="url(#robe)" stroke="#6e150b" stroke-width="2"/>
<path d="M52 90L44 118L34 114L42 87Z" fill="url(#gold)" stroke="#a8671c" stroke-width="1.5"/>
<path d="M42 88C24 82 14 92 16 102C18 114 30 116 37 113Z" fill="url(#fur)" stroke="#8a5a34" stroke-width="2"/>"""


def greeter(light=True):
    """A lucky cat with cards; stands on the counter's edge, in a warm light."""
    cards = spread((18, 66, -24, "3", "diamond", 0.8), (38, 58, -4, "9", "club", 0.8), (58, 64, 18, "A", "heart", 0.8))
    warmth = f'<ellipse cy="-40" rx="170" ry="160" {fill("glow", .55)}/>' if light else ""
    return Picture(350, 406, warmth + GREETER + words("福", 19, "#9a2114", 7, 8) + cards + GREETING_HAND)


# ---- menu -----------------------------------------------------------------------------------------------------


def menu_button(sign, caption, state="normal"):
    """A round plate with its caption below."""
    return Picture(
        110, 102, round_button(80, sign, "jade", state).at(0, -14) + words(caption, 21, CREAM, 0, 34, shade="#000000")
    )


def shop_button(state="normal"):
    """Round, with a golden scroll; the coins on it are a picture of their own."""
    svg = (
        disc(52, shadow(0.35), 0, -1)
        + disc(52, f'{fill("red")} {edge("goldDeep", 5)}', 0, -6)
        + disc(45, line(GOLD, 1, 0.5), 0, -6)
        + path("M-38-28A44 44 0 0 1 38-28A56 40 0 0 0-38-28Z", fill("#ffffff", 0.2))
        + (disc(52, fill("#2a0703", 0.3), 0, -6) if state == "pressed" else "")
        + path("M-52 28H52L45 41L52 54H-52L-45 41Z", fill("#6e150b"), "translate(0 3)")
        + path("M-52 26H52L45 39L52 52H-52L-45 39Z", f'{fill("gold")} {edge("#fff6cf")}')
        + words("商城", 24, INK, 0, 39, spacing=2)
    )
    return Picture(116, 122, svg)


def shop_tray():
    return Picture(
        162,
        56,
        f'<ellipse cy="6" rx="72" ry="13" {shadow(.4, 4)}/>'
        + path("M-74-4C-74 10-40 18 0 18C40 18 74 10 74-4Z", fill("#9c5a1c"))
        + f'<ellipse cy="-4" rx="74" ry="14" {fill("goldDeep")}/><ellipse cy="-5" rx="64" ry="10" {fill("#8a1f13")}/>',
    )


def coin_pile():
    coin = (
        f'<ellipse cy="4" rx="15" ry="7" {fill("#b36f1e")}/><ellipse rx="15" ry="7" {fill("goldDeep")} {edge("#a8671c")}/>'
        f'<ellipse rx="9" ry="4" {line("#a8671c", 1, .6)}/>'
    )
    places = ((-22, 18), (22, 18), (0, 20), (-13, 11), (13, 11), (0, 12), (-12, 4), (12, 4), (0, 3), (0, -4))
    return Picture(
        76,
        62,
        "".join(moved(coin, f"translate({x} {y})") for x, y in places) + moved(INGOT, "translate(0 -14) scale(.75)"),
    )


def voucher(width=38, height=28, text="券", tone="red"):
    """A ticket with a letter on it."""
    svg = (
        path("M-16-10H16V-4A4 4 0 0 0 16 4V10H-16V4A4 4 0 0 0-16-4Z", f"{fill(tone)} {edge(GOLD, 1.5)}")
        + '<path d="M-7-8V8" stroke="#ffe6a3" stroke-width="1.2" stroke-dasharray="2.5 2.5"/>'
        + words(text, 14, GOLD, 4.5, 0)
    )
    return resized(width, height, Picture(38, 28, moved(svg, "rotate(-10)")))


LUCKY_WHEEL = Picture(
    30,
    30,
    disc(14, fill(CREAM))
    + "".join(
        path("M0 0L-5.7-13.8A15 15 0 0 1 5.7-13.8Z", fill(colour), f"rotate({turn})")
        for turn, colour in ((0, "#d0402b"), (90, "#e9a83a"), (180, "#d0402b"), (270, "#e9a83a"))
    )
    + disc(14.5, line(GOLD, 2.5))
    + disc(4, fill(INK)),
)
CALENDAR = Picture(
    30,
    30,
    """<rect x="-13" y="-11" width="26" height="24" rx="5" fill="#fff4d6"/>
<path d="M-13-3V-6A5 5 0 0 1-8-11H8A5 5 0 0 1 13-6V-3Z" fill="#d0402b"/>
<path d="M-6-14V-8M6-14V-8" stroke="#fff4d6" stroke-width="3" stroke-linecap="round"/>
<path d="M-6 4L-1.5 8.5L7 0" fill="none" stroke="#216a86" stroke-width="3.5" stroke-linecap="round" stroke-linejoin="round"/>""",
)
GIFT = Picture(
    32,
    32,
    """<rect x="-13" y="-4" width="26" height="17" rx="3" fill="#d0402b"/><rect x="-15" y="-9" width="30" height="8" rx="2.5" fill="#b5331f"/>
<path d="M0-9V13" stroke="#fff6cf" stroke-width="4"/>
<path d="M0-9C-5-19-14-14-9-9ZM0-9C5-19 14-14 9-9Z" fill="none" stroke="#9a2114" stroke-width="3"/>""",
)
