#include "game_host/hud/UIPlayTweenBase.h"

#include "engine/core/Clock.h"

namespace game_host {

void UIPlayTweenBase::Play() {
    Stop();
    OnStart();
    SetActiveIfNeed(true);
    routine = StartRoutine(TweenRoutine());
}

void UIPlayTweenBase::Stop() {
    if (routine) {
        routine->Stop();
        SetActiveIfNeed(false);
    }
    OnStop();
    routine.reset();
}

void UIPlayTweenBase::SetActiveIfNeed(bool active) {
    if (!setActiveOnPlayStop)
        return;
    if (useSetActiveForComponent)
        SetEnabled(active);
    else
        GetObject().SetActive(active);
}

engine::Routine UIPlayTweenBase::TweenRoutine() {
    SetStartValues();
    co_await engine::NextFrame();
    for (float time = 0; time < durationSec; time += engine::Clock::Get().Delta()) {
        OnTimeStep(tweenCurve.At(time / durationSec));
        co_await engine::NextFrame();
    }
    OnTimeStep(tweenCurve.At(1));
    OnTweenEnd();
    SetActiveIfNeed(false);
}

} // namespace game_host
