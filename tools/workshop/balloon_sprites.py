"""Draws the four balloons that the handle of the balloon game's altitude slider shows.

    python3 tools/workshop/balloon_sprites.py content/bundles/aerostat.assets/sprites
"""

import pathlib
import sys

# The colours of each balloon, from left to right, and of its belt: those of its model in aerostat.py
BALLOONS = {
    "balloon-1": (["#ffe9c4", "#eccb97", "#ffe9c4", "#eccb97", "#dcb884"], "#a5673f"),
    "balloon-2": (["#e5503f", "#ffe9c4", "#e5503f", "#ffb04e", "#c23f38"], "#8a68cf"),
    "balloon-3": (["#35a39c", "#ffe9c4", "#35a39c", "#ffe9c4", "#23807f"], "#f8b84a"),
    "balloon-4": (["#a274dc", "#6d4aa4", "#a274dc", "#f2a9c4", "#6d4aa4"], "#f8b84a"),
}
OUTLINE = [(3, 39), (7, 34), (13, 26), (16, 18), (14.5, 10), (9, 4), (2, 2)]  # half width and y of the envelope
BELT = [(15.4, 21), (16, 18), (15.6, 15.5)]


def strip(outline, left, right):
    """Returns the part of the envelope between two fractions of its half width."""
    points = [(22 + left * x, y) for x, y in outline] + [(22 + right * x, y) for x, y in reversed(outline)]
    return "M" + "L".join(f"{x:.1f} {y:g}" for x, y in points) + "Z"


def draw(colours, belt):
    edges = [-1, -0.68, -0.24, 0.24, 0.68, 1]
    basket = "M17.5 44H26.5L25.5 51H18.5Z"
    return "\n".join([
        '<svg xmlns="http://www.w3.org/2000/svg" width="44" height="54">',
        f'  <path d="{strip(OUTLINE, -1, 1)}{basket}" fill="{colours[0]}" stroke="#2b2455" stroke-opacity=".45" stroke-width="3"'
        ' stroke-linejoin="round"/>',
        '  <path d="M19.5 39L18.5 45M24.5 39L25.5 45" stroke="#7a4a45" stroke-width="1.2"/>',
        *(f'  <path d="{strip(OUTLINE, left, right)}" fill="{colour}"/>'
          for left, right, colour in zip(edges, edges[1:], colours)),
        f'  <path d="{strip(BELT, -1, 1)}" fill="{belt}"/>',
        f'  <path d="{basket}" fill="#a5673f"/>',
        '</svg>', ''])


folder = pathlib.Path(sys.argv[1])
folder.mkdir(exist_ok=True)
for name, look in BALLOONS.items():
    (folder / f"{name}.svg").write_text(draw(*look))
