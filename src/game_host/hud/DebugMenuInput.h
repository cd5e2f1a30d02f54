#pragma once

#include "engine/scene/Object.h"

namespace game_host {

/// Shows and hides the developers' table with the D key, or with three fingers, where the settings allow it.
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
