#pragma once

#include "game_host/core/GameComponent.h"
#include "game_host/feedback/Feedback.h"

namespace games::kite {

/// Rises with the value, and earns a point for each second in the target frame.
class Kite : public game_host::GameComponent {
public:
    float height = 6; ///< distance between the positions for the lowest and the highest value

    void OnGameTick(float seconds) override {
        GetTransform().SetLocalPosition({0, (Device().ReadValueF() - 0.5f) * height, 0});
        if (!Status().IsDevicesReady() || game_host::Feedback::Find()->Closeness() < 1)
            return;
        held += seconds;
        if (held >= 1 && GiveAid(1))
            held -= 1;
    }

private:
    float held = 0; ///< seconds in the target frame since the last point

    BOOST_DESCRIBE_CLASS(Kite, (GameComponent), (height), (), ())
};

} // namespace games::kite
