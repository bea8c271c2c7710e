"""What flies, bursts and blossoms over the table after a strong play."""

import math

from .cards import suit
from .kit import embossed, halo, rays, sparkle
from .paint import *

gradient("hull", (0, "#ffffff", 1), (0.5, "#fff4d6", 1), (1, "#dcbc84", 1))
gradient("glass", (0, "#d9f6ff", 1), (0.5, "#6fc0d6", 1), (1, "#2f86a2", 1))
gradient("petal", (0, "#ffd9e2", 1), (1, "#f2708f", 1))
gradient("satin", (0, "#8a2216", 1), (0.5, "#c63a27", 1), (1, "#8f1d12", 1), across=True)
gradient("barrel", (0, "#7d1a10", 1), (0.28, "#ee6a50", 1), (0.5, "#c83723", 1), (1, "#5c120a", 1), across=True)
gradient("iron", (0, "#1f2a33", 1), (0.28, "#7d909c", 1), (0.5, "#3f4f5a", 1), (1, "#131b21", 1), across=True)
gradient("metal", (0, "#a8671c", 1), (0.3, "#fff0bd", 1), (0.6, "#f2c05b", 1), (1, "#8f5a14", 1), across=True)
gradient("flame", (0, "#fff8d0", 1), (0.35, "#ffd24a", 1), (0.75, "#f2702a", 1), (1, "#d0281a", 0))
gradient("wind", (0, "#ffffff", 0.7), (1, "#ffffff", 0), across=True)
gradient("lit", (0.35, "#ff8a2a", 0), (1, "#ffb347", 0.95))
glow("fire", (0, "#fff6b8", 1), (0.55, "#ffc640", 1), (1, "#f5962c", 1))
glow("blaze", (0.3, "#ffd24a", 1), (0.65, "#f0622a", 1), (1, "#b3241a", 1))
glow("smoke", (0, "#fffaf0", 1), (1, "#f0d9ae", 1), where='cx=".42" cy=".3" r=".7"')
glow("hole", (0, "#060302", 1), (0.6, "#1c0d06", 1), (1, "#4a2410", 1))
glow("soot", (0.35, "#050b0a", 0.85), (1, "#050b0a", 0))


def ellipse(rx, ry, look, x=0.0, y=0.0):
    return f'<ellipse cx="{x:g}" cy="{y:g}" rx="{rx:g}" ry="{ry:g}" {look}/>'


def polygon(corners):
    return "M" + "L".join(f"{x:.4g} {y:.4g}" for x, y in corners) + "Z"


def jagged(points, outer, inner):
    """A star with many points, every other one shorter."""
    radii = (outer, inner, outer * 0.84, inner)
    return polygon(
        (radii[i % 4] * math.sin(math.pi * i / points), -radii[i % 4] * math.cos(math.pi * i / points))
        for i in range(2 * points)
    )


def cloud(look, rim, *puffs):
    """Puffs (x, y, radius) that grow into one, with a line around all of them."""
    return "".join(disc(r + 2, fill(rim), x, y) for x, y, r in puffs) + "".join(
        disc(r, fill(look), x, y) for x, y, r in puffs
    )


# ---- airplane -------------------------------------------------------------------------------------------------


def airplane():
    """Flies to the left."""
    rim = f'{edge("#6e3d10", 2)} stroke-linejoin="round"'
    far_wing = path("M-8-34L40-72Q46-77 54-76L74-74L46-32Z", f'{fill("wine")} {rim}')
    fin = path("M104-32C124-46 136-66 146-80Q150-86 158-86H184Q192-86 190-78L180-22Z", f'{fill("red")} {rim}')
    hull = "M-200 12C-198-10-168-40-112-41H76C120-41 158-36 196-32Q203-31 198-24C178 8 136 38 70 40H-112C-162 41-202 32-200 12Z"
    belly = "M-200 13C-140 26 80 26 184-7C158 22 122 38 70 40H-112C-162 41-199 33-200 13Z"
    windows = "".join(
        box(15, 19, 7, f'{fill("glass")} {edge("#8f5a14", 1.8)}', x, -10)
        + path(f"M{x - 3} -14v5", line("#ffffff", 2.4))
        for x in range(-88, 120, 27)
    )
    cockpit = path("M-180-9C-170-22-154-31-134-34Q-128-35-127-29L-122-11Q-150-11-180-9Z", f'{fill("glass")} {rim}')
    engine = (
        path("M-30 46Q-30 33-16 33H26Q44 36 50 47Q44 58 26 61H-16Q-30 61-30 46Z", f'{fill("gold")} {rim}')
        + ellipse(6, 13, f'{fill("#3d0c06")} {edge("#ffe6a3", 2)}', -25, 47)
        + path("M-8 38H24", line("#ffffff", 3, 0.7))
    )
    near_wing = path(
        "M-40 10Q0 4 44 12L130 70Q138 77 128 79L100 80Q90 80 82 74L-34 22Q-44 16-40 10Z", f'{fill("red")} {rim}'
    )
    tail_wing = path("M134-16Q156-22 180-18L205 2Q209 8 200 9L180 9Z", f'{fill("red")} {rim}')
    wind = "".join(
        box(long, 4, 2, fill("wind"), x + long / 2, y) for x, y, long in ((146, 30, 60), (128, 44, 44), (150, 58, 52))
    )
    return Picture(
        420,
        180,
        moved(
            far_wing
            + fin
            + suit("spade", 27, fill("gold"), 162, -58)
            + path(hull, f'{fill("hull")} {rim}')
            + path(belly, fill("red"))
            + path("M-199 13C-140 26 80 26 184-7", line("#f2c05b", 4))
            + path("M-118-34H70", line("#ffffff", 4))
            + windows
            + cockpit
            + path("M-152-30L-148-11", line("#6e3d10", 2))
            + engine
            + near_wing
            + path("M-22 14Q10 11 38 18L112 68", line("#ffc9a0", 2.5, 0.8))
            + tail_wing
            + wind,
            "translate(0 3)",
        ),
    )


# ---- bomb and rocket ------------------------------------------------------------------------------------------


def missile():
    """Falls with its nose down."""
    rim = f'{edge("#0a0f13", 2)} stroke-linejoin="round"'
    body = "M0 86C-20 74-36 44-36 12C-36-12-26-32-13-48H13C26-32 36-12 36 12C36 44 20 74 0 86Z"
    fins = path("M-12-44L-36-58V-84L-13-70ZM12-44L36-58V-84L13-70Z", f'{fill("metal")} {rim}')
    return Picture(
        90,
        180,
        fins
        + path(body, f'{fill("iron")} {rim}')
        + path("M0 86C-14 78-26 62-32 42Q0 54 32 42C26 62 14 78 0 86Z", f'{fill("barrel")} {rim}')
        + path("M-32 42Q0 54 32 42L34 34Q0 46-34 34Z", fill("metal"))
        + path("M-5-40H5V-82H-5Z", f'{fill("metal")} {rim}')
        + path("M-22-38Q0-30 22-38L15-49H-15Z", f'{fill("metal")} {rim}')
        + disc(19, f'{fill("gold")} {edge("#8f5a14", 1.5)}', 0, 4)
        + words("炸", 25, "#5c120a", 0, 4),
    )


def crater():
    """The hole that the bomb leaves in the felt."""

    def ragged(radius, seed):
        """A torn edge, seen from the side."""
        corners = []
        for i in range(26):
            r = radius * (1 + 0.09 * math.sin(i * 2.4 + seed) + 0.05 * math.sin(i * 5.1 + seed))
            corners.append((r * math.cos(math.pi * i / 13), 0.42 * r * math.sin(math.pi * i / 13)))
        return polygon(corners)

    cracks = "".join(
        polygon(
            (
                far * math.cos(turn + bend) * scale,
                far * math.sin(turn + bend) * 0.42 * scale,
            )
            for far, bend, scale in ((84, -0.07, 1), (112, 0.03, 1), (long, -0.04, 1), (108, 0.1, 1), (84, 0.09, 1))
        )
        for turn, long in (
            (0.15, 142),
            (0.8, 134),
            (1.9, 132),
            (2.6, 140),
            (3.4, 142),
            (4.1, 130),
            (5.2, 132),
            (5.9, 142),
        )
    )
    embers = "".join(
        disc(r, fill("#ffc640"), x, y)
        for r, x, y in ((2.6, -116, -14), (1.8, -92, 38), (2.4, 96, 36), (1.8, 122, 4), (2.2, 64, -46), (1.6, -60, -44))
    )
    return Picture(
        300,
        130,
        ellipse(148, 63, fill("soot"))
        + path(cracks, fill("#06100e"))
        + path(ragged(98, 0), f'{fill("bronze")} {edge("#2a140a", 2)} stroke-linejoin="round"')
        + path(ragged(80, 1.3), fill("hole"), "translate(0 2)")
        + path("M-66 8C-40 33 40 33 66 8C40 21-40 21-66 8Z", fill("lit"))
        + embers,
    )


def blast():
    """The cloud over the crater."""
    smoke = (
        (-46, 74, 20),
        (46, 74, 20),
        (-72, 62, 26),
        (72, 62, 26),
        (-98, 50, 18),
        (98, 50, 18),
        (-20, 80, 22),
        (20, 80, 22),
    )
    flames = ((-46, 14, 30), (46, 14, 30), (-30, -22, 30), (28, -24, 32), (0, 30, 36), (0, -2, 40))
    return Picture(
        260,
        220,
        path(jagged(14, 110, 66), f'{fill("blaze")} {edge(GOLD, 3)} stroke-linejoin="round"', "scale(1.14 .92)")
        + path(jagged(11, 82, 52), fill("#ffd24a"), "scale(1.14 1) rotate(12)")
        + cloud("fire", "#e0521f", *flames)
        + path(jagged(9, 40, 17), fill("#fffdf0"), "translate(0 -4)")
        + cloud("smoke", "#a8671c", *smoke),
    )


def rocket():
    """Rises with its nose up."""
    rim = f'{edge("#5c120a", 2)} stroke-linejoin="round"'
    fins = path(
        "M-30 16C-50 34-58 60-56 100Q-42 82-22 80ZM30 16C50 34 58 60 56 100Q42 82 22 80Z", f'{fill("metal")} {rim}'
    )
    body = "M0-156C28-126 38-84 38-38C38 12 33 56 23 86H-23C-33 56-38 12-38-38C-38-84-28-126 0-156Z"
    nose = "M0-156C19-136 29-112 34-84Q0-72-34-84C-29-112-19-136 0-156Z"
    window = (
        disc(20, f'{fill("metal")} {edge("#5c120a", 2)}', 0, -44)
        + disc(14, f'{fill("glass")} {edge("#5c120a", 1.5)}', 0, -44)
        + path("M-8-48Q-5-54 2-54", line("#ffffff", 3.5))
    )
    return Picture(
        120,
        320,
        path(
            "M-25 88C-46 112-20 122-16 138C-10 130-8 146 0 158C8 146 10 130 16 138C20 122 46 112 25 88Z", fill("flame")
        )
        + path("M-13 88C-20 106-8 114 0 138C8 114 20 106 13 88Z", fill("#fffbe0", 0.95))
        + fins
        + path(body, f'{fill("barrel")} {rim}')
        + path(nose, f'{fill("metal")} {rim}')
        + window
        + disc(21, f'{fill("gold")} {edge("#5c120a", 2)}', 0, 12)
        + words("王", 27, "#8f1d12", 0, 12)
        + path("M-33 44Q0 56 33 44L31 56Q0 68-31 56Z", fill("metal"))
        + path("M-7 52Q0 46 7 52V104Q0 112-7 104Z", f'{fill("metal")} {rim}')
        + path("M-23 86Q0 94 23 86L19 94Q0 100-19 94Z", fill("#3d0c06")),
    )


# ---- spring ---------------------------------------------------------------------------------------------------


def blossom(size):
    """A peach blossom."""
    petal = path("M0 2C-13-4-13-20-4-22L0-19L4-22C13-20 13-4 0 2Z", f'{fill("petal")} {edge("#c9496c", .8)}')
    threads = "".join(
        path("M0-3V-10", line("#fff3b8", 1.2), f"rotate({turn})")
        + disc(1.5, fill("#ffd24a"), 10 * math.sin(math.radians(turn)), -10 * math.cos(math.radians(turn)))
        for turn in range(36, 396, 72)
    )
    return scaled(
        size,
        46,
        "".join(moved(petal, f"rotate({turn})") for turn in range(0, 360, 72)) + threads + disc(3, fill("#b3241a")),
    )


def blossom_ring():
    leaves = "".join(
        path(
            "M0-104C10-98 12-86 0-74C-12-86-10-98 0-104Z",
            f'{fill("leaf")} {edge("#1d6247")}',
            f"rotate({turn}) translate(0 -6) rotate(24 0 -88)",
        )
        for turn in range(15, 375, 30)
    )
    flowers = "".join(
        blossom(56 if i % 2 else 42).at(92 * math.sin(i * math.pi / 6), -92 * math.cos(i * math.pi / 6), turn=i * 47)
        for i in range(12)
    )
    return Picture(250, 250, halo(250).svg + leaves + flowers)


def flying_petals():
    """Scattered petals and a few blossoms, denser towards the middle."""
    svg = ""
    for i in range(46):
        turn, far = i * 137.5, math.sqrt((i + 1) / 47)
        x, y = 232 * far * math.cos(math.radians(turn)), 158 * far * math.sin(math.radians(turn))
        if i % 6 == 0:
            svg += blossom(30 + i % 4 * 5).at(x, y, turn=turn)
        else:
            svg += path(
                "M0-9C8-7 8 5 0 9C-8 5-8-7 0-9Z",
                f'{fill("petal")} {edge("#c9496c", .6)}',
                f"translate({x:.4g} {y:.4g}) rotate({turn:g}) scale({.8 + i % 5 * .12:.3g})",
            )
    return Picture(500, 350, svg)


def spring_word():
    return Picture(200, 110, embossed("春天", 84, 6))


# ---- kick -----------------------------------------------------------------------------------------------------


def boot():
    """A festive boot with a thick sole; kicks a player off the table."""
    rim = f'{edge("#2a0703", 2)} stroke-linejoin="round"'
    upper = "M-40-46C-36-22-38 4-43 34H46C54 30 54 14 50 4C42 12 28 6 18-4C8-14 8-28 13-46Z"
    sole = "M-45 34H42C50 33 53 26 54 16C59 34 54 52 42 52H-36Q-46 52-45 34Z"
    curls = "M-32 18C-32 4-12 4-12 16C-12 25-24 25-24 17M-12 16C-10 6 8 8 6 19C5 26-4 25-3 19"
    return Picture(
        120,
        130,
        path(upper, f'{fill("satin")} {rim}')
        + path(sole, f'{fill("cardFace")} {rim}')
        + path("M-40 43H42Q49 41 52 34", line("#d9b77a", 2))
        + path(curls, line("#ffd98a", 3))
        + path("M-30-32C-27-18-28-8-30 4", line("#ffffff", 3.5, 0.35))
        + path("M-44-59Q-14-50 17-59L14-40Q-14-31-41-40Z", f'{fill("gold")} {rim}'),
    )


def dust():
    """Bursts behind the boot."""
    puffs = [
        (52 * math.sin(math.radians(turn)), -52 * math.cos(math.radians(turn)), r)
        for turn, r in ((10, 20), (52, 25), (97, 21), (142, 26), (188, 21), (235, 25), (280, 20), (325, 24))
    ]
    return Picture(170, 170, path(jagged(12, 83, 56), fill("gold")) + cloud("smoke", "#b98a4a", (0, 0, 46), *puffs))


def flash():
    """A star of light."""
    return group(200, 200, (rays(200, 12), 0, 0), (halo(140), 0, 0), (sparkle(120), 0, 0))
