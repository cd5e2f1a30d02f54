#pragma once

#include "games/defense/cast/PlayerController.h"

namespace games::defense {

/// The spell in the mage's hand. It grows while it charges. At full charge, it shows the object `full`.
class SpellInHand : public engine::Component {
public:
    engine::Ref<PlayerController> playerController;
    float smallest = 0, largest = 1; ///< scale without charge, and at full charge
    engine::Ref<engine::Object> full; ///< object that is only shown at full charge

    void OnFrame(float seconds) override {
        // Shrink gradually after the release, so that the spell stays visible while the arm swings.
        shown = std::max(engine::Clamp01(playerController->CastProgress() / 100), shown - seconds * shrinkSpeed);
        GetTransform().SetLocalScale(glm::vec3(engine::Lerp(smallest, largest, shown)));
        full->SetActive(playerController->CastProgress() >= 100);
    }

private:
    static constexpr float shrinkSpeed = 2; ///< at 2, the spell shrinks from `largest` to `smallest` in half a second

    float shown = 0;

    BOOST_DESCRIBE_CLASS(SpellInHand, (Component), (playerController, smallest, largest, full), (), ())
};

} // namespace games::defense
