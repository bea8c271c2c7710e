"""The list of all pictures: what the program calls them, and how each is drawn.

A file of this folder holds the pictures of one part of the program.
"""

from . import account, activities, common, halls, lobby, older, shop, social, table

PICTURES = {}
for part in (common, table, lobby, halls, account, shop, social, activities, older):
    for section in part.PICTURES:
        twice = section.keys() & PICTURES.keys()
        if twice:
            raise ValueError(f"{part.__name__} lists again: {', '.join(sorted(twice))}")
        PICTURES.update(section)
