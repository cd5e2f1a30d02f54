#pragma once

#include "engine/render/MeshRenderer.h"

namespace engine {
class Random;
}

namespace games::grass {

/// Distributes the roots of grass over a ground. The positions are the same each time.
class GrassPainter : public engine::Component {
public:
    /// Roots of the grass, one per vertex, with the width and the length of a blade as uv. If null, they are created on
    /// `ground`.
    engine::MeshRef mesh;
    engine::Ref<engine::MeshRenderer> ground;
    int grassLimit = 50000;
    float density = 1; ///< roots per square unit
    float normalLimit = 1; ///< steepest ground on which grass grows: 0 is level, 1 is vertical
    float sizeWidth = 1, sizeLength = 1;
    engine::Color adjustedColor{1}; ///< colour of the grass, multiplied by the ground's colour
    /// Each root is darker than `adjustedColor` by a random amount up to these values.
    float rangeR = 0, rangeG = 0, rangeB = 0;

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
