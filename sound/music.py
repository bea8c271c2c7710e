"""The table music: three melodies that pass from flute to zither to fiddle, over a quiet
accompaniment that leads back to the beginning."""

from score import Part

# Instruments
BELLS, DULCIMER, BASS, STRINGS, FLUTE, LUTE, ZITHER, FIDDLE, DRUM = 9, 15, 32, 48, 73, 106, 107, 110, 116
CYMBAL, WOODBLOCK, TRIANGLE, SHAKER = 49, 77, 81, 82

REST = "| 0 - - - " * 8

MELODY = """| 5 3_ 5_ 6 1'_ 6_ | 5 - 3 - | 2 3_ 5_ 3 2_ 1_ | 2 - - 0
            | 5 3_ 5_ 6 1'_ 2'_ | 1' - 6 - | 5 6_ 5_ 3 2_ 3_ | 1 - - 0 """
FEAST = """| 1'. 2'_ 3' 2'_ 1'_ | 6 - 5 - | 3 5_ 6_ 1' 6_ 5_ | 3 - - 0
           | 1'. 2'_ 3' 5'_ 3'_ | 2' - 1' - | 6 1'_ 6_ 5 3_ 2_ | 1 - - 0 """
STREAM = """| 6,_ 1_ 2_ 3_ 5 - | 3_ 5_ 3_ 2_ 1 - | 2_ 3_ 5_ 6_ 1' 6 | 5 - - -
            | 6_ 1'_ 6_ 5_ 3 - | 5_ 6_ 5_ 3_ 2 - | 1_ 2_ 3_ 5_ 3_ 2_ 1_ 6,_ | 5, - - - """
ANSWER = """| 0 - - - | 0 - 5_ 6_ 5_ 3_ | 0 - - - | 0 2_ 3_ 5 - | 0 - - - | 0 - 6_ 5_ 3_ 5_ | 0 - - - | 0 3_ 5_ 1' - """

# One bar of accompaniment for each chord
HARP = {
    "1": "| 1,_ 5,_ 1_ 3_ 5_ 3_ 1_ 5,_ ",
    "6": "| 6,,_ 3,_ 6,_ 1_ 3_ 1_ 6,_ 3,_ ",
    "5": "| 5,,_ 2,_ 5,_ 2_ 5_ 2_ 5,_ 2,_ ",
}
CALM = {"1": "| 1,_ 5,_ 3 - 5, ", "6": "| 6,,_ 3,_ 1 - 3, ", "5": "| 5,,_ 2,_ 2 - 5, "}
LOW = {"1": "| 1 - 5, - ", "6": "| 6, - 3 - ", "5": "| 5, - 2 - "}
WARM = {"1": "| 1+5 - - - ", "6": "| 6,+3 - - - ", "5": "| 5,+2 - - - "}

UNDER_MELODY, UNDER_FEAST, UNDER_STREAM = "11551651", "16611551", "61556515"


def chords(names, bars):
    return "".join(bars[name] for name in names)


TEMPO, TONIC = 80, 62  # D
TAPS, SWAY = "| 0 1 0 1_ 1_ " * 8, "| 0_ 1_ 0_ 1_ 0_ 1_ 0_ 1_ " * 8

# Six times eight bars: flute, flute, zither, fiddle, flute, zither
TABLE = (
    Part(FLUTE, MELODY + FEAST + REST + REST + FEAST + REST, volume=89, place=72, octave=1),
    Part(FIDDLE, REST * 3 + MELODY + REST * 2, volume=97, place=54),
    Part(ZITHER, REST * 2 + STREAM + ANSWER + REST + STREAM, volume=123, place=50, octave=1),
    Part(DULCIMER, ANSWER + REST * 3 + ANSWER + REST, volume=114, place=96, octave=1),
    Part(
        LUTE,
        chords(UNDER_MELODY, CALM) + chords(UNDER_FEAST, HARP) + REST * 2 + chords(UNDER_FEAST, HARP) + REST,
        volume=87,
        place=84,
    ),
    Part(
        ZITHER,
        REST * 2 + chords(UNDER_STREAM, CALM) + chords(UNDER_MELODY, HARP) + REST + chords(UNDER_STREAM, CALM),
        volume=72,
        place=40,
    ),
    Part(BASS, chords((UNDER_MELODY + UNDER_FEAST + UNDER_STREAM) * 2, LOW), volume=93, octave=-1),
    Part(
        STRINGS, REST + chords(UNDER_FEAST + UNDER_STREAM + UNDER_MELODY + UNDER_FEAST + UNDER_STREAM, WARM), volume=24
    ),
    Part(WOODBLOCK, REST + TAPS + REST * 2 + TAPS + REST, volume=50, drum=True),
    Part(SHAKER, REST + SWAY + REST + "| 0 1 0 1 " * 8 + SWAY + REST, volume=45, drum=True),
    Part(TRIANGLE, ("| 1 - - - " + "| 0 - - - " * 7) * 6, volume=110, drum=True),
)

# Short pieces for the end of a hand and the lucky wheel
WON = (
    Part(ZITHER, "| 5,__ 6,__ 1__ 2__ 3__ 5__ 6__ 1'__ 3'+5'+1'' - - -", volume=120),
    Part(FLUTE, "| 0 0_ 5_ 6_ 1'_ 3' - -", volume=85, octave=1),
    Part(DRUM, "| 0 0 1 1_ 1_ 1 -", volume=90, octave=-1),
    Part(CYMBAL, "| 0 0 0 0 1", volume=60, drum=True),
)
LOST = (
    Part(FIDDLE, "| 5 3_ 2_ 1 6, -", volume=90),
    Part(ZITHER, "| 0 0 0 0 6,,+3, - - -", volume=100),
)
PRIZE = (
    Part(BELLS, "| 5__ 1'__ 3'__ 5'__ 1''+5' - - -", volume=90, octave=-1),
    Part(ZITHER, "| 1__ 3__ 5__ 1'__ 3'+5' - - -", volume=110),
)
