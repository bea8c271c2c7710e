"""Checks the sounds: check.py FOLDER

Every one decodes, is neither silent nor clipped, and begins and ends without a click; and every one
that the sources name exists.
"""

import array
import re
import subprocess
import sys
from concurrent.futures import ThreadPoolExecutor
from pathlib import Path

from sounds import SOUNDS

FULL = 32768


def fault(mp3, loops):
    decoded = subprocess.run(["sox", mp3, "-t", "s16", "-"], capture_output=True)
    samples = array.array("h", decoded.stdout)
    if decoded.returncode or not samples:
        return "can't be played"
    peak = max(max(samples), -min(samples)) / FULL
    if not 0.05 < peak < 0.99:
        return f"reaches {peak:.2f} of full scale"
    if not loops and max(map(abs, samples[:20] + samples[-20:])) > 0.02 * FULL:
        return "clicks at an end"


folder = Path(sys.argv[1])
with ThreadPoolExecutor() as workers:
    faults = dict(zip(SOUNDS, workers.map(lambda name: fault(folder / name, SOUNDS[name].loops), SOUNDS)))
for source in (Path(__file__).parent.parent / "Classes").rglob("*.cpp"):
    for name in re.findall(r'"([\w/]+\.mp3)"', source.read_text()):
        faults.setdefault(name, f"is missing, and {source.name} plays it")
sys.exit("\n".join(f"{name} {what}" for name, what in faults.items() if what) or None)
