#pragma once

#include "engine/host/Input.h"
#include "widgets/Keys.h"

namespace app {

/// Forwards touches and keys to the widgets. A key that a widget has handled is hidden from the rest of the
/// application.
class WidgetInput : public engine::LifetimeTracked {
public:
    WidgetInput();

private:
    void OnFrame();
    void OnSceneChanged();
    void ForwardTouches();
    void ForwardKeys();
    void ForwardKey(engine::Key key, widgets::Key meaning);
};

} // namespace app
