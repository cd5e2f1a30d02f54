#pragma once

#include "games/hunt/enemies/HuntComponent.h"

namespace games::hunt {

/// The points of the hunt. Escaped dragons can bring them below 0, which later hits have to make up for; the player
/// sees 0 then. Escapes cost nothing while the devices aren't ready.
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
