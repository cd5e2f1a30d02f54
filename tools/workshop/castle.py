# The castle: clockwork toy soldiers, and the wall that they attack. For content/bundles/castle.assets.
import random

from lowpoly import *
from lowpoly import _write_text
from floor import floor


def soldier(name, coat, trim):
    body = lathe([(0, .28), (.3, .3), (.32, .5), (.27, .85), (.1, .92), (0, .92)], 10, coat)
    body.band(trim, 1, .46, .54).add(ball(.035, "gold", 1).move(.08, .7, .29).both(), ball(.035, "gold", 1).move(.09, .6, .3).both())
    key = plate(oval(0, 0, .11, .07, 8), .04, "gold", bevel=.01).turn(x=90)
    body.add(tube([((0, .62, -.26), .025), ((0, .62, -.44), .025)], 5, "gold"), key.copy().move(.1, .62, -.46), key.move(-.1, .62, -.46))
    head = ball(.26, "skin", 3).size(1, .95, .95).move(0, 1.1, 0)
    eye = ball(.055, "black", 2).size(1, 1.25, .5).add(ball(.018, "white", 1).move(.012, .022, .022)).turn(y=20).move(.1, 1.13, .225)
    cheek = ball(.05, "rose", 2).size(1, .75, .4).turn(y=35).move(.16, 1.03, .19)
    moustache = tube([((0, 1.04, .26), .03), ((.08, 1.02, .25), .026), ((.14, 1.06, .21), .008)], 5, "brown")
    hat = lathe([(.24, 1.24), (.25, 1.3), (.22, 1.68), (0, 1.72)], 10, "night").band(trim, 1, 1.25, 1.33)
    plume = ball(.08, trim, 1).size(.8, 1.6, .8).move(0, 1.78, .05)
    arm = tube([((.3, .82, 0), .075), ((.38, .62, .08), .065), ((.38, .54, .18), .07)], 6, coat)
    sword = box(.2, .035, .05, "gold").move(.39, .54, .27).add(tube([((.39, .54, .22), .025), ((.39, .55, .34), .05), ((.39, .6, .8), .035), ((.39, .62, .92), 0)], 4, "sand"))
    leg = lathe([(0, 0), (.11, 0), (.1, .34), (0, .36)], 7, "cream").paint("dark", lambda p, n: p.y < .14).move(.13, 0, 0)

    it = Figure("castle/figures/" + name)
    it.part("body", body, (0, .3, 0)).part("head", head.add(hat, plume), (0, .92, 0), "body")
    it.part("face", eye.both().add(cheek.both(), moustache.both()), (0, .92, 0), "head", material="plain")
    it.part("arm right", arm.copy().add(sword), (.3, .82, 0), "body").part("arm left", arm.mirrored(), (-.3, .82, 0), "body")
    it.part("leg right", leg, (.13, .34, 0)).part("leg left", leg.mirrored(), (-.13, .34, 0))
    swing = [38, 0, -38, 0, 38]
    back = [-v for v in swing]
    it.clip("March", .9, {"leg right.RotationX": swing, "leg left.RotationX": back, "arm left.RotationX": swing, "arm right.RotationX": [-8, 8, -8],
                          "body.RotationY": [6, 0, -6, 0, 6], "body.PositionY": [0, .05, 0, .05, 0], "head.RotationZ": [3, 0, -3, 0, 3]}, loop=True)
    it.clip("Attack", 1.6, {"arm right.RotationX": {0: 0, .35: -110, .55: 35, .9: 20, 1.6: 0}, "body.RotationX": {0: 0, .35: -12, .55: 16, 1.6: 0}}, next="March")
    roll = {0: 0, .35: -80, .7: -200, 1: -360, 1.6: -360}
    small = {0: 1, .75: 1, 1: .01, 1.6: .01}
    tumble = {"body.RotationX": roll, "body.PositionY": {0: 0, .25: .9, .6: .2, .8: .4, 1: .1, 1.6: .1}, "body.PositionZ": {0: 0, 1: -1.2, 1.6: -1.2},
              "body.Scale": small, "leg right.Scale": small, "leg left.Scale": small, "leg right.RotationX": {0: 0, .4: 80, 1.6: 80},
              "leg left.RotationX": {0: 0, .4: 60, 1.6: 60}, "head.RotationZ": {0: 0, .3: 25, .6: -25, 1.6: 0}}
    for side in ("right", "left"):  # the legs move with the body
        for way in ("PositionY", "PositionZ"):
            tumble["leg %s.%s" % (side, way)] = tumble["body." + way]
    it.clip("Tumble", 1.6, tumble, events={.8: "ParticleSystem.Play", 1.55: "AnimationController.Death"})
    it.way("Attack", "Attack", "March").way("Tumble", "isDie")
    it.save(ground=True)


soldier("guard", "red", "cream")
soldier("drummer", "teal", "gold")

# The wall, and the parts of it that can fall off
rng = random.Random(3)
merlon = box(.95, .85, .8, "stone", bevel=.07).move(0, .42, 0).add(box(1.1, .16, .95, "slate", bevel=.04).move(0, .88, 0))
save("castle/merlon", merlon, ground=False)
save("castle/brick", box(.42, .36, .42, "stone", bevel=.05), ground=False)
wall = box(26, 1.5, 1.2, "stone", bevel=.05).move(0, .75, 0)
for row in range(3):
    for i in range(17):
        if rng.random() < .6:
            wall.add(box(rng.uniform(.7, 1.2), .34, .1, mix("stone", "slate", rng.uniform(.1, .6)), bevel=.03).move(-12.2 + i * 1.5 + row % 2 * .7, .32 + row * .44, .6))
            wall.add(box(rng.uniform(.7, 1.2), .34, .1, mix("stone", "slate", rng.uniform(.1, .6)), bevel=.03).move(-12.2 + i * 1.5 + row % 2 * .7, .32 + row * .44, -.6))
save("castle/wall", wall, ground=True)
tower = lathe([(1.35, 0), (1.15, .5), (1.1, 3.1), (1.35, 3.4), (1.35, 3.9), (0, 3.9)], 12, "stone")
tower.add(lathe([(1.6, 3.85), (1.1, 4.7), (0, 6.3)], 12, "blue"), ball(.12, "gold", 2).move(0, 6.35, 0))
tower.add(plate([(0, 0), (.9, .18), (0, .4)], .03, "red").turn(x=-90).move(.03, 6.4, 0), tube([((0, 6.3, 0), .03), ((0, 6.9, 0), .02)], 5, "wood"))
save("castle/tower", tower, ground=True)
tent = lathe([(1.3, 0), (1.25, .8), (.6, 1.45), (0, 2.2)], 8, "cream").paint("red", lambda p, n: int(math.degrees(math.atan2(p.x, p.z)) // 45) % 2 == 0)
save("castle/tent", tent, ground=True)

rocket = lathe([(0, -.62), (.13, -.6), (.2, -.3), (.21, .15), (.13, .5), (0, .72)], 10, "cream").band("red", 1, -.28, .02).band("red", 1, .3, .8)
fin = plate([(.15, -.2), (.42, -.62), (.42, -.78), (.12, -.5)], .05, "blue").turn(x=-90)
for side in range(3):
    rocket.add(fin.copy().turn(y=side * 120))
save("castle/rocket", rocket.turn(x=90), ground=False)


def height(x, z):
    return max(abs(z) - 14, 0) ** 1.2 * .1 + max(x - 32, 0) * .1


def ground(x, y, z, steep):
    worn = max(0, 1 - (abs(z) / 11) ** 4)
    return mix(mix("leaf", "pine", rng.uniform(.35, .65)), mix("pine", "grass", rng.uniform(.5, .66)), worn).lerp(colour("slate"), .12)


save("castle/field", terrain(110, 96, 3, height, ground), ground=False)
save("castle/floor", floor(9, (mix("leaf", "pine", .3), mix("sand", "stone", .3)), ("red", "white", "blue"), free=6), ground=False)
lines, placed = ["<scene>", '  <object name="country">'], []
while len(placed) < 84:
    x, z = rng.uniform(9, 88), rng.uniform(-44, 44)
    if (abs(z) < 15.5 and x < 72) or any((x - a) ** 2 + (z - b) ** 2 < 14 for a, b in placed):
        continue
    placed.append((x, z))
    kind = rng.choice(("blossom-1", "blossom-2", "tree-1", "tree-2", "bush", "rock-2", "tree-1"))
    size = rng.uniform(2.8, 4.6) if kind[:3] in ("tre", "blo") else rng.uniform(2, 3.4)
    lines.append('    <object position="%.1f %.2f %.1f" rotation="0 %d 0" scale="%.1f"><MeshRenderer mesh="kit/models/%s.obj"/></object>'
                 % (x, height(x - 35, z) - .1, z, rng.randrange(360), size, kind))
for x, z in ((69, -9), (71, -3.5), (70, 3), (68.5, 9), (73, 7)):
    lines.append('    <object position="%g %.1f %g" rotation="0 %d 0" scale="1.7"><MeshRenderer mesh="models/castle/tent.obj"/></object>' % (x, height(x - 35, z), z, rng.randrange(360)))
_write_text("scenes/castle/Country.scene.xml", lines + ["  </object>", "</scene>"])
