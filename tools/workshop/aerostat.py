# The aerostat: its landscape and sky, four balloons, their pilot, and the objects that drift past.
# For content/bundles/aerostat.assets.
from strips import *

far, middle, near = waves(5, .9, .6), waves(11, .45, .6), waves(9, .25)
roof = Shape([(-.32, .34, -.26), (.32, .34, -.26), (.32, .34, .26), (-.32, .34, .26), (-.32, .62, 0), (.32, .62, 0)],
             [(0, 1, 5, 4), (2, 3, 4, 5), (0, 4, 3), (1, 2, 5)], "red")
house = box(.54, .34, .42, "cream").move(0, .17, 0).add(roof, box(.09, .12, .02, "slate").move(-.12, .2, -.22), box(.09, .12, .02, "slate").move(.12, .2, -.22))

strip("pictures/aerostat/sky.png", 1, [], low=0, pixels=256, behind=["#D3A3AE", "#C394B2", "#AA86B3", "#8D78B0", "#7369A8", "#5F5C9E", "#524F92"])
rng, stars = random.Random(3), []
for i in range(170):
    x, y, r = rng.uniform(-.5, .5) * WIDE, rng.uniform(0, HIGH), rng.choice((.015, .02, .02, .03, .045))
    value = mix("night", "white", rng.uniform(.4, 1))
    stars.append(([Vector((x + math.cos(t) * r, y + math.sin(t) * r, 0)) for t in (k * math.tau / 6 for k in range(6))], [value * 1.7] * 6))
strip("pictures/aerostat/space.png", 1, stars, pale=0, low=0, pixels=1024, behind=["#4A3F86", "#3B3474", "#2E2A62", "#252252", "#1D1B44", "#171638"])
strip("pictures/aerostat/mountains.png", .4, land(lambda x: far(x) + 1, ("stone", "violet"), steep=.6, step=.8), haze="#B48CB4", pale=(.6, .85), low=-1.2, pixels=1024)
strip("pictures/aerostat/hills.png", .3, land(lambda x: middle(x) + .4, ("grass", "pine"), seed=4)
      + plant(2, ("pine-1", "pine-2", "tree-1"), 34, lambda x: middle(x) + .3, (.35, .6)), haze="#A57CA5", pale=(.5, .65), low=-.9, pixels=1536)
strip("pictures/aerostat/village.png", .22, land(lambda x: near(x) + .1, ("grass", "leaf"), seed=7)
      + plant(4, ["tree-1", "blossom-1", house, "pine-2", house, "tree-2"], 20, lambda x: near(x) + .05, (.5, .75)), haze="#7C6592", pale=(.3, .4), low=-.7, pixels=2048)


def balloon(paints, belt, wide=1):
    skin = lathe([(.2, .62), (.36, .8), (.72, 1.3), (.88, 1.85), (.8, 2.35), (.5, 2.72), (0, 2.88)], 12, paints[0])
    for face in skin.mesh.faces:
        middle = face.calc_center_median()
        face.material_index = paint_number(paints[int(math.atan2(middle.z, middle.x) / math.tau * 12 % 12) % len(paints)])
    skin.band(belt, 1, 1.78, 1.94).size(wide, 1, wide)
    basket = lathe([(0, -.02), (.19, 0), (.24, .3), (.2, .3), (.16, .05), (0, .05)], 8, "wood").band("brown", 1, .23, .34)
    ropes = Shape().add(*[tube([((.21 * math.cos(t), .28, .21 * math.sin(t)), .012), ((.2 * wide * math.cos(t), .66, .2 * wide * math.sin(t)), .012)], 4, "brown")
                          for t in (math.tau * (i + .5) / 4 for i in range(4))])
    return skin.add(basket, ropes)


save("aerostat/first", balloon(("cream", "sand"), "wood"), ground=False)
save("aerostat/second", balloon(("red", "cream", "orange"), "violet", 1.06), ground=False)
third = balloon(("teal", "cream"), "gold", 1.12)
for x in (-.34, .34):  # propellers of this balloon
    third.add(tube([((x * .6, .2, 0), .02), ((x, .24, 0), .02)], 4, "slate"), lathe([(.05, -.06), (.07, 0), (.03, .08)], 7, "gold").turn(x=90).move(x, .24, 0),
              hull([(-.2, .035, .01, 0), (0, .03, .012, 0), (.2, .035, .01, 0)], 4, "dark").turn(x=90).move(x, .24, -.08))
save("aerostat/third", third, ground=False)
last = balloon(("violet", "plum", "violet", "blossom"), "gold", 1.16)
last.add(*[ball(.05, "gold", 1).move(.96 * math.cos(t) * 1.06, 1.86, .96 * math.sin(t) * 1.06) for t in (math.tau * i / 12 for i in range(12))])
save("aerostat/fourth", last, ground=False)

# The pilot, who waves when the balloon is near the ground
body = lathe([(0, 0), (.1, .02), (.11, .14), (.07, .25), (0, .27)], 8, "orange").add(ball(.11, "skin", 2).move(0, .34, 0))
body.add(ball(.018, "black", 1).move(.04, .36, .1).both(), lathe([(.13, .38), (.12, .42), (.1, .44), (.08, .5), (0, .52)], 8, "wood"))
arm = tube([((.09, .2, 0), .03), ((.2, .14, .03), .026), ((.24, .2, .04), .03)], 5, "orange")
pilot = Figure("aerostat/figures/pilot").part("body", body).part("arm", arm, (.09, .2, 0), "body").part("other arm", arm.mirrored(), (-.09, .2, 0), "body")
pilot.clip("Idle", 3, {"body.RotationZ": [-3, 3, -3]}, loop=True)
pilot.clip("Wave", 1.2, {"body.PositionY": [0, .04, 0, .04, 0], "arm.RotationZ": [95, 60, 95, 60, 95], "other arm.RotationZ": [-95, -60, -95, -60, -95]}, loop=True)
pilot.save()

# The objects that the balloon passes, from low to high
save("aerostat/wind", Shape().add(*[tube([((math.cos(t) * r, math.sin(t) * r, 0), .035 + r * .03) for t, r in ((i * .55, .12 + i * .026) for i in range(13))], 5, "gold")]), ground=False)
lantern = lathe([(0, -.26), (.14, -.22), (.2, 0), (.14, .22), (0, .26)], 8, "gold").band("orange", 1, -.3, -.17).band("orange", 1, .17, .3)
save("aerostat/lantern", lantern, ground=False)
ship = hull([(.5, .05, .03, 0), (.2, .42, .07, 0), (-.2, .42, .07, 0), (-.5, .05, .03, 0)], 12, "slate").add(ball(.22, "sky", 2).size(1, .8, 1).move(0, .06, 0))
save("aerostat/ship", ship.add(*[ball(.04, "gold", 1).move(.36 * math.cos(t), -.04, .36 * math.sin(t)) for t in (math.tau * i / 8 for i in range(8))]), ground=False)
