# The kit: models that several games use. All models stand on y = 0. For islands, that is the height of the meadow.
import lowpoly
from lowpoly import *

rng = random.Random(4)


def cloud(balls, seed):
    """Returns a cloud: balls with a common flat bottom. `balls` has (x, z, radius) for each."""
    shape = Shape()
    for i, (x, z, radius) in enumerate(balls):
        puff = ball(radius, mix("white", "blossom", .04 * (i % 3)), 3 if radius > .5 else 2).size(1.15, .85, 1)
        shape.add(puff.rough(.06, seed + i).move(x, radius * .45, z))
    return shape.warp(lambda p: Vector((p.x, max(p.y, p.y * .35), p.z)))


def island(radius, deep, seed, corners=14):
    """Returns a floating island: a meadow with a sandy rim, and the rock below it."""
    def ring(part, y, wild):
        return [Vector((math.cos(t) * out, y + rng.uniform(-wild, wild) * .3, math.sin(t) * out)) for t, out in
                ((i * math.tau / corners, radius * part * (1 + .16 * noise.noise(Vector((math.cos(i * math.tau / corners) * 1.3, seed * 3.7, math.sin(i * math.tau / corners) * 1.3)))
                                                           + rng.uniform(-wild, wild))) for i in range(corners))]
    rings = [[Vector((0, 0, 0))], ring(.35, .01, .03), ring(.68, 0, .04), ring(.88, -.02, .02), ring(1, -.06, .02), ring(.93, -.14 * deep, .05),
             ring(.68, -.4 * deep, .09), ring(.34, -.72 * deep, .14), [Vector((radius * .06, -deep, 0))]]
    shape = loft(rings)
    for face in shape.mesh.faces:
        middle, part = face.calc_center_median(), rng.random()
        out = math.hypot(middle.x, middle.z) / radius
        if face.normal.y > .6:
            value = mix("grass", "leaf", part * .7) if out < .8 else mix("sand", "cream", part * .4)
        else:
            value = mix("brown", "plum", min(-middle.y / deep * 1.1 + part * .2, 1))
        face.material_index = paint_number(value)
    return shape


def bush(seed, paint):
    shape = Shape()
    for i, (x, z, radius) in enumerate(((0, 0, .26), (.22, .06, .18), (-.2, .08, .2), (.02, -.2, .16))):
        shape.add(ball(radius, mix(paint, "lime", .12 * i)).size(1, .9, 1).rough(.03, seed + i).move(x, radius * .6, z))
    return shape


def grass():
    shape = Shape()
    for i in range(7):
        blade = lathe([(.022, 0), (.016, .12), (0, rng.uniform(.2, .32))], 3, mix("leaf", "lime", rng.random()))
        shape.add(blade.turn(x=rng.uniform(-24, 24), z=rng.uniform(-24, 24)).move(rng.uniform(-.1, .1), 0, rng.uniform(-.1, .1)))
    return shape


def flower(paint):
    shape = tube([((0, 0, 0), .014), ((.01, .16, 0), .011), ((0, .27, .01), .012)], 4, "leaf")
    petal = plate([(0, .02), (.045, .06), (.035, .12), (-.035, .12), (-.045, .06)], .014, paint).turn(x=-18)
    for i in range(5):
        shape.add(petal.copy().turn(y=72 * i).move(0, .27, .01))
    return shape.add(ball(.032, "gold", 1).move(0, .285, .01))


def mushroom():
    shape = lathe([(.06, 0), (.045, .1), (.05, .2)], 7, "cream")
    cap = lathe([(.05, .17), (.17, .18), (.165, .23), (.1, .32), (0, .35)], 8, "red")
    return shape.add(cap.paint("cream", lambda p, n: n.y < -.5))


def star():
    corners = [(r * math.sin(i * math.pi / 5), r * math.cos(i * math.pi / 5)) for i in range(10) for r in [.5 if i % 2 == 0 else .24]]
    shape = Shape([(x, y, 0) for x, y in corners] + [(0, 0, .16), (0, 0, -.16)],
                  [(i, (i + 1) % 10, tip) for i in range(10) for tip in (10, 11)], "gold")
    return shape.move(0, .5, 0)


for i, (tall, seed) in enumerate(((1.9, 2), (1.5, 5), (1.1, 9)), 1):
    save("kit/pine-%d" % i, pine(tall, seed))
for i, (tall, seed) in enumerate(((1.7, 1), (1.35, 3)), 1):
    save("kit/tree-%d" % i, tree(tall, seed, "leaf", 5))
    save("kit/blossom-%d" % i, tree(tall * .9, seed + 4, "blossom", 5))
save("kit/bush", bush(1, "leaf"))
save("kit/grass", grass())
save("kit/flower-1", flower("rose"))
save("kit/flower-2", flower("white"))
save("kit/mushroom", mushroom())
for i, (radius, seed) in enumerate(((.5, 3), (.34, 8), (.22, 11)), 1):
    save("kit/rock-%d" % i, rock(radius, seed))
save("kit/cloud-1", cloud([(0, 0, .75), (.85, .1, .52), (-.9, -.05, .58), (1.45, 0, .3), (-1.55, .1, .34), (.3, -.5, .42)], 1), ground=False)
save("kit/cloud-2", cloud([(0, 0, .55), (.65, .05, .4), (-.6, .1, .36), (-1, 0, .2)], 11), ground=False)
save("kit/cloud-3", cloud([(-.5, 0, .6), (.35, .1, .7), (1.2, 0, .5), (-1.3, .1, .42), (1.9, .05, .28), (-.1, -.55, .45), (-1.9, 0, .25)], 21), ground=False)
save("kit/island-1", island(1.1, 1.5, 2), ground=False)
save("kit/island-2", island(.6, .9, 3, 10), ground=False)
save("kit/star", star(), ground=False)
save("kit/crystal", lathe([(0, 0), (.2, .3), (.16, .62), (0, .85)], 6, "sky"), ground=False)
moon = ball(.5, "white", 3).rough(.02, 2)
for x, y, size in ((-.16, .2, .13), (.2, .12, .09), (.06, -.2, .15), (-.28, -.1, .08), (.32, -.16, .06), (.05, .37, .06)):
    for side in (-1, 1):
        spot = Vector((x, y, side * math.sqrt(.25 - x * x - y * y)))
        moon.paint("#C9C2DC", lambda middle, normal: (middle - spot).length < size)
save("kit/moon", moon, ground=False)
save("kit/ring", Shape().add(*[tube([((math.cos(t) * 1, math.sin(t) * 1, 0), .07) for t in (i * math.tau / 20, (i + 1.02) * math.tau / 20)], 6,
                                    "gold" if i % 4 < 2 else "cream") for i in range(20)]), ground=False)


# The sky at dawn, which needs no texture, because its vertices have colours.

SKY = ((0, "#FFDCAE"), (.16, "#FFC29C"), (.3, "#F39FA0"), (.42, "#D884A6"), (.6, "#8F6AAE"), (.8, "#56498C"), (1, "#33306B"))
WIDE, HIGH = 190, 84


def sky(x, y):
    """Returns the colour of the sky: bands from the horizon upwards, and the glow of the sun just before it rises."""
    part = min(max(y / HIGH, 0), 1)
    below, above = max(c for c in SKY if c[0] <= part), min(c for c in SKY if c[0] >= part)
    value = mix(below[1], above[1], (part - below[0]) / max(above[0] - below[0], 1e-6))
    return value.lerp(colour("#FFF0C8"), .75 * math.exp(-(((x - 14) / 21) ** 2 + ((y - 22) / 13) ** 2)))


def save_wall(name, corners, faces):
    """Saves a flat model that faces the viewer, with vertices (x, y, colour)."""
    with open(os.path.join(lowpoly.CONTENT, model("kit/" + name)), "w") as file:
        for x, y, value in corners:
            print("v %.2f %.2f 0 %.3f %.3f %.3f" % (x, y, *value), file=file)
        for face in faces:
            print("f", *[i + 1 for i in face], file=file)


across, up = 24, 40
save_wall("sky", [(x, y, sky(x, y)) for j in range(up + 1) for i in range(across + 1)
                  for x, y in [((i / across - .5) * WIDE, j / up * HIGH)]],
          [(a, a + 1, a + across + 2, a + across + 1) for j in range(up) for a in range(j * (across + 1), j * (across + 1) + across)])

rng, stars = random.Random(7), []
for i in range(420):
    x, part, size = rng.uniform(-.5, .5) * WIDE, rng.random() ** .7, rng.choice((.05, .05, .06, .07, .07, .12))
    y, bright = HIGH * (.5 + .5 * part), rng.uniform(.5, 1) * min(part * 1.5, 1)
    stars += [(x + math.cos(t) * size, y + math.sin(t) * size, sky(x, y).lerp(Vector((1, .98, 1)), bright))
              for t in (k * math.tau / 6 for k in range(6))]
save_wall("stars", stars, [range(i, i + 6) for i in range(0, len(stars), 6)])
