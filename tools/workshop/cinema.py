# A meadow at nightfall, for a phone in a VR viewer. The user sits in the middle, with the eyes at the origin.
from lowpoly import *
import lowpoly

EYES = 1.25  # height above the ground


def height(x, z):
    away = math.hypot(x, z)
    slope = -1.5 * min(max((z - 1) / 7, 0), 1) ** 1.3  # slopes down to the cinema screen
    hills = 7 * min(max((away - 17) / 26, 0), 1) ** 1.6 * (1 + .5 * math.sin(math.atan2(x, z) * 5 + 1))
    return -EYES + slope + hills + .1 * math.sin(x * .7) * math.cos(z * .5) * min(away / 4, 1)


def ground(x, y, z):
    patch = noise.noise(Vector((x * .12, 3, z * .12))) + .4 * noise.noise(Vector((x * .5, 9, z * .5)))
    far = min(max((math.hypot(x, z) - 14) / 30, 0), 1)
    return mix(mix("leaf", "pine", .35 + patch * .7), "plum", .2 + .55 * far)


def spread(p):
    """Moves the points of an even grid, so that it is fine near the user and coarse at the edge."""
    part = math.hypot(p.x, p.z) / 24
    x, z = p.x * (.3 + 1.7 * part), p.z * (.3 + 1.7 * part)
    return Vector((x, height(x, z), z))


meadow = terrain(48, 48, 1.2, lambda x, z: 0, lambda *_: "leaf").warp(spread)
for face in meadow.mesh.faces:
    face.material_index = paint_number(ground(*face.calc_center_median()))
save("cinema/meadow", meadow, ground=False)

# The wire for the scene's lamps, above the screen and between two trees.

SPAN, TOP, SAG, AWAY = 6.8, 3.5, .75, 5.9


def line(part):
    return SPAN * (2 * part - 1), TOP - SAG * (1 - (2 * part - 1) ** 2), AWAY


save("cinema/wire", tube([(line(i / 16), .018) for i in range(17)], 4, "dark"), ground=False)

# The sky needs no light, because its vertices have colours. It glows where the sun has set, behind the screen.

SKY = ((-1.01, "#5A4A80"), (0, "#C9849E"), (.07, "#A06FA2"), (.2, "#6A5298"), (.42, "#3D3574"), (.7, "#262252"), (1.01, "#1B1940"))
FAR = 90
around, up = 40, 22


def sky(way):
    below, above = max(c for c in SKY if c[0] <= way.y), min(c for c in SKY if c[0] >= way.y)
    value = mix(below[1], above[1], (way.y - below[0]) / max(above[0] - below[0], 1e-6))
    glow = max(way.dot(Vector((.25, .03, 1)).normalized()), 0) ** 5
    return value.lerp(colour("#FFB48C"), .7 * glow * math.exp(-max(way.y, 0) * 7))


def on_sky(angle, rise):
    return Vector((math.sin(angle) * math.cos(rise), math.sin(rise), math.cos(angle) * math.cos(rise)))


corners, faces = [], []
for j in range(up + 1):
    rise = math.radians(-12 + 102 * ((j - 1) / (up - 1)) ** 1.4 if j else -90)
    corners += [(on_sky(i / around * math.tau, rise), None) for i in range(around)]
for j in range(up):
    for i in range(around):
        a, b = j * around + i, j * around + (i + 1) % around
        faces.append((a, b, b + around, a + around))


def spot(middle, size, paint, sides):
    """Adds a disc to the sky, slightly in front of it."""
    side = middle.cross(Vector((0, 1, .01))).normalized()
    first = len(corners)
    corners.extend(((middle + (side * math.cos(t) + side.cross(middle) * math.sin(t)) * size) * .98, paint)
                   for t in (-i * math.tau / sides for i in range(sides)))
    faces.append(range(first, first + sides))


rng = random.Random(7)
for i in range(520):
    way = on_sky(rng.random() * math.tau, math.asin(rng.uniform(.12, 1)))
    bright = rng.uniform(.35, 1) * min(way.y * 2.2, 1)
    spot(way, rng.choice((.0011, .0011, .0014, .0014, .0022)), sky(way).lerp(Vector((1, .98, 1)), bright), 5)
moon = on_sky(math.radians(205), math.radians(27))
for part in range(6):
    spot(moon * (1 - part * .001), .085 - part * .0065, sky(moon).lerp(colour("#FFF1D8"), .05 + .05 * part), 28)
spot(moon * .99, .04, colour("#FFF4E0"), 28)

with open(os.path.join(lowpoly.CONTENT, model("cinema/sky")), "w") as file:
    for way, paint in corners:
        print("v %.2f %.2f %.2f %.3f %.3f %.3f" % (way.x * FAR, way.y * FAR, -way.z * FAR, *(paint or sky(way.normalized()))), file=file)
    for face in faces:
        print("f", *[i + 1 for i in face], file=file)
