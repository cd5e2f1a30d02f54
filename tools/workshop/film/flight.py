"""Functions that all passages of the film use: they make skies and camera flights, and write scenes."""
import bisect
import math
import os

import lowpoly
from lowpoly import _write_text, colour, mix, model
from mathutils import Vector

SECONDS_APART = .5  # time between the keyframes of a flight


def turned(angle, distance=1):
    """Returns a position on the ground around the origin. An angle of 0 is ahead, 90 is to the right."""
    return math.sin(math.radians(angle)) * distance, math.cos(math.radians(angle)) * distance


def dome(name, bands, sun, glow, wide=16):
    """Writes a sky dome, from (height 0..1, colour) pairs. `sun` is (angle, degrees above the horizon)."""
    def shade(angle, height):
        part = min(max(math.sin(math.radians(height)), 0), 1)
        below, above = max(b for b in bands if b[0] <= part), min(b for b in bands if b[0] >= part)
        value = mix(below[1], above[1], (part - below[0]) / max(above[0] - below[0], 1e-6))
        across = (angle - sun[0] + 180) % 360 - 180
        near = math.exp(-((across * math.cos(math.radians(height)) / wide) ** 2 + ((height - sun[1]) / (wide * .6)) ** 2))
        return value.lerp(colour(glow), .85 * near)

    around, heights = 72, [-12, 0, 1, 2, 3.5, 5, 7, 9, 12, 15, 18, 22, 26, 31, 36, 42, 48, 55, 63, 72, 81, 90]
    path = os.path.join(lowpoly.CONTENT, model(name))
    os.makedirs(os.path.dirname(path), exist_ok=True)
    with open(path, "w") as file:
        for height in heights:
            for i in range(around + 1):
                x, z = turned(i * 360 / around, math.cos(math.radians(height)))
                value = shade(i * 360 / around, max(height, 0))
                print("v %.4f %.4f %.4f %.4f %.4f %.4f" % (x, math.sin(math.radians(height)), -z, *value), file=file)
        for j in range(len(heights) - 1):
            for i in range(around):
                a = j * (around + 1) + i + 1
                print("f", a, a + 1, a + around + 2, a + around + 1, file=file)


def _spline(points, at):
    i = min(int(at), len(points) - 2)
    part = at - i
    a, b, c, d = (points[min(max(i + k, 0), len(points) - 1)] for k in (-1, 0, 1, 2))
    return .5 * (2 * b + (c - a) * part + (2 * a - 5 * b + 4 * c - d) * part ** 2 + (3 * b - a - 3 * c + d) * part ** 3)


def _keys(values):
    result = []
    for i, value in enumerate(values):
        after, before = values[min(i + 1, len(values) - 1)], values[max(i - 1, 0)]
        apart = (min(i + 1, len(values) - 1) - max(i - 1, 0)) * SECONDS_APART
        result.append("%g %.4f %.4f" % (i * SECONDS_APART, value, (after - before) / apart))
    return ", ".join(result)


def flight(seconds, stations, sky, steady=7, **view):
    """Returns a rig with the camera, which flies past the stations at a constant speed. A station is the camera's
    (position, target). Sharp turns are smoothed over `steady` seconds. `view` sets attributes of the Camera."""
    places, goals = ([Vector(s[i]) for s in stations] for i in (0, 1))
    fine = [i * (len(stations) - 1) / 2000 for i in range(2001)]
    way, last = [0], _spline(places, 0)
    for at in fine[1:]:
        place = _spline(places, at)
        way.append(way[-1] + (place - last).length)
        last = place
    steps, extra = round(seconds / SECONDS_APART), round(steady / SECONDS_APART / 2)
    poses = []
    for i in range(steps + 1):
        at = fine[min(bisect.bisect_left(way, way[-1] * i / steps), 2000)]
        place, goal = _spline(places, at), _spline(goals, at)
        sight = (goal - place).normalized()
        poses.append((place, sight))
    soft = []
    for i in range(steps + 1):
        near = [poses[min(max(i + k, 0), steps)] for k in range(-extra, extra + 1)]
        weights = [1 + math.cos(math.pi * k / (extra + 1)) for k in range(-extra, extra + 1)]
        soft.append([sum((pose[j] * w for pose, w in zip(near, weights)), Vector()) / sum(weights) for j in (0, 1)])
    yaws = []
    for _, sight in soft:
        yaw = math.degrees(math.atan2(sight.x, sight.z))
        yaws.append(yaw if not yaws else yaws[-1] + (yaw - yaws[-1] + 180) % 360 - 180)
    tracks = {"PositionX": [p.x for p, _ in soft], "PositionY": [p.y for p, _ in soft], "PositionZ": [p.z for p, _ in soft]}
    pitches = [-math.degrees(math.asin(s.normalized().y)) for _, s in soft]
    banks = [(yaws[min(i + 3, steps)] - yaws[max(i - 3, 0)]) * -.22 for i in range(steps + 1)]
    lines = ['  <object name="flight">', '    <Animator>', '      <state name="Fly" length="%g">' % seconds]
    lines += ['        <track part="rig" value="%s" keys="%s"/>' % (name, _keys(values)) for name, values in tracks.items()]
    lines += ['        <track part="rig/camera" value="%s" keys="%s"/>' % (name, _keys(values))
              for name, values in (("RotationY", yaws), ("RotationX", pitches), ("RotationZ", banks))]
    turns = [abs(b - a) / SECONDS_APART for a, b in zip(yaws, yaws[1:])]
    print("%d seconds, %.1f a second, turns by %.1f degrees at most, near %d" % (seconds, way[-1] / seconds, max(turns), turns.index(max(turns)) * SECONDS_APART))
    return lines + ['      </state>', '    </Animator>', '    <object name="rig">',
                    '      <object name="camera"><Camera %s/></object>' % " ".join('%s="%s"' % each for each in view.items()),
                    '      <object name="sky" scale="600"><MeshRenderer mesh="%s" material="plain"/></object>' % model(sky),
                    '    </object>', '  </object>']


def thing(mesh, place, turn=0, scale=1, inner="", tilt=0):
    """Returns an object that shows a model."""
    return '    <object position="%.2f %.2f %.2f" rotation="%g %.0f 0" scale="%.3f"><MeshRenderer mesh="%s"/>%s</object>' % (
        *place, tilt, turn, scale, mesh, inner)


def ahead(lines, x, z):
    """Sorts objects along a direction of flight. Near objects must be drawn first, because they hide the others."""
    def way(line):
        place = line.split('position="')[1].split('"')[0].split()
        return float(place[0]) * x + float(place[2]) * z
    return sorted(lines, key=way)


def clouds(rng, count, distance, height, size):
    """Returns clouds around the horizon, which drift slowly."""
    lines = ['  <object name="clouds">', '    <Animator><state name="Drift" length="400"><track part="all" value="RotationY" keys="0 0 0.06, 400 24 0.06"/></state></Animator>',
             '    <object name="all">']
    for i in range(count):
        x, z = turned((i + rng.uniform(-.3, .3)) * 360 / count, rng.uniform(*distance))
        lines.append("  " + thing("kit/models/cloud-%d.obj" % rng.choice((1, 2, 3)), (x, rng.uniform(*height), z), rng.randrange(360), rng.uniform(*size)))
    return lines + ["    </object>", "  </object>"]


def group(name, lines, component=""):
    return ['  <object name="%s">%s' % (name, component), *lines, "  </object>"]


def scene(name, *parts):
    _write_text("scenes/%s.scene.xml" % name, ['<scene uses="film">', *[line for part in parts for line in part], "</scene>"])
