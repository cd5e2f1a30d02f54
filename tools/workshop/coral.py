# The coral in the pictures of the sea. Its branches fork twice, and get lighter towards their ends.
from lowpoly import *

rng = random.Random(1)
shape, ends = Shape(), [(Vector((0, -.1, 0)), Vector((0, 1, 0)))]
for level, (count, length, radius) in enumerate(((5, .34, .08), (3, .22, .06), (2, .16, .045))):
    starts, ends = ends, []
    for start, way in starts:
        turn = rng.uniform(0, math.tau)
        for k in range(count):
            angle = turn + k * math.tau / count
            along = (way + Vector((math.cos(angle), .4, math.sin(angle))) * rng.uniform(.55, .85)).normalized()
            end = start + along * length
            shape.add(tube([(start, radius), (end, radius * .85), (end + along * radius * .7, radius * .45)], 6, mix("blossom", "cream", .2 * level)))
            ends.append((end, along))
save("coral", shape)
