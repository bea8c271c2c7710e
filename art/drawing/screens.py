"""Large pictures, each made for one screen."""
from .kit import *
from .lobby import counter, game_name, greeter, hall
from .people import avatar_frame
from .cards import fan


def welcome(width, height):
    """The greeter beside the log-in."""
    foot = part_of(counter(), 0, 0, width, 158)
    return group(width, height, (part_of(hall(width, height), 0, 0, width, height), 0, 0), (foot, 0, height / 2 - 69), (resized(width - 14, 420, greeter()), 0, height / 2 - 345),
                 (game_name(), 0, 90 - height / 2))


def information_panel():
    """What is known about the player; the program writes the values behind the captions."""
    rows = ((-119, "编号", "昵称"), (-63, "性别", "等级"), (-9, "金豆", "兑换券"), (46, "战绩", "门票"), (111, "账号", ""))
    captions = "".join(words(left, 22, TAN, -291, y, "start") + words(right, 22, TAN, 32, y, "start") for y, left, right in rows)
    lines = "".join(hairline(560).at(0, y) for y in (-91, -36, 18, 76))
    return Picture(610, 310, panel(610, 310, "ink").svg + lines + captions)


# ---- sign-in calendar -----------------------------------------------------------------------------------------

def week(width, height):
    """The heads of the calendar's seven columns."""
    step = width / 7
    return Picture(width, height, box(width, height, 10, fill("red")) + "".join(
        words(day, height * .6, GOLD if day in "日六" else CREAM, step * (i - 3), 0) for i, day in enumerate("日一二三四五六")))


# ---- lucky wheel ----------------------------------------------------------------------------------------------

def lamp_ring(size):
    """The outer rim of the wheel, with its lamps."""
    r = size / 2
    return Picture(size, size, disc(r - 2, f'{fill("wine")} {edge("goldDeep", 4)}') + lamps(size).svg)


def wheel_start(state="normal"):
    """The round start button in the middle of the wheel; its word is a picture of its own."""
    pressed = disc(62, fill("#8f5a14", .34)) if state == "pressed" else ""
    return Picture(140, 140, disc(66, shadow(.4, 2), 0, 3) + disc(65, fill("#b8741c"), 0, 1) + disc(62, fill("gold"), 0, -1)
                   + path("M-50-30A58 58 0 0 1 50-30A76 54 0 0 0-50-30Z", fill("#ffffff", .45)) + disc(54, line("#fff6cf", 1.6, .7), 0, -1) + pressed)


def pointer_base():
    """A red stone in gold; the pointer's tip hangs from it."""
    return Picture(72, 72, disc(32, shadow(.35, 2), 0, 2) + disc(31, f'{fill("goldDeep")} {edge("#8f5a14", 1.5)}') + disc(21, f'{fill("dot")} {edge("#7d1a10", 1.5)}')
                   + path("M-13-9A17 17 0 0 1 8-14Q-4-12-13-9Z", fill("#ffffff", .6)))


def pointer_tip():
    return Picture(44, 70, path("M-17-31H17Q19-20 14-8L2 31Q0 35-2 31L-14-8Q-19-20-17-31Z", f'{fill("goldDeep")} {edge("#8f5a14", 1.5)} stroke-linejoin="round"')
                   + path("M-10-25H10Q11-18 8-9L0 17L-8-9Q-11-18-10-25Z", fill("red")))


def money(size):
    """A coin on a note: money paid."""
    return scaled(size, 40, moved(box(34, 20, 3, f'{fill("green")} {edge("#dff0c8", 1.4)}') + disc(5.5, line("#dff0c8", 1.4)), "translate(-1 -6) rotate(-8)")
                  + disc(10.5, f'{fill("goldDeep")} {edge("#8f5a14", 1.2)}', 7, 8) + words("¥", 14, "#7d4e14", 7, 8))
