# The plane: its landscape, the plane itself, and the clouds that it must avoid. For content/bundles/plane.assets.
from strips import *

far, middle, near, front = waves(3, .9, .62), waves(8, .5, .6), waves(5, .3), waves(12, .16)

clouds = [f for i, (x, y, size) in enumerate(((-6.5, 5.4, .55), (-1, 7.6, .45), (4.2, 5.2, .7), (7.6, 8.2, .38), (-3.4, 3.4, .7), (1.4, 2.7, .5)))
          for f in put("cloud-%d" % (i % 3 + 1), x, y, 5, size, 20 * i)]
for name, haze, sky in (("dawn", "#A87BAC", ["#C29AB2", "#B08AAF", "#9779A9", "#7D6BA2", "#665E9A", "#565090", "#4A4687"]),
                        ("evening", "#8C74B4", ["#9F86B6", "#8A79B0", "#7269A6", "#5D5B9B", "#4C4F8F", "#404583", "#373B76"]),
                        ("mist", "#8E9CBC", ["#B3AEC2", "#9BA2BE", "#8292B5", "#6B80AA", "#586E9E", "#495E90", "#3D4F80"])):
    strip("pictures/plane/%s.png" % name, 1, clouds, haze=haze, pale=(.8, .62), low=0, pixels=768, behind=sky)
strip("pictures/plane/mountains.png", .36, land(lambda x: far(x) + .8, ("stone", "violet"), steep=.6, step=.8), haze="#B08AB4", pale=(.65, .85), low=-1.2, pixels=1024)
peaks = waves(21, 1.1, .75)
strip("pictures/plane/peaks.png", .36, land(lambda x: peaks(x) + .5, ("slate", "stone"), steep=.6, step=.7, seed=5), haze="#9186BA", pale=(.6, .85), low=-1.2, pixels=1024)
strip("pictures/plane/hills.png", .29, land(lambda x: middle(x) + .4, ("grass", "pine"), seed=4)
      + plant(2, ("pine-1", "pine-2", "pine-3", "pine-1", "tree-1"), 34, lambda x: middle(x) + .3, (.35, .6)), haze="#A57CA5", pale=(.55, .7), low=-.9, pixels=1536)
strip("pictures/plane/meadow.png", .23, land(lambda x: near(x) + .1, ("grass", "leaf"), seed=7)
      + plant(4, ("tree-1", "tree-2", "blossom-1", "blossom-2", "pine-2"), 14, lambda x: near(x) + .05, (.45, .7)), haze="#86699A", pale=(.35, .45), low=-.7, pixels=2048)
strip("pictures/plane/ground.png", .11, land(lambda x: front(x), ("leaf", "pine"), seed=9)
      + plant(6, ("bush", "rock-1", "rock-2", "grass", "flower-1", "flower-2", "bush", "grass"), 28, lambda x: front(x) - .05, (.6, 1), (-.6, .8)),
      haze="#4E3768", pale=(.25, .4), low=-.5, pixels=2048)

body = hull([(1.0, .2, .2, 0), (.92, .27, .27, 0), (.45, .3, .32, .02), (-.1, .28, .31, .03), (-.75, .14, .19, .08),
             (-1.25, .05, .1, .13)], 10, "red")
body.band("cream", 2, .78, 1.1).paint("cream", lambda p, n: n.y < -.5)
cockpit = hull([(.42, .14, .02, .28), (.26, .2, .17, .3), (-.12, .2, .18, .3), (-.42, .1, .03, .28)], 8, "sky")
cockpit.band("cream", 2, .08, .13)
wing = plate([(.2, .52), (1.35, .4), (1.5, .25), (1.42, -.02), (.2, -.12)], .09, "red", bevel=.03)
wing.band("cream", 0, 1.05, 1.2).warp(lambda p: p + Vector((0, p.x * .1, 0))).move(0, -.1, 0)
tail = plate([(.03, -.88), (.5, -1.05), (.52, -1.22), (.03, -1.25)], .05, "red", bevel=.015).band("cream", 0, .38, .6).move(0, .15, 0)
fin = plate([(0, -.8), (.42, -1.12), (.45, -1.3), (0, -1.28)], .06, "red", bevel=.02).band("cream", 0, .3, .6)
fin.turn(z=90).move(0, .16, 0)
leg = tube([((.3, -.05, .4), .035), ((.4, -.48, .45), .03)], 5, "slate")
wheel = lathe([(0, -.05), (.12, -.05), (.14, 0), (.12, .05), (0, .05)], 9, "dark").turn(z=90).move(.42, -.5, .45)
body.add(cockpit, wing.both(), tail.both(), fin, leg.both(), wheel.both())

blade = hull([(.08, .03, .02, 0), (.3, .07, .015, 0), (.52, .05, .01, 0)], 4, "wood").turn(x=-90)
propeller = blade + blade.copy().turn(z=120) + blade.copy().turn(z=240)
propeller.add(lathe([(.11, 0), (.08, .1), (0, .16)], 8, "gold").turn(x=90))

plane = Figure("plane/figures/plane")
plane.part("body", body).part("propeller", propeller.move(0, 0, 1.02), at=(0, 0, 1.02), under="body")
plane.clip("Fly", 3, {"body.PositionY": [0, .08, 0, -.08, 0], "body.RotationZ": [-5, 5, -5],
                      "propeller.RotationZ": {0: 0, 3: 360 * 9}}, loop=True)
plane.save()

# The thundercloud. Its colours are dark and cold, because those of helpful objects are warm
puffs = Shape()
for i, (x, y, z, radius) in enumerate(((0, .05, 0, .36), (.36, -.02, .02, .25), (-.36, -.03, 0, .27), (.12, .24, .05, .24), (-.18, .2, .04, .22))):
    puffs.add(ball(radius, mix("slate", "plum", .25 * (i % 3)), 2).size(1.1, .9, .8).rough(.03, i).move(x, y, z))
eye = ball(.07, "white", 2).size(1, 1.1, .4).add(ball(.036, "black", 1).size(1, 1.2, .5).move(-.01, -.01, -.03)).move(.13, .02, -.31)
brow = box(.17, .035, .05, "night").turn(z=24).move(.14, .115, -.33)
bolt = plate([(0, .16), (.1, .16), (.05, .03), (.11, .03), (-.03, -.2), (.01, -.03), (-.05, -.03)], .04, "sky").turn(x=-90).move(0, -.42, 0)
storm = Figure("plane/figures/storm").part("cloud", puffs.add(eye.both(), brow.both())).part("bolt", bolt, (0, -.3, 0), "cloud")
storm.clip("Grumble", 2.4, {"cloud.RotationZ": [-4, 4, -4], "cloud.ScaleY": [1, .94, 1], "bolt.RotationZ": [8, -8, 8]}, loop=True)
storm.save()
