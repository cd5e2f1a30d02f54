"""Draws strips of landscape for games with an orthographic camera: seamless images, as wide as the view, made of the
kit's models. Distant strips are paler.

    from strips import *
    hills = waves(1, .8)
    strip("pictures/plane/hills.png", .3, land(hills, "leaf") + plant(3, ("pine-1", "tree-1"), 24, hills), haze="#B98FB4", pale=.5)
"""
import os
import bpy
import lowpoly
from lowpoly import *

WIDE, HIGH = 160 / 9, 10  # size of the view, in the scene's units
TILT = turning(-9)  # the models are seen a little from above
SUN, SKY = Vector((.52, -.59, .62)), Vector((-.81, -.34, .47))  # directions of the lights, as in kit/Dawn


def waves(seed, height, roughness=.6):
    """Returns a seamless line, as a function height(x)."""
    rng = random.Random(seed)
    parts = [(k, height * roughness ** k * rng.uniform(.5, 1), rng.uniform(0, math.tau)) for k in range(1, 8)]
    return lambda x: sum(a * math.sin(x / WIDE * math.tau * k + t) for k, a, t in parts)


def land(line, paint, depth=5, step=.55, steep=.5, seed=1):
    """Returns hills that slope down towards the viewer from a ridge along the line."""
    def height(x, z):
        return line(x) - steep * max(depth / 2 - z - .8, 0) - 2 * max(z - depth / 2 + .8, 0)
    rng = random.Random(seed)
    colours = [mix(*paint, rng.random()) for _ in range(40)] if isinstance(paint, tuple) else [colour(paint)]
    shape = terrain(WIDE, depth, step, height, lambda x, y, z, steepness: rng.choice(colours), seed)
    return faces_of(shape)


def faces_of(shape):
    return [([Vector(v.co) for v in face.verts], [lowpoly._paints[face.material_index]] * len(face.verts)) for face in shape.mesh.faces]


_kit = {}


def kit(name):
    """Returns the faces of a model or a shape: the corners, and their colours including the baked light."""
    if isinstance(name, Shape):
        return faces_of(name)
    if name not in _kit:
        corners, colours, faces = [], [], []
        for line in open(os.path.join("content", name if "/" in name else "kit/models/%s.obj" % name)):
            words = line.split()
            if words and words[0] == "v":
                x, y, z, *rest = map(float, words[1:])
                corners.append(Vector((x, y, -z)))
                colours.append(Vector(rest))
            elif words and words[0] == "f":
                index = [int(word.split("/")[0]) - 1 for word in words[1:]]
                faces.append(([corners[i] for i in index], [colours[i] for i in index]))
        _kit[name] = faces
    return _kit[name]


def put(name, x, y=0, z=0, size=1, turn=0, flat=1):
    turned = turning(0, turn)
    return [([turned @ Vector((p.x, p.y * flat, p.z)) * size + Vector((x, y, z)) for p in points], colours) for points, colours in kit(name)]


def plant(seed, names, count, line, size=(.8, 1.2), depth=(0, 1.8), sink=.05):
    """Returns models or shapes that are scattered along a line, with roughly even distances."""
    rng = random.Random(seed)
    faces = []
    for i in range(count):
        x = ((i + rng.uniform(.1, .9)) / count - .5) * WIDE
        z = rng.uniform(*depth)
        faces += put(rng.choice(names), x, line(x) - sink, z, rng.uniform(*size), rng.uniform(0, 360))
    return faces


def _lit(normal):
    light = mix("#7A5A70", "#8C86C8", normal.y * .5 + .5) * .68
    for direction, value, strength in (SUN, "#FFD2A6", .85), (SKY, "#FFD6E6", .38):
        light = light + colour(value) * strength * max(-normal.dot(direction), 0)
    return light


def _linear(c):
    return c / 12.92 if c <= .04045 else ((c + .055) / 1.055) ** 2.4


def strip(name, part, faces, haze="#B98FB4", pale=.3, low=-1, pixels=2048, behind=None):
    """Draws a strip whose height is the fraction `part` of the view's. `low` is its lower edge. `pale` is the opacity
    of the haze, or a pair for the top and the bottom. `behind` has the colours of an opaque background, from bottom
    to top."""
    high = HIGH * part
    pale = pale if isinstance(pale, tuple) else (pale, pale)
    corners, colours, indices = [], [], []
    for points, paints in faces:
        points = [TILT @ p for p in points]
        normal = (points[1] - points[0]).cross(points[-1] - points[0]).normalized()
        if normal.z > 0:
            normal = -normal
        light = _lit(normal)
        for shift in (-WIDE, 0, WIDE):
            if max(p.x for p in points) + shift < -WIDE / 2 - .1 or min(p.x for p in points) + shift > WIDE / 2 + .1:
                continue
            indices.append(range(len(corners), len(corners) + len(points)))
            for p, paint in zip(points, paints):
                corners.append((p.x + shift, p.y, -p.z))
                up = min(max((p.y - low) / high, 0), 1)
                seen = Vector([min(c * l, 1) for c, l in zip(paint, light)]).lerp(colour(haze), pale[1] + (pale[0] - pale[1]) * up)
                colours.append([*map(_linear, seen), 1])
    for i, (below, above) in enumerate(zip(behind or [], (behind or [])[1:])):
        y = [low + high * (i + j) / (len(behind) - 1) for j in (0, 1)]
        y = [y[0] - (i == 0), y[1] + (i == len(behind) - 2)]  # overlap, because edges are half transparent
        indices.append(range(len(corners), len(corners) + 4))
        corners += [(-WIDE, y[0], -90), (WIDE, y[0], -90), (WIDE, y[1], -90), (-WIDE, y[1], -90)]
        colours += [[*map(_linear, colour(c)), 1] for c in (below, below, above, above)]
    _draw(os.path.join(lowpoly.CONTENT, name), corners, colours, indices, low + high / 2, high, pixels)


def _draw(path, corners, colours, indices, middle, high, pixels):
    scene = bpy.context.scene
    for old in list(bpy.data.objects):
        bpy.data.objects.remove(old)
    mesh = bpy.data.meshes.new("strip")
    mesh.from_pydata(corners, [], [list(i) for i in indices])
    paint = mesh.color_attributes.new("paint", "FLOAT_COLOR", "POINT")
    paint.data.foreach_set("color", [c for each in colours for c in each])
    material = bpy.data.materials.new("own light")
    material.use_nodes = True
    nodes, links = material.node_tree.nodes, material.node_tree.links
    nodes.clear()
    read, shine, out = nodes.new("ShaderNodeVertexColor"), nodes.new("ShaderNodeEmission"), nodes.new("ShaderNodeOutputMaterial")
    read.layer_name = "paint"
    links.new(read.outputs[0], shine.inputs[0])
    links.new(shine.outputs[0], out.inputs[0])
    mesh.materials.append(material)
    scene.collection.objects.link(bpy.data.objects.new("strip", mesh))

    camera = bpy.data.cameras.new("view")
    camera.type, camera.ortho_scale, camera.clip_end = "ORTHO", max(WIDE, high), 300
    view = bpy.data.objects.new("view", camera)
    view.location = (0, middle, 100)
    scene.collection.objects.link(view)
    scene.camera = view

    scene.render.engine = "CYCLES"
    scene.cycles.samples, scene.cycles.use_denoising, scene.cycles.use_adaptive_sampling = 24, False, False
    scene.cycles.max_bounces = 0
    scene.render.film_transparent = True
    scene.render.resolution_x, scene.render.resolution_y = pixels, round(pixels * high / WIDE)
    scene.view_settings.view_transform = "Standard"
    scene.render.image_settings.file_format, scene.render.image_settings.color_mode = "PNG", "RGBA"
    scene.render.image_settings.compression = 100
    os.makedirs(os.path.dirname(path), exist_ok=True)
    scene.render.filepath = os.path.abspath(path)
    bpy.ops.render.render(write_still=True)
    print("%s: %d KB" % (path, os.path.getsize(path) / 1024))
