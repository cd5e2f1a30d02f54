#pragma once

#include "game_host/core/GameComponent.h"
#include "game_host/hud/DeviceDisplay.h"
#include "game_host/hud/FrameDisplay.h"
#include "games/defense/cast/ICastProgresDisplaing.h"
#include "games/defense/cast/IDetectorEnemy.h"
#include "games/defense/enemies/EnemyGroup.h"

namespace games::defense {

/// Charges a spell while the player's value is in the target frame (the range that this value must reach). Releases the
/// spell once it is fully charged and the selected group of enemies is close enough.
class PlayerController : public game_host::GameComponent {
public:
    float speedProgresCast = 25; ///< speed at which the spell charges, in percent per second
    /// Object that displays the player's value and the target frame. If null, this object is used.
    engine::Ref<engine::Object> deviceDisplayObject;
    /// Object that displays the charge of the spell. If null, this object is used.
    engine::Ref<engine::Object> progresDisplayObject;
    engine::Ref<IDetectorEnemy> iAreaDetector; ///< if null, the IDetectorEnemy on this object is used
    engine::Event<> OnProgressCastFinihed; ///< raised when the spell is released

    float CastProgress() const { return progressCast; } ///< charge of the spell in percent; can exceed 100
    /// Returns true while a spell is being prepared: from the start of the game, or from the choice of a new target,
    /// until the spell is released.
    bool IsPreparingSpell() const { return isCasting; }
    void SetIsCasting(bool value) { isCasting = value; }
    void SetTarget(engine::Object* target);
    /// Returns the new charge of the spell in percent. If `deviceValue` is between `bottomBorder` and `topBorder`, the
    /// charge rises from `progres` by `speed` percent per second. Otherwise, it stays the same.
    static float CalculateCastProgress(float topBorder, float bottomBorder, float deviceValue, float progres,
                                       float speed, float seconds);

    void OnCreated() override;
    void OnEnabled() override { iAreaDetector->OnTargetDetection.AddUnique({this, &PlayerController::SetTarget}); }
    void OnDisabled() override;
    void OnGameEntered() override;
    void OnGameTick(float seconds) override;

private:
    void ReleaseSpellIfReady();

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
