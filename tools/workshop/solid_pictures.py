"""Functions that draw solid shapes as flat facets into an SVG image.

Coordinates are the engine's: x right, y up, z forward. A `View` projects shapes as seen from its eye, and writes the
image. A shape is a list of (corners, colour) pairs. Colours are names from PALETTE.
"""

import math
import random

PALETTE = {
    "night": "#3d3a78", "dusk": "#6f55a0", "rose": "#d27fa8", "peach": "#f6b393", "cream": "#ffe2b8",
    "grass": "#74ad57", "moss": "#4f9465", "pine": "#2d7272", "trunk": "#7a4a45", "blossom": "#f2a9c4",
    "cloud": "#f7dcea", "stone": "#a093b4", "earth": "#8a5450", "sand": "#f1cfa0", "water": "#6f8fc9",
    "deep": "#4b62a8", "red": "#e5503f", "white": "#fff7ee", "teal": "#2f8f96", "gold": "#f8b84a",
    "skin": "#f3bd9d", "hair": "#5a3d5c", "band": "#6a5da6", "snow": "#fdf1f4",
}


def rgb(colour):
    text = PALETTE.get(colour, colour).lstrip("#")
    return [int(text[i:i + 2], 16) / 255 for i in (0, 2, 4)]


def mix(a, b, part):
    return [x + (y - x) * part for x, y in zip(a, b)]


def text_of(colour):
    return "#" + "".join(f"{round(max(0, min(1, part)) * 255):02x}" for part in colour)


def sub(a, b):
    return [x - y for x, y in zip(a, b)]


def dot(a, b):
    return sum(x * y for x, y in zip(a, b))


def cross(a, b):
    return [a[1] * b[2] - a[2] * b[1], a[2] * b[0] - a[0] * b[2], a[0] * b[1] - a[1] * b[0]]


def unit(a):
    length = math.sqrt(dot(a, a)) or 1
    return [x / length for x in a]


def moved(shape, by, scale=1, turn=0):
    """Rotates a shape around y (degrees), scales it, then moves it."""
    c, s = math.cos(math.radians(turn)), math.sin(math.radians(turn))
    place = lambda p: [(p[0] * c + p[2] * s) * scale + by[0], p[1] * scale + by[1],
                       (p[2] * c - p[0] * s) * scale + by[2]]
    return [([place(p) for p in corners], colour) for corners, colour in shape]


def lathe(profile, sides=8, jitter=0.0, seed=1, colours=None):
    """Returns a solid of revolution from (radius, height, colour of the ring above). If given, `colours` alternate
    around the solid."""
    chance = random.Random(seed)
    rings = []
    for radius, height, _ in profile:
        shift = chance.random() * 0.3
        rings.append([[radius * math.cos(angle) * (1 + chance.uniform(-jitter, jitter)),
                       height + chance.uniform(-jitter, jitter) * radius * 0.4,
                       radius * math.sin(angle) * (1 + chance.uniform(-jitter, jitter))]
                      for angle in ((i + shift * (jitter > 0)) * math.tau / sides for i in range(sides))])
    shape = []
    for low, high, (_, _, colour) in zip(rings, rings[1:], profile):
        for i in range(sides):
            j = (i + 1) % sides
            paint = colours[i % len(colours)] if colours else colour
            shape.append(([low[i], high[i], low[j]], paint))
            shape.append(([low[j], high[i], high[j]], paint))
    return shape


def blob(radius, colour, flat=0.75, jitter=0.14, seed=1):
    rings = [(radius * math.sin(math.pi * i / 5) + 0.001, radius * flat * -math.cos(math.pi * i / 5), colour)
             for i in range(6)]
    return lathe(rings, 8, jitter, seed)


def pine(height=3, colour="pine", seed=1):
    shape = lathe([(height * 0.06, 0, "trunk"), (height * 0.05, height * 0.3, "trunk")], 6)
    for tier in range(3):
        foot = height * (0.18 + tier * 0.24)
        width = height * (0.3 - tier * 0.07)
        shape += lathe([(width, foot, colour), (0.001, foot + height * 0.36, colour)], 7, 0.08, seed + tier)
    return shape


def tree(height=2.6, colour="blossom", seed=1):
    shape = lathe([(height * 0.07, 0, "trunk"), (height * 0.05, height * 0.55, "trunk")], 6)
    for i, (x, y, z, size) in enumerate([(0, 0.75, 0, 0.34), (0.24, 0.62, 0.05, 0.24), (-0.24, 0.6, -0.04, 0.25)]):
        shape += moved(blob(height * size, colour, 0.85, 0.12, seed + i), [x * height, y * height, z * height])
    return shape


def cloud(size=1, seed=1, colour="cloud"):
    chance = random.Random(seed)
    shape = []
    for i in range(5):
        radius = size * (0.9 - abs(i - 2) * 0.2) * chance.uniform(0.85, 1.1)
        shape += moved(blob(radius, colour, 0.7, 0.12, seed * 7 + i), [(i - 2) * size * 0.85, radius * 0.2, 0])
    return shape


def ground(width, depth, height, colour, cells=14, seed=1, start=0):
    """Returns terrain around x = 0 that starts at z = `start`. `height` and `colour` are functions of x and z."""
    chance = random.Random(seed)
    points = []
    for row in range(cells + 1):
        line = []
        for column in range(cells + 1):
            x = (column / cells - 0.5) * width + chance.uniform(-0.3, 0.3) * width / cells
            z = start + row / cells * depth + chance.uniform(-0.3, 0.3) * depth / cells
            line.append([x, height(x, z), z])
        points.append(line)
    shape = []
    for row in range(cells):
        for column in range(cells):
            a, b = points[row][column], points[row][column + 1]
            c, d = points[row + 1][column], points[row + 1][column + 1]
            for corners in ([a, c, b], [b, c, d]):
                middle = [sum(p[i] for p in corners) / 3 for i in range(3)]
                shape.append((corners, colour(middle[0], middle[2])))
    return shape


def ridge(width, away, low, high, colour, seed=1, peaks=9):
    """Returns mountains in the distance."""
    chance = random.Random(seed)
    count = peaks * 2
    line = [[(i / count - 0.5) * width, chance.uniform(low, high) if i % 2 else chance.uniform(0.2, 0.6) * low,
             away + chance.uniform(-1, 1)] for i in range(count + 1)]
    shape = []
    for a, b in zip(line, line[1:]):
        foot = [(a[0] + b[0]) / 2 + chance.uniform(-0.8, 0.8), -3, away - 3]
        shape += [([a, b, foot], colour), ([a, foot, [a[0], -3, away - 2]], colour),
                  ([b, [b[0], -3, away - 2], foot], colour)]
    return shape


def box(size, colour, roof=None):
    """Returns a box on the ground. If given, `roof` is the colour of its gable roof."""
    x, y, z = size[0] / 2, size[1], size[2] / 2
    p = [[sx * x, h, sz * z] for h in (0, y) for sx, sz in ((-1, -1), (1, -1), (1, 1), (-1, 1))]
    shape = [([p[i], p[i + 4], p[j + 4], p[j]], colour) for i, j in ((0, 1), (1, 2), (2, 3), (3, 0))]
    if roof is None:
        return shape + [([p[4], p[7], p[6], p[5]], colour)]
    ridge = [[0, y + x * 1.1, -z * 1.15], [0, y + x * 1.1, z * 1.15]]
    eaves = [[sx * x * 1.2, y - 0.06, sz * z * 1.15] for sx, sz in ((-1, -1), (1, -1), (1, 1), (-1, 1))]
    return shape + [([p[4], ridge[0], p[5]], colour), ([eaves[0], eaves[3], ridge[1], ridge[0]], roof),
                    ([eaves[1], ridge[0], ridge[1], eaves[2]], roof)]


class Facet:
    """A face of a solid, projected onto the image."""

    def __init__(self, points, paint):
        self.points, self.paint = points, paint

    def __str__(self):
        path = "L".join(f"{x:.1f} {y:.1f}" for x, y in self.points)
        # A thin line of the same colour closes the gaps between facets.
        return f'<path d="M{path}Z" fill="{self.paint}" stroke="{self.paint}" stroke-width=".8"/>'

    def rows(self, width, height):
        """Returns the pixels whose centre the facet covers, as (row, bit mask) pairs."""
        top, bottom = min(y for _, y in self.points), max(y for _, y in self.points)
        for row in range(max(math.ceil(top - 0.5), 0), min(math.ceil(bottom - 0.5), height)):
            y = row + 0.5
            ends = [a[0] + (b[0] - a[0]) * (y - a[1]) / (b[1] - a[1])
                    for a, b in zip(self.points, self.points[1:] + self.points[:1]) if (a[1] <= y) != (b[1] <= y)]
            start, end = max(math.ceil(min(ends) - 0.5), 0), min(math.ceil(max(ends) - 0.5), width)
            if start < end:
                yield row, (1 << end) - (1 << start)


def in_sight(parts, width, height):
    """Removes facets that are completely covered by others."""
    covered, kept = {}, []
    for part in reversed(parts):
        if isinstance(part, Facet):
            free = False
            for row, pixels in part.rows(width, height):
                free |= bool(pixels & ~covered.get(row, 0))
                covered[row] = covered.get(row, 0) | pixels
            if not free:
                continue
        kept.append(str(part))
    return kept[::-1]


class View:
    """An image that is being drawn. Layers are drawn in the order of the calls, each layer from far to near."""

    def __init__(self, width=1080, height=640, eye=(0, 3, -10), target=(0, 2, 0), zoom=1.5, sky=("night", "rose"),
                 light=(-0.5, 0.8, -0.6), haze=None, haze_from=12, haze_to=45, warmth="#fff0dc", shadow="#806ba8"):
        self.width, self.height, self.zoom = width, height, zoom
        self.eye = list(eye)
        self.forward = unit(sub(target, eye))
        self.right = unit(cross([0, 1, 0], self.forward))
        self.up = cross(self.forward, self.right)
        self.light, self.warmth, self.shadow = unit(light), rgb(warmth), rgb(shadow)
        self.haze, self.haze_from, self.haze_to = rgb(haze or sky[-1]), haze_from, haze_to
        self.definitions, self.parts = [], []
        self.gradient("sky", sky)
        self.parts.append(f'<rect width="{width}" height="{height}" fill="url(#sky)"/>')

    def gradient(self, name, colours):
        stops = "".join(f'<stop offset="{i / (len(colours) - 1):.3g}" stop-color="{text_of(rgb(colour))}"/>'
                        for i, colour in enumerate(colours))
        self.definitions.append(f'<linearGradient id="{name}" x2="0" y2="1">{stops}</linearGradient>')

    def project(self, point):
        away = sub(point, self.eye)
        depth = max(dot(away, self.forward), 0.05)
        scale = self.zoom * self.height / 2 / depth
        return (self.width / 2 + dot(away, self.right) * scale, self.height / 2 - dot(away, self.up) * scale, depth)

    def glow(self, x, y, radius, colour="cream", strength=0.9):
        name = f"glow{len(self.definitions)}"
        paint = text_of(rgb(colour))
        self.definitions.append(f'<radialGradient id="{name}"><stop stop-color="{paint}" stop-opacity="{strength}"/>'
                                f'<stop offset="1" stop-color="{paint}" stop-opacity="0"/></radialGradient>')
        self.parts.append(f'<circle cx="{x}" cy="{y}" r="{radius}" fill="url(#{name})"/>')

    def disc(self, x, y, radius, colour):
        self.parts.append(f'<circle cx="{x}" cy="{y}" r="{radius}" fill="{text_of(rgb(colour))}"/>')

    def crescent(self, x, y, radius, colour):
        self.parts.append(f'<path d="M{x} {y - radius}A{radius} {radius} 0 1 0 {x + radius} {y}'
                          f'A{radius * .8} {radius * .8} 0 0 1 {x} {y - radius}Z" fill="{text_of(rgb(colour))}"/>')

    def stars(self, count, seed=1, lowest=0.5):
        chance = random.Random(seed)
        for _ in range(count):
            x, y = chance.uniform(0, self.width), chance.uniform(0, self.height * lowest)
            self.parts.append(f'<circle cx="{x:.0f}" cy="{y:.0f}" r="{chance.uniform(0.8, 2.4):.1f}" fill="#fff" '
                              f'opacity="{chance.uniform(0.3, 0.9):.1f}"/>')

    def shade(self, colour, normal, depth):
        lit = max(dot(normal, self.light), 0)
        side = mix(self.shadow, [part + 0.25 for part in self.shadow], (normal[1] + 1) / 2)
        paint = [c * (s + lit * w * 0.62) for c, s, w in zip(rgb(colour), side, self.warmth)]
        far = (depth - self.haze_from) / (self.haze_to - self.haze_from)
        return mix(paint, self.haze, max(0, min(0.92, far)))

    def draw(self, *shapes, glowing=False):
        seen = []
        for corners, colour in [facet for shape in shapes for facet in shape]:
            if min(dot(sub(p, self.eye), self.forward) for p in corners) < 0.1:
                continue
            normal = unit(cross(sub(corners[1], corners[0]), sub(corners[2], corners[0])))
            if dot(normal, sub(self.eye, corners[0])) < 0:
                normal = [-n for n in normal]
            points = [self.project(p) for p in corners]
            depth = sum(p[2] for p in points) / len(points)
            outside = all(p[0] < 0 for p in points) or all(p[0] > self.width for p in points) or \
                all(p[1] < 0 for p in points) or all(p[1] > self.height for p in points)
            if not outside:
                seen.append((depth, points, rgb(colour) if glowing else self.shade(colour, normal, depth)))
        for _, points, colour in sorted(seen, key=lambda facet: -facet[0]):
            self.parts.append(Facet([(x, y) for x, y, _ in points], text_of(colour)))

    def save(self, path, round_off=False):
        clip = ""
        if round_off:
            self.definitions.append(f'<clipPath id="edge"><circle cx="{self.width / 2}" cy="{self.height / 2}" '
                                    f'r="{self.width / 2}"/></clipPath>')
            clip = ' clip-path="url(#edge)"'
        with open(path, "w") as file:
            file.write(f'<svg xmlns="http://www.w3.org/2000/svg" width="{self.width}" height="{self.height}">\n'
                       f'<defs>{"".join(self.definitions)}</defs>\n<g stroke-linejoin="round"{clip}>\n' +
                       "\n".join(in_sight(self.parts, self.width, self.height)) + "\n</g>\n</svg>\n")
