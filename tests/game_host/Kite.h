#pragma once

#include "game_host/core/GameComponent.h"
#include "game_host/feedback/Feedback.h"

namespace games::kite {

/// Rises with the value, and earns a point for each second in the frame.
class Kite : public game_host::GameComponent {
public:
    float height = 6; ///< from the lowest value to the highest

    void OnGameTick(float seconds) override {
        GetTransform().SetLocalPosition({0, (Device().ReadValueF() - 0.5f) * height, 0});
        if (!Status().IsDevicesReady() || game_host::Feedback::Find()->Closeness() < 1)
            return;
        held += seconds;
        if (held >= 1 && GiveAid(1))
            held -= 1;
    }

private:
    float held = 0; ///< seconds without a point yet

    BOOST_DESCRIBE_CLASS(Kite, (GameComponent), (height), (), ())
};

} // namespace games::kite
