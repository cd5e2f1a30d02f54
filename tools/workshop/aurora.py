"""Draws northern lights, two curtains with a sharp lower edge that fade upwards: content/kit/pictures/aurora.png.

    python3 tools/workshop/aurora.py content
"""
import sys

import numpy as np
from PIL import Image

WIDE, HIGH = 768, 192


def curtain(foot, height, rays, low, high):
    """Returns a curtain of light that rises from the line `foot`, and changes from the colour `low` to `high`. `foot`,
    `height` and `rays` are functions of x."""
    x, y = np.meshgrid(np.linspace(0, 1, WIDE), np.linspace(1, 0, HIGH))
    above = (y - foot(x)) / height(x)
    light = np.where(above < 0, np.exp(-(above / .05) ** 2), np.exp(-2.6 * above)) * np.clip(1.2 - above, 0, 1) * rays(x)
    light *= np.clip(np.minimum(x, 1 - x) * 4.5, 0, 1) ** 1.5 * np.clip(y * 12, 0, 1) * np.clip((1 - y) * 5, 0, 1)
    part = np.clip(above, 0, 1)[..., None]
    return light[..., None] * (np.array(low) * (1 - part) + np.array(high) * part)


def waves(*parts):
    return lambda x: sum(strength * np.sin(x * turns * 2 * np.pi + start) for strength, turns, start in parts)


sway, folds = waves((.1, 1.1, .4), (.05, 2.3, 2)), waves((.16, 5, 0), (.1, 13, 1), (.06, 31, 2))
light = curtain(lambda x: .2 + sway(x), lambda x: .55 + .2 * folds(x), lambda x: .72 + folds(x), (.28, .95, .74), (.55, .42, 1))
light += curtain(lambda x: .42 - sway(x + .3), lambda x: .4 + .2 * folds(x + .37), lambda x: .4 + folds(x + .37), (.3, .72, .95), (.75, .4, .95))
alpha = np.clip(light.max(axis=2, keepdims=True), 1 / 255, 1)
Image.fromarray((np.clip(np.concatenate([light / alpha, alpha], axis=2), 0, 1) * 255).astype("uint8")).save(sys.argv[1] + "/kit/pictures/aurora.png", optimize=True)
