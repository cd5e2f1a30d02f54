# The submarine: its sea, the boat, plants, and stinging creatures. For content/bundles/submarine.assets.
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

for name, sea in (("morning", ["#1C3F66", "#204772", "#264E7E", "#2F558A", "#3B5C95", "#48639E", "#566AA6"]),
                  ("deep", ["#1B2F5A", "#203566", "#273B71", "#30427C", "#3A4A87", "#465391", "#545D9B"]),
                  ("green", ["#1B4560", "#1F4B6C", "#265279", "#305986", "#3C6092", "#49669C", "#566CA4"])):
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

# The sea urchin, an enemy. Its colours are dark and cold, because those of helpful objects are warm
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

# The fish that accompany the submarine
body = hull([(.3, .03, .05, 0), (.2, .07, .12, 0), (0, .085, .15, 0), (-.2, .04, .07, 0), (-.27, .02, .04, 0)], 8, "orange")
body.band("white", 2, -.02, .07).add(ball(.028, "black", 1).move(.07, .03, .2).both(), plate([(0, .08), (.11, -.06), (0, -.08)], .015, "cream").turn(z=90).move(0, .13, 0))
fish = Figure("submarine/figures/fish").part("body", body)
fish.part("tail", plate([(0, .02), (.15, -.17), (0, -.12), (-.15, -.17)], .02, "orange").turn(z=90).move(0, 0, -.25), (0, 0, -.25), "body")
fish.clip("Swim", .9, {"body.RotationY": [6, -6, 6], "tail.RotationY": [-28, 28, -28], "body.PositionY": [0, .03, 0]}, loop=True)
fish.save()

# The whale that accompanies the submarine for a while
body = hull([(2.3, .18, .2, -.05), (2.1, .52, .46, -.02), (1.5, .86, .8, 0), (.6, 1, .95, 0), (-.4, .86, .84, .04), (-1.3, .5, .52, .14), (-2, .22, .24, .26), (-2.5, .12, .12, .34)], 14, "blue")
body.paint(mix("sky", "white", .5), lambda p, n: n.y < -.35 and p.z > -1.6)
eye = ball(.15, "white", 2).size(.5, 1, 1).add(ball(.1, "black", 2).size(.6, 1.1, 1).move(.03, 0, .02), ball(.032, "white", 1).move(.085, .045, .05))
smile = tube([((.9, -.3, 1.35), .012), ((.86, -.36, 1.7), .02), ((.62, -.24, 2.02), .02), ((.2, -.14, 2.3), .012)], 4, "night")
body.add(eye.turn(y=-14).move(.84, -.02, 1.42).both(), smile.both())
fin = plate([(0, .3), (.5, .2), (1.15, -.35), (1.2, -.6), (.6, -.42), (0, -.25)], .09, "blue", bevel=.03).turn(z=-28).move(.72, -.42, .6)
tail = plate([(0, .3), (.35, .1), (1.05, -.35), (1.15, -.7), (.5, -.5), (0, -.38)], .1, "blue", bevel=.03)
whale = Figure("submarine/figures/whale").part("body", body).part("tail", tail.both().move(0, .36, -2.6), (0, .34, -2.4), "body")
whale.part("fin right", fin, (.72, -.42, .6), "body").part("fin left", fin.mirrored(), (-.72, -.42, .6), "body")
whale.clip("Swim", 7, {"body.PositionY": [0, .16, 0, -.16, 0], "body.RotationX": [3, -3, 3], "tail.RotationX": [-16, 18, -16],
                       "fin right.RotationZ": [14, -16, 14], "fin left.RotationZ": [-14, 16, -14]}, loop=True)
whale.save()

# An old temple on the sea floor, and glowing jellyfish in it
rng = random.Random(8)
temple = box(5.4, .25, 2, "stone", bevel=.06).move(0, .1, 0).add(box(4.8, .25, 1.6, "stone", bevel=.06).move(0, .34, 0))
for i, tall in enumerate((2.3, 2.3, 2.3, 1.1, 1.9)):
    x = -2 + i
    column = lathe([(.26, 0), (.26, .1), (.18, .18), (.165, tall - .2), (.24, tall - .08), (.24, tall)], 9, mix("stone", "sand", rng.uniform(.2, .6)))
    temple.add(column.move(x, .46, 0))
temple.add(box(2.7, .34, .6, mix("stone", "sand", .4), bevel=.05).move(-1, 2.92, 0), plate([(-1.5, 0), (1.45, 0), (.2, .62), (-.2, .62)], .5, mix("stone", "sand", .3), bevel=.04).turn(x=-90).move(-1, 3.1, 0))
temple.add(lathe([(.17, 0), (.17, 1)], 9, "stone").turn(z=82).move(2.5, .6, -.5), *[coral(paint, k).size(.9).move(x, .2, -.9) for k, (x, paint) in enumerate(((-2.3, "rose"), (.4, "orange"), (1.5, "violet")))])
save("submarine/temple", temple, ground=True)
bell = lathe([(0, .42), (.2, .38), (.36, .22), (.42, .02), (.36, -.03), (.3, .04), (0, .12)], 12, "blossom").band("white", 1, -.1, .03)
arms = Shape().add(*[tube([((.22 * math.cos(t), 0, .22 * math.sin(t)), .035), ((.26 * math.cos(t + .4), -.35, .26 * math.sin(t + .4)), .03),
                           ((.18 * math.cos(t), -.75, .18 * math.sin(t)), .02), ((.24 * math.cos(t - .4), -1.05, .24 * math.sin(t - .4)), .004)], 4, mix("rose", "violet", .3))
                     for t in (math.tau * i / 7 for i in range(7))])
jelly = Figure("submarine/figures/jellyfish").part("bell", bell).part("arms", arms, (0, 0, 0))
jelly.clip("Pulse", 3, {"bell.ScaleY": [1, .8, 1], "bell.ScaleX": [1, 1.14, 1], "bell.PositionY": [0, .12, 0], "arms.PositionY": [0, .05, 0], "arms.ScaleY": [1, 1.12, 1], "arms.ScaleX": [1, .86, 1]}, loop=True)
jelly.save()
