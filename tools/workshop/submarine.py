# The submarine: its sea, the boat, what grows and what stings. For content/bundles/submarine.assets.
from strips import *


def kelp(tall, seed):
    rng, shape = random.Random(seed), Shape()
    for i in range(3):
        bend, x = rng.uniform(-.25, .25), rng.uniform(-.12, .12)
        path = [((x + bend * math.sin(t * 2.5) * t, t * tall * rng.uniform(.85, 1), 0), .05 * (1.15 - t)) for t in (0, .25, .5, .75, 1)]
        shape.add(tube(path, 4, mix("teal", "lime", rng.uniform(.1, .4))).size(1, 1, 2))
    return shape


def coral(paint, seed):
    rng = random.Random(seed)
    shape = tube([((0, -.05, 0), .09), ((0, .2, 0), .075), ((0, .34, 0), .06)], 5, paint)
    for i in range(6):
        angle, out = i * math.tau / 6 + rng.uniform(-.3, .3), rng.uniform(.2, .34)
        x, z = math.cos(angle), math.sin(angle)
        shape.add(tube([((0, .16, 0), .06), ((x * out * .7, .3, z * out * .7), .05), ((x * out, rng.uniform(.5, .75), z * out), .03)], 5, mix(paint, "cream", rng.uniform(0, .3))))
    return shape


far, middle, near, front = waves(2, 1, .7), waves(9, .5, .65), waves(6, .3), waves(14, .14)
weeds = [kelp(1.7, 1), kelp(1.3, 2), kelp(1.5, 3)]
corals = [coral("rose", 1), coral("orange", 2), coral("violet", 3), coral("blossom", 4)]

for name, sea in (("morning", ["#1C4663", "#1F4E6C", "#235775", "#27607C", "#2D6B84", "#36778C", "#438594"]),
                  ("deep", ["#1B335A", "#1D3A64", "#20426E", "#244B77", "#2A5680", "#33638A", "#3F7193"]),
                  ("green", ["#1B4456", "#1E4C5E", "#225566", "#275F6E", "#2E6A77", "#387680", "#458389"])):
    strip("pictures/submarine/%s.png" % name, 1, [], low=0, pixels=256, behind=sea)
strip("pictures/submarine/cliffs.png", .4, land(lambda x: far(x) + 1, ("slate", "teal"), steep=.5, step=.8), haze="#35768A", pale=(.7, .85), low=-1.2, pixels=1024)
reef = waves(17, .8, .8)
strip("pictures/submarine/reef.png", .4, land(lambda x: reef(x) + .8, ("slate", "stone"), steep=.5, step=.7, seed=3), haze="#2F6C84", pale=(.7, .85), low=-1.2, pixels=1024)
strip("pictures/submarine/rocks.png", .3, land(lambda x: middle(x) + .4, ("stone", "teal"), seed=4) + plant(2, [*weeds, "rock-1", "rock-2"], 30, lambda x: middle(x) + .3, (.6, 1)),
      haze="#2C6A80", pale=(.5, .65), low=-.9, pixels=1536)
strip("pictures/submarine/garden.png", .2, land(lambda x: near(x) + .1, ("sand", "stone"), seed=7) + plant(4, [*corals, weeds[1], "rock-1"], 22, lambda x: near(x) + .05, (.6, 1.1)),
      haze="#2A5F7C", pale=(.4, .5), low=-.7, pixels=2048)
strip("pictures/submarine/sand.png", .12, land(lambda x: front(x), ("sand", "cream"), seed=9) + plant(6, ["rock-1", "rock-2", "rock-3", *corals], 24, lambda x: front(x) - .05, (.4, .8), (-.6, .8)),
      haze="#1E3F66", pale=(.4, .55), low=-.5, pixels=2048)

# The boat
body = hull([(1.15, .12, .12, 0), (1.02, .3, .3, 0), (.6, .43, .43, 0), (-.3, .43, .43, 0), (-.85, .28, .28, .02), (-1.2, .1, .1, .05)], 12, "gold")
body.band("orange", 1, -.5, -.16)
tower = hull([(.34, .12, .2, .52), (.2, .2, .24, .52), (-.22, .2, .24, .52), (-.4, .1, .2, .52)], 8, "gold").band("cream", 1, .66, .8)
scope = tube([((0, .7, 0), .045), ((0, 1.02, 0), .045), ((0, 1.08, .04), .05), ((0, 1.08, .16), .055)], 6, "slate")
for z in (.5, .08, -.34):
    pane = lathe([(0, 0), (.15, 0), (.15, .05), (0, .05)], 10, "orange") + lathe([(0, .04), (.1, .04), (.1, .07), (0, .07)], 10, "sky")
    body.add(pane.turn(z=-90).move(.4, .04, z).both())
lamp = ball(.11, "cream", 2).move(0, -.02, 1.14)
fins = plate([(.05, -.7), (.55, -.95), (.55, -1.2), (.05, -1.1)], .06, "orange", bevel=.02)
body.add(tower, scope, lamp, fins.both(), fins.copy().turn(z=90), fins.copy().turn(z=-90))
screw = Shape().add(*[hull([(.05, .05, .02, 0), (.3, .09, .02, 0), (.36, .03, .01, 0)], 4, "slate").turn(x=-90).turn(z=a) for a in (0, 90, 180, 270)])
boat = Figure("submarine/figures/boat")
boat.part("body", body).part("screw", screw.move(0, .05, -1.24), (0, .05, -1.24), "body")
boat.clip("Swim", 3, {"body.PositionY": [0, .06, 0, -.06, 0], "body.RotationZ": [-4, 4, -4], "screw.RotationZ": {0: 0, 3: 360 * 4}}, loop=True)
boat.save()

# An urchin in a bad mood: dark and cool, where everything good is warm
urchin = ball(.34, "plum", 2)
rng = random.Random(5)
for i in range(34):
    y, t = 1 - (2 * i + 1) / 34, i * math.pi * (3 - math.sqrt(5))
    x, z = math.cos(t) * math.sqrt(1 - y * y), math.sin(t) * math.sqrt(1 - y * y)
    if z > -.75:
        urchin.add(tube([((x * .3, y * .3, z * .3), .05), ((x * .6, y * .6, z * .6), .002)], 4, mix("night", "slate", rng.random())))
eye = ball(.08, "white", 2).size(1, 1.1, .4).add(ball(.042, "black", 1).size(1, 1.2, .5).move(-.012, -.01, -.035)).move(.12, .03, -.31)
brow = box(.17, .035, .05, "night").turn(z=24).move(.13, .14, -.32)
sting = Figure("submarine/figures/urchin").part("body", urchin.add(eye.both(), brow.both()))
sting.clip("Breathe", 2.4, {"body.RotationZ": [-7, 7, -7], "body.Scale": [1, 1.06, 1]}, loop=True)
sting.save()

# A pearl in its shell
half = hull([(.34, .1, .03, 0), (.2, .3, .07, 0), (-.1, .36, .08, 0), (-.3, .12, .03, 0)], 10, "rose")
half.paint("blossom", lambda p, n: n.y > .4)
shell = half.copy().move(0, -.2, 0) + half.copy().turn(x=-62).move(0, .02, .26)
save("submarine/pearl", shell.add(ball(.2, "white", 3).move(0, -.02, -.04)), ground=False)

# The fish that come along
body = hull([(.3, .03, .05, 0), (.2, .07, .12, 0), (0, .085, .15, 0), (-.2, .04, .07, 0), (-.27, .02, .04, 0)], 8, "orange")
body.band("white", 2, -.02, .07).add(ball(.028, "black", 1).move(.07, .03, .2).both(), plate([(0, .08), (.11, -.06), (0, -.08)], .015, "cream").turn(z=90).move(0, .13, 0))
fish = Figure("submarine/figures/fish").part("body", body)
fish.part("tail", plate([(0, .02), (.15, -.17), (0, -.12), (-.15, -.17)], .02, "orange").turn(z=90).move(0, 0, -.25), (0, 0, -.25), "body")
fish.clip("Swim", .9, {"body.RotationY": [6, -6, 6], "tail.RotationY": [-28, 28, -28], "body.PositionY": [0, .03, 0]}, loop=True)
fish.save()
