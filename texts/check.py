"""Every text that the sources ask for exists, and fits what its key promises."""

import json
import re
import sys
from pathlib import Path

HERE = Path(__file__).parent
LITERAL = r'"(?:[^"\\]|\\.)*"'
COLOR = r"(?:\{[^{}]*\}|[a-z][\w:]*)"
ASKED = [
    re.compile(rf"\b(?:localized|getLocalizedString|tip)\(\s*((?:{LITERAL}\s*)+)[,)]"),
    re.compile(rf'\{{({LITERAL}),\s*{COLOR},\s*"[^".]*"'),  # a VornText: key, colour and font
    re.compile(rf'\{{{COLOR},\s*({LITERAL}),\s*"[^"]*\.png"'),  # a VornEdit: colour, key and picture
    re.compile(rf"\bmakeCaptionButton\(\s*\{{[^{{}}]*\}},\s*({LITERAL})"),  # picture and place, then the key
]
PLACEHOLDER = re.compile(r"%[\d.]*(?:ll|l)?([dufs])")


def texts():
    lines = (HERE / "language_zhcn.json").read_text().splitlines()
    pairs = json.loads("\n".join(line for line in lines if not line.lstrip().startswith("//")), object_pairs_hook=list)
    return dict(pairs), len(pairs)


def asked():
    for source in (HERE.parent / "Classes").rglob("*.[ch]*"):
        for literals in (found for pattern in ASKED for found in pattern.findall(source.read_text())):
            yield source.name, "".join(json.loads(part) for part in re.findall(LITERAL, literals))


known, count = texts()
words = (HERE / "filter_word.txt").read_text().split("\n")[:-1]
phrases = [text for key, text in known.items() if key.startswith("voicechat")]

faults = [
    f"{source} asks for a text that is missing: {key}"
    for source, key in asked()
    if re.search("[A-Za-z]{2}", key) and key not in known
]  # "V1.0" reads the same everywhere
faults += [
    f"Other placeholders than its key: {key}"
    for key, text in known.items()
    if PLACEHOLDER.findall(key) and key[:4] != "img_" and PLACEHOLDER.findall(key) != PLACEHOLDER.findall(text)
]
faults += [
    f"A phrase of the quick chat is forbidden: {text}" for text in phrases if any(word in text for word in words)
]
if count != len(known):
    faults.append("A key stands twice")
if "" in words:
    faults.append("An empty forbidden word forbids everything")
sys.exit("\n".join(faults) or None)
