#pragma once

#include "games/hunt/enemies/HuntComponent.h"

namespace games::hunt {

/// The hunt's points. Escapes may bring them below 0, which later hits pay off first; what is shown stays at 0. Who
/// escapes while the sensor isn't ready costs nothing.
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
