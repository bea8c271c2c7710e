"""What flies, bursts and blossoms over the table after a strong play."""
import math

from .cards import suit
from .kit import embossed, halo, rays, sparkle
from .paint import *

gradient("hull", (0, "#ffffff", 1), (0.45, "#fff4d6", 1), (1, "#d9b77a", 1))
gradient("glass", (0, "#c9f0fb", 1), (1, "#3f9fb8", 1))
gradient("petal", (0, "#ffd9e2", 1), (1, "#f2708f", 1))
gradient("leather", (0, "#a8562a", 1), (0.5, "#7c3413", 1), (1, "#4a1c08", 1))
gradient("barrel", (0, "#7d1a10", 1), (0.3, "#e0533c", 1), (0.55, "#c0321f", 1), (1, "#5c120a", 1), across=True)
gradient("metal", (0, "#a8671c", 1), (0.3, "#fff0bd", 1), (0.6, "#f2c05b", 1), (1, "#8f5a14", 1), across=True)
gradient("flame", (0, "#fff8d0", 1), (0.35, "#ffd24a", 1), (0.75, "#f2702a", 1), (1, "#d0281a", 0))
glow("fire", (0, "#fffbe0", 1), (0.4, "#ffd24a", 1), (0.75, "#f58a2c", 1), (1, "#d9431f", 1))
glow("smoke", (0, "#fff6dc", 1), (0.6, "#f3d9a4", 1), (1, "#c99a5e", 1))
glow("hole", (0, "#120804", 1), (0.6, "#2a140a", 1), (1, "#5a2f14", 1))


def ellipse(rx, ry, look, x=0.0, y=0.0):
    return f'<ellipse cx="{x:g}" cy="{y:g}" rx="{rx:g}" ry="{ry:g}" {look}/>'


def jagged(points, outer, inner):
    """A star with many points."""
    corners = [
        (r * math.sin(math.pi * i / points), -r * math.cos(math.pi * i / points))
        for i, r in enumerate((outer, inner) * points)
    ]
    return "M" + "L".join(f"{x:.4g} {y:.4g}" for x, y in corners) + "Z"


# ---- airplane -------------------------------------------------------------------------------------------------


def airplane():
    """Flies to the left."""
    rim = edge("#7d4e14", 2)
    far_wing = path("M-20-22L44-78H76L48-18Z", f'{fill("wine")} {rim} stroke-linejoin="round"')
    fin = path("M120-28L160-84H196L184-22Z", f'{fill("red")} {rim} stroke-linejoin="round"') + suit(
        "spade", 26, fill("gold"), 170, -50
    )
    hull = "M-200 12C-196-16-156-40-92-42H96C140-42 176-34 200-24C190 0 152 30 92 38H-96C-156 38-204 34-200 12Z"
    belly = "M-200 14C-120 28 110 22 178 2C156 22 126 34 92 38H-96C-156 38-200 34-200 14Z"
    windows = "".join(disc(8.5, f'{fill("glass")} {edge("#8f5a14", 2)}', x, -12) for x in range(-76, 110, 30))
    cockpit = path(
        "M-176-8C-166-24-146-32-120-33L-112-10Z", f'{fill("glass")} {edge("#8f5a14", 2)} stroke-linejoin="round"'
    )
    near_wing = path("M-30 12H44L118 76H78Z", f'{fill("red")} {rim} stroke-linejoin="round"') + path(
        "M-10 18H38L92 66", line(GOLD, 2, 0.7)
    )
    tail_wing = path("M136-6H178L204 20H184Z", f'{fill("red")} {rim} stroke-linejoin="round"')
    engine = box(58, 24, 12, f'{fill("gold")} {rim}', 14, 44) + ellipse(5, 11, fill("#5c120a"), -13, 44)
    svg = (
        far_wing
        + fin
        + path(hull, f'{fill("hull")} {rim}')
        + path(belly, fill("red"))
        + path("M-199 14C-120 28 110 22 178 2", line("#e9a83a", 3))
        + windows
        + cockpit
    )
    wind = "".join(
        path(f"M{x} {y}h{long}", line("#ffffff", 3, 0.5))
        for x, y, long in ((150, 48, 50), (130, 62, 36), (168, 34, 34))
    )
    return Picture(420, 180, moved(svg + near_wing + engine + tail_wing + wind, "translate(0 4)"))


# ---- bomb and rocket ------------------------------------------------------------------------------------------


def missile():
    """Falls with its nose down."""
    fins = path(
        "M-20-44L-42-84V-50L-24-14ZM20-44L42-84V-50L24-14Z",
        f'{fill("gold")} {edge("#8f5a14", 1.5)} stroke-linejoin="round"',
    )
    body = "M-24-62H24C30-20 30 20 22 46C16 66 8 78 0 86C-8 78-16 66-22 46C-30 20-30-20-24-62Z"
    return Picture(
        90,
        180,
        fins
        + path(body, f'{fill("barrel")} {edge("#3d0c06", 1.5)}')
        + path("M-22 46H22C16 66 8 78 0 86C-8 78-16 66-22 46Z", fill("metal"))
        + path("M-27-34H27L28-22H-28Z", fill("metal"))
        + path("M-5-62H5V-88H-5Z", fill("metal"))
        + disc(13, fill("#3d0c06"), 0, 8)
        + words("炸", 20, GOLD, 0, 8),
    )


def crater():
    """The hole that the bomb leaves."""
    cracks = "M-96 4L-142-6M-88 24L-130 44M88 26L132 42M98 4L144-10M-40 42L-56 60M44 42L64 60M-50-34L-74-52M54-34L80-50"
    stones = "".join(
        ellipse(w, w * 0.7, f'{fill("bronze")} {edge("#4a2408", 1.2)}', x, y)
        for w, x, y in ((9, -104, -18), (6, -84, -36), (8, 100, -20), (5, 120, 14), (7, -112, 26), (6, 78, 44))
    )
    return Picture(
        300,
        130,
        path(cracks, line("#1a0c05", 5, 0.75))
        + ellipse(106, 48, fill("#e9a83a", 0.5))
        + ellipse(100, 44, f'{fill("bronze")} {edge("#4a2408", 2)}')
        + ellipse(84, 34, fill("hole"), 0, 3)
        + path("M-70 14C-40 34 40 34 70 14C46 24-46 24-70 14Z", fill("#f58a2c", 0.6))
        + stones,
    )


def blast():
    """The cloud over the crater."""
    puffs = (
        (-70, 34, 42),
        (70, 34, 42),
        (-30, 52, 44),
        (34, 52, 44),
        (-58, -16, 46),
        (58, -16, 46),
        (0, -42, 50),
        (0, 16, 62),
    )
    outer = "".join(disc(r, f'{fill("smoke")} {edge("#a8671c", 2.5)}', x, y) for x, y, r in puffs)
    inner = "".join(disc(r * 0.72, fill("fire"), x * 0.72, y * 0.72) for x, y, r in puffs)
    return Picture(
        260,
        220,
        path(jagged(14, 106, 74), f'{fill("red")} {edge(GOLD, 3)} stroke-linejoin="round"', "scale(1.18 1)")
        + moved(outer, "scale(.86 .8)")
        + moved(inner, "scale(.86 .8)")
        + path(jagged(9, 34, 16), fill("#fffbe0")),
    )


def rocket():
    """Rises with its nose up."""
    fins = path(
        "M-30 28L-56 78V104L-24 80ZM30 28L56 78V104L24 80Z",
        f'{fill("gold")} {edge("#8f5a14", 2)} stroke-linejoin="round"',
    )
    body = "M0-156C26-126 36-84 36-36C36 12 32 56 24 86H-24C-32 56-36 12-36-36C-36-84-26-126 0-156Z"
    nose = "M0-156C17-136 27-112 32-86H-32C-27-112-17-136 0-156Z"
    flames = path("M-26 88C-38 112-16 126 0 158C16 126 38 112 26 88Z", fill("flame")) + path(
        "M-12 88C-16 104-6 112 0 132C6 112 16 104 12 88Z", fill("#fffbe0", 0.9)
    )
    window = (
        disc(18, f'{fill("metal")} {edge("#8f5a14", 1.5)}', 0, -48)
        + disc(13, fill("glass"), 0, -48)
        + path("M-8-54Q-3-60 5-58", line("#ffffff", 3))
    )
    return Picture(
        120,
        320,
        flames
        + fins
        + path(body, f'{fill("barrel")} {edge("#3d0c06", 2)}')
        + path(nose, fill("metal"))
        + window
        + words("王", 30, GOLD, 0, 8, rim="#5c120a")
        + path("M-34 36H34L32 48H-32Z", fill("metal"))
        + box(44, 10, 3, fill("metal"), 0, 88),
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
    """Kicks a player off the table."""
    sole = path(
        "M-40 40H-8L-4 48H48V56Q48 60 44 60H-14L-18 54H-40Z",
        f'{fill("#2a140a")} {edge("#120804")} stroke-linejoin="round"',
    )
    leg = "M-38-56H14L10-6C18 4 44 10 50 26C53 36 52 44 50 50H-4L-8 42H-40C-44 8-42-24-38-56Z"
    laces = "".join(path(f"M{2 + i * 7} {-8 + i * 9}l14-8", line("#ffe6a3", 3)) for i in range(3))
    return Picture(
        110,
        130,
        sole
        + path(leg, f'{fill("leather")} {edge("#2a140a", 2)} stroke-linejoin="round"')
        + box(62, 15, 6, f'{fill("gold")} {edge("#8f5a14", 1.5)}', -12, -54)
        + path("M-32-40C-34-16-34 8-32 32", line("#ffffff", 3, 0.3))
        + laces
        + path("M28 22Q42 26 45 38", line("#ffffff", 3, 0.3)),
    )


def dust():
    """Bursts behind the boot."""
    puffs = "".join(
        disc(
            r,
            f'{fill("smoke")} {edge("#c99a5e", 1.5)}',
            58 * math.sin(math.radians(turn)),
            -58 * math.cos(math.radians(turn)),
        )
        for turn, r in ((10, 17), (55, 22), (100, 18), (145, 23), (190, 19), (235, 22), (280, 17), (325, 21))
    )
    return Picture(170, 170, path(jagged(12, 80, 48), fill("#ffe6a3", 0.9)) + puffs + disc(52, fill("smoke")))


def flash():
    """A star of light."""
    return group(200, 200, (rays(200, 12), 0, 0), (halo(140), 0, 0), (sparkle(120), 0, 0))
