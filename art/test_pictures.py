"""Tests of the picture list and of the step that draws it."""

import os
import tempfile
import unittest
from concurrent.futures import ThreadPoolExecutor
from ctypes import c_int, c_void_p, string_at
from pathlib import Path

from build import build
from drawing.kit import badge_dot, button
from drawing.paint import Picture
from pictures import PICTURES
from render import CAIRO, drawn, function

flush = function(CAIRO, "cairo_surface_flush", None, c_void_p)
pixels = function(CAIRO, "cairo_image_surface_get_data", c_void_p, c_void_p)
stride = function(CAIRO, "cairo_image_surface_get_stride", c_int, c_void_p)

SHADOW = 40  # a soft shadow may reach a little beyond its picture
SEE_THROUGH = {"img_Empty10X10.png", "personalcenter/img_Empty10X10.png", "quendal/leftright.png"}


def fault(name, picture):
    """What is wrong with a picture: it shows nothing, or its frame cuts something off."""
    width, height = int(picture.width) + 4, int(picture.height) + 4  # with a rim of 2 units
    with drawn(Picture(width, height, picture.svg).document(), width, height) as surface:
        flush(surface)
        row = stride(surface)
        opacity = string_at(pixels(surface), row * height)[3::4]
    row //= 4
    if not any(opacity) and name not in SEE_THROUGH:
        return f"{name} is empty"
    rim = opacity[:row] + opacity[-row:] + opacity[::row] + opacity[width - 1 :: row]
    return f"{name} is cut off" if max(rim) > SHADOW else None


class Pictures(unittest.TestCase):
    def test_every_picture_shows_something_and_fits_its_size(self):
        with ThreadPoolExecutor(os.cpu_count()) as threads:
            self.assertEqual([wrong for wrong in threads.map(fault, PICTURES, PICTURES.values()) if wrong], [])


class Build(unittest.TestCase):
    def test_draws_only_what_changed(self):
        with tempfile.TemporaryDirectory() as place:
            folder = Path(place)
            both = {"ok.png": button(90, 40, "确定"), "marks/new.png": badge_dot(24)}
            self.assertEqual(build(both, folder), 2)
            self.assertEqual(build(both, folder), 0)
            (folder / "ok.png").unlink()
            self.assertEqual(build(both, folder), 1, "a lost file comes back")
            self.assertEqual((folder / "pictures.tsv").read_text(), "ok.png\t90\t40\t确定\nmarks/new.png\t24\t24\t\n")
            self.assertEqual(build({"marks/new.png": badge_dot(30)}, folder), 1)
            self.assertFalse((folder / "ok.png").exists(), "what is no longer listed goes")


if __name__ == "__main__":
    unittest.main()
