#pragma once

#include "engine/core/Clock.h"
#include "engine/scene/Component.h"

namespace games::defense {

/// The two defense games. Their shared components check this value where the games differ.
enum class DefenseGame {
    Forest, ///< the mage frees creatures from a spell, and they walk home
    Castle, ///< toy soldiers attack a wall, and fall over when hit
};
BOOST_DESCRIBE_ENUM(DefenseGame, Forest, Castle)

/// Selects which of the two defense games is played, and sets the frame rate. Must be the first component in each scene
/// of the defense games.
class MageInitialize : public engine::Component {
public:
    DefenseGame game = DefenseGame::Forest;
    int targetFrameRate = 60;

    static bool IsCastleGame() { return current == DefenseGame::Castle; }

    void OnCreated() override { current = game; }
    void OnStarted() override { engine::Clock::Get().SetFrameRate(targetFrameRate); }

private:
    static inline DefenseGame current = DefenseGame::Forest;

    BOOST_DESCRIBE_CLASS(MageInitialize, (Component), (game, targetFrameRate), (), ())
};

} // namespace games::defense
