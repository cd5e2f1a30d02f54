#include "ui/shell/developers/ContentReleaseSelectorHandler.h"

#include "engine/host/Input.h"
#include "engine/scene/World.h"
#include "framework/ApplicationSettings.h"

namespace ui::shell {

void ContentReleaseSelectorHandler::OnCreated() {
    SetEnabled(framework::ApplicationSettings::Get().developerMenus);
}

void ContentReleaseSelectorHandler::OnClick() {
    if (IsEnabled())
        Open();
}

void ContentReleaseSelectorHandler::OnFrame(float seconds) {
    const auto& touches = engine::Input::Get().Touches();
    touchTime = touches.size() == TOUCH_COUNT_TO_SHOW ? touchTime + seconds : 0;
    const auto isLifted = [](const engine::Touch& touch) {
        return touch.phase == engine::TouchPhase::Ended || touch.phase == engine::TouchPhase::Cancelled;
    };
    if (touchTime > TIME_TO_SHOW && std::ranges::any_of(touches, isLifted))
        Open();
}

void ContentReleaseSelectorHandler::Open() {
    if (!crSelector) {
        auto& made = engine::World::Get().Instantiate(*dialog, GetObject().Parent());
        crSelector = made.Get<ContentReleaseSelector>();
        crSelector->Hide();
    }
    crSelector->Show();
}

} // namespace ui::shell
