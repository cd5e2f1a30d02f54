#pragma once

#include "engine/render/Visual.h"

namespace engine {

/// Shows its texture on a flat rectangle that faces those who look along z. Without a material it is plain and lets
/// through what the picture's alpha leaves.
class SpriteRenderer : public Visual {
public:
    glm::vec2 size{0}; ///< 0 takes a hundred pixels of the picture for one unit
    glm::vec2 pivot{0.5f}; ///< the part of it that stands at the object's place

    SpriteRenderer();
    glm::vec2 Size() const;

    Bounds LocalBounds() const override;
    Mesh* GetMesh() const override { return quad.get(); }
    void Place(const CameraView& view, std::vector<Instance>& instances) const override;

private:
    MeshRef quad = Mesh::Load("quad");

    BOOST_DESCRIBE_CLASS(SpriteRenderer, (Visual), (size, pivot), (), ())
};

} // namespace engine
