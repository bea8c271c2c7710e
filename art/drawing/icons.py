"""The icon set: every icon fills 40 x 40 units around its centre and is drawn in one hand.

An icon is a stencil: full shapes with soft corners, and details cut out of them.
So one icon serves every colour and every ground.
"""

import re

from .paint import define


def solid(path, soften=2.5):
    return (
        f'<path d="{path}" fill="#fff" stroke="#fff" stroke-width="{soften}"'
        ' stroke-linejoin="round" fill-rule="evenodd"/>'
    )


def line(path, width=4.5):
    return f'<path d="{path}" fill="none" stroke="#fff" stroke-width="{width}" stroke-linecap="round" stroke-linejoin="round"/>'


def cut(path):
    return f'<path d="{path}" fill="#000"/>'


def cut_line(path, width=3):
    return f'<path d="{path}" fill="none" stroke="#000" stroke-width="{width}" stroke-linecap="round" stroke-linejoin="round"/>'


def disc(x, y, r):
    return f"M{x - r} {y}A{r} {r} 0 1 0 {x + r} {y}A{r} {r} 0 1 0 {x - r} {y}Z"


HEART = "M0 17C-9 9-18 2-18-7C-18-14-13-17-9-17C-5-17-2-15 0-11C2-15 5-17 9-17C13-17 18-14 18-7C18 2 9 9 0 17Z"
SPADE = "M0-9C3-5 9-1 9 4C9 8 4 9 1.5 6.5C1.8 8.5 3 10 4.5 10.5H-4.5C-3 10-1.8 8.5-1.5 6.5C-4 9-9 8-9 4C-9-1-3-5 0-9Z"
STAR = "M0-17.5L5.3-6.6L17.3-5L8.5 3.3L10.7 15.2L0 9.5L-10.7 15.2L-8.5 3.3L-17.3-5L-5.3-6.6Z"

ICONS = {
    # things a player wins and owns
    "gift": solid("M-15 3H15V17H-15Z")
    + solid("M-18-8H18V-2H-18Z")
    + line("M0-9C-3-19-14-20-13-14C-12-10-5-9 0-9C5-9 12-10 13-14C14-20 3-19 0-9Z", 3.6)
    + cut("M-2.5-6.5H2.5V20H-2.5Z"),
    "ticket": '<g transform="rotate(-12)">'
    + solid("M-18-10.5H18V-4.5A4.5 4.5 0 0 0 18 4.5V10.5H-18V4.5A4.5 4.5 0 0 0-18-4.5Z")
    + '<path d="M7-9V9" stroke="#000" stroke-width="2.4" stroke-dasharray="3.6 3"/>'
    + cut("M-6-6.5L-4.2-2.3L.3-2L-3.1 1L-2 5.5L-6 3.1L-10 5.5L-8.9 1L-12.3-2L-7.8-2.3Z")
    + "</g>",
    "coin": solid(disc(0, 0, 18)) + cut_line(disc(0, 0, 14), 2.4) + cut("M-5-5H5V5H-5Z"),
    "bean": solid("M-5-16C10-20 20-8 16 5C12 17-2 20-11 14C-20 8-15-2-9-4C-4-6-14-11-5-16Z")
    + cut_line("M2-11C8-12 12-7 11.5-2", 3),
    "trophy": solid("M-10-17H10V-6C10 2 5 6 0 6C-5 6-10 2-10-6Z")
    + line("M-11-13H-17C-17-5-14-2-10-2M11-13H17C17-5 14-2 10-2", 3.4)
    + solid("M-2 6H2V12H-2Z")
    + solid("M-9 14H9V17H-9Z")
    + cut("M0-13L1.5-9.4L5.3-9.1L2.4-6.7L3.3-3L0-5L-3.3-3L-2.4-6.7L-5.3-9.1L-1.5-9.4Z"),
    "crown": solid("M-16 8L-18-9L-8-1L0-14L8-1L18-9L16 8Z")
    + solid("M-15 13H15V16H-15Z")
    + solid(disc(-18, -11, 1.8))
    + solid(disc(0, -16, 1.8))
    + solid(disc(18, -11, 1.8)),
    "safe": solid("M-17-17H17V15H-17Z")
    + solid("M-13 16H-8V18H-13ZM8 16H13V18H8Z")
    + cut_line("M-12-12H12V10H-12Z", 2.2)
    + cut_line(disc(0, -1, 6.5), 3)
    + cut_line("M0-4V2M-3-1H3", 2.4),
    "backpack": line("M-6-13A6 6 0 0 1 6-13", 3.6)
    + solid("M-15-1C-15-10-10-12 0-12C10-12 15-10 15-1V17H-15Z", 3)
    + cut_line("M-18 2H18", 2.8)
    + solid("M-2.5-1H2.5V5H-2.5Z", 2)
    + cut_line("M-4.8-3.2H4.8V7.2H-4.8Z", 1.8),
    "chest": solid("M-17-1C-17-12-12-14 0-14C12-14 17-12 17-1Z")
    + solid("M-17 4H17V15H-17Z")
    + solid("M-3-3H3V6H-3Z", 5)
    + cut_line("M-6.5-5.5H6.5V8.5H-6.5Z", 2)
    + cut(disc(0, 1.5, 2)),
    "card": '<g transform="rotate(-14 -6 6)">'
    + solid("M-15-13H1V13H-15Z", 4)
    + "</g>"
    + '<g transform="rotate(8 6 0)">'
    + cut("M-6-19H19V20H-6Z")
    + solid("M-2-15H15V15H-2Z", 4)
    + f'<path d="{SPADE}" transform="translate(6.5 0)" fill="#000"/></g>',
    "cards": '<g transform="rotate(-10)">'
    + solid("M-17-13H-1V9H-17Z", 4)
    + "</g>"
    + '<g transform="rotate(6)">'
    + cut("M-8-14H18V20H-8Z")
    + solid("M-3-9H13V15H-3Z", 4)
    + cut_line("M1-3H9M1 3H9M1 9H6", 2.8)
    + "</g>",
    # people and talk
    "person": solid(disc(0, -9, 7.5)) + solid("M-15 16C-15 5-8 3.5 0 3.5C8 3.5 15 5 15 16Z"),
    "friend": solid(disc(8, -9, 5.5))
    + solid("M-2 13C-1 4 4 2.5 8 2.5C14 2.5 18 5 18 13Z")
    + cut(disc(-6, -6, 10))
    + cut("M-21 20C-21 4-14 1-6 1C2 1 9 4 9 20Z")
    + solid(disc(-6, -6, 6.5))
    + solid("M-18 16C-18 6-12 5-6 5C0 5 6 6 6 16Z"),
    "message": solid("M-17-12H17V12H-17Z", 4) + cut_line("M-16-9L0 3L16-9", 3),
    "chat": solid("M-15-15H15Q18-15 18-12V5Q18 8 15 8H-1L-10 16V8H-15Q-18 8-18 5V-12Q-18-15-15-15Z")
    + cut(disc(-8, -3.5, 2.5))
    + cut(disc(0, -3.5, 2.5))
    + cut(disc(8, -3.5, 2.5)),
    "loudspeaker": solid("M-9-5L5-13V13L-9 5Z")
    + solid("M-17-5H-13V5H-17Z")
    + solid("M-9 5L-5 7L-3 16H-8Z")
    + line("M10.5-6A8 8 0 0 1 10.5 6M14-12A15 15 0 0 1 14 12", 3.6),
    "male": line(disc(-4, 4, 10.5), 5) + line("M4-4L15-15M6-16H16V-6", 5),
    "female": line(disc(0, -6, 10.5), 5) + line("M0 5V18M-7 12H7", 5),
    "heart": solid(HEART),
    "phone": solid("M-10-18H10V18H-10Z", 4) + cut("M-8-13H8V10H-8Z") + cut(disc(0, 14.5, 1.9)),
    "camera": solid("M-18-9H-9L-6-14H6L9-9H18V14H-18Z") + cut_line(disc(0, 2, 7.5), 3) + cut(disc(13.5, -4.5, 1.6)),
    # doing things
    "search": line(disc(-4, -4, 11), 5) + line("M5 5L15 15", 7),
    "plus": line("M0-13V13M-13 0H13", 8),
    "minus": line("M-13 0H13", 8),
    "check": line("M-14 1L-4 11L14-9", 7.5),
    "cross": line("M-11-11L11 11M11-11L-11 11", 7.5),
    "arrow": solid("M2-15L18 0L2 15V6H-17V-6H2Z", 3),
    **{
        name: f'<g transform="rotate({turn})">{line("M-6-14L8 0L-6 14", 7.5)}</g>'
        for name, turn in (("right", 0), ("down", 90), ("left", 180), ("up", 270))
    },
    "back": solid("M-3-15L-18-1L-3 13V5H6C11 5 14 8 14 14C20 3 15-6 5-6H-3Z", 3),
    "refresh": line("M13-7A15 15 0 1 0 15 5", 5) + solid("M17-17V-3H3Z", 2.5),
    "pencil": '<g transform="rotate(45)">'
    + solid("M-5.5-19H5.5V9L0 19L-5.5 9Z")
    + cut_line("M-8-12.5H8", 2.6)
    + cut_line("M-8 9H8", 2)
    + "</g>",
    "trash": solid("M-12-6H12L10 18H-10Z")
    + line("M-16-11H16", 4)
    + line("M-5-15H5", 4)
    + cut_line("M-4.5-1L-4 12M4.5-1L4 12", 2.8),
    "cart": line("M-19-14H-14L-9 6H12", 3.8)
    + solid("M-10-8H17L13 2H-8Z")
    + solid(disc(-6, 14, 2.8))
    + solid(disc(10, 14, 2.8)),
    "bag": line("M-6-8V-11A6 6 0 0 1 6-11V-8", 3.6)
    + solid("M-14-7H14L16 17H-16Z")
    + cut_line("M-6 0A6 6 0 0 0 6 0", 3),
    "home": solid("M-18 0L0-16L18 0H13V16H-13V0Z") + cut("M-4.5 19V4.5H4.5V19Z"),
    "exit": line("M2-15H-14V15H2", 4.5) + solid("M6-9L17 0L6 9V3.5H-6V-3.5H6Z"),
    "settings": "".join(
        f'<g transform="rotate({a})">' + solid("M-3.5-18H3.5L4.5-10H-4.5Z") + "</g>" for a in range(0, 360, 45)
    )
    + solid(disc(0, 0, 12.5))
    + cut(disc(0, 0, 5.8)),
    "menu": line("M-14-11H14M-14 0H14M-14 11H14", 6),
    # signs
    "info": solid(disc(0, 0, 17.5)) + cut(disc(0, -8.5, 2.7)) + cut_line("M0-1V9.5", 4.8),
    "help": solid(disc(0, 0, 17.5))
    + cut_line("M-5.5-5C-5.5-12 5.5-12 5.5-5C5.5-1 0-1 0 4", 4.2)
    + cut(disc(0, 10, 2.5)),
    "warning": solid("M0-16L18 15H-18Z", 5) + cut_line("M0-6V4", 4.4) + cut(disc(0, 10.5, 2.5)),
    "clock": solid(disc(0, 0, 17.5)) + cut_line("M0-10V1L7 5.5", 3.8),
    "calendar": solid("M-16-12H16V17H-16Z")
    + line("M-8-17V-12M8-17V-12", 4.4)
    + cut_line("M-19-5H19", 2.6)
    + cut_line("M-7 6L-2 11L8 1", 3.6),
    "lock": line("M-8-3V-9A8 8 0 0 1 8-9V-3", 4.6)
    + solid("M-14-2H14V17H-14Z")
    + cut(disc(0, 5, 3))
    + cut_line("M0 6V11", 2.8),
    "key": line(disc(-9, 0, 7.5), 5) + line("M-1 0H18M11 1V7M17 1V6", 4.6),
    "globe": solid(disc(0, 0, 17.5))
    + cut_line("M-20 0H20M0-20V20", 2.2)
    + cut_line("M0-18C-11-10-11 10 0 18C11 10 11-10 0-18Z", 2.2),
    "music": line("M-8 12V-12L13-16V8", 4.4)
    + solid(disc(-11.5, 12, 4))
    + solid(disc(9.5, 8, 4))
    + solid("M-8-12L13-16V-11L-8-7Z"),
    "sound": solid("M-17-6H-10L0-14V14L-10 6H-17Z") + line("M6-7A9 9 0 0 1 6 7M11-13A17 17 0 0 1 11 13", 4),
    "star": solid(STAR),
    "flame": solid("M1-18C3-9 14-6 14 5C14 13 8 18 0 18C-8 18-14 13-14 5C-14-1-10-4-8-9C-6-7-5-5-5-3C-1-7 1-12 1-18Z")
    + cut("M1 2C2 6 6 7 6 11C6 14 3 16 0 16C-3 16-6 14-6 11C-6 8-1 6 1 2Z"),
    "lightning": solid("M4-18L-12 3H-2L-5 18L12-4H2Z"),
    "robot": line("M0-12V-17", 3.6)
    + solid(disc(0, -17, 1.5))
    + solid("M-14-10H14V14H-14Z", 5)
    + line("M-19-2V5M19-2V5", 3.6)
    + cut(disc(-6, -1, 3))
    + cut(disc(6, -1, 3))
    + cut_line("M-6 8H6", 2.8),
    "battery": solid("M-18-8H13V8H-18Z", 4)
    + solid("M17-3H18V3H17Z", 3)
    + cut("M-15.5-5.5H10.5V5.5H-15.5Z")
    + solid("M-12-2.5H2V2.5H-12Z", 2),
    "signal": solid("M-16 8H-12V15H-16ZM-5 0H-1V15H-5ZM6-8H10V15H6Z", 3),
    "pin": solid("M0 18C-5 10-13 4-13-5A13 13 0 0 1 13-5C13 4 5 10 0 18Z") + cut(disc(0, -5, 4.8)),
}


# The masks that pictures are painted through: the icon itself, and its whole shape with a rim.
define(
    '<filter id="grow"><feGaussianBlur stdDeviation="1.2"/><feComponentTransfer><feFuncA type="linear" slope="9" intercept="-.8"/>'
    "</feComponentTransfer></filter>"
)
for name, shape in ICONS.items():
    room = 'maskUnits="userSpaceOnUse" x="-24" y="-24" width="48" height="48"'
    whole = re.sub(r'<[^<]*"#000"[^<]*/>', "", shape)
    define(
        f'<mask id="icon-{name}" {room}>{shape}</mask>',
        f'<mask id="shape-{name}" {room}><g filter="url(#grow)">{whole}</g></mask>',
    )
