#pragma once

#include "engine/physics/Collider.h"
#include "game_host/core/GameComponent.h"
#include "games/defense/aim/AimArea.h"
#include "games/defense/aim/IHaveTargets.h"

#include <array>

namespace games::defense {

/// Shows the target frame as a wedge of the battlefield and the value as a beam, both starting at the player: 0 is the
/// left border, 100 the right one. Regularly scans for the objects inside them.
class Aim : public game_host::GameComponent, public IHaveTargets {
public:
    int scanFreqency = 10; ///< scans per second
    engine::LayerMask mask; ///< layers of the objects to find
    engine::LayerMask occlusionLayers{0}; ///< layers that hide those objects
    engine::Ref<engine::Object> columnAreaPivot, frameAreaPivot; ///< rotate to the value and to the target frame
    engine::Ref<AimArea> columnArea, frameArea;
    engine::Ref<engine::Object> PlayerTransform;
    engine::Ref<engine::Object> targetPosition; ///< only its x counts: the line on which the angles are exact
    engine::Ref<engine::Object> leftBorder, rightBorder; ///< only their z counts

    const Objects& ObjectsToShoot() override { return WithoutGone(objectsToShoot); } ///< in the beam and the wedge
    const Objects& ObjectsToFail() override { return WithoutGone(objectsToFail); } ///< in the beam alone
    bool IsInSightColumn(const engine::Object& object) const { return columnArea->IsInSight(object, occlusionLayers); }
    bool IsInSightFrame(const engine::Object& object) const { return frameArea->IsInSight(object, occlusionLayers); }

    void OnGameEntered() override;
    void OnGameTick(float seconds) override;

private:
    static const Objects& WithoutGone(Objects& objects);
    static void SetYaw(engine::Object& pivot, float yaw);

    float YawOf(const engine::Object& border) const;
    float YawAt(float part) const { return frameAngleLR.x + (frameAngleLR.y - frameAngleLR.x) * part; }
    void SetAreaToFrame(float bottom, float top);
    void ScanTick(float seconds);
    void Scan();

    glm::vec2 frameAngleLR{0}; ///< yaw of the left and of the right border, degrees
    float scanTimer = 0;
    std::array<engine::Collider*, 50> colliders{};
    Objects objectsToShoot, objectsToFail;

    BOOST_DESCRIBE_CLASS(Aim, (GameComponent),
                         (scanFreqency, mask, occlusionLayers, columnAreaPivot, frameAreaPivot, columnArea, frameArea,
                          PlayerTransform, targetPosition, leftBorder, rightBorder),
                         (), ())
};

} // namespace games::defense
