#pragma once

#include "engine/scene/Object.h"

namespace game_host {

/// Shows or hides the debug menu when D is pressed or a three-finger tap ends, if the settings allow it.
class DebugMenuInput : public engine::Component {
public:
    engine::Ref<engine::Object> target;

    void OnStarted() override;
    void OnFrame(float) override;

private:
    static bool IsToggleRequested();

    BOOST_DESCRIBE_CLASS(DebugMenuInput, (Component), (target), (), ())
};

} // namespace game_host
