"""Progress bars, sliders, switches and boxes to tick."""

from .grounds import cutting
from .paint import *
from .signs import icon


def bar_ground(width, height):
    """The empty track of a progress bar or a slider."""
    return Picture(
        width,
        height,
        box(width, height, height, fill("#050e0c", 0.72)) + outline(width, height, height / 2, LINE, 1, 0.45),
    )


def bar_fill(width, height, tone="gold"):
    """The full bar, as large as its ground; the program cuts it to its share."""
    w, h = width - 4, height - 4
    return Picture(
        width, height, box(w, h, h, fill(tone)) + box(w - h * 0.7, h * 0.34, h, fill("#ffffff", 0.42), 0, -h * 0.2)
    )


def thumb(size):
    """The knob of a slider or a switch."""
    return scaled(
        size,
        48,
        disc(20, shadow(0.35, 2), 0, 3)
        + disc(20, f'{fill("goldDeep")} {edge("#8f5a14")}')
        + disc(13, f'{fill("#fffaf0")} {edge("#c9963f", 1.2)}'),
    )


def switch(width, height, on=True):
    """The ground of a switch; the program writes on it and lays the thumb over it."""
    face, rim = ("green", LINE) if on else ("grey", "#b9c0bd")
    return Picture(
        width, height, box(width, height, height, fill(face)) + outline(width, height, height / 2, rim, 2, 0.8)
    )


def check_box(size, on=True):
    """Any number of these may be on."""
    return scaled(
        size,
        44,
        box(38, 38, 9, fill("green" if on else "#fffaf0"))
        + outline(38, 38, 9, LINE, 2.6)
        + (icon(28, "check", "cream").svg if on else ""),
    )


def radio(size, on=True):
    """One of these is on."""
    return scaled(
        size,
        44,
        disc(18, f'{fill("#fffaf0")} {edge(LINE if on else "#b39a68", 2.6)}')
        + (disc(10.5, fill("green")) if on else ""),
    )


def page_dot(size=18, on=True):
    """Tells which page of several is shown."""
    if on:
        return scaled(size, 18, disc(9, fill("glow")) + disc(6, f'{fill("gold")} {edge("#fff6cf")}'))
    return scaled(size, 18, disc(5, f"{fill(CREAM, .3)} {edge(CREAM)}"))


def timer(width=72, height=80):
    """An alarm clock with an empty face for the seconds."""
    bell = path("M-10-31A10 9 0 0 1 10-31Z", f'{fill("goldDeep")} {edge("#8f5a14")}') + path(
        "M0-31V-26", edge("#8f5a14", 3)
    )
    svg = (
        f'<ellipse cy="35" rx="26" ry="4" {shadow(.3)}/>'
        + path("M-17 24L-23 34M17 24L23 34", line("#b8741c", 5))
        + moved(bell, "rotate(-38)")
        + moved(bell, "rotate(38)")
        + disc(29, f'{fill("red")} {edge("goldDeep", 2.4)}')
        + disc(21.5, f'{fill("#fffaf0")} {edge("#7d1a10", 1.6)}')
    )
    return Picture(width, height, moved(svg, f"scale({min(width / 72, height / 80):g})"))
