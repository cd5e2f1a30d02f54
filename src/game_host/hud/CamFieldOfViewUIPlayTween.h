#pragma once

#include "engine/render/Camera.h"
#include "game_host/hud/UIPlayTweenBase.h"

namespace game_host {

/// Animates the field of view of the camera on its object. After the animation, the field of view returns to `from`. If
/// it is wider than `from`, it narrows by 60 degrees per second. Otherwise, it is reset at once.
class CamFieldOfViewUIPlayTween : public UIPlayTweenBase {
public:
    float from = 50, to = 50; ///< field of view in degrees

    CamFieldOfViewUIPlayTween() { useSetActiveForComponent = true; }

protected:
    void SetStartValues() override { OnTimeStep(0); }
    void OnTimeStep(float eased) override;
    void OnStart() override;
    void OnStop() override;
    void OnTweenEnd() override;

private:
    engine::Routine CamFovBackRoutine();

    float lastFrom = 50;
    engine::RoutineHandle stopRoutine;

    BOOST_DESCRIBE_CLASS(CamFieldOfViewUIPlayTween, (UIPlayTweenBase), (from, to), (), ())
};

} // namespace game_host
