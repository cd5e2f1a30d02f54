#include "game_host/mirror/Mirror.h"

#include "engine/core/Maths.h"

namespace game_host {

void Mirror::OnGameFrame(float seconds) {
    const bool isInBackground = Status().Connection().LastState() == EGameConnectionState::PAUSED;
    held = Status().CurrentGameTime() > 0 && (Status().IsMenuPaused() || isInBackground);
    if (Status().IsDevicesReady())
        Follow(seconds);
    else if (!held) // the value isn't known; fade slowly, because most disturbances are short
        closeness = engine::Clamp01(closeness - seconds / fallTime);
}

void Mirror::Follow(float seconds) {
    const auto frame = Device().ReadCurrentFrame();
    const float value = Device().ReadValueF() * 100;
    const float outside = std::max({float(frame.bottom) - value, value - float(frame.top), 0.f});
    closeness = engine::Clamp01(1 - outside / reach);
    flow = engine::Clamp01(flow + (outside > 0 ? -seconds / fallTime : seconds / riseTime));
    if (outside == 0)
        journey = engine::Clamp01(journey + seconds / journeyTime);
}

} // namespace game_host
