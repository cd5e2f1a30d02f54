#pragma once

#include "engine/physics/LayerMask.h"
#include "engine/render/MeshRenderer.h"
#include "engine/scene/Object.h"

namespace games::defense {

/// A wedge-shaped area whose tip is at this object.
class AimArea : public engine::Component {
public:
    engine::Ref<engine::Object> areaViewGO; ///< displays the area: a sprite, or a mesh that SetMaxLRBounds() creates
    float distance = 30; ///< length of the wedge
    float heihgt = 3; ///< height of the wedge above this object
    float angle = 0; ///< half of the opening angle, in degrees
    engine::Color meshColor{1, 0, 0, 1};

    void SetMaxLRBounds(); ///< creates the displayed mesh: a triangle, 1 unit long and 1 unit wide
    void SetSizeAngle(float semiAngle) { angle = semiAngle; }
    void SetScaleSize(float scaleSize); ///< sets the displayed width of the wedge's far end
    void SetAreaViewColor(engine::Color color);

    bool IsInSight(const engine::Object& object, engine::LayerMask occlusionLayers) const;

private:
    engine::MeshRenderer* View() const { return areaViewGO ? areaViewGO->Get<engine::MeshRenderer>() : nullptr; }

    BOOST_DESCRIBE_CLASS(AimArea, (Component), (areaViewGO, distance, heihgt, angle, meshColor), (), ())
};

} // namespace games::defense
