#!/usr/bin/python3
"""Makes the images of the search game. The application renders them from the games' models. In the images of the
first level, a figure is hidden. The others are pairs with one difference.

    tools/workshop/pictures.py content/bundles/pictures.assets/pictures/look [NAME …]

Look at the images afterwards, because no program can check whether the search is fun."""
import math
import os
import random
import shutil
import subprocess
import sys
import tempfile
import xml.etree.ElementTree as xml

SINGLE, HALF = (1840, 800), (920, 805)  # pixels
EYE, PITCH, FIELD = (0, 5.6, -13), 11, 31
KIT, RACE, CASTLE, CORAL = "kit/models/%s.obj", "models/race/%s.obj", "models/castle/%s.obj", "models/coral.obj"

# The models of each landscape, with their size. Tall models stand in the background. The others are small enough to
# hide little of the objects behind them.
TREES = [(KIT % "tree-1", 2.3), (KIT % "tree-2", 2.6), (KIT % "blossom-1", 2.3), (KIT % "blossom-2", 2.6)]
PINES = [(KIT % "pine-1", 1.9), (KIT % "pine-2", 2.2), (KIT % "pine-3", 2.8)]
GARDEN = [(KIT % "bush", 2.2), (KIT % "mushroom", 2.4), (KIT % "rock-1", 1.4), (KIT % "flower-1", 3), (KIT % "rock-2", 2), (KIT % "flower-2", 3), (KIT % "mushroom", 1.8)]
PLACES = {
    "meadow": dict(grass=("grass", "grass", "flower-1", "flower-2"), haze="#E8A0B0", ground=("#84B85C", "#5FA75A", "#A9CC62"), high=TREES + PINES[:1], low=GARDEN),
    "village": dict(grass=("grass", "grass", "flower-2"), haze="#D9A2BE", ground=("#8FBE62", "#6FAF5E", "#D9BE8C"), high=[(RACE % "cottage", 1.25), (RACE % "farm", 1.1), (KIT % "blossom-1", 2.4), (RACE % "mill", 1.25), (RACE % "cottage", 1.15), (KIT % "tree-1", 2.2)],
                    low=[(RACE % "bale", .8), (KIT % "bush", 2.2), (RACE % "crates", .8), (KIT % "flower-1", 3), (KIT % "rock-2", 2), (RACE % "barrier", .7), (KIT % "flower-2", 3)]),
    "winter": dict(grass=("rock-3",), haze="#C2C8E6", ground=("#F1EEF4", "#DDE2F2", "#FFFFFF"), high=PINES + [(RACE % "cottage", 1.25)] + PINES, low=[(KIT % "rock-1", 1.5), (KIT % "rock-2", 2.2), (RACE % "crates", .8), (KIT % "pine-3", 1), (KIT % "rock-3", 2.6), (KIT % "crystal", 1.4)]),
    "castle": dict(grass=("grass", "grass", "flower-1"), haze="#E0A6B4", ground=("#7FB25A", "#6AA45A", "#C9B77E"), high=[(CASTLE % "tower", .75), (CASTLE % "tent", 1.2), (KIT % "pine-1", 2), (CASTLE % "tent", 1.2), (KIT % "tree-1", 2.3), (RACE % "tower", 1)],
                   low=[(RACE % "crates", .8), (KIT % "bush", 2.2), (CASTLE % "merlon", .8), (KIT % "rock-1", 1.4), (RACE % "bale", .8), (KIT % "mushroom", 2.2)]),
    "night": dict(grass=("grass", "flower-1"), haze="#454590", ground=("#4E7F74", "#456F78", "#5E8F78"), light="#B4B4FF", high=PINES + [(KIT % "tree-2", 2.6), (RACE % "cottage", 1.2)], low=[(KIT % "crystal", 1.5), (KIT % "mushroom", 2.6), (KIT % "rock-1", 1.4), (KIT % "bush", 2.2), (KIT % "crystal", 1.1), (KIT % "mushroom", 1.9)]),
    "sea": dict(grass=("rock-3", "grass", "grass"), haze="#3E93AE", ground=("#9CCBB8", "#8CBFB4", "#BFDDBE"), light="#D6F4FF",
                high=[(CORAL, 3), (KIT % "rock-1", 2.6), (KIT % "grass", 8), (CORAL, 3, "#FFA890"), (KIT % "grass", 9)],
                low=[(CORAL, 1.5, "#FFA890"), (KIT % "rock-2", 2), ("models/submarine/pearl.obj", 1.8), (KIT % "grass", 4.5), (KIT % "rock-1", 1.3), (CORAL, 2)]),
}


def ground_at(across, up, size):
    """Returns the position where the ray through a point of the image (-1 to 1) hits the ground."""
    slope = math.tan(math.radians(FIELD / 2))
    x, y, z = across * slope * size[0] / size[1], up * slope, 1
    pitch = math.radians(PITCH)
    y, z = y * math.cos(pitch) - z * math.sin(pitch), y * math.sin(pitch) + z * math.cos(pitch)
    way = EYE[1] / -y
    return EYE[0] + x * way, EYE[2] + z * way


# Clouds behind the hills.
CLOUDS = "".join('<object position="%s" scale="%s" rotation="0 %s 0"><MeshRenderer mesh="kit/models/cloud-%d.obj"/></object>' % cloud for cloud in
                 [("-46 9 80", 2, 0, 1), ("-15 10.5 84", 1.7, 40, 2), ("12 8.5 80", 1.9, 10, 3), ("43 10 82", 2, 200, 1)])
SKY = {"": '<object position="0 -2 88"><MeshRenderer mesh="kit/models/sky.obj" material="plain"/></object>' + CLOUDS, "winter": CLOUDS,
       "night": '<object position="0 -36 88"><MeshRenderer mesh="kit/models/stars.obj" material="plain"/></object>', "sea": ""}


def height(x, z):
    """Returns the height of the ground: flat where objects stand, with hills behind."""
    return max(z - 24, 0) * .16 + .5 * math.sin(x * .17 + z * .05) * max(min((z - 16) / 12, 1), 0)


def write_ground(path, colours, seed):
    """Writes the ground as triangles of one colour each, in patches with soft borders."""
    rng = random.Random(seed)
    step, corner, lines = 1.5, {}, []
    for i in range(-30, 31):
        for j in range(-9, 40):
            x, z = (i + rng.uniform(-.35, .35)) * step, (j + rng.uniform(-.35, .35)) * step
            corner[i, j] = x, height(x, z), z
    for i in range(-30, 30):
        for j in range(-9, 39):
            a, b, c, d = corner[i, j], corner[i, j + 1], corner[i + 1, j + 1], corner[i + 1, j]
            for face in ((a, c, b), (a, d, c)):
                x, z = face[0][0], face[0][2]
                patch = math.sin(x * .31 + seed) * math.sin(z * .37 + seed * 2) + rng.uniform(-.35, .35)
                paint = colours[2 if patch > .62 else 1 if patch < -.1 else 0]
                shade = [int(paint[k:k + 2], 16) / 255 for k in (1, 3, 5)]
                lines += ["v %.3f %.3f %.3f %.2f %.2f %.2f" % (*p[:2], -p[2], *shade) for p in face] + ["f -3 -2 -1"]
    with open(path, "w") as file:
        file.write("\n".join(lines) + "\n")


def figure(name):
    """Returns a figure without its animation, which would differ between two images."""
    root = xml.parse(os.path.join(WORK, "scenes", name + ".scene.xml")).getroot().find("object")
    root.remove(root.find("Animator"))
    return xml.tostring(root, encoding="unicode")


def things(place, seed, size, rows):
    """Returns the objects of a landscape from back to front: model, x, z, size, rotation."""
    rng = random.Random(seed)
    found = []
    for row, (up, count, high) in enumerate(rows):
        order = [PLACES[place]["high"][(k + row * 2) % len(PLACES[place]["high"])] for k in range(high)]
        order += [PLACES[place]["low"][(k + row * 3) % len(PLACES[place]["low"])] for k in range(count - high)]
        rng.shuffle(order)
        for k, (model, scale, *tint) in enumerate(order):
            across = ((k + .5 + rng.uniform(-.3, .3)) / count * 2 - 1) * .97
            x, z = ground_at(across, up + rng.uniform(-.07, .07), size)
            x, z = (x * 46 / z, 46 + row - k % 3) if z > 46 else (x, z)
            turn = rng.uniform(-35, 35) if "race" in model or "castle" in model else rng.uniform(0, 360)
            found.append([model, x, z, scale * rng.uniform(.9, 1.15), turn, *tint])
    return found


def write_scene(name, place, stands, extra=""):
    look = PLACES[place]
    rng = random.Random(place)
    for _ in range(40 if place == "winter" else 150):  # grass and other small plants
        x, z = ground_at(rng.uniform(-1, 1) * 2.2, -1 + 1.3 * rng.random() ** .7, HALF)
        stands = stands + [[KIT % rng.choice(look["grass"]), x, z, rng.uniform(.9, 1.6), rng.uniform(0, 360)]]
    parts = ['<object position="%.2f %.2f %.2f" rotation="0 %.0f 0" scale="%.2f"><MeshRenderer mesh="%s"%s/></object>' %
             (x, height(x, z) - .03, z, turn, scale, model, ' color="%s"' % tint[0] if tint else "") for model, x, z, scale, turn, *tint in stands]
    with open(os.path.join(WORK, "scenes", name + ".scene.xml"), "w") as file:
        file.write("""<scene>
  <object position="%s %s %s" rotation="%s 0 0"><Camera fieldOfView="%s" farClip="150" background="%s" haze="%sB0" hazeRange="30 95"/></object>
  <object template="kit/Dawn"><at path="sun" rotation="42 38 0"><Light shadows="48" color="%s"/></at></object>
  %s
  <object><MeshRenderer mesh="models/ground-%s.obj"/></object>
  %s
</scene>""" % (*EYE, PITCH, FIELD, look["haze"], look["haze"], look.get("light", "#FFD2A6"), SKY.get(place, SKY[""]), place, "\n  ".join(parts + [extra])))


# The rows of objects from back to front: height in the image, number of objects, and how many of them are tall.
ROWS = {SINGLE: [(.46, 13, 13), (.3, 10, 10), (.12, 10, 4), (-.12, 9, 2), (-.42, 8, 1), (-.8, 7, 0)], HALF: [(.46, 7, 7), (.3, 5, 5), (.08, 5, 2), (-.26, 4, 1), (-.72, 4, 0)]}

MOSSLING, MUSHLING, GUARD, DRUMMER = "forest/figures/mossling", "forest/figures/mushling", "castle/figures/guard", "castle/figures/drummer"
BEE, FISH, DRAGON = "bee/figures/bee", "submarine/figures/fish", "creatures/dragon"

# The hidden figures: landscape and seed, a point of the image (-1 to 1) whose nearest object hides the figure, the
# figure's distance behind and beside that object, the figure itself, its size, height and rotation.
HIDDEN = [("meadow", 1, (-.25, -.6), 1, .9, MOSSLING, 1.1, 0, 190), ("village", 2, (.5, .2), 1, 1, BEE, .9, .9, 160), ("castle", 4, (-.47, -.76), 1.3, .2, GUARD, 1.1, 0, 170),
          ("night", 5, (-.35, .15), .8, .7, MUSHLING, 1.3, 0, 180), ("sea", 6, (.15, -.1), 1, -1.2, FISH, 3, .9, 250), ("winter", 3, (.2, -.35), 1, .8, MOSSLING, 1.1, 0, 170),
          ("village", 12, (.17, -.06), 1, .8, DRUMMER, 1.2, 0, 170), ("castle", 14, (0, .2), 1.5, -1.5, DRAGON, 1.2, 1.2, 150), ("meadow", 11, (.65, 0), .8, -.8, BEE, .9, 1, 200)]

# The differences: landscape and seed, a point whose nearest object changes, and the change in one of the two images:
# the object is removed, resized or replaced, or a figure is added.
PAIRS = [("meadow", 21, (-.5, -.3), None), ("village", 22, (-.07, .05), (KIT % "blossom-1", 2.3)), ("winter", 23, (0, 0), (KIT % "tree-1", 2.2)), ("castle", 24, (.5, .3), None), ("night", 25, (-.3, -.7), 1.7),
         ("sea", 26, (-.1, -.2), (FISH, 3.5)), ("meadow", 27, (.3, .2), (KIT % "pine-1", 2.2)), ("village", 28, (-.4, -.7), None), ("castle", 29, (.1, -.4), (GUARD, 1.1))]
CLOSER = [("village", 31, (.3, .3), None), ("meadow", 32, (-.14, -.28), None), ("sea", 33, (0, .1), .6), ("winter", 34, (.6, -.6), None), ("castle", 35, (.05, .05), None),
          ("night", 36, (.2, -.2), (KIT % "mushroom", 2)), ("village", 37, (-.46, .1), None), ("winter", 38, (-.2, .2), None), ("meadow", 39, (.5, -.7), None), ("castle", 40, (.62, -.25), .6)]


def nearest(stands, point, size):
    """Returns the index of the object that is nearest to this point of the image."""
    x, z = ground_at(*point, size)
    return min(range(len(stands)), key=lambda k: math.hypot(stands[k][1] - x, stands[k][2] - z))


def put(who, x, z, size, up=0, turn=180):
    return '<object position="%.2f %.2f %.2f" rotation="0 %s 0" scale="%s">%s</object>' % (x, height(x, z) + up, z, turn, size, figure(who))


def hide(stands, point, behind, beside, who, size, up, turn):
    """Returns a figure that looks out from behind an object, as seen by the viewer."""
    _, x, z, *_ = stands[nearest(stands, point, SINGLE)]
    far = math.hypot(x - EYE[0], z - EYE[2])
    return put(who, x + (x - EYE[0]) / far * behind + beside, z + (z - EYE[2]) / far * behind, size, up, turn)


def change(stands, point, what):
    """Returns the objects of the changed image, and the figure that is added to it."""
    k = nearest(stands, point, HALF)
    model, x, z, size, turn, *tint = stands[k]
    others = stands[:k] + stands[k + 1:]
    if what is None:
        return others, ""
    if not isinstance(what, tuple):
        return others + [[model, x, z, size * what, turn, *tint]], ""
    if what[0].endswith(".obj"):
        return others + [[what[0], x, z, what[1], turn]], ""
    return stands, put(what[0], x + 1.3, z - .6, what[1], *((.8, 110) if what[0] == FISH else ()))


def main(folder, names):
    for bundle in ("aerostat", "bee", "castle", "forest", "hunt", "race", "submarine"):
        for part in ("models", "scenes"):
            shutil.copytree("content/bundles/%s.assets/%s" % (bundle, part), os.path.join(WORK, part), dirs_exist_ok=True)
    subprocess.run(["blender", "-b", "--factory-startup", "--python-exit-code", "1", "-P", "tools/workshop/lowpoly.py", "--", WORK, "tools/workshop/coral.py"], check=True)
    for k, (place, look) in enumerate(PLACES.items()):
        write_ground(os.path.join(WORK, "models/ground-%s.obj" % place), look["ground"], k + 1)
    shots = []
    for k, (place, seed, *who) in enumerate(HIDDEN, 1):
        stands = things(place, seed, SINGLE, ROWS[SINGLE])
        write_scene("hidden-%d" % k, place, stands, hide(stands, *who))
        shots.append(("hidden-%d" % k, SINGLE))
    for level, pairs in ("pair", PAIRS), ("closer", CLOSER):
        for k, (place, seed, point, what) in enumerate(pairs, 1):
            stands = things(place, seed, HALF, ROWS[HALF])
            sides = [(stands, ""), change(stands, point, what)]
            for side, shown in zip(("left", "right"), sides if k % 3 else sides[::-1]):
                shots.append(("%s-%d-%s" % (level, k, side), HALF))
                write_scene(shots[-1][0], place, *shown)
    draw(folder, [shot for shot in shots if not names or any(shot[0].startswith(name) for name in names)])


def draw(folder, shots):
    os.makedirs(folder, exist_ok=True)
    script = os.path.join(WORK, "draw.pilot")
    with open(script, "w") as file:
        for name, size in shots:
            file.write("phone screen %d %d\nscene %s\nwait 0.2\nshot %s/%s.png\n" % (*size, name, WORK, name))
    subprocess.run(["build/bin/pilot", "--assets", WORK, script], check=True)
    for name, _ in shots:
        subprocess.run(["ffmpeg", "-v", "error", "-y", "-i", "%s/%s.png" % (WORK, name), "-q:v", "5", "%s/%s.jpg" % (folder, name)], check=True)


if __name__ == "__main__":
    with tempfile.TemporaryDirectory() as WORK:
        main(sys.argv[1], sys.argv[2:])
