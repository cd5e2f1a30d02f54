# Space: the sky behind a moon's crystals, the ship and its probe, and the objects that fly towards them.
# For content/bundles/space.assets.
from strips import *

rng, stars = random.Random(8), []


def disc(x, y, r, paint, corners=7):
    return [Vector((x + math.cos(t) * r, y + math.sin(t) * r, 20)) for t in (k * math.tau / corners for k in range(corners))], [colour(paint) * 1.5] * corners


for i in range(190):
    stars.append(disc(rng.uniform(-.5, .5) * WIDE, rng.uniform(0, HIGH), rng.choice((.012, .016, .02, .03, .042)), mix("night", "white", rng.uniform(.3, .95))))
spire = lathe([(.13, -.1), (.19, .42), (0, .8)], 6, "sky").add(lathe([(.08, -.1), (.11, .2), (0, .42)], 5, "blue").turn(z=-24).move(.16, 0, -.05))
far, near = waves(6, .5, .6), waves(13, .25)
violet, deep = Shape().add(ball(1, "violet", 4).rough(.02, 2)), Shape().add(ball(1, "teal", 4).rough(.02, 5))
violet.band("plum", 1, -.32, -.12).band("rose", 1, .2, .34).band("plum", 1, .55, .62)
ring = lathe([(1.35, 0), (1.8, .02), (1.8, -.02), (1.35, -.02)], 40, "rose").band("violet", 0, -.2, .2)
sky = stars + put(violet, 4.6, 6.9, 5, 1.05, 30) + put(ring.turn(z=20, x=14), 4.6, 6.9, 5, 1.05) + put(deep, -5.6, 7.9, 6, .5)
behind = ["#4B3A83", "#40347A", "#352D6C", "#2B265D", "#24214F", "#1E1C44"]
strip("pictures/space/violet.png", 1, sky, haze=behind[2], pale=(.42, .5), low=0, pixels=1280, behind=behind)
strip("pictures/space/ridge.png", .2, land(lambda x: far(x) + .2, ("plum", "violet"), steep=.6, step=.7, seed=3), haze="#4A3F86", pale=(.55, .75), low=-1, pixels=1024)
strip("pictures/space/crystals.png", .14, land(lambda x: near(x) - .1, ("plum", "slate"), seed=7)
      + plant(4, ("rock-1", "rock-2", "rock-3"), 16, lambda x: near(x) - .15, (.5, .9))
      + plant(9, [spire], 24, lambda x: near(x) - .15, (.5, 1.15)), haze="#2C2460", pale=(.3, .5), low=-.6, pixels=2048)

# The ship: a small rocket with wings
body = hull([(1.1, 0, 0, 0), (.95, .14, .13, 0), (.55, .29, .27, 0), (0, .34, .32, 0), (-.55, .27, .26, 0), (-.85, .18, .18, 0)], 12, "cream")
body.band("red", 2, .62, 1.2).band("red", 2, -.5, -.36)
window = hull([(.5, .08, .02, .25), (.34, .17, .13, .25), (.06, .18, .15, .27), (-.16, .08, .03, .28)], 9, "sky")
wing = plate([(.2, .12), (.86, -.5), (.88, -.84), (.74, -.86), (.22, -.56)], .08, "red", bevel=.025).band("gold", 0, .66, .76)
fin = plate([(.2, -.14), (.66, -.72), (.62, -.96), (.2, -.62)], .07, "red", bevel=.02).turn(z=90)
nozzle = lathe([(.13, 0), (.2, .16), (.15, .16), (.1, .04)], 10, "slate").turn(x=-90).move(0, 0, -.82)
body.add(window, wing.both(), fin, nozzle, ball(.05, "gold", 2).move(0, 0, 1.1))
ship = Figure("space/figures/ship").part("body", body)
ship.clip("Fly", 4, {"body.PositionY": [0, .05, 0, -.05, 0], "body.RotationZ": [-7, 7, -7]}, loop=True)
ship.save()

# An enemy ship. Its colours are dark and cold, because those of helpful objects are warm
body = hull([(.62, .05, .04, 0), (.4, .34, .2, 0), (-.1, .5, .27, 0), (-.5, .34, .2, 0), (-.62, .1, .1, 0)], 10, "slate").band("night", 2, -.2, -.06)
eye = ball(.1, "white", 2).size(1, 1, .5).add(ball(.05, "black", 1).size(1, 1.2, .5).move(-.015, -.01, .045)).turn(y=24, x=-30).move(.16, .13, .42)
brow = box(.25, .07, .15, "night").turn(z=22, y=20, x=-20).move(.165, .2, .4)
claw = tube([((.4, 0, .1), .1), ((.72, -.02, .3), .08), ((.74, -.03, .7), .05), ((.6, -.03, .95), .005)], 7, "night")
body.add(eye.both(), brow.both(), claw.both(), lathe([(.09, -.05), (.07, .2), (.04, .2)], 8, "dark").turn(x=90).move(0, -.1, .58))
grim = Figure("space/figures/grim").part("body", body)
grim.clip("Fly", 2.4, {"body.PositionY": [0, .07, 0, -.07, 0], "body.RotationZ": [-9, 9, -9]}, loop=True)
grim.save()

for i, (radius, paint) in enumerate(((.42, "slate"), (.36, "stone"), (.47, "plum"))):
    save("space/asteroid-%d" % (i + 1), Shape().add(rock(radius, 11 + i, paint)), ground=False)

# The helper, a round ship with a heart
outline = [(0, -.2), (.1, -.11), (.19, .01), (.2, .1), (.15, .16), (.07, .17), (0, .1)]
heart = plate([(x, y) for x, y in outline + [(-x, y) for x, y in outline[-2:0:-1]]], .08, "red", bevel=.02).turn(x=-90)
helper = ball(.36, "cream", 3).size(1, .92, 1).add(heart.move(0, 0, -.36), lathe([(.4, -.05), (.46, 0), (.4, .05)], 14, "gold"))
save("space/helper", helper.add(tube([((0, .3, 0), .025), ((0, .52, 0), .02)], 5, "slate"), ball(.06, "gold", 2).move(0, .55, 0)), ground=False)

# The probe that shows the way: a lantern, with a gem below it that glows in the player's colour
lantern = lathe([(.15, -.2), (.21, .02), (.17, .2)], 6, "gold")
lantern.add(*[tube([((.15, -.2, 0), .022), ((.215, .02, 0), .022), ((.17, .2, 0), .022)], 4, "wood").turn(y=30 + i * 60) for i in range(6)],
            lathe([(.2, .18), (.27, .2), (.1, .35), (.05, .41), (0, .42)], 6, "gold"), lathe([(.1, -.3), (.2, -.24), (.2, -.19), (.15, -.18)], 6, "gold"),
            tube([((math.sin(t) * .06, .47 + math.cos(t) * .06, 0), .016) for t in (k * math.tau / 10 for k in range(11))], 4, "gold").turn(y=20))
save("space/lantern", lantern, ground=False)
save("space/gem", lathe([(0, -.2), (.12, -.01), (.08, .1), (0, .11)], 6, "sky"), ground=False)


# Distant ships that pass by: small, and seen from the side
def keel(sections, paint, flat, rise):
    """Returns a ship's hull up to its deck. From z = `flat` on, the deck rises towards the bow."""
    return hull(sections, 12, paint).warp(lambda p: Vector((p.x, min(p.y, max(p.z - flat, 0) * rise), p.z)))


def sail(outline, paint):
    """Returns a sail that is filled with wind, from its (height, z) corners."""
    (low, high), (back, front) = [(min(each), max(each)) for each in zip(*outline)]

    def full(p):
        up, along = 2 * (p.y - low) / (high - low) - 1, 2 * (p.z - back) / (front - back) - 1
        return p + Vector((.14 * (1 - up * up) * (1 - along * along), 0, 0))
    return plate(outline, .03, paint).turn(z=90).divide(1, .4).divide(2, .3).warp(full)


freighter = keel([(1.7, .03, .12, 0), (1.3, .2, .36, 0), (.8, .32, .42, 0), (-1.3, .32, .42, 0), (-1.6, .2, .3, 0)], "red", 1.1, .4)
freighter.band("plum", 1, -.5, -.26).band("cream", 1, -.26, -.2)
for i, pile in enumerate((("teal", "orange"), ("violet", "gold", "cream"), ("gold", "sky", "teal"), ("orange", "violet"))):
    freighter.add(*[box(.56, .25, .46, paint, .02).move(0, .13 + j * .26, .8 - i * .49) for j, paint in enumerate(pile)])
freighter.add(box(.5, .8, .4, "cream", .02).move(0, .38, -1.12), box(.66, .22, .46, "white", .02).move(0, .88, -1.1), box(.68, .1, .48, "night").move(0, .9, -1.1),
              lathe([(.1, 0), (.1, .6), (.07, .6)], 10, "orange").band("night", 1, .46, .7).move(0, 0, -1.44))
save("space/freighter", freighter, ground=False)

sailer = keel([(1.3, .02, .08, .1), (.9, .16, .3, .06), (.2, .28, .4, 0), (-.6, .26, .36, .02), (-1, .18, .26, .08)], "wood", .3, .22)
sailer.band("cream", 1, -.12, -.03)
sailer.add(*[tube([((0, -.1, z), .035), ((0, top, z), .02)], 6, "bark") for z, top in ((.36, 1.95), (-.5, 1.7))],
           tube([((0, .12, 1), .03), ((0, .4, 1.72), .015)], 6, "bark"),
           sail([(.2, .29), (1.85, .32), (.16, -.42)], "cream"), sail([(.2, -.57), (1.6, -.54), (.2, -1.3)], "cream"),
           sail([(.42, 1.62), (1.82, .42), (.24, .46)], "gold"))
save("space/sailer", sailer, ground=False)

liner = keel([(1.9, .02, .1, 0), (1.4, .2, .32, 0), (.8, .32, .4, 0), (-1.2, .32, .4, 0), (-1.6, .18, .3, 0)], "teal", 1.1, .25)
liner.band("red", 1, -.5, -.26).band("white", 1, -.07, 0)
for i, (long, back) in enumerate(((2.3, -.15), (1.9, -.15), (1.3, -.1))):
    liner.add(box(.5 - i * .05, .2, long, "white", .02).move(0, .12 + i * .2, back))
    liner.add(*[box(.52 - i * .05, .08, .09, "gold").move(0, .12 + i * .2, back - long / 2 + .16 + k * .2) for k in range(int((long - .2) / .2))])
for z in (.34, -.1, -.54):
    liner.add(lathe([(.13, 0), (.12, .42), (.08, .42)], 10, "orange").band("night", 1, .32, .5).turn(x=-12).move(0, .6, z))
save("space/liner", liner, ground=False)

# Landmarks, nearer than the ships. The first one is a night train with light in all windows
def wheels(shape, places, r=.13):
    for z in places:
        hub = lathe([(r * .45, -.04), (r * .45, .04)], 8, "gold").turn(z=90).move(.25, r, z)
        shape.add(lathe([(r, -.03), (r, .03)], 12, "slate").turn(z=90).move(.24, r, z).both(), hub.both())
    return shape


engine = box(.46, .08, 1.5, "plum", .02).move(0, .26, 0)
engine.add(lathe([(.04, -.02), (.25, 0), (.25, .86), (.2, .92)], 12, "teal").band("gold", 1, .2, .26).band("gold", 1, .6, .66).turn(x=90).move(0, .54, -.16),
           box(.5, .62, .5, "teal", .03).move(0, .6, -.5), box(.6, .06, .64, "red", .02).move(0, .94, -.5),
           box(.52, .2, .22, "gold").move(0, .7, -.5), lathe([(.07, 0), (.06, .2), (.12, .34), (.08, .34)], 9, "plum").move(0, .76, .48),
           lathe([(.08, 0), (.06, .09), (0, .13)], 9, "gold").move(0, .76, .12), ball(.07, "cream", 2).move(0, .6, .78),
           plate([(-.26, 0), (.26, 0), (0, .3)], .1, "red", .01).move(0, .16, .72))
wheels(engine, (-.5, -.16, .2, .52))
for i in range(3):
    z = -1.62 - i * 1.5
    wagon = box(.48, .5, 1.3, ("red", "blue", "violet")[i], .03).move(0, .54, 0)
    wagon.add(box(.56, .07, 1.38, "cream", .02).move(0, .83, 0), box(.08, .05, .2, "slate").move(0, .26, .74))
    wagon.add(*[box(.5, .2, .19, "gold").move(0, .62, x) for x in (-.42, -.14, .14, .42)])
    engine.add(wheels(wagon, (-.42, .42), .12).move(0, 0, z))
save("space/train", engine.move(0, 0, 2.2), ground=False)

# A small planet with a house and trees, and a rock with crystals
planet = ball(1.05, "leaf", 3).rough(.06, 3).paint("grass", lambda p, n: (p.x * 3 + p.z * 2) % 2 < .7).paint("teal", lambda p, n: p.y < -.35 and p.x < .3)
for shape, angle, lean in ((house("cream", "red").size(.42), 12, -12), (tree(.75, 2), 62, 0), (pine(.8, 4), 100, -20), (tree(.6, 5), 142, 10), (pine(.62, 6), 190, 0),
                           (tree(.7, 8), 236, -14), (pine(.75, 9), 282, 0), (tree(.55, 3), 326, 12), (pine(.5, 7), 38, -40), (tree(.45, 6), 345, -42)):
    planet.add(shape.move(0, .98, 0).turn(x=lean, z=-angle))
save("space/planet", planet, ground=False)
cliff, rng = ball(1, "plum", 2).rough(.16, 7).size(1.35, .62, .9), random.Random(3)
for i in range(11):
    x, z, tall = (i - 5) * .2, rng.uniform(-.4, .25), rng.uniform(.5, 1.2)
    spire = lathe([(.12, -.25), (.18, .5 * tall), (0, tall)], 6, ("sky", "rose", "violet")[i % 3])
    cliff.add(spire.turn(z=-x * 24, x=rng.uniform(-24, 6)).move(x, .5 - x * x * .28, z))
save("space/cliff", cliff, ground=False)

# A moon that hangs in the sky like a lamp
sickle = [(math.cos(t), math.sin(t), .02 + .36 * math.cos(t * .72) ** 1.3) for t in (math.radians(a) for a in range(-120, 121, 12))]
save("space/moon", tube([((x, y, 0), thick) for x, y, thick in sickle], 10, "cream").rough(.02, 4), ground=False)
