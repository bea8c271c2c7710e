"""What a sound is mixed from. Each layer renders itself into a WAV file."""

import subprocess
from dataclasses import dataclass
from pathlib import Path

import score

RATE = 44100
SOUNDFONT = "/usr/share/sounds/sf2/TimGM6mb.sf2"


def run(*command):
    """Runs a program and gives what it says, which sox writes as errors."""
    done = subprocess.run([str(word) for word in command], capture_output=True, text=True)
    if done.returncode:
        raise RuntimeError(f"{' '.join(map(str, command))}\n{done.stderr}")
    return done.stderr


@dataclass(frozen=True)
class Voice:
    """Mandarin in pinyin, with the tones as numbers."""

    words: str
    male: bool = False

    def render(self, wav: Path):
        spoken = wav.with_suffix(".spoken.wav")
        voice = "cmn-latn-pinyin+" + ("m3" if self.male else "f5")
        run("espeak-ng", "-v", voice, "-s", 155, "-p", 52, "-w", spoken, self.words)
        # Warmer, less of the buzz, and standing in a small room
        tone = "highpass 120 equalizer 260 1q 2.5 equalizer 3100 1.2q -3 treble -4 6500"
        run("sox", spoken, "-r", RATE, "-c", 2, wav, *tone.split(), "gain", -8, "reverb", 18, 60, 25)


@dataclass(frozen=True)
class Noise:
    """An effect made by the synthesiser of sox."""

    recipe: str

    def render(self, wav: Path):
        run("sox", "-R", "-n", "-r", RATE, "-c", 1, wav, *self.recipe.split(), "channels", 2)


@dataclass(frozen=True)
class Music:
    parts: tuple
    tempo: float
    tonic: int

    def render(self, wav: Path):
        notes = wav.with_suffix(".mid")
        notes.write_bytes(score.midi(self.parts, self.tempo, self.tonic))
        run("fluidsynth", "-n", "-i", "-q", "-g", 0.5, "-r", RATE, "-F", wav, "-T", "wav", SOUNDFONT, notes)

    def samples(self):
        """How long the written notes take, without the last ones dying away."""
        return round(score.length(self.parts) * 60 / self.tempo * RATE)
