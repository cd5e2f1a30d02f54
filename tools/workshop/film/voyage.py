# A flight over the sea to an island at dawn, around its lighthouse, and out over the sea again.
import random

from flight import *
from lowpoly import *

rng = random.Random(3)
HORIZON = "#FFC9A0"
SUN = 62  # direction of the sun in degrees
dome("film/dawn", ((0, HORIZON), (.07, "#FDB59A"), (.16, "#F09DA2"), (.3, "#C58BB4"), (.5, "#8C78B8"), (.75, "#5F62A6"), (1, "#4A5496")),
     (SUN, 5), "#FFF3CF")


def height(x, z):
    """Returns the height of the island, which has a bay in the south and the lighthouse's hill in the north-east."""
    angle, out = math.atan2(x, z), math.hypot(x, z)
    edge = 33 + 5 * math.sin(angle * 2 + .6) + 3 * math.sin(angle * 3 + 2) + 1.5 * math.sin(angle * 7)
    bay = 13 * math.exp(-(((x + 4) / 11) ** 2 + ((z + 36) / 14) ** 2))
    inland = (edge - bay - out) / 10
    ground = min(inland, 1) * 1.7 if inland > 0 else max(inland * 4, -5)
    hill = 7.5 * math.exp(-(((x - 13) / 9) ** 2 + ((z - 13) / 9) ** 2)) + 4.6 * math.exp(-(((x + 15) / 10) ** 2 + ((z - 8) / 11) ** 2))
    return ground + hill * min(max(inland, 0), 1)


def ground(x, y, z, steep):
    if steep > .5:
        return mix("stone", "sand", rng.uniform(.1, .4))
    return mix("sand", "cream", rng.uniform(.2, .6)) if y < .75 else mix("grass", rng.choice(("leaf", "lime")), rng.uniform(0, .5))


save("film/island", terrain(96, 96, 1.9, height, ground), ground=False)


def boat(sail):
    shape = hull([(1.5, 0, 0, .35), (1, .26, .2, .22), (0, .46, .3, .15), (-1.1, .4, .28, .17), (-1.3, .3, .2, .24)], 8, "white", .25)
    shape.band("red", 1, .1, .24).add(tube([((0, .2, .2), .045), ((0, 3.5, .2), .03)], 5, "wood"))
    main = plate([(0, .1), (1.55, .2), (.06, 2.9)], .03, sail).turn(x=-90).turn(y=90).move(.02, .45, .12)
    return shape.add(main, plate([(0, 0), (1.05, 0), (.04, 2.2)], .03, "cream").turn(x=-90).turn(y=-90).move(-.02, .5, .34))


save("film/boat-1", boat("orange"), ground=False)
save("film/boat-2", boat("rose"), ground=False)
save("film/house-1", house("cream", "red"))
save("film/house-2", house("white", "teal"))
save("film/house-3", house("blossom", "violet"))
islet = lathe([(1.5, -1), (1.15, 0), (.95, .34), (.75, .5), (.4, .56), (0, .58)], 11, "stone").rough(.16, 4)
save("film/islet", islet.paint("grass", lambda p, n: n.y > .72 and p.y > .3), ground=False)
jetty = Shape()
for i in range(14):
    jetty.add(box(1.3, .08, .5, mix("wood", "cream", rng.uniform(0, .25))).move(0, .9, -i * .58))
for i in range(5):
    jetty.add(*[tube([((side, -1.6, -i * 1.85), .09), ((side, 1.15, -i * 1.85), .08)], 6, "brown") for side in (-.6, .6)])
save("film/jetty", jetty, ground=False)

# The sea has a fine mesh along the flight, and is calm and bright where it is shallow
def places(low, high, step=2.6, end=460):
    """Returns positions along an axis, `step` apart between `low` and `high`, and increasingly far apart beyond."""
    result = [low + i * step for i in range(round((high - low) / step) + 1)]
    while result[-1] < end:
        result.append(result[-1] + step + (result[-1] - high) * .22)
    while result[0] > -end:
        result.insert(0, result[0] - step - (low - result[0]) * .22)
    return result


across, along = places(-66, 168), places(-128, 126)
with open(os.path.join(lowpoly.CONTENT, "models/film/sea.obj"), "w") as file:
    for z in along:
        for x in across:
            far = max(-66 - x, x - 168, -128 - z, z - 126, 0)
            depth = -height(x, z)
            print("v %.2f 0 %.2f %.3f %.3f 0" % (x + rng.uniform(-.8, .8), -z + rng.uniform(-.8, .8), min(max(depth / 4, .18), 1) / (1 + far * .05),
                                                 max(0, 1 - max(depth, 0) / 4.5) ** 1.3), file=file)
    count = len(across)
    for j in range(len(along) - 1):
        for i in range(count - 1):
            a, b = j * count + i + 1, (j + 1) * count + i + 1
            for face in ((a, b, a + 1), (b, b + 1, a + 1)) if (i + j) % 2 else ((a, b, b + 1), (a, b + 1, a + 1)):
                print("f %d %d %d" % face[::-1], file=file)
print("sea: %d triangles" % (2 * (count - 1) * (len(along) - 1)))


def stands(x, z, steep=.5):
    return height(x, z) > 1.3 and abs(height(x + 1, z) - height(x - 1, z)) + abs(height(x, z + 1) - height(x, z - 1)) < 2 * steep


village = [(-9, -13.5, 200), (-3.6, -12, 178), (2, -13.2, 165), (7.4, -11, 190), (-6.4, -6.8, 172), (.6, -6.6, 185), (-13, -8.4, 215), (12, -15, 150)]
lines = [thing("models/film/house-%d.obj" % (i % 3 + 1), (x, height(x, z) - .15, z), turn - 180, 1.9) for i, (x, z, turn) in enumerate(village)]
lines.append(thing("models/film/jetty.obj", (-4, -.35, -17.6), 2, 1.25))
homes = [(x, z, 3.4) for x, z, _ in village] + [(13, 13, 4.5), (-4, -18, 4)]
while len(homes) < 190:
    x, z = rng.uniform(-38, 38), rng.uniform(-38, 38)
    if not stands(x, z) or any((x - a) ** 2 + (z - b) ** 2 < (apart / 2 + 1) ** 2 for a, b, apart in homes):
        continue
    wood = x < 2 and z > 0
    kind = rng.choice(("pine-1", "pine-2", "pine-3", "pine-1", "tree-1") if wood else ("blossom-1", "blossom-2", "tree-1", "tree-2", "bush", "blossom-1"))
    homes.append((x, z, 1.6))
    lines.append(thing("kit/models/%s.obj" % kind, (x, height(x, z) - .1, z), rng.randrange(360), rng.uniform(1.9, 3) * (.8 if kind == "bush" else 1)))
for _ in range(90):
    x, z = rng.uniform(-40, 40), rng.uniform(-40, 40)
    if -.6 < height(x, z) < 1:
        lines.append(thing("kit/models/rock-%d.obj" % rng.choice((1, 2, 3)), (x, height(x, z) - .1, z), rng.randrange(360), rng.uniform(1, 3.2)))
for x, z, size in ((186, 158, 5), (197, 150, 3), (172, 163, 2.2), (232, 118, 6), (245, 126, 3.4), (146, 56, 2)):
    lines.append(thing("models/film/islet.obj", (x, 0, z), rng.randrange(360), size))
    lines += [thing("kit/models/pine-%d.obj" % (i + 1), (x + (i - .5) * .5 * size, size * .48, z + rng.uniform(-.2, .2) * size), 0, rng.uniform(1.8, 3)) for i in range(round(size / 2))]
top = height(13, 13)
lighthouse = ['  <object name="lighthouse" position="13 %.2f 13" scale="4.2">' % (top - .2), '    <MeshRenderer mesh="models/lighthouse.obj"/>',
              '    <object position="0 1.98 0" scale="0.17"><MeshRenderer mesh="sphere" material="materials/lamp.xml"/></object>',
              '    <object position="0 1.98 0"><Light kind="Point" color="#FFC070" intensity="0.9" range="14"/></object>', '  </object>']

boats = []
for i, (x, z, turn, scale) in enumerate(((-26, -52, 60, 1.5), (34, -62, -35, 1.4), (-70, -30, 20, 1.6), (78, 30, 75, 1.6), (96, 66, 40, 1.5), (60, 96, 80, 1.6), (150, 70, 60, 1.8), (-4.6, -29, 170, 1))):
    boats.append('    <object name="%d" position="%g 0 %g" rotation="0 %g 0" scale="%g"><MeshRenderer mesh="models/film/boat-%d.obj"/></object>' % (i, x, z, turn, scale, i % 2 + 1))
rock = "".join('<track part="%d" value="RotationZ" keys="0 %g, 2.6 %g, 5.2 %g"/><track part="%d" value="RotationX" keys="0 -2, 1.3 0 2.4, 2.6 2, 3.9 0 -2.4, 5.2 -2"/>'
               '<track part="%d" value="PositionY" keys="0 0.1, 1.3 -0.15, 2.6 0.1, 3.9 -0.1, 5.2 0.1"/>' % (i, a, -a, a, i, i) for i, a in enumerate((5, -6, 5, -5, 6, 5, -5, 3)))
boats = group("boats", boats, '<Animator><state name="Rock" length="5.2" loop="true">%s</state></Animator>' % rock)

gulls = []
for i, (x, y, z, out, lap) in enumerate(((13, 15.5, 13, 8, 26), (13, 18, 13, 11, 31), (13, 14, 13, 6.5, -23), (0, 9, -30, 12, 34), (5, 11, -26, 9, -29), (98, 8, 52, 10, 27), (104, 9.5, 60, 13, 33), (120, 7, 62, 9, -29))):
    gulls.append('    <object position="%g %g %g"><Animator><state name="Circle" length="%g" loop="true"><track part="way" value="RotationY" keys="0 0 %.3f, %g %g %.3f"/></state></Animator>'
                 '<object name="way"><object position="%g 0 0" rotation="0 %d %d" scale="1.5"><object template="scenery/gull"><Animator speed="%.2f"/></object></object></object></object>'
                 % (x, y, z, abs(lap), 360 / lap, abs(lap), math.copysign(360, lap), 360 / lap, -out, 0 if lap > 0 else 180, 14 if lap > 0 else -14, rng.uniform(.7, .95)))
gulls = group("gulls", gulls)
balloons = group("balloons", ['    <object position="%g %g %g" rotation="0 %d 0" scale="%g"><object template="scenery/balloon"/></object>' % each for each in
                              ((-36, 20, 34, 20, 2.4), (52, 24, -30, 80, 2), (140, 30, 110, 10, 2.6), (88, 20, 128, 50, 2.2))])

way = flight(90, (((-56, 5.5, -128), (-6, 6, -20)), ((-34, 4.6, -88), (-1, 6, 0)), ((-11, 8, -56), (7, 7, 8)), ((9, 13.5, -31), (13, 10, 14)),
                  ((25, 17, -8), (17, 9.5, 28)), ((34, 16.5, 16), (33, 8, 56)), ((43, 12.5, 40), (70, 6, 84)), ((62, 7, 62), (122, 6, 104)),
                  ((98, 4.6, 82), (190, 9, 126)), ((146, 4.6, 104), (250, 12, 156))),
             "film/dawn", 11, fieldOfView="48", farClip="1500", background=HORIZON, haze=HORIZON + "C4", hazeRange="60 330")
x, z = turned(SUN + 180)
light = ['  <object name="sun" rotation="24 %d 0"><Light color="#FFCF9C" intensity="0.95" shadows="95"/></object>' % (SUN + 180),
         '  <object name="sky light" rotation="34 20 0"><Light color="#FFD0DA" intensity="0.38"/></object>',
         '  <object name="ambient"><Light kind="Ambient" color="#9A90CC" below="#8A6070" edge="#503A48" intensity="0.72"/></object>',
         '  <object name="glitter" rotation="9 %d 0"/>' % (SUN + 180)]
sea = ['  <object name="sea"><MeshRenderer mesh="models/film/sea.obj" material="plain"/>'
       '<Sea deep="#3C5F8C" shallow="#7CCBC0" horizon="%s" zenith="#8A78B4" sun="#FFD9A0A0" sunlight="#glitter" viewer="#camera" hazeRange="70 380"/></object>' % HORIZON]
scene("Voyage", way, light, sea, ['  <object name="island"><MeshRenderer mesh="models/film/island.obj"/></object>'], group("land", lines), lighthouse, boats, gulls, balloons,
      clouds(rng, 17, (260, 400), (26, 74), (15, 30)))
