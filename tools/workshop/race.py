# The car race: four pieces of road, 12.5 long and 20 wide, the objects beside and on them, and the car. The scene
# scales roads by 8. For content/bundles/race.assets.
from lowpoly import *

LONG, WIDE = 12.5, 20


def hills(x, z):
    """Returns the height of the ground, which is the same at both ends, so that any two pieces fit."""
    turn = z / LONG * math.tau
    far = max(abs(x) - 4.7, 0)
    return -.03 + .1 * far ** 1.45 + min(far, 1.5) * .55 * noise.noise(Vector((x * .4, 1.2 * math.cos(turn), 1.2 * math.sin(turn))))


def meadow(x, y, z, steep):
    patches = .45 + .8 * noise.noise(Vector((x * .5, 2, z * .5)))
    return mix(mix("grass", "leaf", patches), "pine", min(max(abs(x) - 5, 0) * .11, .5))


def lane(bare=0):
    """Returns the road itself, without dashed lines within `bare` of its middle."""
    shape = box(2.6, .3, LONG, "asphalt").divide(2, 1.25).divide(0, .65).move(0, -.15, 0)
    ends = [face for face in shape.mesh.faces if abs(face.normal.z) > .9]
    bmesh.ops.delete(shape.mesh, geom=ends, context="FACES")  # end faces would cast shadows on the seams
    for side in -1, 1:
        shape.add(box(.035, .01, LONG, "gold").divide(2, 2.5).move(side * 1.24, .003, 0))
    for i in range(10):
        z = (i + .5) * 1.25 - LONG / 2
        if abs(z) > bare:
            shape.add(*[box(.028, .01, .5, "cream").move(x, .003, z) for x in (-.656, 0, .656)])
    return shape


def far_tree(tall, seed, paint):
    """Returns a low-detail tree for the distance."""
    shape = lathe([(.05, 0), (.035, .5)], 5, "bark")
    for i, (x, y, z, r) in enumerate(((0, .68, 0, .27), (.17, .56, .08, .19), (-.14, .57, -.1, .2))):
        shape.add(ball(r, mix(paint, "cream", .05 * i), 1).size(1.1, .85, 1.1).rough(.05, seed + i).move(x, y, z))
    return shape.turn(y=seed * 50).size(tall)


def forest(seed, height, count=30, kinds=("pine", "pine", "pine", "tree", "blossom"), clear=0):
    rng, shape = random.Random(seed), Shape()
    for i in range(count):
        x, z = rng.uniform(5.1, 9.6) * rng.choice((-1, 1)), rng.uniform(-.47, .47) * LONG
        if abs(z) < clear:
            continue
        tall, kind = rng.uniform(.8, 1.5), rng.choice(kinds)
        grown = pine(tall, i) if kind == "pine" else far_tree(tall, i, "leaf" if kind == "tree" else "blossom")
        shape.add(grown.move(x, height(x, z) - .02, z))
    for i in range(8):
        x, z = rng.uniform(1.6, 2) * rng.choice((-1, 1)), rng.uniform(-.46, .46) * LONG
        if abs(z) >= clear:
            shape.add(rock(rng.uniform(.05, .1), i).move(x, height(x, z), z))
    return shape


save("race/road", terrain(WIDE, LONG, .96, hills, meadow).add(lane(), forest(1, hills)), ground=False)


# A crossing, with lanterns at its corners
def flat(x, z):
    part = min(max((abs(z) - .9) / 1.6, 0), 1)
    return -.03 + (hills(x, z) + .03) * part * part * (3 - 2 * part)


crossing = terrain(WIDE, LONG, .96, flat, meadow).add(lane(1), forest(2, flat, 28, clear=1.6))
crossing.add(box(WIDE, .3, 1.5, "asphalt").divide(0, .8).move(0, -.153, 0))
for side in -1, 1:
    crossing.add(*[box(.14, .01, .42, "cream").move(x * .26, .004, side * 1.05) for x in range(-4, 5)])
    crossing.add(*[box(.5, .01, .028, "cream").move(x * 1.1, .004, 0) for x in range(side * 2, side * 9, side)])
    for z in (-1, 1):
        crossing.add(lathe([(.07, 0), (.07, .06), (.03, .1), (.025, .62), (.08, .66), (.09, .82), (0, .94)], 6, "slate").band("gold", 1, .67, .81).move(side * 1.6, -.03, z))
save("race/crossing", crossing, ground=False)


# A bridge over a river
def river(x, z):
    bend = z - .5 * math.sin(x * .45)
    part = min(max((abs(bend) - 1.7) / 1.5, 0), 1)
    return -1.1 + (hills(x, z) + 1.1) * part * part * (3 - 2 * part)


def bank(x, y, z, steep):
    return mix("sand", "stone", .4) if y < -.25 else meadow(x, y, z, steep)


bridge = terrain(WIDE, LONG, .74, river, bank).add(lane(), forest(3, river, 30, clear=3.4))
bridge.add(box(WIDE, .02, 7.4, "sky").divide(0, .9).divide(2, .9).rough(.03).paint(mix("blue", "sky", .55)).move(0, -.62, 0))
for side in -1, 1:
    x = side * 1.42
    bridge.add(box(.16, .34, 7, "stone").divide(2, .7).move(x, -.12, 0), box(.05, .03, 7, "cream").move(x, .24, 0))
    bridge.add(*[box(.04, .2, .04, "cream").move(x, .14, z * .5) for z in range(-7, 8)])
    for z in (-1.9, 1.9):
        bridge.add(hull([(0, .17, .17, 0), (2.9, .11, .11, 0)], 4, "rose", 1).turn(x=-90).move(x, -1, z), lathe([(.15, 0), (.17, .06), (0, .26)], 4, "violet").turn(y=45).move(x, 1.9, z))
        bridge.add(*[tube([((x, 1.82, z), .014), ((x, .2, z + end), .014)], 4, "cream") for end in (-1.75, -1.2, -.6, .6, 1.2, 1.75)])
for z in (-1.9, 1.9):
    bridge.add(box(2.84, .14, .14, "rose", .02).move(0, 1.62, z), box(.5, .24, .18, "violet", .02).move(0, 1.62, z))
for z in (-1.9, 1.9):
    bridge.add(box(3.1, .9, .5, "stone", .04).move(0, -.7, z))
save("race/bridge", bridge, ground=False)

# An avenue under arches of lanterns, with trees from the kit
avenue = terrain(WIDE, LONG, .96, hills, meadow).add(lane(), forest(4, hills, 26, ("blossom", "pine", "tree")))
for z in (-3.75, 0, 3.75):
    arc = [((1.5 * math.cos(t), 1.3 * math.sin(t) ** .8 if 0 < t < math.pi else 0, z), .03) for t in (math.pi * i / 12 for i in range(13))]
    avenue.add(tube(arc, 5, "violet"))
    avenue.add(*[ball(.055, "gold", 1).move(p[0], p[1] - .09, z) for p, _ in arc[2:-2]])
save("race/avenue", avenue, ground=False)

# Objects beside the road, with their fronts towards -z
yard = lambda *things: Shape().add(*things)
save("race/cottage", yard(house("cream", "red"), far_tree(1.8, 3, "blossom").move(1.35, 0, .5), pine(1.5, 2).move(-1.3, 0, .7), rock(.12, 2).move(-.9, 0, -1)))
save("race/farm", yard(house("red", "slate", 2, 2.2, 1.2), lathe([(.42, 0), (.42, 1.7), (.36, 1.95), (0, 2.15)], 9, "stone").band("cream", 1, 1.5, 1.7).move(1.65, 0, .5),
                       lathe([(.24, -.2), (.24, .2)], 9, "gold").turn(z=90).move(-1.4, .24, -.7)))
save("race/tower", yard(house("rose", "violet", 1.3, 1.5, 1.25), lathe([(.42, 0), (.36, 2.1), (.5, 2.15), (.5, 2.3), (0, 3.1)], 8, "cream").band("violet", 1, 2.31, 3.2).move(-1, 0, .5),
                        far_tree(1.6, 5, "leaf").move(1.3, 0, .3)))
mill = lathe([(.75, 0), (.5, 1.9), (.58, 1.95), (0, 2.5)], 8, "white").band("teal", 1, 1.96, 2.6).add(box(.3, .55, .1, "brown").move(0, .27, -.72))
for angle in (20, 110, 200, 290):
    mill.add((box(.05, 1.5, .03, "brown").move(0, .75, 0) + box(.3, 1.05, .02, "cream").move(.17, .95, 0)).turn(z=angle).move(0, 1.85, -.72))
save("race/mill", mill)
save("race/pines", yard(*[pine(1.7 + .3 * (i % 3), i).move(x, 0, z) for i, (x, z) in enumerate(((-1.1, .1), (-.3, .9), (.6, 0), (1.4, .7), (-.2, -.6)))], rock(.3, 3).move(.9, 0, -.9)))

lamp = lathe([(.14, 0), (.14, .25), (.07, .35), (.055, 5.2)], 6, "slate").add(tube([((0, 5.1, 0), .055), ((0, 5.75, .5), .05), ((0, 5.9, 1.6), .045)], 5, "slate"))
lamp.add(lathe([(.06, .2), (.3, 0), (.22, -.06), (0, -.08)], 7, "slate").band("cream", 1, -.1, -.01).move(0, 5.78, 1.6))
save("race/lamp", lamp)

# Objects on the road, at their final size
bale = lathe([(0, -.8), (1, -.8), (1.04, -.7), (1.04, .7), (1, .8), (0, .8)], 12, "gold").rough(.04).turn(z=90).move(0, 1, 0)
save("race/bale", bale.band("wood", 0, -.42, -.34).band("wood", 0, .34, .42))
crate = lambda paint: box(1, .7, .8, "wood", .03) + box(1.06, .1, .86, "brown").move(0, .2, 0) + box(1.06, .1, .86, "brown").move(0, -.2, 0) + Shape().add(
    *[ball(.14, paint, 1).move(x * .26, .38, z * .24) for x in (-1, 0, 1) for z in (-1, 0, 1)])
save("race/crates", crate("red").move(-.58, .35, 0).add(crate("lime").turn(y=8).move(.56, .35, .05), crate("orange").turn(y=-14).move(-.05, 1.07, 0)))
sign = box(2.6, .42, .08, "cream", .02).move(0, .95, 0)
for x in (-.9, -.1, .7):
    sign.add(plate([(x, -.2), (x + .3, -.2), (x + .5, .2), (x + .2, .2)], .1, "red").turn(x=-90).move(0, .95, 0))
for side in -1, 1:
    sign.add(box(.09, 1.2, .09, "slate").move(side * 1.05, .6, 0), box(.12, .08, .8, "slate").move(side * 1.05, .04, 0), lathe([(.11, 0), (.13, .1), (0, .26)], 7, "gold").move(side * 1.05, 1.18, 0))
save("race/barrier", sign)

# The start: a gate over the road
gate = box(22.5, 1.7, .5, "violet", .08).move(0, 8.3, 0).add(box(22.5, .25, .6, "gold").move(0, 9.25, 0), box(22.5, .25, .6, "gold").move(0, 7.35, 0))
for i in range(22):
    gate.add(*[box(.5, .5, .1, "cream").move(-5.25 + i * .5, 8.55 - .5 * row, -.26) for row in range(2) if (i + row) % 2])
for side in -1, 1:
    gate.add(lathe([(.7, 0), (.7, .5), (.42, .8), (.36, 9.4), (.6, 9.6), (0, 10.8)], 8, "rose").band("gold", 1, 9.5, 11).move(side * 11.3, 0, 0))
save("race/gate", gate)

# The car. Its paint is white, because the material sets the colour
paint = hull([(-.98, .41, .12, .36), (-.9, .47, .19, .36), (-.45, .49, .2, .345), (.5, .47, .18, .33), (.88, .43, .13, .29), (.98, .35, .08, .27)], 12, "white", .72).bevel(.018, 28)
paint.add(hull([(-.74, .3, .02, .55), (-.42, .345, .16, .61), (.02, .34, .165, .61), (.4, .34, .02, .5)], 10, "white", .72))
for z in (-.58, .58):  # fenders
    paint.add(hull([(-.29, .05, .02, .3), (-.2, .07, .12, .34), (0, .08, .17, .34), (.2, .07, .12, .34), (.29, .05, .02, .3)], 8, "white", .5).move(.45, 0, z).both())
paint.add(hull([(-.11, .5, .012, .735), (.07, .5, .02, .72)], 6, "white", .9).move(0, .02, -.9))
trim = hull([(-.71, .285, .015, .56), (-.425, .335, .13, .61), (-.41, .335, .13, .61)], 10, "night", .72).move(0, .005, -.02).size(.9, 1, 1)
trim.add(hull([(.035, .335, .135, .61), (.05, .33, .13, .61), (.42, .33, .012, .5)], 10, "night", .72).size(.9, 1, 1).move(0, .008, .02), box(.7, .17, .34, "night").move(0, .635, -.2))
trim.add(box(.2, .07, .03, "red", .01).move(.3, .42, -.975).both(), box(.36, .1, .02, "cream").move(0, .31, -.985), box(.86, .08, .1, "slate", .02).move(0, .2, -.94),
         box(.86, .07, .1, "slate", .02).move(0, .19, .93), lathe([(.035, -.06), (.045, .04), (.02, .04), (.02, 0), (0, 0)], 8, "stone").turn(x=-90).move(.2, .2, -1).both(),
         lathe([(.085, 0), (.07, .04), (0, .05)], 8, "cream").turn(x=90).move(.31, .33, .93).both(), box(.04, .16, .08, "slate").move(.32, .63, -.9).both(),
         box(.1, .06, .07, "slate", .01).move(.43, .56, .2).both(), box(.1, .012, .5, "cream").move(.1, .527, .62).turn(x=4).both())
wheel = lathe([(0, -.09), (.1, -.09), (.11, -.07), (.2, -.09), (.225, -.05), (.225, .05), (.2, .09), (.11, .07), (.1, .09), (0, .09)], 12, "dark")
wheel.paint("cream", lambda p, n: math.hypot(p.x, p.z) < .1).turn(z=90)
parts, pivots = {"paint": paint, "trim": trim}, {"paint": (0, 0, 0)}
for name, x, z in ("front-left", -.45, .58), ("front-right", .45, .58), ("rear-left", -.45, -.58), ("rear-right", .45, -.58):
    parts[name], pivots[name] = wheel.copy().move(x, .225, z), (x, .225, z)
save("race/car", parts, pivots=pivots)
