"""Turns numbered notation into MIDI.

1 to 7 are the notes of the scale and 0 is a rest, each one beat long. "'" and "," set a note an
octave higher or lower, "_" halves it, "." adds half of it, "-" holds the last note for another beat.
"3+5" sounds together and "|" ends a bar:  | 5 3_ 5_ 6 - | 1'. 2'_ 3'+5' 0 |
"""

import random
import re
import struct
from dataclasses import dataclass

BEAT = 480  # ticks
DRUMS = 9  # the channel where every key is another drum
SCALE = {1: 0, 2: 2, 3: 4, 4: 5, 5: 7, 6: 9, 7: 11}
NOTE = re.compile(r"([0-7])([',]*)")


@dataclass(frozen=True)
class Part:
    instrument: int  # as General MIDI numbers them from 0; for drums the key
    notes: str
    volume: int = 100
    place: int = 64  # 0 left, 127 right
    octave: int = 0
    drum: bool = False


def read(notes):
    """Lists (start, length, keys above the tonic) in beats, and the length of all."""
    sounds, now = [], 0.0
    for bar in filter(str.strip, notes.split("|")):
        begin = now
        for word in bar.split():
            if word == "-":
                sounds[-1][1] += 1
                now += 1
                continue
            length = 0.5 ** word.count("_") * (1.5 if "." in word else 1)
            keys = [
                SCALE[int(step)] + 12 * (marks.count("'") - marks.count(","))
                for step, marks in NOTE.findall(word)
                if step != "0"
            ]
            sounds.append([now, length, keys])
            now += length
        if (now - begin) % 1:
            raise ValueError(f"This bar ends within a beat: {bar}")
    return [sound for sound in sounds if sound[2]], now


def length(parts):
    """The beats of the longest part."""
    return max(read(part.notes)[1] for part in parts)


def midi(parts, tempo, tonic):
    """A MIDI file of the parts, played by a hand that isn't quite even."""
    hand = random.Random(1)
    events = [(0, b"\xff\x51\x03" + round(60_000_000 / tempo).to_bytes(3, "big"))]
    free = [channel for channel in range(16) if channel != DRUMS]
    for part in parts:
        channel = DRUMS if part.drum else free.pop(0)
        if not part.drum:
            events.append((0, bytes([0xC0 | channel, part.instrument])))
            events.append((0, bytes([0xB0 | channel, 7, part.volume])))
            events.append((0, bytes([0xB0 | channel, 10, part.place])))
        for start, held, keys in read(part.notes)[0]:
            accent = 8 if start % 4 == 0 else 3 if start % 1 == 0 else 0
            for strum, key in enumerate(keys):
                on = round(start * BEAT) + hand.randint(0, 8) + 14 * strum
                key = part.instrument if part.drum else tonic + 12 * part.octave + key
                force = (part.volume if part.drum else 80) + accent + hand.randint(-5, 5)
                events.append((on, bytes([0x90 | channel, key, force])))
                events.append((round((start + held) * BEAT) - 6, bytes([0x80 | channel, key, 0])))
    events.append((round(length(parts) * BEAT) + 8 * BEAT, b"\xff\x2f\x00"))  # the last notes die away

    track, now = bytearray(), 0
    for tick, event in sorted(events, key=lambda event: event[0]):
        track += variable(tick - now) + event
        now = tick
    return b"MThd" + struct.pack(">IHHH", 6, 0, 1, BEAT) + b"MTrk" + struct.pack(">I", len(track)) + track


def variable(number):
    """A number as MIDI writes it: seven bits in a byte, the last one without the top bit."""
    digits = [number & 0x7F]
    while number := number >> 7:
        digits.append(0x80 | number & 0x7F)
    return bytes(reversed(digits))
