# A snowy forest in the evening, with a frozen lake and a house with lit windows.
import random

from flight import *
from lowpoly import *

rng = random.Random(12)
HORIZON = "#E9BFD0"
SUN = 18
dome("film/evening", ((0, HORIZON), (.06, "#DDB0D2"), (.15, "#B69AD2"), (.3, "#8787C8"), (.55, "#5A66AE"), (1, "#39437F")), (SUN, 3), "#FFDCC4", 26)
ICE = -.6
HOME = (-12, 17)
GUESTS = ((-6.4, 11, 160, 1.5, "snowman"), (11, -8, 215, 1.35, "deer"), (13.4, -5, 170, 1.2, "deer"), (-9.5, -37, 120, 1.35, "deer"))

STATIONS = (((-15, 6.5, -128), (-8, 4, -86)), ((-12, 5.5, -92), (-4, 3.5, -50)), ((-9, 4.4, -66), (2, 3, -26)), ((-2, 3.9, -42), (6, 3.2, 0)), ((5, 4.4, -18), (2, 3.4, 22)),
            ((4, 5, 6), (-2, 4.4, 46)), ((-4, 7, 30), (-2, 8, 74)), ((-6, 11, 54), (8, 14, 110)))


def height(x, z):
    wide = 1.4 * math.sin(x * .07 + 1) * math.cos(z * .06) + .5 * math.sin(x * .19 + z * .13)
    lake = 4.2 * math.exp(-(((x - 14) / 15) ** 2 + ((z - 20) / 15) ** 2) ** 2)
    far = max(math.hypot(x, z) - 95, 0)
    peaks = far ** 1.15 * .62 * (.55 + .45 * math.sin(math.atan2(x, z) * 7 + .6) * math.sin(math.atan2(x, z) * 3 + 2))
    return wide + .8 - lake + peaks


def ground(x, y, z, steep):
    if y > 20 and steep > .3:
        return mix("slate", "stone", rng.uniform(.2, .8))
    return mix("white", "#C9D4F2", rng.uniform(0, .28))


save("film/snow", terrain(360, 360, 5, height, ground), ground=False)


def snowy(tall, seed):
    """Returns a pine with snow on its branches."""
    shape = pine(tall, seed)
    for i, (radius, low, top) in enumerate(((.27, .2, .58), (.22, .42, .78), (.16, .64, 1.02))):
        hood = lathe([(radius * .83, (top - low) * .2), (radius * .55, (top - low) * .5), (0, top - low + .03)], 9, mix("white", "#D5DEF6", .3 * rng.random()))
        hood.warp(lambda p: Vector((p.x, p.y + (rng.uniform(-.05, .035) if p.y < .1 else 0), p.z))).turn(y=rng.uniform(0, 360))
        shape.add(hood.size(tall).move(0, (low + .035) * tall, 0))
    return shape


for i, (tall, seed) in enumerate(((1.9, 2), (1.5, 5), (1.1, 9), (2.2, 14)), 1):
    save("film/snowy-%d" % i, snowy(tall, seed))
bare = tube([((0, -.05, 0), .06), ((.03, .5, 0), .045), ((0, 1, .03), .02)], 5, "bark")
for i in range(7):
    t, y = i * 2.4, .35 + i * .08
    tip = (math.cos(t) * .34, y + .3, math.sin(t) * .34)
    bare.add(tube([((0, y, 0), .026), (tip, .008)], 4, "bark"), ball(.05, "white", 1).size(1.4, .6, 1.4).move(tip[0] * .7, y + .24, tip[2] * .7))
save("film/bare", bare.size(1.5))
save("film/drift", ball(.6, "white", 2).size(1.5, .5, 1).rough(.06), ground=False)
cabin = house("wood", "white")
save("film/cabin", cabin)
bump = lathe([(.36, 0), (.42, .2), (.3, .5), (.24, .56)], 10, "white").add(lathe([(.2, .5), (.27, .68), (.2, .88), (.14, .93)], 10, "white"), ball(.17, "white", 2).move(0, 1.04, 0))
bump.add(lathe([(.19, 1.13), (.13, 1.16), (.12, 1.34), (0, 1.35)], 8, "plum"), lathe([(.03, 0), (0, .18)], 5, "orange").turn(x=90).move(0, 1.04, .15),
         tube([((.24, .74, 0), .014), ((.52, .92, .04), .01)], 4, "bark").both(), ball(.022, "black", 1).move(.06, 1.09, .15).both())
bump.add(lathe([(.17, .88), (.18, .94), (.15, .97)], 8, "red"))
save("film/snowman", bump)
deer = hull([(.62, .1, .1, 1.02), (.5, .19, .2, 1), (.1, .2, .2, .96), (-.3, .21, .2, .98), (-.5, .13, .14, 1), (-.56, 0, 0, 1.02)], 8, "wood")
deer.add(tube([((0, 1.08, .48), .12), ((0, 1.36, .66), .08), ((0, 1.52, .74), .075)], 7, "wood"),
         hull([(.28, .035, .035, -.03), (.2, .05, .05, -.02), (0, .085, .085, 0), (-.1, .05, .06, .02)], 7, "wood").move(0, 1.56, .8), ball(.026, "black", 1).move(0, 1.54, 1.08))
deer.add(*[tube([((x, .9, z), .065), ((x, .5, z - .02), .038), ((x, 0, z), .03)], 5, "bark") for x in (-.12, .12) for z in (.42, -.38)])
deer.add(plate([(0, 0), (.05, .07), (0, .2), (-.05, .07)], .02, "sand").turn(x=-50, y=60).move(.07, 1.62, .74).both(), ball(.075, "cream", 1).move(0, 1.04, -.55), ball(.022, "black", 1).move(.075, 1.59, .86).both(),
         tube([((.04, 1.62, .74), .018), ((.12, 1.84, .68), .013), ((.1, 2.02, .74), .006)], 4, "brown").both(), tube([((.12, 1.84, .68), .013), ((.24, 1.94, .64), .006)], 4, "brown").both())
save("film/deer", deer)

with open(os.path.join(lowpoly.CONTENT, "models/film/ice.obj"), "w") as file:
    side = 16
    for j in range(side + 1):
        for i in range(side + 1):
            print("v %.2f 0 %.2f %.2f %.2f %.2f" % (14 + (i / side - .5) * 48 + rng.uniform(-1, 1), -(20 + (j / side - .5) * 48 + rng.uniform(-1, 1)), *mix("#A9C6EE", "#D9D2F2", rng.random())), file=file)
    for j in range(side):
        for i in range(side):
            a, b = j * (side + 1) + i + 1, (j + 1) * (side + 1) + i + 1
            print("f %d %d %d\nf %d %d %d" % (a + 1, b, a, b + 1, b, a + 1), file=file)

near = [station[0] for station in STATIONS]
path = [Vector(a).lerp(Vector(b), k / 12) for a, b in zip(near, near[1:]) for k in range(12)]


def beside(x, z, a, b):
    """Returns the distance to the line between two points."""
    wide = (b[0] - a[0]) ** 2 + (b[1] - a[1]) ** 2
    part = min(max(((x - a[0]) * (b[0] - a[0]) + (z - a[1]) * (b[1] - a[1])) / wide, 0), 1)
    return math.hypot(x - a[0] - (b[0] - a[0]) * part, z - a[1] - (b[1] - a[1]) * part)


def free(x, z):
    return min(math.hypot(p.x - x, p.z - z) for p in path) > 4.6 and math.hypot((x - 14) / 14, (z - 20) / 14) > 1.1 and math.hypot(x - HOME[0], z - HOME[1]) > 7 and beside(x, z, HOME, (3, -22)) > 5.5 \
        and all(math.hypot(x - guest[0], z - guest[1]) > 4 for guest in GUESTS)


lines = []
while len(lines) < 620:
    x, z = rng.triangular(-75, 75, 0), rng.uniform(-105, 120)
    if not free(x, z):
        continue
    kind = rng.choice(("snowy-1", "snowy-2", "snowy-3", "snowy-4", "snowy-1", "snowy-4", "bare", "drift"))
    lines.append(thing("models/film/%s.obj" % kind, (x, height(x, z) - .15, z), rng.randrange(360), rng.uniform(2.5, 4.4) * (.45 if kind == "drift" else 1)))
for _ in range(260):  # trees on the slopes
    angle, out = rng.uniform(0, 360), rng.uniform(100, 150)
    x, z = turned(angle, out)
    lines.append(thing("models/film/snowy-%d.obj" % rng.choice((1, 2, 4)), (x, height(x, z) - .4, z), rng.randrange(360), rng.uniform(3, 4.6)))
home = height(*HOME)
place = ['  <object name="home" position="%g %.2f %g" rotation="0 -28 0" scale="2.3"><MeshRenderer mesh="models/film/cabin.obj"/>' % (HOME[0], home - .1, HOME[1]),
         '    <object position="-0.1 0.8 -1.9"><Light kind="Point" color="#FFB45C" intensity="1.1" range="9"/></object>',
         '    <object position="0.34 0.55 -0.93" scale="1.5"><MeshRenderer mesh="quad" material="kit/materials/glow.xml" color="#FFB86070"/></object>',
         '    <object position="0.37 1.7 0.4" rotation="-90 0 0"><ParticleSystem material="kit/materials/puff.xml" shapeRadius="0.06" shapeAngle="7" rate="2.4" lifetime="5 8" startSpeed="0.5 0.7"'
         ' startSize="0.5 0.8" sizeCurve="0 0.4, 1 2.6" startColor="#EDE4F250" endColor="#FFFFFF00"/></object>', '  </object>']
for x, z, turn, scale, what in GUESTS:
    lines.append(thing("models/film/%s.obj" % what, (x, height(x, z) - .03, z), turn, scale))

snow = ['      <object name="snow" position="0 9 26" rotation="90 0 0"><ParticleSystem material="kit/materials/glow.xml" shape="Box" shapeScale="46 60 1" rate="190" limit="3200" lifetime="13 16"'
        ' startSpeed="0.8 1.25" startSize="0.06 0.15" startColor="#FFFFFF" endColor="#FFFFFF" sizeCurve="0 0, 0.06 1, 0.9 1, 1 0"/></object>']
way = flight(72, tuple(((x, y + max(height(x, z), 0) * .7, z), goal) for (x, y, z), goal in STATIONS), "film/evening", 10,
             fieldOfView="50", farClip="1500", background=HORIZON, haze=HORIZON + "E0", hazeRange="22 190")
way[-3:-3] = snow
light = ['  <object name="sun" rotation="22 %d 0"><Light color="#FFC9B4" intensity="0.62" shadows="70"/></object>' % (SUN + 130),
         '  <object name="sky light" rotation="40 -40 0"><Light color="#B8C4FF" intensity="0.3"/></object>',
         '  <object name="ambient"><Light kind="Ambient" color="#98A0DC" below="#8C88B8" edge="#484468" intensity="0.78"/></object>']
scene("Snow", way, light, ['  <object name="ground"><MeshRenderer mesh="models/film/snow.obj"/></object>',
                           '  <object name="ice" position="0 %g 0"><MeshRenderer mesh="models/film/ice.obj"/></object>' % ICE],
      group("forest", ahead(lines, 0, 1)), place)
