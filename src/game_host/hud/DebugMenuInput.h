#pragma once

#include "engine/scene/Object.h"

namespace game_host {

/// Shows and hides the table for developers when D is pressed or three fingers leave the screen, if the settings allow
/// it.
class DebugMenuInput : public engine::Component {
public:
    engine::Ref<engine::Object> target;

    void OnStarted() override;
    void OnFrame(float) override;

private:
    static bool IsAsked();

    BOOST_DESCRIBE_CLASS(DebugMenuInput, (Component), (target), (), ())
};

} // namespace game_host
