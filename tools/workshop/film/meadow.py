# A meadow in the wind, with a lake and a windmill, on a bright morning.
import random

from flight import *
from lowpoly import *

rng = random.Random(8)
HORIZON = "#FBE8CF"
SUN = 205
dome("film/morning", ((0, HORIZON), (.05, "#F3E6DC"), (.13, "#D9E2EA"), (.28, "#A9CFEC"), (.55, "#7DAAE2"), (1, "#6288D0")), (SUN, 30), "#FFF8E0", 22)
LAKE = -.95  # height of the lake's surface

STATIONS = (((-64, 3.6, -60), (-34, 3.2, -24)), ((-46, 3, -41), (-12, 3, -8)), ((-27, 2.7, -24), (8, 3.4, 14)), ((-8, 3, -9), (22, 5, 32)),
            ((10, 4.2, 8), (34, 7, 50)), ((24, 6.4, 26), (40, 8, 70)), ((32, 8.6, 44), (44, 8, 100)))


def height(x, z):
    wide = 2.2 * math.sin(x * .045 + .8) * math.cos(z * .05 - .4) + .8 * math.sin(x * .11 + z * .07)
    lake = 6.5 * math.exp(-(((x - 44) / 22) ** 2 + ((z + 22) / 17) ** 2) ** 2)
    mill = 6 * math.exp(-(((x - 22) / 13) ** 2 + ((z - 62) / 13) ** 2))
    far = max(math.hypot(x, z) - 85, 0)
    return wide * .7 - lake + mill + far ** 1.25 * .11 * (1 + .5 * math.sin(math.atan2(x, z) * 5 + 1))


def ground(x, y, z, steep):
    if y < LAKE + .22:
        return mix("sand", "cream", rng.uniform(.1, .5))
    return mix(mix("leaf", "grass", rng.uniform(.3, 1)), "lime", .25 + .25 * math.sin(x * .09 + z * .06))


save("film/meadow", terrain(280, 280, 4, height, ground), ground=False)


def blades(count, tall, paints):
    shape = Shape()
    for _ in range(count):
        high, lean = rng.uniform(.6, 1) * tall, rng.uniform(0, 360)
        blade = lathe([(.085, -.05), (0, high)], 3, mix(*paints, rng.random())).turn(x=rng.uniform(4, 24)).turn(y=lean)
        shape.add(blade.move(rng.uniform(-.36, .36), 0, rng.uniform(-.36, .36)))
    return shape


for i in (1, 2, 3):
    save("film/blades-%d" % i, blades(6, (.75, .9, .6)[i - 1], (("grass", "lime"), ("lime", "#DDE58E"), ("leaf", "lime"))[i - 1]), ground=False)


def flower(petals, heart, tall):
    shape = lathe([(.02, 0), (.014, tall)], 3, "leaf")
    for i in range(5):
        shape.add(plate([(0, .01), (.08, .07), (.05, .17), (-.05, .17), (-.08, .07)], .015, petals).turn(x=-24).turn(y=72 * i).move(0, tall, 0))
    return shape.add(ball(.045, heart, 1).move(0, tall + .01, 0))


for i, each in enumerate((("red", "black", .72), ("white", "gold", .66), ("violet", "cream", .75), ("gold", "orange", .6), ("rose", "cream", .7)), 1):
    save("film/bloom-%d" % i, flower(*each), ground=False)

mill = lathe([(2.1, -.6), (1.9, .2), (1.35, 6.2), (1.5, 6.3), (1.5, 6.5)], 10, "cream").band("wood", 1, -.6, .3)
mill.add(lathe([(1.55, 6.5), (1, 7.6), (0, 8.1)], 10, "red"), box(.7, 1.3, .2, "teal").move(0, .8, -1.85), box(.5, .6, .2, "gold").move(0, 3.7, -1.6))
save("film/mill", mill)
sail = box(.14, 4.6, .1, "wood").move(0, 2.3, 0).add(plate([(.08, .9), (1, .9), (1, 4.5), (.08, 4.5)], .05, "white").turn(x=-90).move(0, 0, .02))
save("film/sail", sum((sail.copy().turn(z=90 * i) for i in range(1, 4)), sail.copy()).add(ball(.3, "brown", 2)), ground=False)
wing = plate([(0, -.05), (.1, -.14), (.2, -.08), (.17, .02), (.26, .12), (.18, .22), (.04, .1)], .008, "orange")
for i, paint in enumerate(("orange", "sky", "white"), 1):
    save("film/wing-%d" % i, wing.copy().paint(paint), ground=False)

# Blades and petals get the same light as the ground, because they would otherwise look darker
for name in [*("blades-%d" % i for i in (1, 2, 3)), *("bloom-%d" % i for i in (1, 2, 3, 4, 5))]:
    path = os.path.join(lowpoly.CONTENT, "models/film/%s.obj" % name)
    with open(path) as file:
        lines = ["vn 0 1 0\n" if line.startswith("vn") else line for line in file]
    with open(path, "w") as file:
        file.writelines(lines)

near = [station[0] for station in STATIONS]
path = [Vector(a).lerp(Vector(b), k / 12) for a, b in zip(near, near[1:]) for k in range(12)]


def beside(x, z):
    """Returns the distance to the camera's path."""
    return min(math.hypot(p.x - x, p.z - z) for p in path)


def sown(count, reach, kinds, scale, dense=1):
    lines = []
    while len(lines) < count:
        at = rng.choice(path)
        x, z = at.x + rng.triangular(-1, 1) * reach + 3, at.z + rng.triangular(-1, 1) * reach + 4
        if height(x, z) > LAKE + .5 and math.sin(x * .31 + 1) + math.cos(z * .27) > -2 * dense:
            lines.append(thing("models/film/%s.obj" % rng.choice(kinds), (x, height(x, z) - .06, z), rng.randrange(360), rng.uniform(*scale)))
    return lines


grass = sown(4600, 19, ("blades-1", "blades-2", "blades-3", "blades-1"), (.8, 1.35)) + sown(1300, 44, ("blades-1", "blades-3"), (1.2, 1.8))
blooms = sown(620, 20, ("bloom-1",), (1.1, 1.6), .1) + sown(460, 24, ("bloom-2", "bloom-4"), (1, 1.5), .5) + sown(400, 22, ("bloom-3", "bloom-5", "bloom-2"), (1, 1.5), .3)
trees, petals, groves = [], [], [(rng.uniform(-130, 130), rng.uniform(-100, 140), rng.uniform(7, 17)) for _ in range(34)]
while len(trees) < 330:
    gx, gz, wide = rng.choice(groves)
    x, z = rng.gauss(gx, wide / 2), rng.gauss(gz, wide / 2)
    if beside(x, z) < 8 or height(x, z) < LAKE + .8 or math.hypot(x - 22, z - 62) < 11:
        continue
    kind = rng.choice(("tree-1", "tree-2", "tree-1", "blossom-2", "tree-1", "bush", "pine-1"))
    trees.append(thing("kit/models/%s.obj" % kind, (x, height(x, z) - .15, z), rng.randrange(360), rng.uniform(3, 4.6) * (.5 if kind == "bush" else 1)))
for x, z in ((-46, -22), (-27, -36), (-22, 0), (4, -13), (-3, 14), (21, 4), (12, 36), (42, 28)):
    trees.append(thing("kit/models/blossom-%d.obj" % rng.choice((1, 2)), (x, height(x, z) - .15, z), rng.randrange(360), 4.2))
    petals.append('    <object position="%g %.1f %g" rotation="30 72 0"><ParticleSystem material="kit/materials/petal.xml" shape="Box" shapeScale="5 4 4" rate="6" lifetime="7 10" startSpeed="0.9 1.7"'
                  ' startSize="0.1 0.17" startRotation="0 360" spin="-90 90" startColor="#FFC4D2" gravity="0.05"/></object>' % (x, height(x, z) + 4, z))

top = height(22, 62)
windmill = ['  <object name="mill" position="22 %.2f 62" rotation="0 28 0" scale="1.15"><MeshRenderer mesh="models/film/mill.obj"/>' % (top - .1),
            '    <Animator><state name="Turn" length="14" loop="true"><track part="sails" value="RotationZ" keys="0 0 25.714, 14 360 25.714"/></state></Animator>',
            '    <object name="sails" position="0 6.7 -2"><MeshRenderer mesh="models/film/sail.obj"/></object>', '  </object>']
butterflies = []
while len(butterflies) < 26:
    at, kind = rng.choice(path), rng.choice((1, 2, 3))
    x, z = at.x + rng.uniform(-9, 9), at.z + rng.uniform(-9, 9)
    if beside(x, z) < 4.5:
        continue
    lap = rng.uniform(7, 11)
    steps = ["%.2f %.2f" % (lap * k / 6, 0 if k in (0, 6) else rng.uniform(-.7, .9)) for k in range(7)]
    flap = ('<Animator><state name="Flap" length="0.42" loop="true"><track part="right" value="RotationZ" keys="0 70, 0.21 -10, 0.42 70"/>'
            '<track part="left" value="RotationZ" keys="0 -70, 0.21 10, 0.42 -70"/></state></Animator>')
    butterflies.append('    <object position="%.1f %.1f %.1f"><Animator><state name="Roam" length="%.2f" loop="true"><track part="way" value="RotationY" keys="0 0 %.2f, %.2f 360 %.2f"/>'
                       '<track part="way/it" value="PositionY" keys="%s"/></state></Animator><object name="way"><object name="it" position="%.1f 0 0" rotation="0 180 0" scale="1.1">%s'
                       '<object name="right"><MeshRenderer mesh="models/film/wing-%d.obj"/></object><object name="left" scale="-1 1 1"><MeshRenderer mesh="models/film/wing-%d.obj"/></object></object></object></object>'
                       % (x, height(x, z) + rng.uniform(1.2, 2), z, lap, 360 / lap, lap, 360 / lap, ", ".join(steps), rng.uniform(.8, 2), flap, kind, kind))

with open(os.path.join(lowpoly.CONTENT, "models/film/lake.obj"), "w") as file:
    side = 44
    for j in range(side + 1):
        for i in range(side + 1):
            x, z = (i / side - .5) * 190 + rng.uniform(-1, 1), (j / side - .5) * 190 + rng.uniform(-1, 1)
            depth = LAKE - height(x, z)
            print("v %.2f 0 %.2f %.3f %.3f 0" % (x, -z, min(max(depth / 3, .1), 1), max(0, 1 - max(depth, 0) / 2.5)), file=file)
    for j in range(side):
        for i in range(side):
            a, b = j * (side + 1) + i + 1, (j + 1) * (side + 1) + i + 1
            print("f %d %d %d\nf %d %d %d" % (a + 1, b, a, b + 1, b, a + 1), file=file)

way = flight(54, tuple(((x, y + height(x, z) * .8, z), goal) for (x, y, z), goal in STATIONS), "film/morning", 10,
             fieldOfView="50", farClip="1500", background=HORIZON, haze=HORIZON + "D8", hazeRange="35 230")
light = ['  <object name="sun" rotation="34 %d 0"><Light color="#FFEBCB" intensity="0.9" shadows="60"/></object>' % (SUN + 180),
         '  <object name="sky light" rotation="40 -70 0"><Light color="#DDEBFF" intensity="0.25"/></object>',
         '  <object name="ambient"><Light kind="Ambient" color="#98A8D0" below="#6E7A60" edge="#383848" intensity="0.74"/></object>',
         '  <object name="glitter" rotation="25 %d 0"/>' % (SUN + 180)]
lake = ['  <object name="lake" position="0 %g 0"><MeshRenderer mesh="models/film/lake.obj" material="plain"/>'
        '<Sea swell="0.16" deep="#4F8FB4" shallow="#9ADBCB" horizon="%s" zenith="#7DB9E8" sun="#FFFFFF60" sunlight="#glitter" viewer="#camera" hazeRange="40 300"/></object>' % (LAKE, HORIZON)]
scene("Meadow", way, light, lake, ['  <object name="ground"><MeshRenderer mesh="models/film/meadow.obj"/></object>'], group("grass", ahead(grass, .6, .8), '<Wind strength="26"/>'),
      group("blooms", ahead(blooms, .6, .8), '<Wind strength="20"/>'), group("trees", ahead(trees, .6, .8), '<Wind strength="2.2"/>'), group("petals", petals), windmill, group("butterflies", butterflies),
      clouds(rng, 16, (280, 420), (60, 130), (16, 34)))
