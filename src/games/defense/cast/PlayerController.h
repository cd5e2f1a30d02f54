#pragma once

#include "game_host/core/GameComponent.h"
#include "game_host/hud/DeviceDisplay.h"
#include "game_host/hud/FrameDisplay.h"
#include "games/defense/cast/ICastProgresDisplaing.h"
#include "games/defense/cast/IDetectorEnemy.h"
#include "games/defense/enemies/EnemyGroup.h"

namespace games::defense {

/// Charges a spell while the value is in the frame, and lets it go as soon as it is full and its target near enough.
class PlayerController : public game_host::GameComponent {
public:
    float speedProgresCast = 25; ///< percent a second
    engine::Ref<engine::Object> deviceDisplayObject; ///< shows value and frame; none: this object, as for the others
    engine::Ref<engine::Object> progresDisplayObject;
    engine::Ref<IDetectorEnemy> iAreaDetector;
    engine::Event<> OnProgressCastFinihed; ///< the spell is let go

    float ProgressCast() const { return progressCast; } ///< percent; goes on beyond 100
    bool IsPreparingSpell() const { return isCasting; } ///< for a target that was announced and not yet cast at
    void SetIsCasting(bool value) { isCasting = value; }
    void SetTarget(engine::Object* target);
    /// The progress after one more frame.
    static float CalculateCastProgress(float topBorder, float bottomBorder, float deviceValue, float progres,
                                       float speed, float seconds);

    void OnCreated() override;
    void OnEnabled() override { iAreaDetector->OnTargetDetection.AddOnce({this, &PlayerController::SetTarget}); }
    void OnDisabled() override;
    void OnGameEntered() override;
    void OnGameFrame(float seconds) override;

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
