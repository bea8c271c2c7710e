"""Badges, stamps and crowns."""

import math

from .paint import *
from .signs import stencilled


def badge_dot(size=24):
    """Something new waits here."""
    return scaled(size, 24, disc(10, shadow(0.3), 0, 1.7) + disc(10, f'{fill("dot")} {edge(CREAM, 2)}', 0, -0.5))


def badge_hot(size=56, text="HOT"):
    """A seal for what is wanted most."""
    corners = [(r * math.sin(i * math.pi / 16), -r * math.cos(i * math.pi / 16)) for i, r in enumerate((22, 19.4) * 16)]
    seal = "M" + "L".join(f"{x:.4g} {y:.4g}" for x, y in corners) + "Z"
    return scaled(
        size,
        48,
        path(seal, shadow(0.3), "translate(0 1.5)")
        + path(seal, f'{fill("goldDeep")} {edge("goldDeep")} stroke-linejoin="round"')
        + disc(17.5, fill("dot"))
        + moved(words(text, 15 if len(text) > 2 else 18, "#fff6cf", rim="#8a1408"), "rotate(-12)"),
    )


def badge_corner(size, text, tone="red"):
    """A sash across the upper left corner of a picture or a panel."""
    dark, colour, shade = TONES[tone][2:]
    sash = "M-35-10L-10-35H25L-35 25Z"
    return scaled(
        size,
        70,
        path(sash, shadow(0.35), "translate(1.5 3)")
        + path(sash, fill(tone))
        + path("M-34.4-7.6L-7.6-34.4M-34.4 21.4L21.4-34.4", edge(dark if tone == "gold" else GOLD, 1.3, 0.8))
        + moved(words(text, 17.5, colour, spacing=1, shade=shade), "translate(-13.7 -13.7) rotate(-45)"),
    )


def tag(width, height, text, tone="red"):
    """A small flag that names a state, such as 进行中, 已结束 or 新."""
    w, h = width / 2 - 1, height / 2 - 2
    flag = f"M{-w:g} {-h:g}H{w:g}L{w - h * .6:g} 0L{w:g} {h:g}H{-w:g}Z"
    return Picture(
        width,
        height,
        path(flag, shadow(0.3), "translate(0 2)")
        + path(flag, f'{fill(tone)} {edge(GOLD, 1.2)} stroke-linejoin="round"')
        + words(text, fitting(text, width - h * 1.2 - 6, h * 1.2), TONES[tone][3], -h * 0.2, 0),
    )


def stamp(width, height, text, colour="#d0402b"):
    """A seal set over something that is done, such as 已领取 or 已签到."""
    w, h = width * 0.9, min(height * 0.62, width * 0.5)
    return Picture(
        width,
        height,
        moved(
            box(w, h, h * 0.2, fill("#fff6e0", 0.88))
            + outline(w, h, h * 0.2, colour, h * 0.08)
            + words(text, fitting(text, w * 0.82, h * 0.6), colour),
            "rotate(-12)",
        ),
    )


def medal(size, text, metal="goldDeep"):
    """A round medal with a few letters, for ranks and memberships."""
    return scaled(
        size,
        44,
        disc(19, shadow(0.35), 0, 1.8)
        + disc(19, f'{fill(metal)} {edge("#3a2417")}')
        + disc(15, line("#ffffff", 1, 0.6))
        + words(text, fitting(text, 29, 17), "#ffffff", rim="#3a2417"),
    )


def place_crown(size, place):
    """The crown of the first, second and third place."""
    metal = ("goldDeep", "silver", "bronze")[place - 1]
    return scaled(
        size,
        46,
        moved(stencilled("crown", fill("#3a1c08"), True), "translate(0 1)")
        + stencilled("crown", fill(metal))
        + words(str(place), 17, "#5a2a08", 0, 3.5),
    )
