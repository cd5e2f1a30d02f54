#pragma once

#include "engine/render/Gpu.h"
#include "engine/render/Material.h"

#include <array>

namespace engine {

/// The programs that draw surfaces, one for each mix of features, compiled when it is first needed.
class SceneShaders {
public:
    enum Feature {
        Lit = 1,
        Textured = 2,
        Emissive = 4,
        Grown = 8,
        Cut = 16,
        Rimmed = 32,
        Outline = 64,
        Shadowed = 128,
        Hazy = 256,
        Edged = 512,
        Premultiplied = 1024,
        Last = 2048
    };
    static constexpr int MaxLights = 8;

    /// What all of them know of the view; std140.
    struct View {
        glm::mat4 toClip{1};
        glm::mat4 toShadow{1}; ///< from places relative to the camera to the picture of the shadows
        glm::vec4 lightPlace[MaxLights]{}; ///< directions, then places relative to the camera with 1 / range²
        glm::vec4 lightColor[MaxLights]{};
        glm::ivec4 lightCount{0}; ///< directional ones, all
        glm::vec4 shadow{0}; ///< of the first light: how far they reach, and the size of their pixels
        glm::vec4 above{0}, below{0}, edge{0}; ///< ambient light
        glm::vec4 haze{0}, hazeRange{0};
    };

    struct Program {
        GpuObject program;
        GLint color, textureMove, emission, numbers, rim, inner;
    };

    explicit SceneShaders(bool softShadows) : softShadows(softShadows) {}

    static int Features(const Material& material, bool textured);
    Program& Get(int features);
    /// Makes it current with the material's values; textures are up to the caller.
    void Use(int features, const Material& material);

private:
    const bool softShadows;
    std::array<Program, Last> programs;
};

} // namespace engine
