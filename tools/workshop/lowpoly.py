"""Functions for scripts that make low-poly models: shapes, colours, baked light, and animated figures. README.md
explains how to use them.

Coordinates are the engine's: x right, y up, z forward. Rotations are in degrees: around z, then x, then y. A face has
one colour. `save` bakes the shade into its corners, so that it changes smoothly across the face."""
import math, os, random, runpy, sys
import bmesh
from mathutils import Matrix, Vector, noise
from mathutils.bvhtree import BVHTree

CONTENT = "content"  # the folder that `save` writes to; set by the command line

# The colours of the application's first animated scene, so that all models match.
PALETTE = dict(
    white="#F4EBE8", cream="#FFE6BC", sand="#D9BE8C", gold="#F7BE45", orange="#F08A3C", red="#D8453B", rose="#EE9DB6",
    blossom="#F3B3C6", violet="#8A6BC4", plum="#4E3768", night="#2C2347", blue="#4E86D8", sky="#8CC8EE", teal="#2F7F86",
    pine="#2C7069", leaf="#5FA75A", grass="#84B85C", lime="#B4D460", bark="#6B3F3B", wood="#A9714B", brown="#7A4B3E",
    stone="#9C93A8", slate="#5F5A78", asphalt="#5A5470", dark="#33293F", skin="#F0B58E", black="#221B2E")

noise.seed_set(1)  # makes a script write the same files each time
_paints = []  # colours by number; a face's material index is its colour's number


def colour(value):
    """Returns a colour as a vector 0..1. `value` is a name from the palette, "#RRGGBB" or three numbers."""
    if isinstance(value, str):
        value = PALETTE.get(value, value).lstrip("#")
        value = [int(value[i:i + 2], 16) / 255 for i in (0, 2, 4)]
    return Vector(value)


def mix(a, b, part):
    return colour(a).lerp(colour(b), part)


def paint_number(value):
    """Returns the `material_index` that gives a face this colour."""
    value = colour(value).freeze()
    if value not in _paints:
        _paints.append(value)
    return _paints.index(value)


class Shape:
    """A surface. Methods that change it also return it, so that calls can be chained. `+` joins two into a new one."""

    def __init__(self, points=(), faces=(), paint="white"):
        self.mesh = bmesh.new()
        points = [self.mesh.verts.new(p) for p in points]
        for face in faces:
            self.mesh.faces.new([points[i] for i in face])
        if faces:
            bmesh.ops.recalc_face_normals(self.mesh, faces=self.mesh.faces)
        self.paint(paint)

    def copy(self):
        other = Shape()
        other.mesh = self.mesh.copy()
        return other

    def __add__(self, other):
        return self.copy().add(other)

    def add(self, *others):
        for other in others:
            points = [self.mesh.verts.new(v.co) for v in other.mesh.verts]
            other.mesh.verts.index_update()
            for face in other.mesh.faces:
                made = self.mesh.faces.new([points[v.index] for v in face.verts])
                made.material_index = face.material_index
        self.mesh.normal_update()
        return self

    # Position and form

    def warp(self, function):
        """Moves every point to the position function(Vector). Can bend, taper and twist the shape."""
        for v in self.mesh.verts:
            v.co = function(v.co.copy())
        self.mesh.normal_update()
        return self

    def move(self, x=0, y=0, z=0):
        return self.warp(lambda p: p + Vector((x, y, z)))

    def turn(self, x=0, y=0, z=0):
        turned = turning(x, y, z)
        return self.warp(lambda p: turned @ p)

    def size(self, x, y=None, z=None):
        return self.warp(lambda p: Vector((p.x * x, p.y * (x if y is None else y), p.z * (x if z is None else z))))

    def mirrored(self):
        """Returns a copy that is mirrored at x = 0."""
        other = self.copy().size(-1, 1, 1)
        bmesh.ops.reverse_faces(other.mesh, faces=other.mesh.faces)
        return other

    def both(self):
        return self + self.mirrored()

    def rough(self, amount, seed=1):
        """Shifts the points a little. Points at the same position are shifted equally, so that seams stay closed."""
        shift = Vector((seed * 7.31, seed * 3.17, seed * 5.73))
        return self.warp(lambda p: p + noise.noise_vector(p * 2.3 / max(amount * 6, .2) + shift) * amount)

    def bevel(self, width, sharp=35, lighter=1.12):
        """Bevels the edges that are sharper than `sharp` degrees. The new faces are brighter, as if lit."""
        edges = [e for e in self.mesh.edges if e.calc_face_angle(0) > math.radians(sharp)]
        made = bmesh.ops.bevel(self.mesh, geom=edges, offset=width, offset_type="OFFSET", segments=1, profile=.5,
                               affect="EDGES", clamp_overlap=True, material=-1)
        for face in made["faces"]:
            face.material_index = paint_number([min(c * lighter, 1) for c in _paints[face.material_index]])
        self.mesh.normal_update()
        return self

    # Colour

    def paint(self, value, where=None):
        """Colours the faces for which where(centre, normal) is true, by default all."""
        number = paint_number(value)
        for face in self.mesh.faces:
            if not where or where(face.calc_center_median(), face.normal):
                face.material_index = number
        return self

    def cut(self, at, along):
        """Adds edges where the plane through `at` with the normal `along` crosses the surface."""
        geometry = self.mesh.verts[:] + self.mesh.edges[:] + self.mesh.faces[:]
        bmesh.ops.bisect_plane(self.mesh, geom=geometry, plane_co=at, plane_no=along, dist=1e-5)
        return self

    def divide(self, axis, step):
        """Cuts large faces into strips, because light is baked into their corners."""
        places = [v.co[axis] for v in self.mesh.verts]
        along = Vector([axis == i for i in range(3)])
        for i in range(1, round((max(places) - min(places)) / step)):
            self.cut(along * (min(places) + i * step), along)
        return self

    def band(self, value, axis, low, high):
        """Paints the part between two positions on an axis (0, 1, 2). Cuts faces at the borders."""
        along = Vector([axis == i for i in range(3)])
        self.cut(along * low, along).cut(along * high, along)
        return self.paint(value, lambda middle, normal: low < middle[axis] < high)

    def stamp(self, value, outline):
        """Paints a convex area of the side that faces z, such as a belly, a face or a sign. `outline` has its (x, y)
        corners. To paint another side, rotate the shape first, and back afterwards."""
        middle = sum((Vector((x, y, 0)) for x, y in outline), Vector()) / len(outline)
        inside = [f for f in self.mesh.faces if f.normal.z > .02]
        for (ax, ay), (bx, by) in zip(outline, outline[1:] + outline[:1]):
            a, along = Vector((ax, ay, 0)), Vector((by - ay, ax - bx, 0))
            if along.dot(middle - a) < 0:
                along = -along
            geometry = list(dict.fromkeys(e for f in inside for e in [*f.verts, *f.edges])) + inside
            made = bmesh.ops.bisect_plane(self.mesh, geom=geometry, plane_co=a, plane_no=along, dist=1e-5)["geom"]
            inside = [f for f in made if isinstance(f, bmesh.types.BMFace)
                      and along.dot(f.calc_center_median() - a) > 0]
        for face in inside:
            face.material_index = paint_number(value)
        return self

    def triangles(self):
        return sum(len(f.verts) - 2 for f in self.mesh.faces)


def turning(x=0, y=0, z=0):
    return (Matrix.Rotation(math.radians(y), 3, "Y") @ Matrix.Rotation(math.radians(x), 3, "X")
            @ Matrix.Rotation(math.radians(z), 3, "Z"))


# Solids, around the origin

def box(x, y, z, paint="white", bevel=0):
    shape = Shape(paint=paint)
    bmesh.ops.create_cube(shape.mesh, size=1)
    shape.paint(paint).size(x, y, z)
    return shape.bevel(bevel) if bevel else shape


def ball(radius, paint="white", detail=2):
    """Returns a ball with 80 triangles if `detail` is 2, or 320 if it is 3."""
    shape = Shape()
    bmesh.ops.create_icosphere(shape.mesh, subdivisions=detail, radius=radius)
    return shape.paint(paint)


def loft(rings, paint="white", caps=True):
    """Returns a surface that connects rings with the same number of points. A ring with one point makes a tip."""
    points, faces, count = [], [], max(len(r) for r in rings)
    starts = []
    for ring in rings:
        starts.append(len(points))
        points += ring
    for a, b, first, second in zip(starts, starts[1:], rings, rings[1:]):
        for i in range(count):
            j = (i + 1) % count
            face = [a + i, a + j] if len(first) > 1 else [a]
            faces.append(face + ([b + j, b + i] if len(second) > 1 else [b]))
    if caps:
        faces += [[s + i for i in range(count)] for s, r in ((starts[0], rings[0]), (starts[-1], rings[-1])) if len(r) > 1]
    return Shape(points, faces, paint)


def lathe(profile, sides=8, paint="white"):
    """Returns a solid of revolution around y, from (radius, height) pairs: towers, trunks, hats, wheels."""
    return loft([_ring(Vector((0, y, 0)), r, r, Vector((1, 0, 0)), Vector((0, 0, 1)), sides) for r, y in profile], paint)


def hull(sections, sides=8, paint="white", square=0):
    """Returns a body along z, from (z, half width, half height, height of its middle): planes, boats, fish, cars.
    `square` 1 makes the sections boxes, 0 ellipses."""
    rings = []
    for z, w, h, y in sections:
        ring = _ring(Vector((0, y, z)), w, h, Vector((1, 0, 0)), Vector((0, 1, 0)), sides)
        if square and len(ring) > 1:
            ring = [p.lerp(Vector((math.copysign(w, p.x), y + math.copysign(h, p.y - y), z)), square) for p in ring]
        rings.append(ring)
    return loft(rings, paint)


def tube(path, sides=6, paint="white"):
    """Returns a tube along ((x, y, z), radius) pairs: necks, tails, limbs, branches."""
    places = [Vector(p) for p, r in path]
    rings, side = [], Vector((1, 0, 0))
    for i, (_, radius) in enumerate(path):
        along = (places[min(i + 1, len(path) - 1)] - places[max(i - 1, 0)]).normalized()
        if abs(along.dot(side)) > .95:
            side = Vector((0, 0, 1))
        up = along.cross(side).normalized()
        side = up.cross(along)
        rings.append(_ring(places[i], radius, radius, side, up, sides))
    return loft(rings, paint)


def plate(outline, thickness, paint="white", bevel=0):
    """Returns a horizontal plate with this (x, z) outline: wings, fins, leaves."""
    count = len(outline)
    points = [(x, h, z) for h in (-thickness / 2, thickness / 2) for x, z in outline]
    faces = [[i, (i + 1) % count, (i + 1) % count + count, i + count] for i in range(count)]
    shape = Shape(points, faces + [range(count), range(count, 2 * count)], paint)
    return shape.bevel(bevel) if bevel else shape


def oval(x, y, a, b, corners=12):
    """Returns an elliptic outline for `stamp`."""
    return [(x + a * math.cos(i * math.tau / corners), y + b * math.sin(i * math.tau / corners)) for i in range(corners)]


def _ring(middle, a, b, x, y, sides):
    if not a and not b:
        return [middle]
    angles = [(i + .5) * math.tau / sides for i in range(sides)]
    return [middle + x * a * math.cos(t) + y * b * math.sin(t) for t in angles]


# Scenery

def terrain(width, depth, step, height, paint, seed=1):
    """Returns terrain of irregular triangles. `height` is a function of (x, z), `paint` of (x, y, z, steepness)."""
    rng = random.Random(seed)
    nx, nz = round(width / step), round(depth / step)
    points = []
    for j in range(nz + 1):
        for i in range(nx + 1):
            x, z = (i / nx - .5) * width, (j / nz - .5) * depth
            if 0 < i < nx and 0 < j < nz:
                x, z = x + rng.uniform(-.3, .3) * step, z + rng.uniform(-.3, .3) * step
            points.append((x, height(x, z), z))
    faces = []
    for j in range(nz):
        for i in range(nx):
            a, b = j * (nx + 1) + i, (j + 1) * (nx + 1) + i
            faces += [(a, b, a + 1), (b, b + 1, a + 1)] if rng.random() < .5 else [(a, b, b + 1), (a, b + 1, a + 1)]
    shape = Shape()
    points = [shape.mesh.verts.new(p) for p in points]
    for face in faces:
        shape.mesh.faces.new([points[i] for i in face])
    shape.mesh.normal_update()
    for face in shape.mesh.faces:
        x, y, z = face.calc_center_median()
        face.material_index = paint_number(paint(x, y, z, 1 - face.normal.y))
    return shape


def rock(radius, seed=1, paint="stone"):
    rng = random.Random(seed)
    shape = Shape([Vector([rng.gauss(0, 1) for _ in range(3)]).normalized() * radius * rng.uniform(.8, 1.1)
                   for _ in range(16)])
    made = bmesh.ops.convex_hull(shape.mesh, input=shape.mesh.verts)
    bmesh.ops.delete(shape.mesh, geom=[v for v in made["geom_interior"] if v.is_valid], context="VERTS")
    return shape.size(1.15, .75, 1).move(0, radius * .35, 0).paint(paint)


def pine(height=1.4, seed=1, paint="pine"):
    rng = random.Random(seed)
    shape = lathe([(.05 * height, -.05), (.04 * height, .3 * height)], 6, "bark")
    for i, (radius, low, top) in enumerate(((.27, .2, .58), (.22, .42, .78), (.16, .64, 1))):
        tier = lathe([(radius * .55, .05), (radius, 0), (0, top - low)], 8, mix(paint, "lime", .1 * i)).rough(.03, seed + i)
        shape.add(tier.turn(rng.uniform(-4, 4), rng.uniform(0, 360), rng.uniform(-4, 4)).move(0, low, 0).size(height))
    return shape


def tree(height=1.4, seed=1, paint="leaf", crowns=4):
    rng = random.Random(seed)
    bend = rng.uniform(-.05, .05)
    shape = tube([((0, -.05, 0), .05), ((bend, .28, 0), .036), ((0, .6, bend), .03)], 6, "bark")
    for i in range(crowns):
        angle, out = i * math.tau / max(crowns - 1, 1) + seed, .17 if i else 0
        crown = ball(.27 if not i else rng.uniform(.15, .2), mix(paint, "cream", rng.uniform(0, .12)), 2).size(1, .85, 1)
        shape.add(crown.rough(.04, seed + i).move(math.cos(angle) * out, .72 if not i else rng.uniform(.55, .68), math.sin(angle) * out))
    return shape.size(height)


def house(walls, roof, wide=1.5, deep=1.7, high=1.0):
    """Returns a house whose door faces -z."""
    w, top = wide / 2, high + wide * .42
    shape = plate([(-w, -.1), (w, -.1), (w, high), (0, top), (-w, high)], deep, walls, .03).turn(x=-90)
    o, d = w + .16, .12  # the roof's overhang and thickness
    fall = (top - high) / w
    shape.add(plate([(-o, top - fall * o + .02), (0, top + .02), (o, top - fall * o + .02), (o, top - fall * o + d), (0, top + d + .05),
                     (-o, top - fall * o + d)], deep + .3, roof, .025).turn(x=-90))
    shape.add(box(.22, .6, .22, "brown").move(w * .5, top - .05, deep * .22), box(.28, .08, .28, "stone").move(w * .5, top + .27, deep * .22))
    front = -deep / 2
    shape.add(box(.34, .62, .06, "teal").move(-w * .4, .31, front), box(.5, .08, .3, "stone").move(-w * .4, .03, front - .12))

    def window(x, y, z, turned=0):
        frame = box(.4, .42, .05, "white") + box(.28, .3, .07, "gold") + box(.46, .05, .14, "white").move(0, -.22, 0)
        shape.add(frame.turn(y=turned).move(x, y, z))
    window(w * .45, .55, front)
    window(0, high + .02, front)
    window(w, .55, 0, 90)
    window(-w, .55, 0, 90)
    return shape


# Light and files

SHADE = Vector((.5, .4, .66))  # factor for colours in full shade, which makes shadows violet
_directions = []
for _i in range(64):  # directions that are spread evenly over a sphere
    _y, _t = 1 - (2 * _i + 1) / 64, _i * math.pi * (3 - math.sqrt(5))
    _directions.append(Vector((math.cos(_t) * math.sqrt(1 - _y * _y), _y, math.sin(_t) * math.sqrt(1 - _y * _y))))


class _Light:
    """Computes how much ambient light reaches a point."""

    def __init__(self, meshes, reach, ground):
        points, faces = [], []
        for mesh in meshes:
            mesh.verts.index_update()
            faces += [[v.index + len(points) for v in f.verts] for f in mesh.faces]
            points += [v.co.copy() for v in mesh.verts]
        low = min(p.y for p in points)
        if ground:
            a, b = len(points), reach * 50
            points += [Vector((x * b, low - .002, z * b)) for x, z in ((-1, -1), (-1, 1), (1, 1), (1, -1))]
            faces.append([a, a + 1, a + 2, a + 3])
        self.tree, self.reach = BVHTree.FromPolygons(points, faces), reach
        self.low, self.high = low, max(p.y for p in points)

    def open(self, point, normal):
        """Returns the fraction of the light that isn't blocked, and whether the point is inside a solid."""
        total = free = 0
        inside = True
        for direction in _directions:
            weight = direction.dot(normal)
            if weight > .05:
                _, facing, _, distance = self.tree.ray_cast(point, direction, self.reach)
                total += weight
                free += weight * (1 if distance is None else .85 * distance / self.reach)
                inside = inside and distance is not None and facing.dot(direction) > 0
        return free / total, inside


def _write(file, name, mesh, pivot, light, seed, lines, still):
    """Writes an object of an OBJ file, with flat faces and a colour at each corner. Returns its number of triangles."""
    rng, count = random.Random(seed), 0
    corners, normals = lines
    span = max(light.high - light.low, 1e-6)
    print("o", name, file=file)
    mesh.normal_update()
    for face in mesh.faces:
        if face.calc_area() < 1e-7:
            continue
        base = _paints[face.material_index] * rng.uniform(.95, 1.05)
        middle, normal = face.calc_center_median(), face.normal
        away = normal * .015 * light.reach
        points = [v.co.lerp(middle, .12) + away for v in face.verts]
        seen = [light.open(point, normal) for point in points]
        if still and all(inside for _, inside in seen) and light.open(middle + away, normal)[1]:
            continue  # this face is never visible
        count += len(face.verts) - 2
        indices = []
        for v, point, (shade, _) in zip(face.verts, points, seen):
            height = (v.co.y - light.low) / span
            bright = (.96 + .1 * height + .08 * normal.y)
            value = [c * (s + (1 - s) * shade) * bright for c, s in zip(base, SHADE)]
            x, y, z = v.co - pivot
            line = "v %.3f %.3f %.3f %.2f %.2f %.2f" % (x, y, -z, *[min(c, 1) for c in value])
            if line not in corners:
                print(line, file=file)
            indices.append(corners.setdefault(line, len(corners) + 1))
        line = "vn %.2f %.2f %.2f" % (normal.x, normal.y, -normal.z)
        if line not in normals:
            print(line, file=file)
        number = normals.setdefault(line, len(normals) + 1)
        print("f", *["%d//%d" % (i, number) for i in reversed(indices)], file=file)
    return count


def model(name):
    """Returns the path of a model in the content folder. "kit/NAME" is a model that several games use."""
    return "kit/models/%s.obj" % name[4:] if name.startswith("kit/") else "models/%s.obj" % name


def save(name, parts, ground=True, pivots={}):
    """Writes a model: one shape, or several by name. `ground` darkens the parts near the lowest point."""
    if isinstance(parts, Shape):
        parts = {name.split("/")[-1]: parts}
    meshes = {key: shape.mesh.copy() for key, shape in parts.items()}
    points = [v.co for mesh in meshes.values() for v in mesh.verts]
    sizes = sorted(max(p[i] for p in points) - min(p[i] for p in points) for i in range(3))
    light = _Light(meshes.values(), min(sizes[1] * .4, 1.5), ground)
    path = os.path.join(CONTENT, model(name))
    os.makedirs(os.path.dirname(path), exist_ok=True)
    middle = [max(p[i] for p in points) / 2 + min(p[i] for p in points) / 2 for i in range(3)]
    _saved[name] = Vector(middle), sizes[2]
    lines, count = ({}, {}), 0
    with open(path, "w") as file:
        for seed, (key, mesh) in enumerate(meshes.items()):
            bmesh.ops.triangulate(mesh, faces=[f for f in mesh.faces if len(f.verts) > 4])
            count += _write(file, key, mesh, Vector(pivots.get(key, (0, 0, 0))), light, seed, lines, not pivots)
    print("%s: %d triangles, %d KB" % (path, count, os.path.getsize(path) / 1024))


_saved = {}  # the middle and the size of each model


def look(*names):
    """Writes the scene "Look", which shows each model of this run in a row: from three sides, at three moments of its
    first clip. Take the screenshot after one second."""
    lines = ['<scene>', '  <object name="camera" position="0 0 -10"><Camera fieldOfView="45" background="#E9A79C"/></object>',
             '  <object name="sun" rotation="38 40 0"><Light color="#FFD2A6" intensity="0.95"/></object>',
             '  <object name="sky light" rotation="20 -60 0"><Light color="#FFD6E6" intensity="0.6"/></object>',
             '  <object name="ambient"><Light kind="Ambient" color="#7A6C9C" intensity="0.75"/></object>']
    row = 8 / len(names)
    for i, name in enumerate(names):
        middle, size = _saved[name]
        scale = min(row, 1.5) / size
        figure = os.path.exists(os.path.join(CONTENT, "scenes", name + ".scene.xml"))
        for j, (angle, speed) in enumerate(((205, .13), (115, .37), (25, .71))):
            place = turning(0, angle) @ -middle
            inside = ('<object template="%s" %s><Animator speed="%g"/></object>' if figure else
                      '<object %s><MeshRenderer mesh="%s"/></object>')
            turned = 'position="%.3f %.3f %.3f" rotation="0 %d 0"' % (*place, angle)
            lines.append('  <object name="%s %d" position="%g %g 0" rotation="-14 0 0" scale="%.3f">%s</object>' % (
                name.split("/")[-1], j + 1, (j - 1) * 1.5, 4 - row * (i + .5), scale,
                inside % ((name, turned, speed) if figure else (turned, model(name)))))
    _write_text("scenes/Look.scene.xml", lines + ["</scene>"])


def _write_text(name, lines):
    path = os.path.join(CONTENT, name)
    os.makedirs(os.path.dirname(path), exist_ok=True)
    with open(path, "w") as file:
        file.write("\n".join(lines) + "\n")


class Figure:
    """A model with moving parts: it has one object for each part, and a template with an Animator.

    Parts are modelled at their position in the figure. `at` is the joint around which a part turns."""

    def __init__(self, name):
        self.name, self.parts, self.joints, self.parents, self.looks = name, {}, {}, {}, {}
        self.clips, self.ways = [], []

    def part(self, name, shape, at=(0, 0, 0), under=None, **look):
        """Adds a part. `look` sets attributes of its MeshRenderer, such as material="transparent"."""
        self.parts[name], self.joints[name], self.parents[name] = shape, Vector(at), under
        self.looks[name] = "".join(' %s="%s"' % each for each in look.items())
        return self

    def clip(self, name, length, tracks, loop=False, next=None, events={}):
        """Adds an animation. `tracks` is {"part.RotationX": values}. Values are added to the part's modelled pose, but
        scales are multiplied. The values are spread evenly over the length, or given as {time: value}, and interpolated
        smoothly."""
        self.clips.append((name, length, tracks, loop, next, events))
        return self

    def way(self, to, trigger, start=None):
        """Adds a transition: the trigger starts the clip `to`, but only during the clip `start` if given."""
        self.ways.append((to, trigger, start))
        return self

    def _path(self, part):
        return (self._path(self.parents[part]) + "/" if self.parents[part] else "") + part

    def _objects(self, parent, indent):
        for part, above in self.parents.items():
            if above != parent:
                continue
            place = self.joints[part] - (self.joints[parent] if parent else Vector())
            line = '%s<object name="%s" position="%s"><MeshRenderer mesh="%s#%s"%s/>' % (
                indent, part, " ".join("%g" % round(c, 3) for c in place), model(self.name), part.replace(" ", "-"),
                self.looks[part])
            inner = list(self._objects(part, indent + "  "))
            yield from [line, *inner, indent + "</object>"] if inner else [line + "</object>"]

    def save(self, ground=False):
        save(self.name, {key.replace(" ", "-"): shape for key, shape in self.parts.items()}, ground,
             pivots={key.replace(" ", "-"): at for key, at in self.joints.items()})
        lines = ["<scene>", '  <object name="%s">' % self.name.split("/")[-1], "    <Animator>"]
        for name, length, tracks, loop, following, events in self.clips:
            lines.append('      <state name="%s" length="%g"%s%s>' % (
                name, length, ' loop="true"' if loop else "", ' next="%s"' % following if following else ""))
            for target, values in tracks.items():
                part, value = target.rsplit(".", 1)
                lines.append('        <track part="%s" value="%s" keys="%s"/>' % (
                    self._path(part), value, _keys(values, length, loop)))
            lines += ['        <event time="%g" call="%s"/>' % each for each in events.items()] + ["      </state>"]
        lines += ['      <transition %sto="%s" trigger="%s"/>' % ('from="%s" ' % start if start else "", to, trigger)
                  for to, trigger, start in self.ways]
        _write_text("scenes/%s.scene.xml" % self.name,
                    lines + ["    </Animator>", *self._objects(None, "    "), "  </object>", "</scene>"])


def _keys(values, length, loop):
    """Returns keys with the slope 0 at turning points, and otherwise the slope between their neighbours."""
    if not isinstance(values, dict):
        values = {length * i / (len(values) - 1): value for i, value in enumerate(values)}
    keys = sorted(values.items())
    around = [keys[0], *keys, keys[-1]]
    if loop:  # the end continues with the beginning, but a propeller has made whole turns by then
        change = keys[-1][1] - keys[0][1]
        around[0] = keys[-2][0] - length, keys[-2][1] - change
        around[-1] = keys[1][0] + length, keys[1][1] + change
    result = []
    for before, (time, value), after in zip(around, keys, around[2:]):
        rising = (value - before[1]) * (after[1] - value) > 0
        slope = (after[1] - before[1]) / (after[0] - before[0]) if rising else 0
        result.append("%g %g" % (round(time, 3), round(value, 3)) + (" %g" % round(slope, 2) if slope else ""))
    return ", ".join(result)


if __name__ == "__main__":  # blender … -P lowpoly.py -- CONTENT SCRIPT…
    arguments = sys.argv[sys.argv.index("--") + 1:]
    sys.path.insert(0, os.path.dirname(os.path.abspath(__file__)))
    import lowpoly
    lowpoly.CONTENT = arguments[0]
    for script in arguments[1:]:
        runpy.run_path(script)
