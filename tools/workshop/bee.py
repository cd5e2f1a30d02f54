# The bee game: meadow, bee, wasps and honey. For content/bundles/bee.assets.
from strips import *
from lowpoly import _write_text


def tulip(paint, tall):
    shape = tube([((0, -.05, 0), .03), ((.02, tall * .5, 0), .026), ((0, tall, 0), .028)], 5, "leaf")
    leaf = plate([(0, 0), (.07, .12), (.05, .32), (0, .42), (-.04, .2)], .02, "lime").turn(x=-62)
    shape.add(leaf.copy().turn(y=70).move(0, .04, 0), leaf.turn(y=-110).move(0, .1, 0))
    cup = lathe([(.03, 0), (.12, .05), (.14, .15), (.1, .27)], 6, paint)
    return shape.add(cup.move(0, tall - .02, 0), lathe([(.09, 0), (0, .08)], 6, "gold").move(0, tall + .17, 0))


def daisy(paint, tall):
    shape = tube([((0, -.05, 0), .028), ((.03, tall * .5, 0), .024), ((0, tall, 0), .026)], 5, "leaf")
    petal = plate([(0, .05), (.06, .1), (.055, .24), (-.055, .24), (-.06, .1)], .02, paint).turn(x=-16)
    for i in range(8):
        shape.add(petal.copy().turn(y=45 * i).move(0, tall, 0))
    return shape.add(ball(.075, "gold", 2).size(1, .7, 1).move(0, tall + .03, 0))


far, middle, near, front = waves(4, .8, .6), waves(10, .4, .6), waves(7, .25), waves(15, .12)
flowers = [tulip("red", .7), tulip("rose", .55), tulip("violet", .62), daisy("white", .6), daisy("blossom", .75), daisy("cream", .5)]

clouds = [f for i, (x, y, size) in enumerate(((-6, 6.4, .6), (-.6, 8, .42), (4.6, 6, .7), (7.8, 8.3, .36), (-3, 4.4, .5)))
          for f in put("cloud-%d" % (i % 3 + 1), x, y, 5, size, 20 * i)]
for name, haze, sky in (("noon", "#8A94BE", ["#A3AAC9", "#919BC4", "#7F8CBD", "#6E7CB4", "#5F6DA9", "#525F9C", "#47538E"]),
                        ("afternoon", "#948CB8", ["#B5A4C4", "#A295C0", "#8E86B9", "#7A77B0", "#6869A5", "#585C98", "#4B508A"]),
                        ("rain", "#7B8FB8", ["#93A6C4", "#8196BD", "#6F86B4", "#5E76AA", "#50679E", "#445990", "#3A4D82"])):
    strip("pictures/bee/%s.png" % name, 1, clouds, haze=haze, pale=(.82, .68), low=0, pixels=768, behind=sky)
strip("pictures/bee/woods.png", .36, land(lambda x: far(x) + .5, ("pine", "leaf"), steep=.6, step=.8)
      + plant(3, ("tree-1", "tree-2", "pine-1"), 46, lambda x: far(x) + .4, (.4, .7)), haze="#7486B4", pale=(.68, .8), low=-1.2, pixels=1024)
hills = waves(19, .8, .5)
strip("pictures/bee/hills.png", .36, land(lambda x: hills(x) + .9, ("leaf", "grass"), steep=.6, step=.8, seed=5), haze="#7A8AB2", pale=(.62, .8), low=-1.2, pixels=1024)
strip("pictures/bee/trees.png", .34, land(lambda x: middle(x) + .3, ("grass", "leaf"), seed=4)
      + plant(2, ("tree-1", "tree-2", "blossom-1", "tree-1"), 15, lambda x: middle(x) + .25, (.75, 1.15)), haze="#6A80A2", pale=(.45, .55), low=-.9, pixels=1536)
strip("pictures/bee/bushes.png", .2, land(lambda x: near(x) + .1, ("grass", "lime"), seed=7)
      + plant(4, ["bush", "bush", "rock-1", *flowers[:3]], 24, lambda x: near(x) + .05, (.7, 1.1)), haze="#5B7F8C", pale=(.3, .4), low=-.7, pixels=1536)
strip("pictures/bee/flowers.png", .2, land(lambda x: front(x) - .1, ("leaf", "pine"), seed=9)
      + plant(6, [*flowers, "grass", "grass"], 34, lambda x: front(x) - .15, (.9, 1.4), (-.6, .8)), haze="#35566A", pale=(.25, .4), low=-.6, pixels=1536)

# The bee from creatures.py, with extra clips for hits, lost lives and gained lives
with open("tools/workshop/creatures.py") as script:
    exec(script.read().split("\n\n\n")[0].replace("creatures/bee", "bee/figures/bee").replace("bee.save()", ""))
bee.clip("Damage", .7, {"body.RotationX": {0: 0, .12: -34, .4: 14, .7: 0}, "body.Scale": {0: 1, .1: .85, .3: 1.08, .7: 1}}, next="Fly")
bee.clip("LifeUp", 1.1, {"body.RotationZ": {0: 0, 1.1: 360}, "body.Scale": {0: 1, .5: .7, 1.1: 1}}, next="Fly")
bee.clip("LifeDown", .9, {"body.PositionY": {0: 0, .25: .45, .5: 0, .68: .2, .9: 0}, "body.Scale": {0: 1, .25: 1.18, .9: 1}}, next="Fly")
bee.save()

# The wasp, an enemy. Its colours are dark and cold, because those of helpful objects are warm
body = hull([(.34, .1, .1, 0), (.2, .24, .24, 0), (-.02, .25, .25, 0), (-.1, .14, .14, .01), (-.2, .24, .23, 0), (-.5, .12, .12, -.04), (-.66, 0, 0, -.08)], 9, "slate")
body.band("night", 2, -.36, -.26).band("night", 2, -.5, -.43)
eye = ball(.09, "white", 2).size(.8, 1.1, .5).add(ball(.045, "black", 1).size(1, 1.2, .5).move(-.01, 0, .04)).turn(y=24).move(.13, .05, .27)
body.add(eye.both(), box(.15, .035, .05, "night").turn(z=26, y=20).move(.13, .18, .28).both())
wing = plate([(0, .06), (.34, .16), (.5, .02), (.3, -.1), (0, -.05)], .02, "sky")
wasp = Figure("bee/figures/wasp").part("body", body)
flap = [-20, 35] * 12 + [-20]
for side, shape, x in ("right", wing.turn(y=20, z=24).move(.08, .22, 0), .08), ("left", wing.mirrored(), -.08):
    wasp.part("wing " + side, shape, (x, .22, 0), "body", material="transparent", color="#C8DCFFA0")
wasp.clip("Fly", 1.6, {"body.PositionY": [0, .05, 0, -.05, 0], "wing right.RotationZ": flap, "wing left.RotationZ": [-v for v in flap]}, loop=True)
wasp.save()

# The butterflies that accompany the bee. A dark rim makes their wings recognisable from afar
body = hull([(.24, .02, .02, .01), (.14, .045, .045, 0), (-.22, .02, .02, 0)], 6, "dark")
body.add(tube([((.01, .01, .22), .01), ((.07, .04, .32), .008), ((.11, .05, .38), .014)], 4, "dark").both())
fore = [(0, .03), (0, .13), (.16, .36), (.34, .46), (.46, .4), (.42, .22), (.28, .04)]
hind = [(0, .06), (.26, .05), (.38, -.08), (.34, -.24), (.2, -.34), (.1, -.24), (0, -.08)]
wing = plate(fore, .014, "dark").add(plate(hind, .014, "dark").move(0, -.008, 0))
for outline, paint, middle, size in (fore, "orange", (.21, .23), .72), (hind, "gold", (.18, -.1), .7):
    wing.add(plate([(middle[0] + (x - middle[0]) * size, middle[1] + (z - middle[1]) * size) for x, z in outline], .034, paint))
wing.add(ball(.03, "cream", 1).size(1, .7, 1).move(.36, .004, .37))
butterfly = Figure("bee/figures/butterfly").part("body", body)
butterfly.part("wing right", wing, (0, 0, 0), "body").part("wing left", wing.mirrored(), (0, 0, 0), "body")
butterfly.clip("Fly", 1.2, {"body.PositionY": [0, .12, 0, -.06, 0], "wing right.RotationZ": [60, -20, 60, -20, 60], "wing left.RotationZ": [-60, 20, -60, 20, -60]}, loop=True)
butterfly.save()

drop = lathe([(0, -.34), (.2, -.27), (.29, -.1), (.27, .06), (.16, .24), (.05, .4), (0, .48)], 10, "gold")
save("bee/honey", drop.band("orange", 1, -.5, -.14).add(ball(.06, "cream", 2).size(.7, 1.2, .5).move(-.11, .04, -.23)), ground=False)
outline = [(0, -.42), (.2, -.22), (.38, .02), (.4, .2), (.3, .33), (.14, .34), (0, .2)]
heart = plate([(x, y) for x, y in outline + [(-x, y) for x, y in outline[-2:0:-1]]], .2, "red", bevel=.05).turn(x=-90)
save("bee/heart", heart, ground=False)

# The large flowers beside the path, which open when the player is calm
petal = plate([(0, 0), (.13, .12), (.27, .5), (.25, .82), (.1, 1), (-.1, 1), (-.25, .82), (-.27, .5), (-.13, .12)], .035, "white", bevel=.012)
petal.divide(2, .25).warp(lambda p: p + Vector((0, .16 * math.sin(p.z * 2.6) - .5 * p.x * p.x, 0)))
for name, tip, root, count in ("daisy", "white", "cream", 9), ("rose", "blossom", "rose", 6), ("aster", "violet", "plum", 11):
    save("bee/petal-" + name, petal.copy().paint(tip).paint(mix(tip, root, .6), lambda p, n: p.z < .45), ground=False)
    lines = ['<scene uses="game_host">', '  <object name="%s"><MeshRenderer mesh="models/bee/stalk.obj"/>' % name,
             '    <object name="head" rotation="-52 0 0"><object name="middle" position="0 0.04 0" scale="0.9"><MeshRenderer mesh="models/bee/middle.obj"/></object>']
    lines += ['      <object name="petal %d"><MeshRenderer mesh="models/bee/petal-%s.obj"/><FeedbackRotation from="-74 %d 0" to="-6 %d 0"/></object>'
              % (i + 1, name, 360 * i / count, 360 * i / count) for i in range(count)]
    _write_text("scenes/bee/figures/%s.scene.xml" % name, lines + ["    </object>", "  </object>", "</scene>"])
heart_of_it = ball(.34, "gold", 3).size(1, .6, 1).paint("orange", lambda p, n: p.y < .02)
save("bee/middle", heart_of_it.add(*[ball(.035, "cream", 1).move(.2 * math.cos(t * 2.4) * math.sqrt(t / 14), .2 - .006 * t, .2 * math.sin(t * 2.4) * math.sqrt(t / 14)) for t in range(14)]), ground=False)
stalk = tube([((0, -3.6, 0), .1), ((.12, -2.2, 0), .085), ((.1, -1, 0), .075), ((0, 0, 0), .08)], 6, "leaf")
leaf = plate([(0, 0), (.2, .3), (.22, .8), (0, 1.4), (-.22, .8), (-.2, .3)], .03, "lime", bevel=.01)
leaf.divide(2, .3).warp(lambda p: p + Vector((0, .3 * math.sin(p.z * 2) - .3 * p.z, 0)))
save("bee/stalk", stalk.add(leaf.copy().turn(x=-40, y=80).move(.1, -2.3, 0), leaf.copy().turn(x=-48, y=-100).size(.85).move(.12, -1.7, 0)), ground=False)
