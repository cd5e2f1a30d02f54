# The forest: enchanted creatures, and the glade. For content/bundles/forest.assets.
import os
import random

from lowpoly import *
from lowpoly import _write_text
from floor import floor

# The creatures, which are friendly and only look grim because of the spell
def eyes(x, y, z, size):
    eye = ball(size, "white", 3).size(1, 1.15, .55).add(ball(size * .62, "black", 2).size(1, 1.2, .6).move(0, 0, size * .35))
    return eye.add(ball(size * .22, "white", 1).size(1, 1, .4).move(size * .2, size * .3, size * .7)).turn(x=-8, y=18).move(x, y, z).both()


def creature(name, body, face, top, joint):
    foot = ball(.13, "bark", 2).size(.9, .6, 1.35).move(.17, .07, .04)
    arm = tube([((.36, .46, .05), .06), ((.47, .34, .12), .05), ((.49, .24, .2), .07)], 6, "bark")
    it = Figure("forest/figures/" + name)
    it.part("body", body, (0, .1, 0)).part("face", face, (0, .1, 0), "body", material="plain").part("top", top, joint, "body")
    it.part("arm right", arm, (.36, .46, .05), "body").part("arm left", arm.mirrored(), (-.36, .46, .05), "body")
    it.part("foot right", foot, (.17, .3, 0)).part("foot left", foot.mirrored(), (-.17, .3, 0))
    swing = [34, 0, -34, 0, 34]
    back = [-v for v in swing]
    it.clip("Walk", .9, {
        "foot right.RotationX": swing, "foot left.RotationX": back, "foot right.PositionY": [0, 0, 0, .08, 0],
        "foot left.PositionY": [0, .08, 0, 0, 0], "arm right.RotationX": back, "arm left.RotationX": swing,
        "body.PositionY": [0, .07, 0, .07, 0], "body.RotationZ": [0, 7, 0, -7, 0], "body.RotationX": [7, 7],
        "top.RotationX": [-12, 10, -12, 10, -12]}, loop=True)
    it.clip("Held", 1.2, {
        "body.PositionY": {0: 0, .3: .35, .9: .35, 1.2: 0}, "foot right.PositionY": {0: 0, .3: .35, .9: .35, 1.2: 0},
        "foot left.PositionY": {0: 0, .3: .35, .9: .35, 1.2: 0}, "arm right.RotationZ": {0: 0, .3: 60, .9: 60, 1.2: 0},
        "arm left.RotationZ": {0: 0, .3: -60, .9: -60, 1.2: 0}, "body.RotationZ": {0: 0, .4: 8, .8: -8, 1.2: 0}}, next="Walk")
    jump = {0: 0, .12: 0, .35: .6, .6: 0, .7: 0}
    it.clip("Hit", .7, {
        "body.ScaleY": {0: 1, .12: .75, .32: 1.2, .5: .95, .7: 1}, "body.ScaleX": {0: 1, .12: 1.2, .32: .9, .7: 1},
        "body.PositionY": jump, "foot right.PositionY": jump, "foot left.PositionY": jump, "arm right.RotationZ": {0: 0, .3: 95, .7: 60},
        "arm left.RotationZ": {0: 0, .3: -95, .7: -60}}, next="Home", events={.3: "TurningAround"})
    hop = [0, .38, 0]
    it.clip("Home", .55, {
        "body.PositionY": hop, "foot right.PositionY": hop, "foot left.PositionY": hop, "body.RotationX": [4, -6, 4],
        "arm right.RotationZ": [60, 95, 60], "arm left.RotationZ": [-60, -95, -60], "top.RotationX": [14, -22, 14]}, loop=True)
    it.way("Held", "HitEffectTrigger", "Walk").way("Hit", "HitTrigger", "Walk").way("Hit", "HitTrigger", "Held")
    it.save(ground=True)


moss = lathe([(0, .12), (.3, .14), (.43, .34), (.42, .6), (.32, .84), (.17, .98), (0, 1.02)], 12, "leaf").rough(.02)
moss.stamp("lime", oval(0, .36, .27, .22))
face = eyes(.16, .68, .29, .115).add(ball(.055, "rose", 2).size(1, .7, .4).turn(y=35).move(.28, .53, .32).both())
ear = plate([(0, 0), (.1, .16), (.09, .4), (0, .56), (-.08, .38), (-.08, .14)], .05, "lime", bevel=.014).turn(x=-82, z=-20).move(.14, .9, 0)
creature("mossling", moss, face, ear.both(), (0, .92, 0))

stem = lathe([(0, .12), (.31, .14), (.37, .34), (.32, .62), (.26, .8), (0, .84)], 12, "cream").rough(.012)
face = eyes(.14, .56, .28, .105).add(ball(.05, "rose", 2).size(1, .7, .4).turn(y=35).move(.25, .42, .29).both())
cap = lathe([(0, .72), (.5, .74), (.56, .82), (.46, 1.02), (.26, 1.16), (0, 1.2)], 13, "red")
for i, (angle, height, out) in enumerate(((20, .98, .45), (95, 1.06, .36), (170, .96, .47), (250, 1.04, .39), (320, .93, .5))):
    cap.add(ball(.085, "cream", 1).size(1, .6, 1).move(0, height, out).turn(y=angle))
creature("mushling", stem, face, cap, (0, .78, 0))

# The glade, which is flat where the creatures walk, and the forest around it
rng = random.Random(5)


def height(x, z):
    return max(abs(z) - 13.5, 0) ** 1.15 * .16 + max(x - 32, 0) * .14


def ground(x, y, z, steep):
    worn = max(0, 1 - (abs(z) / 11) ** 4)
    return mix(mix("pine", "leaf", rng.uniform(0, .3)), mix("pine", "grass", rng.uniform(.42, .58)), worn)


save("forest/glade", terrain(110, 96, 3, height, ground), ground=False)
save("forest/floor", floor(5, (mix("grass", "pine", .3), mix("sand", "grass", .35)), ("white", "blossom", "gold", "violet")), ground=False)

lines, placed = ["<scene>", '  <object name="woods">'], []
while len(placed) < 120:
    x, z = rng.uniform(2, 88), rng.uniform(-44, 44)
    if (abs(z) < 15 + rng.uniform(0, 2) and x < 73) or any((x - a) ** 2 + (z - b) ** 2 < 9 for a, b in placed):
        continue
    placed.append((x, z))
    kind = rng.choice(("pine-1", "pine-2", "pine-3", "pine-1", "pine-2", "tree-1", "tree-2"))
    lines.append('    <object position="%.1f %.2f %.1f" rotation="0 %d 0" scale="%.1f"><MeshRenderer mesh="kit/models/%s.obj"/></object>'
                 % (x, height(x - 35, z) - .1, z, rng.randrange(360), rng.uniform(3, 5.2), kind))
for _ in range(46):
    x, side = rng.uniform(1, 66), rng.choice((-1, 1))
    kind = rng.choice(("bush", "grass", "flower-1", "flower-2", "rock-1", "rock-3", "mushroom", "grass"))
    lines.append('    <object position="%.1f 0 %.1f" rotation="0 %d 0" scale="%.1f"><MeshRenderer mesh="kit/models/%s.obj"/></object>'
                 % (x, side * rng.uniform(11, 14.5), rng.randrange(360), rng.uniform(1.4, 2.4), kind))
_write_text("scenes/forest/Woods.scene.xml", lines + ["  </object>", "</scene>"])

# Vines around a group. They grow from the bottom up, so the texture coordinate v stores the height.
vines = Shape()
for i in range(7):
    start, wind = i * math.tau / 7, 1 if i % 2 else -1
    places = []
    for step in range(15):
        part = step / 14
        angle, out = start + wind * part * 2.4, 1.12 - .5 * part ** 3 + .1 * math.sin(part * 9 + i)
        places.append(((math.cos(angle) * out, part * (1.5 + .14 * (i % 3)), math.sin(angle) * out), .085 * (1 - part) + .018))
        if step % 3 == 2:
            leaf_ = plate([(0, 0), (.1, .13), (.07, .3), (0, .4), (-.07, .3), (-.1, .13)], .03, ("lime", "leaf", "grass")[step % 4 % 3])
            vines.add(leaf_.turn(x=-35 - 30 * part, y=-math.degrees(angle) + 90 + 40 * wind).move(*places[-1][0]))
        if step in (7, 13):
            flower = ball(.07, "gold", 1)
            for petal in range(5):
                flower.add(ball(.085, ("blossom", "white", "rose")[i % 3], 1).size(1, 1, .5).move(0, .11, 0).turn(z=petal * 72))
            vines.add(flower.turn(y=90 - math.degrees(angle)).move(*[c * 1.08 for c in places[-1][0]]))
    vines.add(tube(places, 5, mix("leaf", "pine", .2 * (i % 3))))
save("forest/vines", vines, ground=False)


def grow_by_height(name):
    """Sets the texture coordinate v of a model: 0 at its lowest point, 1 at its highest."""
    path = os.path.join(CONTENT, model(name))
    with open(path) as file:
        lines = file.read().splitlines()
    heights = [float(line.split()[2]) for line in lines if line.startswith("v ")]
    low, high = min(heights), max(heights)
    with open(path, "w") as file:
        for line in lines:
            if line.startswith("v "):
                line += "\nvt 0 %.2f" % ((float(line.split()[2]) - low) / (high - low))
            elif line.startswith("f "):
                line = " ".join(["f"] + [corner.replace("//", "/%s/" % corner.split("/")[0]) for corner in line.split()[1:]])
            print(line, file=file)


grow_by_height("forest/vines")
