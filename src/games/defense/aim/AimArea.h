#pragma once

#include "engine/physics/LayerMask.h"
#include "engine/render/MeshRenderer.h"
#include "engine/scene/Object.h"

namespace games::defense {

/// A wedge-shaped area whose tip is at this object.
class AimArea : public engine::Component {
public:
    engine::Ref<engine::Object> areaViewGO; ///< displays the area: a sprite, or a mesh that SetMaxLRBounds() creates
    float distance = 30; ///< horizontal distance from this object to the far end of the area
    float heihgt = 3; ///< the area extends this far upwards from this object
    /// The area extends this many degrees to the left and to the right of the direction that this object faces.
    float angle = 0;
    engine::Color meshColor{1, 0, 0, 1};

    /// Despite its name, creates the mesh that displays the area: a triangle, 1 unit long and 1 unit wide.
    /// SetScaleSize() scales it to the size of the area.
    void SetMaxLRBounds();
    void SetSizeAngle(float semiAngle) { angle = semiAngle; }
    void SetScaleSize(float scaleSize); ///< sets the width of the displayed area at its far end
    void SetAreaViewColor(engine::Color color);

    bool IsInSight(const engine::Object& object, engine::LayerMask occlusionLayers) const;

private:
    engine::MeshRenderer* View() const { return areaViewGO ? areaViewGO->Get<engine::MeshRenderer>() : nullptr; }

    BOOST_DESCRIBE_CLASS(AimArea, (Component), (areaViewGO, distance, heihgt, angle, meshColor), (), ())
};

} // namespace games::defense
