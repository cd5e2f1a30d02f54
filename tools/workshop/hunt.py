# The dragon hunt: a valley, which the scene scales by 8, and three weapons that shoot light. For
# content/bundles/hunt.assets. The dragons are in flyers.py.
from lowpoly import *


def valley(x, z):
    """Returns the height of the valley, which has a lake in its middle and mountains on all sides except -z, where the
    viewer is."""
    away = math.hypot(x * .85, z + 2)
    lake = -.9 * math.exp(-((x - 1) ** 2 / 9 + (z + 1) ** 2 / 5))
    rim = max(away - 6.5, 0)
    return lake + .3 * noise.noise(Vector((x * .4, 1, z * .4))) + .16 * rim ** 1.75 + min(rim, 2) * 1.1 * noise.noise(Vector((x * .33, 5, z * .33)))


def ground(x, y, z, steep):
    if y < -.42:
        return mix("sand", "stone", .3)
    if y > 4.6:
        return "white"
    if y > 2.2 or steep > .45:
        return mix("stone", "violet", .25 + .4 * noise.noise(Vector((x, 1, z))))
    return mix("grass", "pine", .35 + .7 * noise.noise(Vector((x * .5, 2, z * .5))))


land = terrain(34, 24, .95, valley, ground).add(plate([(-7, -6), (8, -6), (8, 4), (-7, 4)], .02, mix("blue", "sky", .5)).move(0, -.45, 0))
rng = random.Random(8)
for i in range(64):
    x, z = rng.uniform(-13, 13), rng.uniform(-9, 7)
    y = valley(x, z)
    if -.3 < y < 2:
        land.add((pine(rng.uniform(.7, 1.3), i) if i % 5 else rock(rng.uniform(.2, .5), i)).move(x, y - .03, z))
for x, z, tall in ((-5.2, 3.5, 2.2), (-4.3, 4, 3.1), (5.9, 2.6, 2.6)):  # a ruin
    tower = lathe([(.5, -.4), (.42, tall), (.52, tall + .04), (.52, tall + .3), (.38, tall + .3), (.38, tall + .1), (0, tall + .1)], 9, "stone").rough(.04, 3)
    land.add(tower.move(x, valley(x, z), z))
save("hunt/valley", land, ground=False)

# The weapons point along +z, and are held at the origin
grip = tube([((0, -.06, -.5), .03), ((0, 0, -.1), .035), ((0, .02, .35), .028)], 7, "wood").band("gold", 2, -.16, -.1)
save("hunt/wand", grip.copy().add(lathe([(0, -.14), (.075, -.02), (.05, .1), (0, .2)], 6, "sky").turn(x=90).move(0, .03, .5),
                                  *[tube([((s * .02, .02, .3), .015), ((s * .1, .03, .42), .014), ((s * .07, .03, .56), .005)], 5, "gold") for s in (-1, 1)]), ground=False)
bow = tube([((-.52, .02, .02), .008), ((-.4, .02, .2), .022), ((-.16, .02, .34), .03), ((.16, .02, .34), .03), ((.4, .02, .2), .022), ((.52, .02, .02), .008)], 6, "violet")
save("hunt/bow", grip.copy().add(bow, tube([((-.52, .02, .02), .005), ((0, .02, -.12), .005), ((.52, .02, .02), .005)], 4, "white"), ball(.06, "gold", 1).move(0, .03, .42)), ground=False)
horn = tube([((.02, -.2, -.42), .022), ((.14, -.18, -.22), .04), ((.2, -.08, 0), .065), ((.14, .06, .2), .095), ((.02, .17, .32), .135), ((-.06, .23, .38), .2)], 10, "cream")
mouth = tube([((-.055, .226, .376), .2), ((-.075, .242, .395), .225)], 10, "gold")
save("hunt/horn", horn.band("gold", 2, -.3, -.25).band("rose", 2, .12, .17).add(mouth), ground=False)
