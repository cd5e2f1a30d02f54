#include "game_host/hud/CamFieldOfViewUIPlayTween.h"

#include "engine/core/Clock.h"

namespace game_host {

void CamFieldOfViewUIPlayTween::OnTimeStep(float eased) {
    Get<engine::Camera>()->fieldOfView = from + eased * (to - from);
}

/// Stops the animation that restores the angle after the previous play, otherwise both would change the angle.
void CamFieldOfViewUIPlayTween::OnStart() {
    stopRoutine.Stop();
    lastFrom = from;
}

void CamFieldOfViewUIPlayTween::OnStop() {
    if (Get<engine::Camera>()->fieldOfView != lastFrom)
        OnTweenEnd();
}

void CamFieldOfViewUIPlayTween::OnTweenEnd() {
    stopRoutine.Stop();
    stopRoutine = StartRoutine(CamFovBackRoutine());
}

engine::Routine CamFieldOfViewUIPlayTween::CamFovBackRoutine() {
    auto& angle = Get<engine::Camera>()->fieldOfView;
    while ((angle -= engine::Clock::Frames(engine::Clock::Get().Delta())) > lastFrom)
        co_await engine::NextFrame();
    angle = lastFrom;
}

} // namespace game_host
