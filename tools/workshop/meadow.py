# A hilly meadow in two parts. Grass grows on the part near the camera, in the colours of the ground.
from lowpoly import *


def height(x, z):
    rolling = .5 * math.sin(x * .21 + 1) * math.cos(z * .16) + .25 * math.sin(x * .37 - z * .29)
    return rolling + 3.2 * max(0, (z + 4) / 30) ** 2 + .012 * x * x * max(0, (z + 10) / 40)


def is_near(x, z):
    return -26 < z < 0 and abs(x) < 2.2 + .42 * (z + 26)


def paint(x, y, z, steepness):
    patch = noise.noise(Vector((x * .13, 3, z * .13))) + .4 * noise.noise(Vector((x * .5, 9, z * .5)))
    return mix(mix("leaf", "grass", .5 + patch * .7), "lime", max(0, min(1, patch * .6))) * .8


parts = {}
for name, near in ("near", True), ("far", False):
    parts[name] = terrain(64, 60, 1.6, height, paint)
    others = [face for face in parts[name].mesh.faces if is_near(*face.calc_center_median().xz) != near]
    bmesh.ops.delete(parts[name].mesh, geom=others, context="FACES")
save("scenery/meadow", parts, ground=False)
