#pragma once

#include "games/hunt/enemies/HuntComponent.h"

namespace games::hunt {

/// Keeps the score of the hunt. Escaped dragons reduce it, but only while the devices are ready. If the score is
/// negative, the player sees 0.
class ScoreManager : public game_host::GameComponent {
public:
    engine::Event<> onPointsLost; ///< raised when a dragon has escaped, but not while the devices aren't ready

    int Score() const { return score; }
    void OnEnemyKilled();
    void OnEnemyEscaped();
    void ChangeScore(int change);

    void OnGameEntered() override;

private:
    int score = 0;

    BOOST_DESCRIBE_CLASS(ScoreManager, (GameComponent), (onPointsLost, OnEnemyKilled, OnEnemyEscaped), (), ())
};

} // namespace games::hunt
