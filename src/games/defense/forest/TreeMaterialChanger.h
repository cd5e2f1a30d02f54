#pragma once

#include "engine/render/MeshRenderer.h"
#include "engine/scene/Object.h"

namespace games::defense {

/// Makes a tree look evil, or normal again: the tree grows, changes its material, and shrinks back.
class TreeMaterialChanger : public engine::Component {
public:
    engine::MaterialRef originalMaterial, evilMaterial;
    float scaleTime = 1; ///< seconds to grow, and the same time to shrink
    float scaleMultiply = 1.2f; ///< largest scale factor

    void ChangeMaterial(bool isEvil);

    void OnCreated() override { startScale = GetTransform().LocalScale(); }

private:
    engine::Routine ChangeMaterialCoroutine(bool isEvil);
    engine::Routine Scale(glm::vec3 from, glm::vec3 to);

    glm::vec3 startScale{1};

    BOOST_DESCRIBE_CLASS(TreeMaterialChanger, (Component), (originalMaterial, evilMaterial, scaleTime, scaleMultiply),
                         (), ())
};

} // namespace games::defense
