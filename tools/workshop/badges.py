"""Crops the achievement badges from the games' banners: badges.py content/BuildInContent/a"""

import pathlib
import sys
import tempfile

from covers import SIZE, gather, render
from PIL import Image, ImageDraw

SIDE = 192

# For each badge: its game, and its centre and width in the game's banner. The horn isn't in a banner, so it has its own
# scene in covers/.
BADGES = {
    "tailwind": ("plane", 645, 245, 420),
    "current": ("submarine", 272, 240, 250),
    "honey": ("bee", 630, 255, 330),
    "best-balloon": ("aerostat", 618, 300, 330),
    "above-clouds": ("aerostat", 258, 305, 320),
    "lantern": ("forest", 690, 285, 340),
    "wall": ("castle", 752, 84, 168),
    "patience": ("hunt", 620, 245, 420),
    "horn": ("horn", 512, 278, 400),
    "dragon-friend": ("hunt", 225, 140, 270),
    "rear-mirror": ("race", 605, 336, 400),
    "clear-road": ("race", 200, 400, 340),
    "far-away": ("race", 660, 125, 240),
    "well-kept": ("space", 628, 252, 400),
    "starlight": ("space", 838, 134, 170),
    "carried": ("film", 375, 190, 240),
    "round-and-round": ("film", 170, 385, 180),
    "quiet-eye": ("pictures", 365, 285, 230),
    "nothing-escapes": ("pictures", 590, 370, 200),
}


def banner(name, folder):
    path = folder / f"games/{name}-banner.jpg"
    if path.exists():
        return Image.open(path)
    with tempfile.TemporaryDirectory() as assets:
        gather(pathlib.Path(assets))
        return render(name, pathlib.Path(assets)).resize(SIZE, Image.LANCZOS)


def main(target):
    folder = pathlib.Path(target)
    edge = Image.new("L", (4 * SIDE, 4 * SIDE))
    ImageDraw.Draw(edge).ellipse((0, 0, 4 * SIDE - 1, 4 * SIDE - 1), fill=255)
    edge = edge.resize((SIDE, SIDE), Image.LANCZOS)
    for name, (game, x, y, width) in BADGES.items():
        box = (x - width / 2, y - width / 2, x + width / 2, y + width / 2)
        picture = banner(game, folder).resize((SIDE, SIDE), Image.LANCZOS, box)
        picture.putalpha(edge)
        picture.save(folder / f"achievements/{name}.png", optimize=True)


main(*sys.argv[1:])
