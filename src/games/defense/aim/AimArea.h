#pragma once

#include "engine/physics/LayerMask.h"
#include "engine/render/MeshRenderer.h"
#include "engine/scene/Object.h"

namespace games::defense {

/// A wedge of the battlefield that opens from its place, and the picture that shows it.
class AimArea : public engine::Component {
public:
    engine::Ref<engine::Object> areaViewGO; ///< a sprite, or a mesh that is made here
    float distance = 30; ///< how far it reaches
    float heihgt = 3; ///< above its place
    float angle = 0; ///< half of what it opens to, degrees
    engine::Color meshColor{1, 0, 0, 1};

    void SetMaxLRBounds(); ///< makes the picture: a triangle, one long and one wide
    void SetSizeAngle(float semiAngle) { angle = semiAngle; }
    void SetScaleSize(float scaleSize); ///< its width at the far end
    void SetAreaViewColor(engine::Color color);

    bool IsInSight(const engine::Object& object, engine::LayerMask occlusionLayers) const;

private:
    engine::MeshRenderer* View() const { return areaViewGO ? areaViewGO->Get<engine::MeshRenderer>() : nullptr; }

    BOOST_DESCRIBE_CLASS(AimArea, (Component), (areaViewGO, distance, heihgt, angle, meshColor), (), ())
};

} // namespace games::defense
