#pragma once

#include "engine/render/Gpu.h"
#include "engine/render/Material.h"

#include <array>

namespace engine {

/// Shader programs for surfaces, one for each combination of features, compiled on first use.
class SceneShaders {
public:
    enum Feature {
        Lit = 1,
        Textured = 2,
        Emissive = 4,
        ClippedByGrowth = 8,
        Fresnel = 16,
        Outline = 32,
        Shadowed = 64,
        Hazy = 128,
        RimLit = 256,
        Premultiplied = 512
    };
    static constexpr int combinationCount = 2 * Premultiplied; ///< of features
    static constexpr int maxLights = 8;

    /// Uniforms that all programs share, in std140 layout.
    struct ViewUniforms {
        glm::mat4 toClip{1};
        glm::mat4 toShadowMap{1}; ///< transforms camera-relative positions to shadow map coordinates
        /// Directions of the directional lights, followed by positions of the point lights relative to the camera. The
        /// w of a point light is 1 / range².
        glm::vec4 lightVector[maxLights]{};
        glm::vec4 lightColor[maxLights]{};
        glm::ivec4 lightCount{0}; ///< x: number of directional lights, y: number of all lights
        /// Shadow settings. x: maximum distance from the camera, y: offset along the normal, which prevents
        /// self-shadowing.
        glm::vec4 shadow{0};
        glm::vec4 above{0}, below{0}, edge{0}; ///< ambient light from the sky and the ground, and rim light
        glm::vec4 haze{0}, hazeRange{0};
        glm::vec4 sampling{0}; ///< x: added to the mipmap level of textures
    };

    struct Program {
        GpuObject program;
        GLint colorLocation, textureTransformLocation, emissionLocation, materialFloatsLocation, rimColorLocation,
            innerColorLocation;
    };

    explicit SceneShaders(bool softShadows) : softShadows(softShadows) {}

    static int Features(const Material& material, bool textured);
    Program& Get(int features);
    /// Makes the program for these features current, and sets the material's values. The caller binds the textures.
    void Use(int features, const Material& material);

private:
    const bool softShadows;
    std::array<Program, combinationCount> programs;
};

} // namespace engine
