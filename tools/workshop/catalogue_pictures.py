#!/usr/bin/env python3
"""Draws the images of the training catalogue: catalogue_pictures.py content/BuildInContent/a"""

import math
import sys
from pathlib import Path

from solid_pictures import (View, box, cloud, ground, lathe, moved, pine, ridge, tree)

folder = Path(sys.argv[1])
DAWN = ("#5b4a94", "#a56aa8", "#e890a4", "#ffc79a")
DAY = ("#5f78bd", "#a7a0d2", "#f3b9bd", "#ffe0b5")
NIGHT = ("#25285c", "#4a4389", "#8a5f9f", "#d087a6")


def save(view, name, **options):
    path = folder / name
    path.parent.mkdir(parents=True, exist_ok=True)
    view.save(path, **options)


def hills(low, high, steep=0.5, phase=0.0):
    return lambda x, z: low + (high - low) * (0.5 + 0.5 * math.sin(x * steep + phase) * math.cos(z * 0.35 + phase))


def meadow(x, z):
    return "grass" if (math.sin(x * 1.3) + math.cos(z * 0.9)) > -0.2 else "moss"


def calm():
    """A lake between hills, with the sun just above the water."""
    view = View(eye=(0, 2.6, -9), target=(0, 1.7, 0), sky=DAWN, light=(0.4, 0.6, -0.5), haze="#cf8fb2")
    view.glow(600, 236, 330)
    view.disc(600, 236, 50, "#fff0cf")
    view.draw(ridge(64, 34, 2.5, 6.5, "dusk", 12))
    view.draw(ridge(60, 26, 1.0, 3.4, "pine", 5))
    view.draw(ground(60, 26, lambda x, z: 0.03 * math.sin(x * 3 + z), lambda x, z: "water", 20, 2, -8))
    for i in range(9):
        y, width = 336 + i * i * 3.4, 64 + i * 9 - i % 2 * 34
        view.parts.append(f'<path d="M{600 - width} {y:.0f}l{width} -{2 + i * .4:.1f}l{width} {2 + i * .4:.1f}'
                          f'l-{width} {2 + i * .4:.1f}Z" fill="#ffe0b8" opacity="{0.75 - i * 0.06:.2f}"/>')
    shore = lambda side: moved(ground(9, 12, lambda x, z: 1.1 - 0.05 * x * x, meadow, 10, 5, -6), [side * 7.6, -0.4, 1])
    view.draw(shore(-1), shore(1))
    view.draw(*[moved(pine(3.2 + i % 3, "pine", i), [x, 0.4, z])
                for i, (x, z) in enumerate([(-6.5, 5), (-5.2, 2.5), (-7.6, 1), (-4.9, 4.6), (6.3, 4), (7.6, 2), (5.6, 5.5)])])
    view.draw(moved(tree(2.4, "blossom", 4), [5.2, 0.45, 0.4]))
    save(view, "groups/calm.svg")


def evening():
    """A house with a light in its window, under the first stars."""
    view = View(eye=(0, 2.6, -7), target=(0, 2.3, 0), sky=NIGHT, light=(0.6, 0.5, -0.5), warmth="#d9c8ff")
    view.stars(70, 4, 0.55)
    view.glow(820, 150, 170, "cream", 0.5)
    view.crescent(815, 150, 46, "#fff3d6")
    view.draw(ridge(60, 30, 2.5, 7, "dusk", 7))
    view.draw(ground(34, 22, lambda x, z: 0.9 * math.exp(-((x + 1.5) ** 2 + (z - 3) ** 2) / 18), meadow, 18, 8, -7))
    house = box((2.2, 1.5, 2.4), "#c98fb4", "#8f5fc0")
    view.draw(moved(house, [-1.4, 0.7, 2.6], turn=28))
    view.draw(moved([([[-0.35, 0.55, -1.22], [-0.35, 1.15, -1.22], [0.35, 1.15, -1.22], [0.35, 0.55, -1.22]],
                      "#ffd27a")], [-1.4, 0.7, 2.6], turn=28), glowing=True)
    x, y, _ = view.project([-1.95, 1.55, 1.5])
    view.glow(round(x), round(y), 110, "#ffd27a", 0.45)
    view.draw(*[moved(pine(h, "pine", i), [x, 0.35, z])
                for i, (x, z, h) in enumerate([(-5, 4, 3.6), (-6.4, 2, 3), (3.4, 5, 3.8), (4.6, 3.4, 3), (6.5, 5, 4)])])
    view.draw(moved(tree(2.7, "blossom", 9), [1.7, 0.6, 2]))
    save(view, "groups/evening.svg")


def island(view, at, size=1.0):
    """Draws a floating island."""
    rock = lathe([(0.1, -3.4, "hair"), (1.1, -2.3, "earth"), (2.1, -1.1, "earth"), (3.0, -0.25, "sand"),
                  (2.9, 0.05, "grass"), (1.5, 0.3, "grass"), (0.01, 0.42, "grass")], 11, 0.09, 5)
    view.draw(moved(rock, at, size))


def lighthouse():
    bands = [(0.52, 0, "white"), (0.49, 0.6, "red"), (0.45, 1.2, "white"), (0.41, 1.8, "red"), (0.38, 2.4, "white"),
             (0.36, 2.8, "white"), (0.5, 2.82, "white"), (0.5, 2.95, "gold"), (0.27, 2.96, "gold"),
             (0.27, 3.4, "red"), (0.4, 3.4, "red"), (0.01, 4.0, "red")]
    return lathe(bands, 10)


def focus():
    """A lighthouse whose beam stays on one object."""
    view = View(eye=(0, 3.0, -7), target=(0, 2.9, 0), sky=("#34346f", "#6d559f", "#c77fa9", "#f9b894"),
                light=(-0.6, 0.7, -0.6))
    view.stars(50, 9, 0.4)
    view.draw(ground(70, 34, lambda x, z: 0.16 * math.sin(x * 1.1 + z * 0.7), lambda x, z: "deep", 24, 4, -9))
    view.draw(moved(lathe([(3.2, -0.4, "stone"), (2.5, 0.7, "earth"), (1.6, 1.0, "grass"), (0.01, 1.25, "grass")], 10,
                          0.1, 3), [-2.4, 0, 3]))
    lamp = view.project([-2.4, 4.25, 3])
    x, y = round(lamp[0]), round(lamp[1])
    view.definitions.append('<linearGradient id="beam"><stop stop-color="#fff0c4" stop-opacity=".85"/>'
                            '<stop offset="1" stop-color="#fff0c4" stop-opacity="0"/></linearGradient>')
    view.parts.append(f'<path d="M{x} {y - 6}L1080 {y - 120}L1080 {y + 70}L{x} {y + 6}Z" fill="url(#beam)"/>')
    view.draw(moved(lighthouse(), [-2.4, 1.1, 3]))
    view.glow(x, y, 120, "#ffe9b0", 0.95)
    view.draw(moved(pine(1.7, "pine", 2), [-3.8, 0.85, 2.4]), moved(pine(1.3, "pine", 4), [-1.2, 0.85, 2.2]))
    save(view, "groups/focus.svg")


def balloon():
    profile = [(0.3, 0, "red"), (0.75, 0.5, "red"), (1.25, 1.25, "red"), (1.4, 2.0, "red"), (1.15, 2.75, "red"),
               (0.6, 3.2, "red"), (0.01, 3.35, "red")]
    basket = lathe([(0.2, -0.75, "earth"), (0.27, -0.4, "earth")], 6)
    ropes = [([[x, -0.4, 0], [x * 1.3, 0.05, 0], [x * 1.3 + 0.03, 0.05, 0], [x + 0.03, -0.4, 0]], "trunk")
             for x in (-0.2, 0.17)]
    return lathe(profile, 12, colours=["red", "white", "red", "gold"]) + basket + ropes


def first_calm():
    """A balloon that has just left the ground."""
    view = View(eye=(0, 3.2, -7), target=(0, 3, 0), sky=DAWN, light=(0.55, 0.6, -0.6))
    view.glow(300, 470, 330)
    view.draw(*[moved(cloud(s, i), [x, y, z]) for i, (x, y, z, s) in
                enumerate([(-9, 0.6, 16, 1.8), (8, 1.6, 18, 1.8), (1, 0.2, 14, 1.5)])])
    view.draw(moved(balloon(), [1.4, 1.9, 1]))
    view.draw(moved(balloon(), [-6.4, 3.6, 9], 0.9, 40))
    view.draw(*[moved(cloud(s, 9 + i), [x, y, z]) for i, (x, y, z, s) in
                enumerate([(-6.6, -0.2, 3, 1.4), (-1.8, -0.7, 1.5, 1.3), (4.4, -0.6, 1.8, 1.4), (9.4, 0.2, 5, 1.5)])])
    save(view, "methods/first-calm.svg")


def deep_calm():
    """A floating island that doesn't move."""
    view = View(eye=(0, 4.3, -7), target=(0, 2.4, 0), sky=("#464389", "#8e62a6", "#df89a6", "#ffc598"),
                light=(-0.5, 0.8, -0.5))
    view.stars(30, 5, 0.3)
    view.glow(800, 420, 300, "cream", 0.6)
    view.draw(*[moved(cloud(s, i + 3), [x, y, z]) for i, (x, y, z, s) in
                enumerate([(-10, 1, 15, 1.7), (9.5, 2.2, 17, 1.7)])])
    island(view, [0, 2.5, 1.5], 1.2)
    view.draw(*[moved(tree(h, "blossom", i), [x, 2.85, z]) for i, (x, z, h) in
                enumerate([(-1.3, 1.9, 2.5), (0.5, 2.7, 2.1), (1.7, 1.1, 1.9)])],
              moved(pine(2.2, "pine", 2), [-2.4, 2.75, 1.1]), moved(pine(1.6, "pine", 6), [-0.3, 2.85, 0]))
    view.draw(*[moved(cloud(s, i + 13), [x, y, z]) for i, (x, y, z, s) in
                enumerate([(-5.4, -0.6, 2, 1.0), (5.2, -0.4, 2, 1.1)])])
    save(view, "methods/deep-calm.svg")


def wind_down():
    """The moon over a sea of clouds."""
    view = View(eye=(0, 3, -10), target=(0, 3, 0), sky=NIGHT, light=(0.2, 0.8, 0.1), warmth="#e8dcff",
                haze="#9a78b4", haze_from=9, haze_to=60)
    view.stars(90, 6, 0.65)
    view.glow(540, 220, 300, "#fff0d4", 0.55)
    view.disc(540, 220, 92, "#fff3dc")
    for x, y, r in ((508, 196, 17), (566, 244, 23), (560, 180, 10), (512, 258, 9)):
        view.disc(x, y, r, "#f3dfcf")
    for row, z in enumerate((26, 19, 13, 8, 4, 0.5, -2.5)):
        view.draw(*[moved(cloud(1.5, row * 9 + i, "#cdb6dc"), [(i - 5.5) * 4.4 + row % 2 * 2.2, -1.4 + 0.2 * (i % 3), z])
                    for i in range(12)])
    save(view, "methods/wind-down.svg")


def clear_focus():
    """A single mountain peak in clear air."""
    view = View(eye=(0, 3, -10), target=(0, 3.2, 0), sky=DAY, light=(-0.7, 0.6, -0.5), haze="#c9b4d6")
    view.glow(260, 200, 260, "white", 0.5)
    view.draw(ridge(70, 30, 2, 5.5, "stone", 3))
    peak = lathe([(6.6, -1, "pine"), (4.8, 0.9, "stone"), (3.1, 3.1, "stone"), (1.8, 4.8, "snow"), (0.8, 6.3, "snow"),
                  (0.01, 7.4, "snow")], 11, 0.16, 8)
    view.draw(moved(peak, [0.8, 0, 6]))
    top = view.project([0.8, 7.3, 6])
    x, y = top[0], top[1]
    view.parts.append(f'<path d="M{x:.0f} {y + 8:.0f}V{y - 46:.0f}" stroke="#7a4a45" stroke-width="4"/>'
                      f'<path d="M{x:.0f} {y - 46:.0f}L{x + 44:.0f} {y - 33:.0f}L{x:.0f} {y - 20:.0f}Z" fill="#e5503f"/>')
    view.draw(ground(40, 14, lambda x, z: 0.2 + 0.012 * x * x, meadow, 14, 12, -7))
    view.draw(*[moved(pine(h, "pine", i), [x, 0.5, z]) for i, (x, z, h) in
                enumerate([(-6, 3, 3.4), (-4.6, 4.4, 2.6), (-7.6, 4.5, 3), (6.2, 3, 3.1), (7.8, 4.2, 3.7), (5, 4.8, 2.2)])])
    save(view, "methods/clear-focus.svg")


def waves():
    """A small boat on the waves."""
    view = View(eye=(0, 3.2, -10), target=(0, 1.9, 0), sky=DAY, light=(-0.5, 0.7, -0.6))
    view.glow(800, 250, 260)
    view.disc(800, 250, 40, "#fff3d6")
    view.draw(moved(cloud(1.6, 5), [-9, 5.5, 20]), moved(cloud(1.3, 8), [3, 6.6, 22]))
    swell = lambda x, z: 0.75 * math.sin(x * 0.75 + z * 0.25) + 0.12 * math.sin(x * 3 + z * 2)
    sea = lambda x, z: "white" if swell(x, z) > 0.78 else ("water" if swell(x, z) > 0 else "deep")
    view.parts.append('<rect y="310" width="1080" height="330" fill="#5468c4"/>')
    view.draw(ground(60, 25, swell, sea, 34, 3, 0))
    hull = [([[-1.1, 0.5, z], [-0.7, 0, z * 0.5], [0.8, 0, z * 0.5], [1.4, 0.6, 0]], "red") for z in (-0.45, 0.45)]
    sails = [([[0.1, 0.7, 0], [0.1, 3.1, 0], [-1.2, 0.8, 0]], "white"), ([[0.22, 0.7, 0], [0.22, 2.7, 0], [1.3, 0.8, 0]],
                                                                       "cream")]
    mast = [([[0.12, 0.3, 0], [0.12, 3.25, 0], [0.2, 3.25, 0], [0.2, 0.3, 0]], "trunk")]
    view.draw(moved(hull + sails + mast, [1.6, 0.6, 2.4], 1.5))
    view.draw(ground(40, 9.6, swell, sea, 26, 7, -8))
    save(view, "methods/focus-in-waves.svg")


def headband():
    """The position of the headband on a head, seen from the front and a little from the side."""
    view = View(eye=(0, 2.3, -9), target=(0, 1.9, 0), zoom=3.0, sky=("#8d7fc4", "#d9a5c4", "#ffd9bd"),
                light=(-0.5, 0.4, -0.8), shadow="#b89aa2")
    view.glow(540, 300, 380, "white", 0.5)
    shoulders = lathe([(2.4, -1.6, "teal"), (2.2, -0.6, "teal"), (1.2, 0.0, "teal"), (0.5, 0.25, "skin"),
                       (0.46, 0.9, "skin")], 14)
    head = lathe([(0.42, 0.7, "skin"), (0.9, 0.92, "skin"), (1.12, 1.5, "skin"), (1.17, 2.2, "skin"),
                  (1.12, 2.75, "skin")], 16)
    hair = lathe([(1.16, 2.75, "hair"), (1.05, 3.2, "hair"), (0.7, 3.55, "hair"), (0.01, 3.7, "hair")], 16)
    band = lathe([(1.21, 2.42, "band"), (1.21, 2.74, "band")], 24)
    view.draw(shoulders)
    view.draw(head + hair)
    view.draw(band)
    for x in (-0.42, 0.42):
        eye = view.project([x, 1.86, -1.1])
        view.parts.append(f'<path d="M{eye[0] - 17:.0f} {eye[1]:.0f}q17 15 34 0" fill="none" stroke="#5a3d5c" '
                          'stroke-width="6" stroke-linecap="round"/>')
        dot = view.project([x, 2.58, -1.15])
        view.disc(round(dot[0]), round(dot[1]), 11, "#ffb27a")
        cheek = view.project([x * 1.5, 1.5, -1.0])
        view.glow(round(cheek[0]), round(cheek[1]), 34, "red", 0.35)
    mouth = view.project([0, 1.3, -1.0])
    view.parts.append(f'<path d="M{mouth[0] - 24:.0f} {mouth[1]:.0f}q24 20 48 0" fill="none" stroke="#b8626a" '
                      'stroke-width="6" stroke-linecap="round"/>')
    save(view, "applicate/headband.svg")


def missing():
    """The placeholder for missing images: hills in haze."""
    view = View(width=720, height=427, eye=(0, 3, -9), target=(0, 2.2, 0), sky=("#b9aed4", "#e6cbdc"), haze="#d9c3d9",
                haze_from=-4, haze_to=34)
    view.draw(ridge(60, 26, 2, 5, "stone", 3))
    view.draw(ground(40, 22, hills(0, 1.6, 0.5, 1), lambda x, z: "stone", 16, 4, -7))
    save(view, "common/missing.svg")


def badge(name, sky, draw):
    view = View(width=256, height=256, eye=(0, 2.2, -9), target=(0, 1.9, 0), zoom=3.0, sky=sky, light=(-0.5, 0.7, -0.6))
    draw(view)
    save(view, f"achievements/{name}.svg", round_off=True)


def badges():
    lawn = lambda: ground(16, 10, lambda x, z: 0.35 - 0.06 * x * x, meadow, 12, 5, -4)

    def sunrise(view):
        view.glow(128, 150, 130)
        view.disc(128, 150, 46, "#fff0cf")
        view.draw(ground(18, 12, lambda x, z: 0.05 * math.sin(x * 4 + z * 2), lambda x, z: "water", 14, 2, -6))

    def sapling(view):
        view.draw(lawn())
        view.draw(moved(tree(3.1, "grass", 3), [0, 0.3, 0]))

    def blossom(view):
        view.draw(lawn())
        view.draw(moved(tree(3.4, "blossom", 5), [0, 0.3, 0]))

    def summit(view):
        view.draw(moved(lathe([(2.8, -0.4, "stone"), (1.9, 1.3, "stone"), (1.0, 2.5, "snow"), (0.01, 3.9, "snow")], 9,
                              0.1, 8), [0, 0, 1]))
        view.draw(lawn())

    def forest(view):
        view.draw(lawn())
        view.draw(*[moved(pine(h, "pine", i), [x, 0.2, z]) for i, (x, z, h) in
                    enumerate([(-1.3, 1.5, 2.9), (1.2, 1.2, 2.7), (0, 0, 3.4)])])

    def star(view):
        view.stars(30, 3, 0.9)
        view.glow(128, 124, 110, "gold", 0.8)
        points = []
        for i in range(10):
            radius = 72 if i % 2 == 0 else 32
            points.append((128 + radius * math.sin(i * math.pi / 5), 128 - radius * math.cos(i * math.pi / 5)))
        for i in range(10):
            (ax, ay), (bx, by) = points[i], points[(i + 1) % 10]
            paint = ("#ffd76e", "#f3a53c")[i % 2]
            view.parts.append(f'<path d="M128 128L{ax:.1f} {ay:.1f}L{bx:.1f} {by:.1f}Z" fill="{paint}"/>')

    def flight(view):
        view.draw(moved(balloon(), [0, 0.95, 0], 0.85))
        view.draw(moved(cloud(0.6, 3), [-1.2, 0.2, -0.5]), moved(cloud(0.5, 6), [1.4, 0.4, -0.6]))

    badge("first-light", DAWN, sunrise)
    badge("one-breath", DAY, sapling)
    badge("in-bloom", DAWN, blossom)
    badge("summit", DAY, summit)
    badge("forest", DAWN, forest)
    badge("star", NIGHT, star)
    badge("flight", DAY, flight)


for draw in (calm, evening, focus, first_calm, deep_calm, wind_down, clear_focus, waves, headband, missing, badges):
    draw()
