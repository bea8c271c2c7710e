"""Every sound decodes, is neither silent nor clipped, and ends without a click: check.py FOLDER"""
import array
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
    faults = workers.map(lambda name: fault(folder / name, SOUNDS[name].loops), SOUNDS)
sys.exit("\n".join(f"{name} {what}" for name, what in zip(SOUNDS, faults) if what) or None)
