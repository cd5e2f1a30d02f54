# The objects that fly around the island of the first scene: a hot-air balloon and a gull.
from lowpoly import *

skin = lathe([(.2, .62), (.36, .8), (.72, 1.3), (.88, 1.85), (.8, 2.35), (.5, 2.72), (0, 2.88)], 12, "cream")
for face in skin.mesh.faces:
    middle = face.calc_center_median()
    part = int((math.atan2(middle.z, middle.x) / math.tau * 12) % 12)
    face.material_index = paint_number("red" if part % 3 == 0 else "cream" if part % 3 == 1 else "orange")
skin.band("violet", 1, 1.78, 1.94)
basket = lathe([(0, -.02), (.15, 0), (.19, .26), (.155, .26), (.13, .05), (0, .05)], 8, "wood").band("brown", 1, .2, .3)
ropes = Shape().add(*[tube([((.17 * math.cos(t), .25, .17 * math.sin(t)), .012), ((.2 * math.cos(t), .66, .2 * math.sin(t)), .012)], 4, "brown")
                      for t in (math.tau * (i + .5) / 4 for i in range(4))])
balloon = Figure("scenery/balloon").part("balloon", skin.add(basket, ropes), (0, 2.8, 0))
balloon.clip("Drift", 14, {"balloon.RotationZ": [-2.5, 2.5, -2.5], "balloon.RotationX": [0, 2, 0, -2, 0], "balloon.PositionY": [0, .25, 0]}, loop=True)
balloon.save()

body = hull([(.3, .015, .012, .01), (.2, .05, .045, .01), (0, .07, .065, 0), (-.2, .04, .035, .01), (-.36, .06, .008, .015)], 6, "white")
body.add(hull([(.4, 0, 0, 0), (.29, .014, .012, .008)], 4, "orange"))
inner = plate([(.02, .1), (.34, .14), (.34, -.02), (.02, -.1)], .018, "white")
outer = plate([(.34, .14), (.78, -.06), (.34, -.02)], .014, "stone")
gull = Figure("scenery/gull").part("body", body)
tracks = {"body.PositionY": [0, -.04, 0, 0, 0]}
for side, sign in ("right", 1), ("left", -1):
    a, b = (inner.copy(), outer.copy()) if sign > 0 else (inner.mirrored(), outer.mirrored())
    gull.part("wing " + side, a, (0, .02, 0), "body").part("end " + side, b, (.34 * sign, .02, 0), "wing " + side)
    # The wings beat three times, then the gull glides
    tracks["wing %s.RotationZ" % side] = {t: sign * v for t, v in {0: 8, .25: 32, .5: -18, .75: 30, 1: -18, 1.25: 28, 1.6: 6, 3.2: 10, 4: 8}.items()}
    tracks["end %s.RotationZ" % side] = {t: sign * v for t, v in {0: -14, .25: -4, .5: -34, .75: -4, 1: -34, 1.25: -6, 1.6: -18, 3.2: -10, 4: -14}.items()}
gull.clip("Fly", 4, tracks, loop=True)
gull.save()
