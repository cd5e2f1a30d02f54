#include "engine/render/SceneShaders.h"

#include <glm/gtc/type_ptr.hpp>

namespace engine {

static const char* const uniformsSource = R"(
layout(std140, binding = 0) uniform View {
    mat4 toClip;
    mat4 toShadowMap;
    vec4 lightVector[8];
    vec4 lightColor[8];
    ivec4 lightCount;
    vec4 shadow;
    vec4 above;
    vec4 below;
    vec4 edge;
    vec4 haze;
    vec4 hazeRange;
    vec4 sampling;
};
uniform vec4 color;
uniform vec4 textureTransform;
uniform vec4 emission;
// x: visible fraction of the texture's height, only for materials with the look "Vines"
// yz: horizontal and vertical width of the outline, in normalised device coordinates
uniform vec3 materialFloats;
uniform vec4 rim;
uniform vec4 inner;
)";

static const char* const sceneVertexSource = R"(
layout(location = 0) in vec3 position;
layout(location = 1) in vec3 normal;
layout(location = 2) in vec2 uv;
layout(location = 3) in vec4 vertexColor;
layout(location = 4) in vec3 smoothNormal;
layout(location = 5) in vec4 rowX;
layout(location = 6) in vec4 rowY;
layout(location = 7) in vec4 rowZ;
layout(location = 8) in vec4 instanceColor;
out vec3 relativePosition;
out vec3 facing;
out vec2 pictureUv;
out vec2 surfaceUv;
out vec4 tint;

vec3 toWorldNormal(vec3 direction) {
    vec3 x = cross(rowY.xyz, rowZ.xyz), y = cross(rowZ.xyz, rowX.xyz), z = cross(rowX.xyz, rowY.xyz);
    return vec3(dot(x, direction), dot(y, direction), dot(z, direction)) * sign(dot(rowX.xyz, x));
}

void main() {
    vec4 local = vec4(position, 1);
    relativePosition = vec3(dot(rowX, local), dot(rowY, local), dot(rowZ, local));
    gl_Position = toClip * vec4(relativePosition, 1);
#ifdef OUTLINE
    vec2 away = (toClip * vec4(toWorldNormal(smoothNormal), 0)).xy / materialFloats.yz;
    gl_Position.xy += away / max(length(away), 1e-6) * materialFloats.yz * gl_Position.w;
#endif
    facing = toWorldNormal(normal);
    surfaceUv = uv;
    pictureUv = uv * textureTransform.zw + textureTransform.xy;
    tint = vertexColor * instanceColor * color;
}
)";

static const char* const sceneFragmentSource = R"(
in vec3 relativePosition;
in vec3 facing;
in vec2 pictureUv;
in vec2 surfaceUv;
in vec4 tint;
layout(location = 0) out vec4 result;
uniform sampler2D picture;
uniform sampler2D emissionPicture;

#ifdef SHADOWED
uniform highp sampler2DShadow shadowMap;

float openToSun(vec3 normal) {
    vec3 at = (toShadowMap * vec4(relativePosition + normal * shadow.y, 1)).xyz;
#ifdef SOFT
    float open = 0.0;
    for (int i = 0; i < 4; ++i)
        open += texture(shadowMap, at + vec3(i & 1, i >> 1, 0) * 0.0016 - vec3(0.0008, 0.0008, 0)) * 0.25;
#else
    float open = texture(shadowMap, at);
#endif
    return mix(open, 1.0, clamp(length(relativePosition) / shadow.x * 8.0 - 7.0, 0.0, 1.0));
}
#endif

vec3 lightAt(vec3 normal) {
    vec3 sum = mix(below.rgb, above.rgb, normal.y * 0.5 + 0.5);
#ifdef RIM_LIT
    float away = 1.0 - abs(dot(normal, normalize(relativePosition)));
    sum += edge.rgb * away * away * away;
#endif
    int next = 0;
#ifdef SHADOWED
    sum += lightColor[0].rgb * max(-dot(normal, lightVector[0].xyz), 0.0) * openToSun(normal);
    next = 1;
#endif
    for (; next < lightCount.x; ++next)
        sum += lightColor[next].rgb * max(-dot(normal, lightVector[next].xyz), 0.0);
    for (; next < lightCount.y; ++next) {
        vec3 towards = lightVector[next].xyz - relativePosition;
        float square = dot(towards, towards);
        float strength = max(1.0 - square * lightVector[next].w, 0.0);
        sum += lightColor[next].rgb * (strength * strength * max(dot(normal, towards), 0.0) * inversesqrt(square));
    }
    return sum;
}

// Compresses highlights, so that surfaces lit by several lights keep their shading and colour.
vec3 softened(vec3 bright) {
    vec4 each = vec4(bright, max(max(bright.r, bright.g), max(bright.b, 0.7)));
    vec4 over = max(each - 0.7, 0.0);
    vec4 soft = min(each, 0.7) + over * (1.0 + over * 0.18) / (1.0 + over * 3.33);
    return mix(soft.rgb, bright * (soft.a / each.a), 0.4);
}

void main() {
#ifdef OUTLINE
    result = color;
    return;
#endif
    vec4 shown = tint;
#ifdef TEXTURED
    vec4 texel = texture(picture, pictureUv, sampling.x);
#ifdef PREMULTIPLIED
    texel.rgb /= max(texel.a, 1.0 / 255.0);
#endif
    shown *= texel;
#endif
#ifdef CLIPPED_BY_GROWTH
    if (surfaceUv.y > materialFloats.x)
        discard;
#endif
    vec3 normal = normalize(gl_FrontFacing ? facing : -facing);
#ifdef FRESNEL
    float turnedAway = 1.0 - abs(dot(normal, normalize(relativePosition)));
    shown *= mix(inner, rim, turnedAway * turnedAway);
#endif
#ifdef LIT
    shown.rgb = softened(shown.rgb * lightAt(normal));
#endif
#ifdef EMISSIVE
    shown.rgb += emission.rgb * texture(emissionPicture, pictureUv, sampling.x).rgb;
#endif
#ifdef HAZY
    shown.rgb = mix(shown.rgb, haze.rgb, haze.a * smoothstep(hazeRange.x, hazeRange.y, length(relativePosition)));
#endif
    result = shown;
}
)";

int SceneShaders::Features(const Material& material, bool textured) {
    using enum Material::Look;
    auto look = material.look;
    int features = textured ? Textured : 0;
    if (textured && material.premultipliedAlpha)
        features |= Premultiplied;
    if (look == Lit || look == Vines)
        features |= SceneShaders::Lit;
    if (look == Vines)
        features |= ClippedByGrowth;
    if (look == Shield)
        features |= Fresnel;
    else if (glm::vec3(material.emissionColor) != glm::vec3(0))
        features |= Emissive;
    return features;
}

SceneShaders::Program& SceneShaders::Get(int features) {
    auto& entry = programs[features];
    if (entry.program.IsAlive())
        return entry;
    std::string head = "#version 310 es\nprecision highp float;\nprecision highp int;\n";
    const char* names[] = {"LIT",     "TEXTURED", "EMISSIVE", "CLIPPED_BY_GROWTH", "FRESNEL",
                           "OUTLINE", "SHADOWED", "HAZY",     "RIM_LIT",           "PREMULTIPLIED"};
    for (size_t i = 0; i < std::size(names); ++i)
        if (features >> i & 1)
            head += "#define " + std::string(names[i]) + "\n";
    if (softShadows)
        head += "#define SOFT\n";
    head += uniformsSource;
    entry.program =
        GpuObject(GpuObjectKind::Program, Gpu::Compile(head + sceneVertexSource, head + sceneFragmentSource));
    auto location = [&](const char* name) { return glGetUniformLocation(entry.program, name); };
    entry.colorLocation = location("color");
    entry.textureTransformLocation = location("textureTransform");
    entry.emissionLocation = location("emission");
    entry.materialFloatsLocation = location("materialFloats");
    entry.rimColorLocation = location("rim");
    entry.innerColorLocation = location("inner");
    glUseProgram(entry.program);
    glUniform1i(location("picture"), 0);
    glUniform1i(location("emissionPicture"), 1);
    glUniform1i(location("shadowMap"), 2);
    return entry;
}

void SceneShaders::Use(int features, const Material& material) {
    auto& entry = Get(features);
    glUseProgram(entry.program);
    auto set = [](GLint location, glm::vec4 value) { glUniform4fv(location, 1, glm::value_ptr(value)); };
    set(entry.colorLocation, features & Outline ? material.outlineColor : material.color);
    set(entry.textureTransformLocation, {material.textureOffset, material.textureScale});
    set(entry.emissionLocation, material.emissionColor);
    glUniform3f(entry.materialFloatsLocation, material.grow, 0, 0);
    set(entry.rimColorLocation, material.rimColor);
    set(entry.innerColorLocation, material.innerColor);
}

} // namespace engine
