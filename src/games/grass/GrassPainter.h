#pragma once

#include "engine/render/MeshRenderer.h"

namespace engine {
class Random;
}

namespace games::grass {

/// Where grass grows. Sows its roots over a ground, the same ones each time.
class GrassPainter : public engine::Component {
public:
    engine::MeshRef mesh; ///< a point for each root, with a blade's width and length as its uv; set: nothing is sown
    engine::Ref<engine::MeshRenderer> ground;
    int grassLimit = 50000;
    float density = 1; ///< roots to a square unit
    float normalLimit = 1; ///< how steep it may be: 0 level, 1 upright
    float sizeWidth = 1, sizeLength = 1;
    engine::Color adjustedColor{1}; ///< over that of the ground
    float rangeR = 0, rangeG = 0, rangeB = 0; ///< how much darker single ones may be

    void OnCreated() override;

private:
    struct Corners;
    void Sow(const Corners& corners, float count, engine::Random& random, std::vector<engine::Mesh::Vertex>& roots);

    BOOST_DESCRIBE_CLASS(GrassPainter, (Component),
                         (mesh, ground, grassLimit, density, normalLimit, sizeWidth, sizeLength, adjustedColor, rangeR,
                          rangeG, rangeB),
                         (), ())
};

} // namespace games::grass
