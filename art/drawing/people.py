"""Faces and what surrounds them: portraits, their frames, emotions."""

import math

from .paint import *

define('<clipPath id="portrait"><rect x="-44" y="-44" width="88" height="88" rx="15"/></clipPath>')

HAIR = {  # behind the face, before it
    "short": (
        "M-25 4C-31-24-18-37 0-37C18-37 31-24 25 4C22 8 18 8 16 4H-16C-18 8-22 8-25 4Z",
        "M-24-4C-22-24-12-28 0-28C12-28 22-24 24-4C18-8 15-13 14-18C6-10-10-9-16-14C-18-10-20-7-24-4Z",
    ),
    "side": (
        "M-25 4C-30-24-18-38 2-38C20-38 30-24 25 4Z",
        "M-24-3C-26-26-12-34 4-33C18-32 26-22 24-2C20-8 18-14 16-20C4-14-12-16-18-20C-20-14-22-8-24-3Z",
    ),
    "knot": (
        "M-25 2C-29-22-18-35-7-36A8 8 0 1 1 7-36C18-35 29-22 25 2Z",
        "M-24-2C-26-24-14-33 0-33C14-33 26-24 24-2C21-12 17-19 9-21H-9C-17-19-21-12-24-2Z",
    ),
    "bun": (
        "M-29 14C-36-32-18-37 0-37C18-37 36-32 29 14C28 26-28 26-29 14ZM-10-37A10 9 0 0 1 10-37Z",
        "M-23-2C-24-20-10-30 4-29C0-18-13-12-23-2ZM23-2C23-20 15-29 4-29C6-20 15-12 23-2Z",
    ),
    "long": (
        "M-28-6C-30-32-14-38 0-38C14-38 30-32 28-6C28 12 34 28 31 46H-31C-34 28-28 12-28-6Z",
        "M0-34C-17-34-27-22-24 2C-20-8-8-12-1-25C7-12 20-8 24 2C27-22 17-34 0-34Z",
    ),
    "twins": (
        "M-33-28A10 10 0 1 1-14-32A40 40 0 0 1 14-32A10 10 0 1 1 33-28C31-22 29-20 27-19C29-8 28 2 25 7H-25C-28 2-29-8-27-19C-29-20-31-22-33-28Z",
        "M-24 0C-26-24-14-33 0-33C14-33 26-24 24 0C21-7 20-11 18-13C8-10-8-10-18-13C-20-11-21-7-24 0Z",
    ),
    "tail": (
        "M-25 2C-30-24-18-37 0-37C14-37 22-32 25-24C34-28 42-18 38-4C36 4 32 8 30 14C26 6 28-4 25-10V2Z",
        "M-24-2C-25-24-14-33 0-33C14-33 25-24 24-2C20-10 14-18 4-23C-4-16-16-12-24-2Z",
    ),
}
EXTRAS = {
    "": "",
    "pin": path("M-20-33L18-27", line("#e9a83a", 3)) + disc(3.6, fill("#d0402b"), -21, -33),
    "band": box(18, 5, 2, fill("goldDeep"), 0, -35),
    "glasses": "".join(disc(7.5, f'{fill("#ffffff")} fill-opacity=".3" {edge("#2b3335", 2)}', x, -1) for x in (-9, 9)),
    "ties": disc(3.6, fill("#d0402b"), -18, -25) + disc(3.6, fill("#d0402b"), 18, -25),
    "beard": path("M-21 4C-20 26-10 38 0 42C10 38 20 26 21 4C16 13 9 12 0 10C-9 12-16 13-21 4Z", fill("#f4f0e6"))
    + path("M-5 15Q0 19 5 15", line("#a8452f", 2.2)),
}
PEOPLE = (  # hair, its colour, robe, ground, extra
    ("short", "#3a2a24", "red", "#bfe3ef", ""),
    ("bun", "#33221d", "red", "#fbe3ae", "pin"),
    ("knot", "#2b2523", "green", "#f3d9a4", "band"),
    ("long", "#4a2b1f", "blue", "#f6cfc0", ""),
    ("side", "#2b3335", "blue", "#cfe8d6", "glasses"),
    ("twins", "#33221d", "green", "#f9dcc4", "ties"),
    ("knot", "#e9e4da", "wine", "#c8dcd6", "beard"),
    ("tail", "#7a3f22", "red", "#d7e6f5", ""),
    ("side", "#6b4326", "green", "#f7e2b4", ""),
    ("long", "#26201f", "wine", "#dfe9cf", "pin"),
)
OPEN_EYES = "".join(disc(2.8, fill("#2b2523"), x, -1) + disc(0.9, fill("#ffffff"), x + 0.9, -2) for x in (-8.5, 8.5))
SMILING_EYES = path("M-13-1Q-9-5.5-5-1M5-1Q9-5.5 13-1", line("#33221d", 2.6))


def portrait(size, who=None):
    """A friendly face, one of ten; without a number the grey figure of an unknown player."""
    if who is None:
        svg = (
            box(88, 88, 0, fill("#9fb5ae"))
            + disc(17, fill("#dfe8e3"), 0, -9)
            + path("M-34 46C-34 20-18 14 0 14C18 14 34 20 34 46Z", fill("#dfe8e3"))
        )
        return scaled(size, 88, f'<g clip-path="url(#portrait)">{svg}</g>')
    hair, colour, robe, ground, extra = PEOPLE[who % len(PEOPLE)]
    behind, before = HAIR[hair]
    smile, lips = (5, "#c8432f") if hair in ("bun", "long", "twins", "tail") else (6, "#a8452f")
    svg = (
        box(88, 88, 0, fill(ground))
        + disc(38, fill("#ffffff", 0.3), 0, -6)
        + path(behind, fill(colour))
        + path("M-42 46C-40 27-24 21 0 21C24 21 40 27 42 46Z", fill(robe))
        + path("M-9 18V30Q0 35 9 30V18Z", fill("#f0c9a0"))
        + path("M-12 22L0 34L12 22L14 27L0 41L-14 27Z", fill(GOLD))
        + path("M-21-8C-21 14-12 24 0 24C12 24 21 14 21-8C21-26-21-26-21-8Z", fill("#fbdcb8"))
        + path(before, fill(colour))
        + (SMILING_EYES if who in (1, 7) else OPEN_EYES)
        + disc(4, fill("#f2a08a", 0.6), -13, 6.5)
        + disc(4, fill("#f2a08a", 0.6), 13, 6.5)
        + path(f"M-{smile} 10Q0 16 {smile} 10", line(lips, 2.4))
        + EXTRAS[extra]
    )
    return scaled(size, 88, f'<g clip-path="url(#portrait)">{svg}</g>')


RING = (
    "M-32-50H32A18 18 0 0 1 50-32V32A18 18 0 0 1 32 50H-32A18 18 0 0 1-50 32V-32A18 18 0 0 1-32-50Z"
    "M-31-42A11 11 0 0 0-42-31V31A11 11 0 0 0-31 42H31A11 11 0 0 0 42 31V-31A11 11 0 0 0 31-42Z"
)
FRAMES = {  # ring, dark lines, light line
    "plain": ("jade", "#0a1f1b", LINE),
    "gold": ("goldDeep", "#7d4e14", "#fff6d8"),
    "vip": ("red", "#5c120a", "#ffd98a"),
    "silver": ("silver", "#5d6b6c", "#ffffff"),
    "bronze": ("bronze", "#5a2f12", "#ffe3c4"),
    "white": ("#ffffff", "#ffffff", "#ffffff"),
}


def avatar_frame(size, tone="gold"):
    """Open in the middle; lies over a portrait of .88 its size. Tone: plain, gold, vip, silver, bronze; white is the count-down ring."""
    ring, dark, light = FRAMES[tone]
    svg = (
        path(RING, f'{fill(ring)} fill-rule="evenodd"')
        + outline(100, 100, 18, dark, 1.4)
        + outline(85.2, 85.2, 11.6, dark, 1.2)
        + outline(94.2, 94.2, 15.5, light, 1, 0.75)
    )
    if tone == "vip":
        corner = path(
            "M-49-25V-33Q-49-49-33-49H-25Q-28-41-36-40Q-41-36-41-28Z", f'{fill("goldDeep")} {edge("#7d4e14", .8)}'
        )
        svg += "".join(moved(corner, f"rotate({turn})") for turn in (0, 90, 180, 270))
        svg += box(44, 18, 9, f'{fill("goldDeep")} {edge("#7d4e14")}', 0, 40.5) + words("VIP", 13, "#8a1a0c", 0, 40.5)
    return scaled(size, 100, svg)


def avatar_light():
    """Shines around the frame of the player whose turn it is."""
    rings = ((122, 29, 0.12), (116, 26, 0.25), (111, 23.5, 0.5), (107, 21.5, 1))
    return Picture(124, 124, "".join(outline(size, size, radius, "#fff3b8", 4, glow) for size, radius, glow in rings))


def avatar(size, who=None, tone="gold"):
    """A portrait in its frame."""
    return group(size, size, (portrait(size * 0.88, who), 0, 0), (avatar_frame(size, tone), 0, 0))


BROWN = "#4a2a12"
HEARTS = "".join(
    path("M0 0C-6-4-5-10-2-10C-.5-10 0-9 0-8C0-9 .5-10 2-10C5-10 6-4 0 0Z", fill("#d0281a"), f"translate({x} 0)")
    for x in (-7, 7)
)
OVALS = [f'<ellipse cx="{x}" cy="-4" rx="2.4" ry="3.4" {fill(BROWN)}/>' for x in (-7, 7)]
EYES = (
    "".join(OVALS),
    path("M-11-3Q-7-8-3-3M3-3Q7-8 11-3", line(BROWN, 2.6)),
    path("M-11-7L-4-4L-11-1M11-7L4-4L11-1", line(BROWN, 2.6)),
    path("M-11-4H-4", line(BROWN, 2.6)) + OVALS[1],
    HEARTS,
    path("M-12-9L-4-6M12-9L4-6", line(BROWN, 2.6)) + disc(2.5, fill(BROWN), -7, -2) + disc(2.5, fill(BROWN), 7, -2),
)
MOUTHS = (
    path("M-7 6Q0 13 7 6", line(BROWN, 2.6)),
    path("M-9 4H9Q8 15 0 15Q-8 15-9 4Z", fill("#7a2415"))
    + path("M-5 12Q0 8 5 12Q3 15 0 15Q-3 15-5 12Z", fill("#f08a78")),
    path("M-6 11Q0 5 6 11", line(BROWN, 2.6)),
    f'<ellipse cy="9" rx="3.6" ry="4.6" {fill("#7a2415")}/>',
)


def emotion(size, number):
    """A chat face: 24 of them, each with its own eyes and mouth."""
    face = disc(20, shadow(0.3), 0, 1.5) + disc(20, f'{fill("face")} {edge("#b8741c")}')
    return scaled(size, 44, face + EYES[number % 6] + MOUTHS[number // 6 % 4])


def runner(phase):
    """A player on his way to the next round; the phase goes from 0 to 1 in two steps."""
    swing = math.sin(phase * 2 * math.pi)

    def limb(y, angle, bend, length, colour, width):
        """Two parts with a joint; the angle is counted from straight down, forwards."""
        x1, y1 = length * math.sin(angle), length * math.cos(angle)
        x2, y2 = length * math.sin(angle + bend), length * math.cos(angle + bend)
        return path(f"M0 {y}l{x1:.1f} {y1:.1f}l{x2:.1f} {y2:.1f}", line(colour, width))

    def side(lead, trousers, sleeve):
        leg = limb(26, 0.8 * lead + 0.2, -0.9 + 0.5 * lead, 31, trousers, 16)
        return leg, limb(-14, -0.9 * lead, 1.5, 24, sleeve, 13)

    (far_leg, far_arm), (leg, arm) = side(-swing, "#b8741c", "#9a2114"), side(swing, "#e9b44c", "#ee6a4f")
    body = far_arm + far_leg + leg + box(42, 62, 16, fill("red"), 0, 4) + arm + avatar(76, 2).at(4, -58)
    ground = f'<ellipse cy="98" rx="54" ry="7" {shadow(0.35)}/>'
    return Picture(180, 224, ground + moved(body, f"translate(0 {-5 * abs(swing):.1f}) rotate(8)"))
