"""Draws SVG documents into PNG files with librsvg and cairo, several at a time."""

import os
from concurrent.futures import ThreadPoolExecutor
from contextlib import contextmanager
from ctypes import CDLL, POINTER, Structure, byref, create_string_buffer
from ctypes import c_char, c_char_p, c_double, c_int, c_size_t, c_uint32, c_void_p


class Rectangle(Structure):
    _fields_ = [(side, c_double) for side in ("x", "y", "width", "height")]


class Error(Structure):
    _fields_ = [("domain", c_uint32), ("code", c_int), ("message", c_char_p)]


class Image(Structure):
    _fields_ = [
        ("opaque", c_void_p),
        *((name, c_uint32) for name in ("version", "width", "height", "format", "flags", "colours", "trouble")),
        ("message", c_char * 64),
    ]


def function(library, name, result, *arguments):
    found = getattr(library, name)
    found.restype, found.argtypes = result, arguments
    return found


RSVG, CAIRO, PNG = CDLL("librsvg-2.so.2"), CDLL("libcairo.so.2"), CDLL("libpng16.so.16")
ERROR = POINTER(POINTER(Error))
read = function(RSVG, "rsvg_handle_new_from_data", c_void_p, c_char_p, c_size_t, ERROR)
draw = function(RSVG, "rsvg_handle_render_document", c_int, c_void_p, c_void_p, POINTER(Rectangle), ERROR)
release = function(RSVG, "g_object_unref", None, c_void_p)
new_surface = function(CAIRO, "cairo_image_surface_create", c_void_p, c_int, c_int, c_int)
new_context = function(CAIRO, "cairo_create", c_void_p, c_void_p)
write_png = function(CAIRO, "cairo_surface_write_to_png", c_int, c_void_p, c_char_p)
end_context = function(CAIRO, "cairo_destroy", None, c_void_p)
end_surface = function(CAIRO, "cairo_surface_destroy", None, c_void_p)
open_png = function(PNG, "png_image_begin_read_from_file", c_int, POINTER(Image), c_char_p)
read_png = function(PNG, "png_image_finish_read", c_int, POINTER(Image), c_void_p, c_void_p, c_int, c_void_p)
save_png = function(PNG, "png_image_write_to_file", c_int, POINTER(Image), c_char_p, c_int, c_void_p, c_int, c_void_p)
RGBA, FAST = 3, 2  # a format and a flag of libpng


@contextmanager
def drawn(document, width, height):
    """A surface of so many pixels that shows the document."""
    error, data = POINTER(Error)(), document.encode()
    handle = read(data, len(data), byref(error))
    if not handle:
        raise ValueError(error.contents.message.decode())
    surface = new_surface(0, width, height)
    context = new_context(surface)
    try:
        if not draw(handle, context, byref(Rectangle(0, 0, width, height)), byref(error)):
            raise ValueError(error.contents.message.decode())
        yield surface
    finally:
        end_context(context)
        end_surface(surface)
        release(handle)


def repack(file):
    """Packs a PNG file without filters. It grows by a third, and the game reads it in a third of the time."""
    image = Image(version=1)
    if not open_png(image, file):
        return False
    image.format, image.flags = RGBA, FAST
    pixels = create_string_buffer(4 * image.width * image.height)
    return read_png(image, None, pixels, 0, None) and save_png(image, file, 0, pixels, 0, None)


def render(document, width, height, path):
    """Writes a PNG file, which appears whole or not at all."""
    unfinished = os.fsencode(f"{path}.new")
    with drawn(document, width, height) as surface:
        if write_png(surface, unfinished) or not repack(unfinished):
            raise OSError(f"{path} could not be written")
    os.replace(unfinished, path)


def render_all(jobs):
    """Each job is (document, width, height, path). The largest ones start first."""
    with ThreadPoolExecutor(os.cpu_count()) as threads:
        for job in [threads.submit(render, *job) for job in sorted(jobs, key=lambda job: -job[1] * job[2])]:
            job.result()
