#pragma once

#include "engine/core/Clock.h"
#include "engine/scene/Component.h"

namespace games::defense {

/// The two games. Where they differ in more than a value, their components ask for it.
enum class DefenseGame {
    Forest, ///< creatures under a dark spell are freed, and walk home
    Castle, ///< toy soldiers storm a wall, and tumble
};
BOOST_DESCRIBE_ENUM(DefenseGame, Forest, Castle)

/// Sets a defense scene up. One in each, before everything else.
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
