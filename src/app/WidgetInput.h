#pragma once

#include "engine/host/Input.h"
#include "widgets/Keys.h"

namespace app {

/// Hands what the person does on to the widgets. A key that a control has used is gone for everyone else.
class WidgetInput : public engine::Tracked {
public:
    WidgetInput();

private:
    void OnFrame();
    void OnSceneChanged();
    void HandOnTouches();
    void HandOnKeys();
    void HandOn(engine::Key key, widgets::Key meaning);
};

} // namespace app
