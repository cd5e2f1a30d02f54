#pragma once

#include "engine/core/Clock.h"
#include "engine/scene/Component.h"

namespace games::defense {

/// The two games that share these components. Components check this value if the games differ in more than their
/// settings.
enum class DefenseGame {
    Forest, ///< enchanted creatures are freed by the mage, and walk home
    Castle, ///< toy soldiers attack a wall, and fall over when hit
};
BOOST_DESCRIBE_ENUM(DefenseGame, Forest, Castle)

/// Selects the game and the frame rate. Each defense scene needs one, before all other components.
class MageInitialize : public engine::Component {
public:
    DefenseGame game = DefenseGame::Forest;
    int targetFrameRate = 60;

    static bool IsCastle() { return current == DefenseGame::Castle; }

    void OnCreated() override { current = game; }
    void OnStarted() override { engine::Clock::Get().SetFrameRate(targetFrameRate); }

private:
    static inline DefenseGame current = DefenseGame::Forest;

    BOOST_DESCRIBE_CLASS(MageInitialize, (Component), (game, targetFrameRate), (), ())
};

} // namespace games::defense
