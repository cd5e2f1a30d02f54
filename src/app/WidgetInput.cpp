#include "app/WidgetInput.h"

#include "engine/host/Desktop.h"
#include "engine/host/Phone.h"
#include "engine/scene/World.h"
#include "widgets/InputRouter.h"

#include <glm/common.hpp>

namespace app {

using engine::Input;
using widgets::InputRouter;

WidgetInput::WidgetInput() {
    Input::Get().onFrameInputReady.Add({this, &WidgetInput::OnFrame});
    engine::World::Get().onActiveSceneChanged.Add({this, [this](auto...) { OnSceneChanged(); }});
    InputRouter::Get().setClipboardText = engine::SetClipboardText;
    InputRouter::Get().getClipboardText = engine::ClipboardText;
}

/// Accepts input again, because a screen that blocked it may have been destroyed with its scene.
void WidgetInput::OnSceneChanged() {
    InputRouter::Get().ignorePointerInput = false;
}

void WidgetInput::OnFrame() {
    ForwardTouches();
    ForwardKeys();
}

void WidgetInput::ForwardTouches() {
    auto& input = Input::Get();
    auto& router = InputRouter::Get();
    for (auto& touch : input.Touches())
        router.Touch(touch.id, touch.phase, touch.position);
    if (input.IsMouseHovering())
        router.Hover(input.PointerPosition());
    // In a wide window, the mouse wheel also scrolls a page while the mouse is beside the phone's screen.
    const glm::vec2 lastPixel = glm::vec2(engine::Phone::Get().ScreenSize()) - 1.f;
    if (input.Scroll().y != 0)
        router.Scroll(glm::clamp(input.PointerPosition(), glm::vec2(0), lastPixel), input.Scroll().y);
}

void WidgetInput::ForwardKeys() {
    using Meaning = widgets::Key;
    static constexpr std::pair<engine::Key, Meaning> plain[] = {
        {engine::Key::Back, Meaning::Back},     {engine::Key::Enter, Meaning::Enter},
        {engine::Key::Tab, Meaning::Tab},       {engine::Key::Backspace, Meaning::Backspace},
        {engine::Key::Delete, Meaning::Delete}, {engine::Key::Left, Meaning::Left},
        {engine::Key::Right, Meaning::Right},   {engine::Key::Up, Meaning::Up},
        {engine::Key::Down, Meaning::Down},     {engine::Key::Home, Meaning::Home},
        {engine::Key::End, Meaning::End}};
    static constexpr std::pair<engine::Key, Meaning> withControl[] = {{engine::Key::A, Meaning::SelectAll},
                                                                      {engine::Key::C, Meaning::Copy},
                                                                      {engine::Key::X, Meaning::Cut},
                                                                      {engine::Key::V, Meaning::Paste}};
    for (auto& [key, meaning] : plain)
        ForwardKey(key, meaning);
    if (Input::Get().IsDown(engine::Key::Control))
        for (auto& [key, meaning] : withControl)
            ForwardKey(key, meaning);
    if (auto& text = Input::Get().Text(); !text.empty())
        InputRouter::Get().Text(text);
}

void WidgetInput::ForwardKey(engine::Key key, widgets::Key meaning) {
    auto& input = Input::Get();
    // Ignore repeats of these keys while they are held. Otherwise, they would leave a text field, and then also the
    // dialog or the page.
    const bool isOnce = key == engine::Key::Back || key == engine::Key::Enter;
    const bool isPressed = isOnce ? input.WentDown(key) : input.Typed(key);
    if (isPressed && InputRouter::Get().PressKey(meaning, input.IsDown(engine::Key::Shift)))
        input.Consume(key);
}

} // namespace app
