#include "games/hunt/levels/ScoreManager.h"

#include "engine/core/Rounding.h"

namespace games::hunt {

void ScoreManager::OnGameEntered() {
    score = engine::Truncate(Player().Points());
}

void ScoreManager::OnEnemyKilled() {
    const int points = engine::Truncate(HuntSettings().AddedPoint);
    ChangeScore(points);
    Managers().Achieves().AddPoints(points);
}

void ScoreManager::OnEnemyEscaped() {
    if (!Status().IsDevicesReady())
        return;
    ChangeScore(-engine::Truncate(HuntSettings().ReducePoint));
    onPointsLost();
}

void ScoreManager::ChangeScore(int change) {
    if (!change)
        return;
    score += change;
    Player().SetPoints(float(score));
}

} // namespace games::hunt
