#pragma once

#include "game_host/core/GameComponent.h"
#include "game_host/hud/DeviceDisplay.h"
#include "game_host/hud/FrameDisplay.h"
#include "games/defense/cast/ICastProgresDisplaing.h"
#include "games/defense/cast/IDetectorEnemy.h"
#include "games/defense/enemies/EnemyGroup.h"

namespace games::defense {

/// Charges a spell while the player's value is in the target frame. Releases the spell once it is fully charged and the
/// target is close enough.
class PlayerController : public game_host::GameComponent {
public:
    float speedProgresCast = 25; ///< percent per second
    /// Displays the value and the target frame. If this or one of the next two is null, this object is used.
    engine::Ref<engine::Object> deviceDisplayObject;
    engine::Ref<engine::Object> progresDisplayObject;
    engine::Ref<IDetectorEnemy> iAreaDetector;
    engine::Event<> OnProgressCastFinihed; ///< raised when the spell is released

    float ProgressCast() const { return progressCast; } ///< charge in percent; can exceed 100
    /// Returns false from the release of a spell until the next target is chosen.
    bool IsPreparingSpell() const { return isCasting; }
    void SetIsCasting(bool value) { isCasting = value; }
    void SetTarget(engine::Object* target);
    /// Returns the charge after `seconds`. It only grows if deviceValue is between the borders.
    static float CalculateCastProgress(float topBorder, float bottomBorder, float deviceValue, float progres,
                                       float speed, float seconds);

    void OnCreated() override;
    void OnEnabled() override { iAreaDetector->OnTargetDetection.AddOnce({this, &PlayerController::SetTarget}); }
    void OnDisabled() override;
    void OnGameEntered() override;
    void OnGameTick(float seconds) override;

private:
    void TryRelease();

    game_host::IDeviceDisplaing* deviceDisplay = nullptr;
    game_host::IFrameDisplaing* frameDisplay = nullptr;
    ICastProgresDisplaing* castDisplay = nullptr;
    float progressCast = 0;
    bool isCasting = true;
    engine::Ref<engine::Object> currentTarget;
    engine::Ref<EnemyGroup> currentEnemyGroup;

    BOOST_DESCRIBE_CLASS(PlayerController, (GameComponent),
                         (speedProgresCast, deviceDisplayObject, progresDisplayObject, iAreaDetector,
                          OnProgressCastFinihed),
                         (), ())
};

} // namespace games::defense
