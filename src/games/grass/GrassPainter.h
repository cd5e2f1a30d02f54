#pragma once

#include "engine/render/MeshRenderer.h"

namespace engine {
class Random;
}

namespace games::grass {

/// Sows the roots of grass over a ground, at the same positions each time.
class GrassPainter : public engine::Component {
public:
    engine::MeshRef mesh; ///< a vertex per root, with the blade's width and length as its uv; if set, nothing is sown
    engine::Ref<engine::MeshRenderer> ground;
    int grassLimit = 50000;
    float density = 1; ///< roots per square unit
    float normalLimit = 1; ///< steepest ground on which grass grows: 0 level, 1 vertical
    float sizeWidth = 1, sizeLength = 1;
    engine::Color adjustedColor{1}; ///< multiplied with the ground's colour
    float rangeR = 0, rangeG = 0, rangeB = 0; ///< by how much single roots can be darker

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
