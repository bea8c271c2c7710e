"""Draws pages that show every picture of the game with its name: sheet.py FOLDER [WORD ...]

With words, only pictures whose names hold one of them.
"""

import sys
from pathlib import Path

from drawing.kit import part_of
from drawing.paint import CREAM, Picture, box, fill, words, words_width
from pictures import PICTURES
from render import render_all

WIDTH, HEIGHT = 1600, 1500
LARGEST = 330  # wider or higher pictures are shown smaller
GAP, NAME = 14, 11  # between pictures; size of their names
GROUND = "#4d7f75"  # light and dark captions both show on it


def shown(name, picture):
    """A picture with its name below, and the room they take."""
    scale = min(1, LARGEST / picture.width, LARGEST / picture.height)
    width, height = max(picture.width * scale, words_width(name, NAME)), picture.height * scale
    cut = part_of(picture, 0, 0, picture.width, picture.height)
    return Picture(
        width,
        height + 2 * NAME,
        cut.at(0, -NAME, scale) + words(name, NAME, CREAM, 0, height / 2 + NAME / 2, bold=False),
    )


def lines(items):
    """The pictures side by side, in lines that fit the page."""
    line, room = [], WIDTH - GAP
    for item in items:
        if line and item.width + GAP > room:
            yield line
            line, room = [], WIDTH - GAP
        line.append(item)
        room -= item.width + GAP
    yield line


def pages(items):
    ground = box(WIDTH, HEIGHT, 0, fill(GROUND))
    drawn, top = [], GAP
    for line in lines(items):
        height, left = max(item.height for item in line), GAP
        if top + height + GAP > HEIGHT:
            yield Picture(WIDTH, HEIGHT, ground + "".join(drawn))
            drawn, top = [], GAP
        for item in line:
            drawn.append(item.at(left + item.width / 2 - WIDTH / 2, top + height - item.height / 2 - HEIGHT / 2))
            left += item.width + GAP
        top += height + GAP
    yield Picture(WIDTH, HEIGHT, ground + "".join(drawn))


if __name__ == "__main__":
    folder, *wanted = sys.argv[1:]
    Path(folder).mkdir(parents=True, exist_ok=True)
    chosen = [
        shown(name, picture) for name, picture in PICTURES.items() if not wanted or any(word in name for word in wanted)
    ]
    render_all(
        [
            (sheet.document(), WIDTH, HEIGHT, Path(folder, f"{number:02}.png"))
            for number, sheet in enumerate(pages(chosen), 1)
        ]
    )
    print(f"{len(chosen)} pictures on the pages in {folder}")
