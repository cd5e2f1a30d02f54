# The mage of the defense games, mostly seen from behind. For content/, which all games share.
from lowpoly import *

robe = lathe([(0, .02), (.62, 0), (.56, .16), (.4, .62), (.3, 1.05), (.2, 1.2), (0, 1.22)], 12, "blue").rough(.012)
robe.band("gold", 1, .06, .14)
head = ball(.21, "skin", 2).size(1, 1.05, 1).move(0, 1.36, .02)
beard = lathe([(0, -.34), (.1, -.16), (.15, 0), (0, .06)], 7, "white").turn(x=-14).move(0, 1.3, .14)
collar = lathe([(.25, 1.12), (.29, 1.19), (.17, 1.25)], 10, "gold")
brim = lathe([(.44, 1.45), (.46, 1.48), (.2, 1.53), (0, 1.53)], 12, "blue")
crown = tube([((0, 1.5, 0), .24), ((0, 1.76, -.02), .16), ((.02, 1.98, -.1), .085), ((.05, 2.1, -.22), .02)], 9, "blue")
crown.band("gold", 1, 1.56, 1.64)
sleeve = tube([((.24, 1.1, 0), .1), ((.42, .98, .2), .12), ((.5, 1.0, .4), .15)], 7, "blue")
hand = ball(.075, "skin", 2).move(.51, 1.02, .47)
staff = tube([((.53, .1, .5), .03), ((.53, 1.2, .5), .035), ((.52, 1.78, .5), .03)], 6, "wood")
for turn in range(3):
    staff.add(tube([((0, 1.76, 0), .028), ((.11, 1.9, 0), .022), ((.09, 2.06, 0), .012)], 5, "wood").turn(y=turn * 120).move(.52, 0, .5))
left = tube([((-.24, 1.1, 0), .1), ((-.44, .86, .08), .11), ((-.46, .72, .2), .14)], 7, "blue").add(ball(.07, "skin", 2).move(-.46, .68, .24))

mage = Figure("kit/mage")
mage.part("body", robe.add(collar), (0, 0, 0)).part("head", head.add(beard, brim, crown), (0, 1.25, 0), "body")
mage.part("arm right", sleeve.add(hand, staff), (.24, 1.1, 0), "body").part("arm left", left, (-.24, 1.1, 0), "body")
mage.clip("Idle", 4, {"body.ScaleY": [1, 1.015, 1], "head.RotationX": [0, 3, 0], "arm right.RotationX": [0, -2, 0],
                      "arm left.RotationZ": [0, -4, 0]}, loop=True)
mage.clip("Attack", .9, {
    "arm right.RotationX": {0: 0, .22: -28, .4: 42, .6: 30, .9: 0}, "arm left.RotationZ": {0: 0, .3: -35, .9: 0},
    "body.RotationX": {0: 0, .22: -5, .42: 9, .9: 0}}, next="Idle", events={.4: "InstantiateCast"})
mage.way("Attack", "attack")
mage.save(ground=True)

# The heads of the staff, one for each level of points. The spell burns in the middle.
def arc(radius, low, high, thick, paint):
    """Returns a part of a ring around z, with thinner ends. 0 degrees is the top."""
    steps = [low + (high - low) * i / 12 for i in range(13)]
    return tube([((radius * math.sin(math.radians(a)), radius * math.cos(math.radians(a)), 0), thick * math.sin(math.pi * (.08 + .84 * i / 12)))
                 for i, a in enumerate(steps)], 6, paint)


def around(shape, radius, *angles):
    """Returns copies of an upright shape on a circle, pointing outwards at these angles."""
    made = Shape()
    for angle in angles:
        made.add(shape.copy().move(0, radius, 0).turn(z=-angle))
    return made


moon = arc(.4, 50, 310, .055, "gold")
save("kit/staff-moon", moon.copy(), ground=False)
crystal = lathe([(0, -.06), (.075, .06), (.05, .26), (0, .34)], 5, "sky")
save("kit/staff-crystals", moon + around(crystal, .42, 78, 125, -125, -78) + around(crystal.copy().size(.8), .42, 180), ground=False)
feathers = Shape()
for i, (angle, long) in enumerate(((48, .8), (70, .72), (92, .6), (114, .46))):
    feather = plate([(-.05, 0), (.05, 0), (.09, .5), (0, 1), (-.07, .55)], .05, mix("cream", "gold", i * .3)).turn(x=-90)
    feathers.add(feather.size(1.2, long, 1).move(0, .38, -.02 * i).turn(z=-angle))
star = plate([(r * math.sin(i * math.pi / 5), r * math.cos(i * math.pi / 5)) for i, r in enumerate((.17, .07) * 5)], .06, "gold").turn(x=-90)
save("kit/staff-wings", moon + feathers.both() + star.move(0, -.5, -.04), ground=False)
