"""Makes the banners and icons of the games in the catalogue, from the scenes in covers/.

    python3 tools/workshop/covers.py content/BuildInContent/a/games [GAME ...]
"""

import pathlib
import shutil
import subprocess
import sys
import tempfile

from PIL import Image

ROOT = pathlib.Path(__file__).parents[2]
SIZE = (1000, 640)
ICON = 400

# The part of each banner that becomes the icon: centre x, centre y, width.
CROPS = {
    "plane": (610, 260, 440),
    "submarine": (610, 235, 430),
    "bee": (625, 245, 340),
    "aerostat": (620, 300, 380),
    "space": (630, 255, 420),
    "race": (605, 340, 440),
    "forest": (590, 300, 440),
    "castle": (612, 340, 340),
    "hunt": (600, 262, 440),
}


def gather(folder):
    """Copies the assets of all games and the scenes of the covers, and writes a material for each image."""
    for bundle in (ROOT / "content/bundles").glob("*.assets"):
        shutil.copytree(bundle, folder, dirs_exist_ok=True)
    shutil.copytree(ROOT / "tools/workshop/covers", folder / "scenes/covers")
    for picture in folder.glob("pictures/*/*.png"):
        name = picture.relative_to(folder)
        material = folder / "materials" / name.with_suffix(".xml")
        material.parent.mkdir(parents=True, exist_ok=True)
        material.write_text(f'<material look="Transparent" texture="{name}"/>')


def render(name, folder):
    """Returns the image of a scene in covers/, twice as large as a banner. `folder` contains the gathered assets."""
    shot, script = folder / "shot.png", folder / "cover.pilot"
    script.write_text(f"phone screen {2 * SIZE[0]} {2 * SIZE[1]}\nscene covers/{name}\nwait 2\nshot {shot}\n")
    subprocess.run([ROOT / "build/bin/pilot", "--assets", folder, script], check=True)
    return Image.open(shot).convert("RGB")


def take(game, folder, target):
    picture = render(game, folder)
    picture.resize(SIZE, Image.LANCZOS).save(target / f"{game}-banner.jpg", quality=88)
    x, y, side = (2 * value for value in CROPS[game])
    box = (x - side // 2, y - side // 2, x + side // 2, y + side // 2)
    picture.crop(box).resize((ICON, ICON), Image.LANCZOS).save(target / f"{game}.jpg", quality=88)


def main(target, *games):
    with tempfile.TemporaryDirectory() as name:
        folder = pathlib.Path(name)
        gather(folder)
        for game in games or CROPS:
            take(game, folder, pathlib.Path(target))


if __name__ == "__main__":
    main(*sys.argv[1:])
