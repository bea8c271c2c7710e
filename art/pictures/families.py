"""Families of pictures: files that differ in one part of their names."""

LANGUAGES = ("zhcn", "auto")  # auto: the player has chosen none yet

# What the number at the end of a button's name means
GREY = {"01": "normal", "03": "disabled"}
PRESSED = {"01": "normal", "02": "pressed"}
STATES = {**PRESSED, "03": "disabled"}


def each(name, values, draw):
    """One picture for each entry: the key goes into the name, the value is what is drawn. A plain list is both."""
    entries = values.items() if isinstance(values, dict) else zip(values, values)
    return {name.format(key): draw(value) for key, value in entries}
