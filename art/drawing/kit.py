"""The kit: one function for each kind of picture, sized by its arguments.

Sizes are those of the picture files: the soft shadow lies inside them.
"""

from .buttons import *
from .controls import *
from .grounds import *
from .marks import *
from .prizes import *
from .signs import *
