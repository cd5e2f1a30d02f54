# The pictures to look at: somebody hides in each of the first level, the others are pairs with one difference. For
# content/bundles/pictures.assets.
import subprocess
from strips import *

BEE, BUTTERFLY, PILOT = ("bundles/%s.obj" % name for name in ("bee.assets/models/bee/figures/bee", "bee.assets/models/bee/figures/butterfly", "aerostat.assets/models/aerostat/figures/pilot"))
roof = Shape([(-.6, .7, -.5), (.6, .7, -.5), (.6, .7, .5), (-.6, .7, .5), (-.6, 1.25, 0), (.6, 1.25, 0)], [(0, 1, 5, 4), (2, 3, 4, 5), (0, 4, 3), (1, 2, 5)], "red")
house = box(1, .7, .8, "cream").move(0, .35, 0).add(roof, box(.2, .4, .03, "wood").move(0, .2, -.42), box(.18, .18, .03, "sky").move(.3, .42, -.42))
snowman = ball(.4, "white", 3).move(0, .35, 0).add(ball(.27, "white", 3).move(0, .9, 0), lathe([(.05, 0), (0, .26)], 6, "orange").turn(x=-90).move(0, .92, -.25), ball(.03, "black", 1).move(.09, 1, -.24).both())

PLACES = {  # sky, haze, ground far and near, trees, small things
    "morning": (["#E3B4B6", "#CDA2B8", "#A88DB6", "#7F79AE", "#6268A2"], "#C79BB2", ("grass", "leaf"), ("grass", "lime"), ("tree-1", "tree-2", "blossom-1", "blossom-2", "pine-2"), ("bush", "flower-1", "flower-2", "rock-1", "mushroom", house)),
    "forest": (["#A9C0BE", "#8FB0B8", "#719AAE", "#5781A0", "#476C90"], "#7FA2AC", ("pine", "leaf"), ("leaf", "pine"), ("pine-1", "pine-2", "pine-3", "tree-1"), ("bush", "mushroom", "rock-2", "rock-3", "grass", "flower-1")),
    "night": (["#5A4B94", "#483F86", "#393475", "#2D2A63", "#242252"], "#4A4284", ("plum", "violet"), ("plum", "slate"), ("pine-1", "pine-3", "tree-2"), ("crystal", "mushroom", "rock-1", "rock-2", house)),
    "winter": (["#E6D2DA", "#CBC2DA", "#A8AED2", "#8797C4", "#6C82B4"], "#C2C0D8", ("white", "sky"), ("white", "white"), ("pine-1", "pine-2", "pine-3"), ("rock-1", "rock-3", snowman, house, "bush"))}


def things(place, seed):
    """What stands there: model, x, depth, size, turn. Small things stand apart from each other."""
    rng = random.Random(seed)
    trees, small = PLACES[place][4:]
    found = [(rng.choice(trees), (i + rng.uniform(.2, .8)) / 9 * WIDE - WIDE / 2, rng.uniform(2.6, 4), rng.uniform(1.6, 2.5), rng.uniform(0, 360)) for i in range(9)]
    order = list(range(11))
    rng.shuffle(order)
    return found + [(small[k % len(small)], (i + rng.uniform(.35, .65)) / 11 * WIDE * .94 - WIDE * .47, (-.3, 1.2)[i % 2] + rng.uniform(-.2, .2), rng.uniform(1.6, 2.1), rng.uniform(-50, 50)) for i, k in enumerate(order)]


def draw(name, place, seed, stands, extra=(), pixels=960):
    sky, haze, far_paint, near_paint = PLACES[place][:4]
    far, near = waves(seed, .9, .6), waves(seed + 50, .3)
    clouds = [f for i in range(4) for f in put("cloud-%d" % (i % 3 + 1), (i - 1.5) * 4.2 + seed % 3, 5.2 + (i * 7 + seed) % 3 * .9, 9, .6 + .1 * ((i + seed) % 3), 30 * i)]
    ground = land(lambda x: near(x) + .9, near_paint, depth=9, steep=.45, seed=seed)
    ridge = [([p + Vector((0, 0, 6)) for p in points], paints) for points, paints in land(lambda x: far(x) + 2.6, far_paint, steep=.6, step=.8, seed=seed + 1)]
    height = lambda x, z: near(x) + .9 - .45 * max(4.5 - z - .8, 0)
    faces = clouds + ridge + ground
    for model, x, z, size, turn in stands:
        faces += put(model, x, height(x, z) - .05, z, size, turn)
    for face in extra:
        faces += face(height)
    strip("%s.png" % name, 1, faces, haze=haze, pale=(.4, .06), low=-1.2, pixels=pixels, behind=sky)
    path = os.path.join(lowpoly.CONTENT, name)
    subprocess.run(["ffmpeg", "-v", "error", "-y", "-i", path + ".png", "-q:v", "4", path + ".jpg"], check=True)
    os.remove(path + ".png")


for i in range(8):  # who hides peeps out beside something small
    place = list(PLACES)[i % 4]
    stands = things(place, i + 1)
    model, x, z, size, turn = stands[9 + i * 4 % 11]
    who = (BEE, BUTTERFLY, PILOT)[i % 3]
    hidden = lambda height: put(who, x + (.5 if i % 2 else -.5), height(x, z + .5) + (.5 if who != PILOT else -.05), z + .5, {BEE: .55, BUTTERFLY: 1.9, PILOT: 2}[who], 150)
    draw("pictures/look/hidden-%d" % (i + 1), place, i + 1, stands, [hidden], 1280)

for i in range(16):  # one thing is missing, has grown, or is another one
    place = list(PLACES)[(i + 1) % 4]
    stands = things(place, i + 21)
    changed, k = list(stands), 9 + i * 4 % 11 if i < 8 or i % 2 else i % 9
    model, x, z, size, turn = stands[k]
    others = [m for m in PLACES[place][5 if k >= 9 else 4] if m is not model]
    changed[k] = [None, (model, x, z, size * 1.7, turn), (others[i % len(others)], x, z, size, turn)][i % 3]
    sides = [stands, [each for each in changed if each]]
    for side, there in zip(("left", "right"), sides if i % 2 else sides[::-1]):
        draw("pictures/look/pair-%d-%s" % (i + 1, side), place, i + 21, there)
