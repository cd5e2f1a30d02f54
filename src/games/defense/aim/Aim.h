#pragma once

#include "engine/physics/Collider.h"
#include "game_host/core/GameComponent.h"
#include "games/defense/aim/AimArea.h"
#include "games/defense/aim/IHaveTargets.h"

#include <array>

namespace games::defense {

/// Rotates two areas around the player: a wedge that shows the target frame, and a narrow beam that shows the player's
/// value. A value of 0 % points at the left border of the battlefield, 100 % at the right one. Regularly searches both
/// areas for objects.
class Aim : public game_host::GameComponent, public IHaveTargets {
public:
    int scanFreqency = 10; ///< scans per second
    engine::LayerMask mask; ///< layers that are searched for objects
    engine::LayerMask occlusionLayers{0}; ///< layers of objects that block the line of sight
    /// Pivots that point at the value and the target frame.
    engine::Ref<engine::Object> columnAreaPivot, frameAreaPivot;
    engine::Ref<AimArea> columnArea, frameArea;
    engine::Ref<engine::Object> PlayerTransform;
    engine::Ref<engine::Object> targetPosition; ///< its x is used instead of the borders' x
    engine::Ref<engine::Object> leftBorder, rightBorder; ///< only their z is used

    const Objects& ObjectsToShoot() override { return WithoutGone(objectsToShoot); } ///< objects in both areas
    /// Returns the objects in the beam that are outside the wedge.
    const Objects& ObjectsToFail() override { return WithoutGone(objectsToFail); }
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

    glm::vec2 frameAngleLR{0}; ///< yaw of the left and of the right border, in degrees
    float scanTimer = 0;
    std::array<engine::Collider*, 50> colliders{};
    Objects objectsToShoot, objectsToFail;

    BOOST_DESCRIBE_CLASS(Aim, (GameComponent),
                         (scanFreqency, mask, occlusionLayers, columnAreaPivot, frameAreaPivot, columnArea, frameArea,
                          PlayerTransform, targetPosition, leftBorder, rightBorder),
                         (), ())
};

} // namespace games::defense
