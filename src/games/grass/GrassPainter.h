#pragma once

#include "engine/render/MeshRenderer.h"

namespace engine {
class Random;
}

namespace games::grass {

/// Distributes tufts of grass over the mesh of `ground`. The random seed is fixed, so the tufts are always at the same
/// positions.
class GrassPainter : public engine::Component {
public:
    /// Mesh with one vertex for the root of each tuft. The uv coordinates of a vertex are the width and the length of
    /// the tuft's blades. If null, this mesh is created from `ground`.
    engine::MeshRef mesh;
    engine::Ref<engine::MeshRenderer> ground;
    int grassLimit = 50000;
    float density = 1; ///< tufts per square unit of the ground
    float normalLimit = 1; ///< steepest ground on which grass grows: 0 is level, 1 is vertical
    float sizeWidth = 1, sizeLength = 1;
    engine::Color grassTint{1}; ///< colour of the grass, multiplied by the ground's colour
    /// Maximum random amounts by which tufts are darker than `grassTint`, for red, green and blue.
    float rangeR = 0, rangeG = 0, rangeB = 0;

    void OnCreated() override;

private:
    struct Corners;
    void AddTufts(const Corners& corners, float count, engine::Random& random,
                  std::vector<engine::Mesh::Vertex>& roots);

    BOOST_DESCRIBE_CLASS(GrassPainter, (Component),
                         (mesh, ground, grassLimit, density, normalLimit, sizeWidth, sizeLength, grassTint, rangeR,
                          rangeG, rangeB),
                         (), ())
};

} // namespace games::grass
