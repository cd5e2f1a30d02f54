#pragma once

#include "engine/physics/Collider.h"
#include "game_host/core/GameComponent.h"
#include "games/defense/aim/AimArea.h"
#include "games/defense/aim/IHaveTargets.h"

#include <array>

namespace games::defense {

/// Rotates two areas around the player, and regularly searches them for objects. frameArea is a wedge that shows the
/// target frame (the range that the player's value must reach). columnArea is a narrow beam that shows the value
/// itself. A value of 0 % points to the battlefield's left border, 100 % to its right border.
class Aim : public game_host::GameComponent, public IHaveTargets {
public:
    int scanFreqency = 10; ///< scans per second
    engine::LayerMask mask; ///< layers that are searched for objects
    engine::LayerMask occlusionLayers{0}; ///< layers of objects that block the line of sight
    /// Objects that are rotated to aim columnArea and frameArea.
    engine::Ref<engine::Object> columnAreaPivot, frameAreaPivot;
    engine::Ref<AimArea> columnArea, frameArea;
    engine::Ref<engine::Object> PlayerTransform;
    /// These objects define the left and the right end of the battlefield. Both ends have the x position of
    /// targetPosition. Their z positions are those of leftBorder and rightBorder.
    engine::Ref<engine::Object> targetPosition;
    engine::Ref<engine::Object> leftBorder, rightBorder;

    /// Returns the objects that the player aims at and can hit. They are in both columnArea and frameArea.
    const Objects& ObjectsToShoot() override { return RemoveDestroyed(objectsToShoot); }
    /// Returns the objects that the player aims at, but can't hit. They are in columnArea, but not in frameArea.
    const Objects& ObjectsToFail() override { return RemoveDestroyed(objectsToFail); }
    bool IsInSightColumn(const engine::Object& object) const { return columnArea->IsInSight(object, occlusionLayers); }
    bool IsInSightFrame(const engine::Object& object) const { return frameArea->IsInSight(object, occlusionLayers); }

    void OnGameEntered() override;
    void OnGameTick(float seconds) override;

private:
    static const Objects& RemoveDestroyed(Objects& objects);
    static void SetYaw(engine::Object& pivot, float yaw);

    float YawTowards(const engine::Object& border) const;
    float YawAt(float fraction) const { return frameAngleLR.x + (frameAngleLR.y - frameAngleLR.x) * fraction; }
    void SetAreaToFrame(float bottom, float top);
    void ScanTick(float seconds);
    void Scan();

    glm::vec2 frameAngleLR{0}; ///< yaw of the battlefield's left and right borders, in degrees
    float scanTimer = 0;
    std::array<engine::Collider*, 50> colliders{};
    Objects objectsToShoot, objectsToFail;

    BOOST_DESCRIBE_CLASS(Aim, (GameComponent),
                         (scanFreqency, mask, occlusionLayers, columnAreaPivot, frameAreaPivot, columnArea, frameArea,
                          PlayerTransform, targetPosition, leftBorder, rightBorder),
                         (), ())
};

} // namespace games::defense
