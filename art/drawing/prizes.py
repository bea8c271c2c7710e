"""Beans, the lucky wheel and light."""

import math

from .paint import *

BEAN = (  # lies on its side
    path(
        "M-15 0C-15-8-8-12-1-10.5C4-9.6 5-9.6 9-10C14-10 17-4 15 2C13 9 6 12 .5 10C-2 9-5 10.5-9 10.5C-13 10.5-15 6-15 0Z",
        f'{fill("goldDeep")} {edge("#7a4a10", 1.6)}',
    )
    + path("M-9.4-3C-7.5-6.2-4-6.8 0-6.2", line("#fffbe6", 2.7))
    + path("M-4 8.7C-4 5.6-2 4.4 1 5", line("#a8681c", 1.6))
)


def beans(size, amount=0):
    """Gold beans, the chips of the game: 0 is a single one, 1 to 4 are growing heaps."""
    heap = "".join(
        moved(BEAN, f"translate({(i - n / 2) * 22:g} {n * 15}) rotate({(i * 67 + n * 41) % 44 - 28})")
        for n in range(amount, -1, -1)
        for i in range(n + 1)
    )
    ground = f'<ellipse cy="{amount * 15 + 12}" rx="{14 + amount * 12}" ry="{4 + amount}" {shadow(.3)}/>'
    return scaled(
        size, 34 if amount == 0 else 64 + 14 * amount, moved(ground + heap, f"translate(0 {-amount * 7.5:g})")
    )


def wheel_sector(radius, tone="red", sectors=10):
    """One piece of the lucky wheel: its point is the centre of the picture, its rim the top."""
    x, y = radius * math.sin(math.pi / sectors), -radius * math.cos(math.pi / sectors)

    def arc(part):
        return f"M{-x * part:.5g} {y * part:.5g}A{radius * part:.5g} {radius * part:.5g} 0 0 1 {x * part:.5g} {y * part:.5g}"

    return Picture(
        radius * 2,
        radius * 2,
        path(arc(1) + "L0 0Z", f'{fill("panelCream" if tone == "cream" else tone)} {edge("#f1bf5c", radius * .012)}')
        + path(arc(0.93), line(LINE, radius * 0.008, 0.7)),
    )


def wheel(size, tones=("red", "cream") * 5, first=15):
    """The whole disc; sectors follow counter-clockwise, the first one turned by so many degrees."""
    r, step = size / 2, 360 / len(tones)
    sectors = "".join(
        wheel_sector(r * 0.95, tone, len(tones)).at(0, 0, turn=-first - step * i) for i, tone in enumerate(tones)
    )
    return Picture(
        size,
        size,
        disc(r, fill("goldDeep"))
        + sectors
        + disc(r * 0.15, f'{fill("goldDeep")} {edge("#8f5a14")}')
        + disc(r * 0.1, fill("red")),
    )


def lamps(size, count=20):
    """A ring of lamps, every second one lit; turned by one step they seem to run."""
    r = size / 2
    lit, dim = disc(r * 0.1, fill("glow")) + disc(r * 0.045, fill("#fff3b8")), disc(r * 0.04, fill("#b8741c"))
    return Picture(
        size,
        size,
        "".join(
            moved(lit if i % 2 else dim, f"rotate({360 / count * i:g}) translate(0 {-r * .9:g})") for i in range(count)
        ),
    )


def halo(size):
    """A soft light behind something."""
    return Picture(size, size, disc(size / 2, fill("glow")))


def rays(size, count=16):
    """Beams of light that turn behind a prize."""
    beam = "M0 0L-9-100H9Z"
    return scaled(
        size,
        200,
        disc(60, fill("beams"))
        + '<g mask="url(#beamsOnly)">'
        + "".join(path(beam, fill("#ffe9a8"), f"rotate({360 / count * i:g})") for i in range(count))
        + "</g>",
    )


def sparkle(size):
    """A small star of light."""
    return scaled(
        size,
        28,
        path("M0-14C1.5-3 3-1.5 14 0C3 1.5 1.5 3 0 14C-1.5 3-3 1.5-14 0C-3-1.5-1.5-3 0-14Z", fill("#fffbe6"))
        + disc(7, fill("#ffffff", 0.35)),
    )
