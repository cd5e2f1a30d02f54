#pragma once

#include "games/hunt/enemies/HuntComponent.h"

namespace games::hunt {

/// Counts the points of the hunt. Escaped dragons can make the score negative. The player then sees 0 points until
/// enough hits have made the score positive again. Escapes cost nothing while the devices aren't ready.
class ScoreManager : public game_host::GameComponent {
public:
    int Score() const { return score; }
    void OnEnemyKilled();
    void OnEnemyEscaped();
    void ChangeScore(int change);

    void OnGameEntered() override;

private:
    int score = 0;

    BOOST_DESCRIBE_CLASS(ScoreManager, (GameComponent), (OnEnemyKilled, OnEnemyEscaped), (), ())
};

} // namespace games::hunt
