#include "game_host/hud/CamFieldOfViewUIPlayTween.h"

#include "engine/core/Clock.h"

namespace game_host {

void CamFieldOfViewUIPlayTween::OnTimeStep(float eased) {
    Get<engine::Camera>()->fieldOfView = from + eased * (to - from);
}

/// Stops CamFovBackRoutine(), which may still be restoring the field of view after the last animation.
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
