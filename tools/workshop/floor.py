"""A path that leads into the distance, with stones, grass and flowers along it, as one model. For games whose camera
looks along x.

    from floor import *
    save("forest/floor", floor(5, ("sand", "grass"), ("white", "gold", "rose")), ground=False)
"""
from lowpoly import *

LONG = 64


def way(x):
    """Returns the z of the path, which begins at the player's feet."""
    return 1.9 * math.sin((x + 3) * .13) + .7 * math.sin((x + 3) * .31)


def path(rng, earth):
    """Earth with an uneven edge, and flat stones on it."""
    rows = [(x, way(x), 1.25 + rng.uniform(-.22, .3), 1.25 + rng.uniform(-.22, .3)) for x in (-4 + i * 1.1 for i in range(round(LONG / 1.1)))]
    points = [p for x, z, left, right in rows for p in ((x, .02, z - left), (x, .035, z), (x, .02, z + right))]
    shape = Shape()
    corners = [shape.mesh.verts.new(p) for p in points]
    for i in range(len(rows) - 1):
        for j in 0, 1:
            a, b, c, d = (corners[k] for k in (3 * i + j, 3 * i + j + 1, 3 * i + j + 4, 3 * i + j + 3))
            for face in (a, b, c), (a, c, d):
                shape.mesh.faces.new(face).material_index = paint_number(mix(*earth, rng.uniform(.1, .8)))
    shape.mesh.normal_update()
    for face in shape.mesh.faces:
        if face.normal.y < 0:
            face.normal_flip()
    for i in range(70):
        x = -3 + i * LONG / 74 + rng.uniform(-.3, .3)
        stone = lathe([(.42, 0), (.36, .07), (0, .08)], 6, mix("stone", "sand", rng.uniform(.1, .6))).rough(.05, i)
        size = rng.uniform(.6, 1.15)
        shape.add(stone.size(size * rng.uniform(.8, 1.3), 1, size).turn(y=rng.uniform(0, 360)).move(x, .02, way(x) + rng.uniform(-.75, .75)))
    return shape


def tuft(rng):
    shape = Shape()
    for i in range(4):
        angle, lean = i * 90 + rng.uniform(-20, 20), rng.uniform(12, 38)
        blade = plate([(-.045, 0), (.045, 0), (0, rng.uniform(.4, .8))], .02, mix("grass", "lime", rng.uniform(0, .8)))
        shape.add(blade.turn(x=-90 + lean).turn(y=angle))
    return shape


def flower(rng, paint):
    tall = rng.uniform(.4, .75)
    shape = tube([((0, 0, 0), .03), ((0, tall, 0), .025)], 4, "leaf")
    petal = plate([(0, .03), (.1, .12), (.07, .25), (-.07, .25), (-.1, .12)], .03, paint).turn(x=-18)
    for i in range(5):
        shape.add(petal.copy().turn(y=72 * i).move(0, tall, 0))
    # Turn the flower towards the camera.
    return shape.add(ball(.07, "gold", 1).move(0, tall + .03, 0)).turn(x=rng.uniform(-8, 8), z=rng.uniform(8, 24))


def floor(seed, earth, paints, beds=17, free=0):
    """Returns the whole model. No plants are nearer than `free`, which leaves room for a wall."""
    rng = random.Random(seed)
    shape = path(rng, earth)
    for i in range(beds):
        x = free + (i + rng.random()) / beds * 34  # plants farther away can't be seen
        side = rng.choice((-1, 1))
        z = way(x) + side * rng.uniform(1.9, 7.5)
        paint = rng.choice(paints)
        for _ in range(rng.randint(3, 7)):
            what = tuft(rng) if rng.random() < .45 else flower(rng, paint)
            shape.add(what.size(rng.uniform(.9, 1.4)).move(x + rng.gauss(0, .6), 0, z + rng.gauss(0, .6)))
    return shape
