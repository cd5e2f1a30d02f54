#pragma once

#include "game_host/core/GameComponent.h"
#include "game_host/feedback/SuccessMeter.h"

namespace games::kite {

/// A kite that rises with the player's value. It earns a point for each second that the value is in the target frame
/// (the range that the value must reach).
class Kite : public game_host::GameComponent {
public:
    float height = 6; ///< distance between the kite's lowest and highest position

    void OnGameTick(float seconds) override {
        GetTransform().SetLocalPosition({0, (Device().ReadValueF() - 0.5f) * height, 0});
        if (!Status().IsDevicesReady() || game_host::SuccessMeter::Find()->ClosenessToTarget() < 1)
            return;
        successTime += seconds;
        if (successTime >= 1 && GainPoints(1))
            successTime -= 1;
    }

private:
    float successTime = 0; ///< seconds that count towards the next point

    BOOST_DESCRIBE_CLASS(Kite, (GameComponent), (height), (), ())
};

} // namespace games::kite
