// Creates blades of grass around each root. They lean with the wind, and away from the objects that bend them.
layout(local_size_x = 32) in;

// For each root: position, normal, width and length of a blade, colour.
layout(std430, binding = 0) readonly buffer _SourceVertices { float roots[]; };
// For each triangle: its normal, then for each corner the position, the coordinates across and along the blade, and the
// colour.
layout(std430, binding = 1) writeonly buffer _DrawTriangles { float triangles[]; };
layout(std430, binding = 2) buffer _IndirectArgsBuffer { uint vertexCount; uint rest[3]; };

uniform int _NumSourceVertices, _MaxBladesPerVertex, _MaxSegmentsPerBlade;
uniform mat4 _LocalToWorld;
uniform float _GrassRandomHeight, _BladeRadius, _BladeForward, _BladeCurve, _BottomWidth;
uniform float _WindSpeed, _WindStrength, _Time;
uniform float _MinFadeDist, _MaxFadeDist;
uniform vec4 _CameraPositionWS;
uniform float _InteractorStrength, _InteractorsLength;
uniform vec4 _PositionsMoving[16]; // positions and radii of the objects that bend the grass
uniform sampler2D _TerrainDiffuse;
uniform float _OrthographicCamSize; // 0 if there is no map of the ground
uniform vec4 _OrthographicCamPos;

const vec2 Downwind = vec2(0.93, -0.37);
const float GustWidth = 8.0; // world units

uint state;

float random() {
    state = state * 747796405u + 2891336453u;
    uint word = ((state >> ((state >> 28u) + 4u)) ^ state) * 277803737u;
    return float((word >> 22u) ^ word) / 4294967295.0;
}

float chance(vec2 cell) {
    return fract(sin(dot(cell, vec2(127.1, 311.7))) * 43758.5453);
}

float smoothNoise(vec2 at) {
    vec2 cell = floor(at), part = smoothstep(0.0, 1.0, at - cell);
    return mix(mix(chance(cell), chance(cell + vec2(1, 0)), part.x),
               mix(chance(cell + vec2(0, 1)), chance(cell + vec2(1, 1)), part.x), part.y);
}

// Returns the strength of the gust at this position, 0 to 1. Gusts are wide waves with irregular edges that move with
// the wind.
float gustAt(vec2 place) {
    float along = dot(place, Downwind) - _Time * _WindSpeed, across = dot(place, vec2(-Downwind.y, Downwind.x));
    vec2 at = vec2(along, across * 0.45) / GustWidth;
    return smoothstep(0.3, 0.8, smoothNoise(at) * 0.7 + smoothNoise(at * 3.1 + 7.0) * 0.3);
}

vec3 groundAt(vec3 place) {
    if (_OrthographicCamSize <= 0.0)
        return vec3(1);
    vec2 at = (place.xz - _OrthographicCamPos.xz) / (2.0 * _OrthographicCamSize) + 0.5;
    return textureLod(_TerrainDiffuse, at, 0.0).rgb;
}

vec2 pushAt(vec3 place) {
    vec2 push = vec2(0);
    for (int i = 0; i < min(int(_InteractorsLength), 16); ++i) {
        vec3 away = place - _PositionsMoving[i].xyz;
        float near = clamp(1.0 - length(away) / _PositionsMoving[i].w, 0.0, 1.0);
        push += away.xz / max(length(away.xz), 0.01) * near;
    }
    return push * _InteractorStrength;
}

void corner(uint at, vec3 place, float across, float along, vec3 colour) {
    triangles[at] = place.x;
    triangles[at + 1u] = place.y;
    triangles[at + 2u] = place.z;
    triangles[at + 3u] = across;
    triangles[at + 4u] = along;
    triangles[at + 5u] = colour.r;
    triangles[at + 6u] = colour.g;
    triangles[at + 7u] = colour.b;
}

void triangle(uint at, vec3 normal, vec3 a, vec3 b, vec3 c, vec3 across, vec3 along, vec3 colour) {
    triangles[at] = normal.x;
    triangles[at + 1u] = normal.y;
    triangles[at + 2u] = normal.z;
    corner(at + 3u, a, across.x, along.x, colour);
    corner(at + 11u, b, across.y, along.y, colour);
    corner(at + 19u, c, across.z, along.z, colour);
}

void grow(vec3 root, vec3 up, vec2 size, vec3 colour) {
    float away = distance(root, _CameraPositionWS.xyz);
    float there = 1.0 - smoothstep(_MinFadeDist, _MaxFadeDist, away);
    if (there <= 0.0)
        return;
    float height = size.y * there * (1.0 - _GrassRandomHeight * (random() * 0.6 + smoothNoise(root.xz * 0.4) * 0.4));
    float turn = random() * 6.2832, sway = random() * 6.2832;
    vec2 ahead = vec2(cos(turn), sin(turn));
    float gust = gustAt(root.xz), breeze = sin(_Time * 2.3 + sway + dot(root.xz, Downwind));
    vec2 push = pushAt(root);
    vec2 lean = ahead * (_BladeForward * (0.4 + 0.6 * random())) +
                Downwind * _WindStrength * (gust * 12.0 + breeze * (1.0 + gust * 2.0)) + push * 2.0;

    // Distant blades are wider, so that they stay visible, and have fewer segments.
    vec3 side = vec3(-ahead.y, 0, ahead.x) * (size.x * _BottomWidth * 0.5 * (1.0 + away * 0.03));
    float near = 1.0 - clamp(away / _MinFadeDist, 0.0, 1.0);
    int segments = clamp(int(ceil(float(_MaxSegmentsPerBlade) * near * near)), 1, _MaxSegmentsPerBlade);
    colour *= (0.86 + 0.28 * random()) * mix(vec3(0.9), vec3(1.5, 1.45, 1.3), gust);

    uint count = uint(2 * segments - 1);
    uint at = atomicAdd(vertexCount, count * 3u) * 9u;
    vec3 before = root;
    float widthBefore = 1.0, partBefore = 0.0;
    for (int i = 1; i <= segments; ++i) {
        float part = float(i) / float(segments);
        vec2 bend = lean * pow(part, _BladeCurve);
        vec3 place = root + height * (up * part + vec3(bend.x, 0, bend.y)) * inversesqrt(1.0 + dot(bend, bend));
        float width = 1.0 - part * part;
        vec3 normal = normalize(cross(side, place - before));
        triangle(at, normal, before - side * widthBefore, before + side * widthBefore, place + side * width,
                 vec3(0, 1, 1), vec3(partBefore, partBefore, part), colour);
        at += 27u;
        if (i < segments) {
            triangle(at, normal, before - side * widthBefore, place + side * width, place - side * width,
                     vec3(0, 1, 0), vec3(partBefore, part, part), colour);
            at += 27u;
        }
        before = place;
        widthBefore = width;
        partBefore = part;
    }
}

void main() {
    int id = int(gl_GlobalInvocationID.x);
    if (id >= _NumSourceVertices)
        return;
    int at = id * 11;
    vec3 root = (_LocalToWorld * vec4(roots[at], roots[at + 1], roots[at + 2], 1)).xyz;
    vec3 up = normalize(mat3(_LocalToWorld) * vec3(roots[at + 3], roots[at + 4], roots[at + 5]));
    vec3 colour = vec3(roots[at + 8], roots[at + 9], roots[at + 10]) * groundAt(root);
    state = uint(id) * 9781u + 1u;
    for (int blade = 0; blade < _MaxBladesPerVertex; ++blade) {
        float turn = random() * 6.2832, far = sqrt(random()) * _BladeRadius;
        vec3 beside = vec3(cos(turn), 0, sin(turn)) * far;
        beside.y = -dot(beside, up) / max(up.y, 0.2); // follows the slope of the ground
        grow(root + beside, normalize(up + vec3(0, 1, 0)), vec2(roots[at + 6], roots[at + 7]), colour);
    }
}
