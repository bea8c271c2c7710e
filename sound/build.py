"""Makes the sounds of the game: build.py FOLDER

A sound whose recipe is the same as last time is left alone.
"""

import hashlib
import json
import re
import sys
import tempfile
from concurrent.futures import ThreadPoolExecutor
from pathlib import Path

from layers import run
from sounds import SOUNDS

HERE = Path(__file__).parent
CEILING = -2  # decibels: the encoder overshoots a little


def build(folder):
    memory = folder / "sounds.json"  # which recipe each file was made from, as a checksum
    before = json.loads(memory.read_text()) if memory.exists() else {}
    tools = "".join((HERE / name).read_text() for name in ("build.py", "layers.py", "score.py"))
    now = {name: hashlib.sha1((tools + repr(sound)).encode()).hexdigest() for name, sound in SOUNDS.items()}
    new = [name for name in now if now[name] != before.get(name) or not (folder / name).exists()]
    for name in before.keys() - now.keys():
        (folder / name).unlink(missing_ok=True)
    memory.unlink(missing_ok=True)  # a build that is cut short makes all again
    new.sort(key=lambda name: not SOUNDS[name].loops)  # the longest first
    with ThreadPoolExecutor() as workers:
        list(workers.map(lambda name: make(SOUNDS[name], folder / name), new))
    memory.write_text(json.dumps(now))
    print(f"{len(new)} of {len(now)} sounds made")


def make(sound, mp3):
    with tempfile.TemporaryDirectory() as place:
        layers = [Path(place) / f"layer{number}.wav" for number in range(len(sound.layers))]
        mixed, shaped, levelled = (Path(place) / f"{name}.wav" for name in ("mixed", "shaped", "levelled"))
        for layer, wav in zip(sound.layers, layers):
            layer.render(wav)
        mix(layers, mixed)
        if sound.loops:
            close_loop(mixed, shaped, sound.layers[0].samples())
        else:
            trim(mixed, shaped)
        level(shaped, levelled, sound.loudness)
        mp3.parent.mkdir(parents=True, exist_ok=True)
        run("lame", "--quiet", "-V", 5, levelled, mp3)


def mix(layers, wav):
    if len(layers) == 1:
        layers[0].rename(wav)
    else:
        run("sox", "-m", *(word for layer in layers for word in ("-v", 1, layer)), wav)


def trim(wav, out):
    """Cuts the silence off both ends and lets them begin and end without a click."""
    silence = ("silence", 1, 0.003, "0.05%")
    run("sox", wav, out, *silence, "reverse", *silence, "fade", "t", 0.06, "reverse", "fade", "t", 0.003)


def close_loop(wav, out, samples):
    """Lays what dies away after the end over the beginning, so that the end runs into it."""
    music, rest = wav.with_name("music.wav"), wav.with_name("rest.wav")
    run("sox", wav, music, "trim", 0, f"{samples}s")
    run("sox", wav, rest, "trim", f"{samples}s")
    mix([music, rest], out)


def level(wav, out, loudness):
    """Brings the loudest moment, as the ear weighs it, to the wanted loudness."""
    # The silence ahead is needed: sox leaves out the first five windows
    heard = run("sox", wav, "-n", "pad", 2, "highpass", 60, "treble", 4, 1500, "stats", "-w", 0.4)
    gain = loudness - float(re.search(r"^RMS Pk dB +(\S+)", heard, re.M)[1])
    run("sox", wav, out, "gain", "-l", gain - CEILING, "gain", CEILING)


if __name__ == "__main__":
    build(Path(sys.argv[1]))
