"""Draws the pictures of the game: build.py FOLDER

Writes every listed picture to FOLDER, and pictures.tsv with their names, sizes in design
units and the words on them. A picture whose drawing is the same as last time is left alone.
"""

import hashlib
import json
import math
import re
import sys
from pathlib import Path

from pictures import PICTURES
from render import render_all

DENSITY = 2  # pixels for a design unit


def words(document):
    """What can be read on a picture: tests look for a button by its caption."""
    return " ".join(dict.fromkeys(re.findall(r"<text[^>]*>([^<]+)</text>", document)))


def build(pictures, folder):
    """Draws what is new or changed, removes what is no longer listed, and tells how many it drew."""
    memory = folder / ".drawn.json"  # what each file shows, as a checksum of its drawing
    before = json.loads(memory.read_text()) if memory.exists() else {}
    now, jobs, rows = {}, [], []
    for name, picture in pictures.items():
        path, document = folder / name, picture.document()
        rows.append(f"{name}\t{picture.width:g}\t{picture.height:g}\t{words(document)}\n")
        now[name] = hashlib.sha1(document.encode()).hexdigest()
        if now[name] != before.get(name) or not path.exists():
            path.parent.mkdir(parents=True, exist_ok=True)
            jobs.append((document, math.ceil(picture.width * DENSITY), math.ceil(picture.height * DENSITY), path))
    for name in before.keys() - now.keys():
        (folder / name).unlink(missing_ok=True)
    memory.unlink(missing_ok=True)  # a build that is cut short draws all again
    render_all(jobs)
    (folder / "pictures.tsv").write_text("".join(rows))
    memory.write_text(json.dumps(now))
    return len(jobs)


if __name__ == "__main__":
    target = Path(sys.argv[1])
    target.mkdir(parents=True, exist_ok=True)
    print(f"{build(PICTURES, target)} of {len(PICTURES)} pictures drawn")
