#pragma once

#include "games/defense/cast/PlayerController.h"

namespace games::defense {

/// The spell in the mage's hand: grows with the charge, and when that is full there is more to see.
class SpellInHand : public engine::Component {
public:
    engine::Ref<PlayerController> playerController;
    float smallest = 0, largest = 1; ///< its scale
    engine::Ref<engine::Object> full; ///< shows from a full charge on

    void OnFrame(float seconds) override {
        // The hand keeps it while the arm swings.
        shown = std::max(engine::Clamp01(playerController->ProgressCast() / 100), shown - seconds * fading);
        GetTransform().SetLocalScale(glm::vec3(engine::Lerp(smallest, largest, shown)));
        full->SetActive(playerController->ProgressCast() >= 100);
    }

private:
    static constexpr float fading = 2; ///< of the whole, a second

    float shown = 0;

    BOOST_DESCRIBE_CLASS(SpellInHand, (Component), (playerController, smallest, largest, full), (), ())
};

} // namespace games::defense
