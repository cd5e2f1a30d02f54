// Written by grow.comp. For each triangle: its normal, then for each corner the position, the coordinates across and
// along the blade, and the colour.
layout(std430, binding = 1) readonly buffer _DrawTriangles { float triangles[]; };
uniform mat4 toClip;
uniform vec4 cameraPosition, haze, hazeRange;
uniform vec4 _TopTint, _BottomTint;
out vec3 colour;

void main() {
    int triangle = gl_VertexID / 3 * 27, at = triangle + 3 + gl_VertexID % 3 * 8;
    vec3 place = vec3(triangles[at], triangles[at + 1], triangles[at + 2]) - cameraPosition.xyz;
    gl_Position = toClip * vec4(place, 1);
    float towardsSky = abs(triangles[triangle + 1]);
    colour = vec3(triangles[at + 5], triangles[at + 6], triangles[at + 7]) * (0.9 + 0.25 * towardsSky) *
             mix(_BottomTint.rgb, _TopTint.rgb, triangles[at + 4]);
    colour = mix(colour, haze.rgb, haze.a * smoothstep(hazeRange.x, hazeRange.y, length(place)));
}
