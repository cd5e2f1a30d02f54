#include "game_host/feedback/SuccessMeter.h"

#include "engine/core/Maths.h"

namespace game_host {

void SuccessMeter::OnGameTick(float seconds) {
    isPaused = Status().CurrentGameTime() > 0 && Status().IsMenuPaused();
    if (Status().IsDevicesReady())
        UpdateSuccess(seconds);
    else if (!isPaused) // the sensor isn't ready: reduce closeness slowly, because most problems are brief
        closenessToTarget = engine::Clamp01(closenessToTarget - seconds / fallTime);
}

void SuccessMeter::UpdateSuccess(float seconds) {
    const auto frame = Device().ReadCurrentFrame();
    const float value = Device().ReadValueF() * 100;
    const float outside = std::max({float(frame.bottom) - value, value - float(frame.top), 0.f});
    closenessToTarget = engine::Clamp01(1 - outside / maxDistance);
    recentSuccess =
        engine::Clamp01(recentSuccess + (outside > 0 ? -seconds / fallTime : seconds / recentSuccessRiseTime));
    if (outside == 0)
        totalSuccess = engine::Clamp01(totalSuccess + seconds / totalSuccessRiseTime);
}

} // namespace game_host
