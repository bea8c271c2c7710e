"""Large pictures, each made for one screen."""

from .cards import fan
from .kit import *
from .lobby import LANTERN, game_name, greeter, hall


def hanging_lantern(x, y, size, height):
    """A lantern on a cord from the upper edge of a screen."""
    cord = path(f"M{x} {-height / 2}V{y - 40 * size}", line("#e9b44c", 2))
    return cord + moved(LANTERN, f"translate({x} {y}) scale({size})")


def table_edge(height, *things):
    """The foot of an upright page: things on the edge of a card table, each (picture, x, y) from the foot's middle."""
    rings = ((190, 430, 186, "goldDeep"), (196, 424, 184, "wine"), (214, 410, 180, "jade"))
    table = "".join(f'<ellipse cy="{y - 100}" rx="{rx}" ry="{ry}" {fill(tone)}/>' for y, rx, ry, tone in rings)
    drawn = table + "".join(picture.at(x, y) for picture, x, y in things)
    return part_of(Picture(640, height, drawn), 0, -height / 2, 640, height)


def treasure(thing):
    """Fills the foot of a page that has little to show: one thing in a warm light, between heaps of beans."""
    heaps = (beans(112, 3), -158, -88), (beans(128, 4), 164, -92), (beans(60, 1), -250, -46)
    return table_edge(280, (rays(280), 0, -140), (thing, 0, -136), *heaps)


def nothing_yet():
    """Over the words of an empty list: the greeter looks out of a round window."""
    define('<clipPath id="roundWindow"><circle r="104"/></clipPath>')
    inside = disc(104, fill("jade")) + halo(208).svg + greeter(light=False).at(-2, 44, 0.68)
    return Picture(220, 220, f'<g clip-path="url(#roundWindow)">{inside}</g>' + disc(105, line("goldDeep", 4)))


def reception():
    """The hall that the player logs in to: lanterns under a beam, and the edge of a table."""
    width, height = 1136, 640
    lanterns = "".join(
        hanging_lantern(*place, height) for place in ((-150, -214, 0.9), (446, -176, 1.3), (524, -70, 0.9))
    )
    table = "".join(
        f'<ellipse cy="{top + 900}" rx="2600" ry="900" {fill(colour)}/>'
        for top, colour in ((278, "#06110f"), (283, LINE), (287, "#7c1d11"), (308, "#4e0f08"))
    )
    drawn = group(width, height, (hall(width, height), 0, 0), (title_bar(width, 30), 0, 15 - height / 2))
    return part_of(Picture(width, height, drawn.svg + lanterns + table), 0, 0, width, height)


def welcome(width, height):
    """The greeter beside the log-in; her robe ends at the picture's lower edge."""
    return part_of(
        group(
            width,
            height,
            (resized(473, 548, greeter(light=False)), 0, height / 2 - 274),
            (game_name(), 0, 64 - height / 2),
        ),
        0,
        0,
        width,
        height,
    )


def information_panel():
    """What is known about the player; the program writes the values behind the captions."""
    rows = (
        (-119, "编号", "昵称"),
        (-63, "性别", "等级"),
        (-9, "金豆", "兑换券"),
        (46, "战绩", "参赛券"),
        (111, "账号", ""),
    )
    captions = "".join(
        words(left, 22, TAN, -291, y, "start") + words(right, 22, TAN, 32, y, "start") for y, left, right in rows
    )
    lines = "".join(hairline(560).at(0, y) for y in (-91, -36, 18, 76))
    return Picture(610, 310, panel(610, 310, "ink").svg + lines + captions + nickname_field(186).at(197, -119))


def nickname_field(width):
    """Shows that the nickname can be changed."""
    return field(width, 44, "dark")


def wide_information_panel():
    """The same for the older personal centre, which lies across."""
    rows = ((-81, "编号", "昵称"), (-27, "性别", "等级"), (27, "金豆", "兑换券"), (81, "胜率", "战绩"))
    captions = "".join(
        words(left, 22, TAN, -345, y, "start") + words(right, 22, TAN, 15, y, "start") for y, left, right in rows
    )
    lines = "".join(hairline(700).at(0, y) for y in (-54, 0, 54))
    return Picture(760, 240, panel(760, 240, "ink").svg + lines + captions + nickname_field(236).at(215, -81))


# ---- sign-in calendar -----------------------------------------------------------------------------------------


def week(width, height):
    """The heads of the calendar's seven columns."""
    step = width / 7
    return Picture(
        width,
        height,
        box(width, height, 10, fill("red"))
        + "".join(
            words(day, height * 0.6, GOLD if day in "日六" else CREAM, step * (i - 3), 0)
            for i, day in enumerate("日一二三四五六")
        ),
    )


def signed_day(width, height):
    """Lies under the number of a day, with a tick on its corner."""
    ground = box(width - 16, height - 8, 12, f'{fill("#d9f0d2")} {edge("#3fae6c", 1.2)}')
    tick = disc(8.5, fill("green")) + path("M-4 0L-1 3.2L4.2-3", line("#ffffff", 2.2))
    return Picture(width, height, ground + moved(tick, f"translate({9 - width / 2:g} {10 - height / 2:g})"))


# ---- lucky wheel ----------------------------------------------------------------------------------------------


def lamp_ring(size):
    """The outer rim of the wheel, with its lamps."""
    r = size / 2
    return Picture(size, size, disc(r - 2, f'{fill("wine")} {edge("goldDeep", 4)}') + lamps(size).svg)


def wheel_start(state="normal"):
    """The round start button in the middle of the wheel; its word is a picture of its own."""
    pressed = disc(62, fill("#8f5a14", 0.34)) if state == "pressed" else ""
    return Picture(
        140,
        140,
        disc(66, shadow(0.4, 2), 0, 3)
        + disc(65, fill("#b8741c"), 0, 1)
        + disc(62, fill("gold"), 0, -1)
        + path("M-50-30A58 58 0 0 1 50-30A76 54 0 0 0-50-30Z", fill("#ffffff", 0.45))
        + disc(54, line("#fff6cf", 1.6, 0.7), 0, -1)
        + pressed,
    )


def pointer_base():
    """A red stone in gold; the pointer's tip hangs from it."""
    return Picture(
        72,
        72,
        disc(32, shadow(0.35, 2), 0, 2)
        + disc(31, f'{fill("goldDeep")} {edge("#8f5a14", 1.5)}')
        + disc(21, f'{fill("dot")} {edge("#7d1a10", 1.5)}')
        + path("M-13-9A17 17 0 0 1 8-14Q-4-12-13-9Z", fill("#ffffff", 0.6)),
    )


def pointer_tip():
    return Picture(
        44,
        70,
        path(
            "M-17-31H17Q19-20 14-8L2 31Q0 35-2 31L-14-8Q-19-20-17-31Z",
            f'{fill("goldDeep")} {edge("#8f5a14", 1.5)} stroke-linejoin="round"',
        )
        + path("M-10-25H10Q11-18 8-9L0 17L-8-9Q-11-18-10-25Z", fill("red")),
    )


def money(size):
    """A coin on a note: money paid."""
    return scaled(
        size,
        40,
        moved(
            box(34, 20, 3, f'{fill("green")} {edge("#dff0c8", 1.4)}') + disc(5.5, line("#dff0c8", 1.4)),
            "translate(-1 -6) rotate(-8)",
        )
        + disc(10.5, f'{fill("goldDeep")} {edge("#8f5a14", 1.2)}', 7, 8)
        + words("¥", 14, "#7d4e14", 7, 8),
    )


def offer(width=656, height=424):
    """A dark panel with room for a ribbon above it, and a cream field for the offer itself."""
    return group(width, height, (panel(width, height - 28), 0, 14), (field(width - 72, 190), 0, -22))


def room_tile():
    """A competition to enter: light captions on jade, and a field for the number of players."""
    return group(450, 150, (plate_button(450, 150, tone="jade"), 0, 0), (field(132, 36), 80, 25))


# ---- while the program starts ---------------------------------------------------------------------------------


def loading_table():
    """The edge of a table with cards on it."""
    cards = fan(260, ("10", "spade"), ("J", "heart"), ("Q", "club"), ("K", "diamond"), ("A", "spade"))
    return table_edge(400, (halo(350), 0, -220), (cards, 0, -220), (beans(120, 3), -190, -90), (beans(96, 2), 196, -76))


def splash():
    width, height = 640, 1136
    lanterns = hanging_lantern(-276, -250, 1.1, height) + hanging_lantern(280, -290, 0.9, height)
    drawn = group(
        width,
        height,
        (hall(width, height), 0, 0),
        (Picture(width, height, lanterns), 0, 0),
        (resized(480, 130, game_name()), 0, -420),
        (resized(630, 731, greeter()), -12, 80),
        (loading_table(), 0, 368),
    )
    return part_of(drawn, 0, 0, width, height)


def loading_word(bright):
    """One lies over the other and blinks."""
    return Picture(
        466,
        200,
        embossed("加载中…", 44, 6) if bright else f'<g opacity=".7">{words("加载中…", 44, TAN, spacing=6)}</g>',
    )


# ---- results and competitions ---------------------------------------------------------------------------------


def captioned(ground, *captions):
    """A panel with captions, each (text, x, y) by its right end; the program writes the values behind them."""
    return Picture(
        ground.width, ground.height, ground.svg + "".join(words(text, 21, TAN, x, y, "end") for text, x, y in captions)
    )


def podium(width=900, height=480):
    """Steps for the three placed players: the first in the middle, the second on the left."""

    def step(x, top):
        tall = height / 2 - 20 - top
        return box(236, tall, 12, f'{fill("wine")} {edge("goldDeep", 2)}', x, top + tall / 2) + box(
            244, 16, 8, fill("goldDeep"), x, top
        )

    return Picture(width, height, panel(width, height).svg + step(-256, -10) + step(255, 15) + step(0, -38))


def sign_up_panel():
    """Prizes of the three places on the left, room for the rules on the right."""
    crowns = "".join(place_crown(38, place).at(-184, y) for place, y in ((1, -153), (2, -110), (3, -66)))
    return Picture(
        960,
        510,
        panel(960, 510).svg
        + crowns
        + emblem(150, "trophy", "gold").at(-330, -100)
        + beans(170, 4).at(-170, 80)
        + turned(90, hairline(360)).at(66, -2),
    )


# ---- things of one screen -------------------------------------------------------------------------------------


def open_chest(size):
    """The chest of the lottery with its lid up."""
    lid = path(
        "M-18-6C-20-20-12-24 0-24C12-24 20-20 18-6Z", f'{fill("wine")} {edge("goldDeep", 2.2)} stroke-linejoin="round"'
    )
    inside = path("M-18-6H18L16 2H-16Z", fill("#2a0703")) + "".join(
        moved(BEAN, f"translate({x} {y}) scale(.42)") for x, y in ((-10, -4), (0, -7), (10, -4), (-5, -1), (6, -1))
    )
    front = box(36, 18, 3, f'{fill("wine")} {edge("goldDeep", 2.2)}', 0, 10) + box(
        8, 9, 2, f'{fill("goldDeep")} {edge("#8f5a14", .8)}', 0, 6
    )
    return scaled(size, 52, disc(25, fill("glow")) + lid + inside + front)


def oval_table(width, height):
    """A card table seen from above."""
    w, h = width / 2 - 8, height / 2 - 10
    ring = "".join(
        f'<ellipse rx="{w - inset:g}" ry="{h - inset:g}" {look}/>'
        for inset, look in (
            (0, f'{fill("bronze")} {edge("#4a2408", 2)}'),
            (16, f'{fill("wine")} {edge(GOLD, 1.5, .6)}'),
            (24, fill("green")),
            (44, line(GOLD, 1.5, 0.35)),
        )
    )
    return Picture(width, height, f'<ellipse rx="{w:g}" ry="{h:g}" cy="6" {shadow(.4, 4)}/>' + ring)


def chat_bubble(side):
    """Grows in its middle only, so that the tail keeps its shape: at the left (-1) or right (1) end."""
    tail = path("M-13.5 4L-12 21L-5.5 11Z", f'{fill("#fff6e0")} {edge(LINE, 1.2)} stroke-linejoin="round"')
    body = box(28, 34, 8, f'{fill("#fff6e0")} {edge(LINE, 1.2)}', 0, -6)
    return Picture(
        30, 48, moved(tail + body + path("M-13 3L-11.6 19.5L-6.5 10.5Z", fill("#fff6e0")), f"scale({-side} 1)")
    )
