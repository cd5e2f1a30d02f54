#include "game_host/hud/DebugMenuInput.h"

#include "engine/host/Input.h"
#include "game_host/core/ApplicationManager.h"

namespace game_host {

static constexpr size_t fingers = 3;

void DebugMenuInput::OnStarted() {
    if (target)
        target->SetActive(false);
}

bool DebugMenuInput::IsToggleRequested() {
    using enum engine::TouchPhase;
    auto& input = engine::Input::Get();
    auto& touches = input.Touches();
    return input.WentDown(engine::Key::D) ||
           (touches.size() == fingers && (touches[0].phase == Ended || touches[0].phase == Cancelled));
}

void DebugMenuInput::OnFrame(float) {
    if (target && ApplicationManager::Instance().Configs().Config()->Common.ShowDebug && IsToggleRequested())
        target->SetActive(!target->IsActive());
}

} // namespace game_host
