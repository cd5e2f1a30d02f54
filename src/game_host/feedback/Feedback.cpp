#include "game_host/feedback/Feedback.h"

#include "engine/core/Maths.h"

namespace game_host {

void Feedback::OnGameTick(float seconds) {
    const bool isInBackground = Status().Connection().LastState() == EGameConnectionState::PAUSED;
    isPaused = Status().CurrentGameTime() > 0 && (Status().IsMenuPaused() || isInBackground);
    if (Status().IsDevicesReady())
        UpdateSuccess(seconds);
    else if (!isPaused) // the sensor isn't ready: reduce closeness slowly, because most problems are brief
        closeness = engine::Clamp01(closeness - seconds / fallTime);
}

void Feedback::UpdateSuccess(float seconds) {
    const auto frame = Device().ReadCurrentFrame();
    const float value = Device().ReadValueF() * 100;
    const float outside = std::max({float(frame.bottom) - value, value - float(frame.top), 0.f});
    closeness = engine::Clamp01(1 - outside / reach);
    recentSuccess = engine::Clamp01(recentSuccess + (outside > 0 ? -seconds / fallTime : seconds / riseTime));
    if (outside == 0)
        totalSuccess = engine::Clamp01(totalSuccess + seconds / totalRiseTime);
}

} // namespace game_host
