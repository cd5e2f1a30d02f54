#include "game_host/core/PlayerModel.h"

#include <algorithm>

namespace game_host {

void PlayerModel::SetPoints(float value) {
    points = value;
    if (points > MaxPoints())
        SetMaxPoints(points);
    points = std::max(points, 0.f);
    OnChanged();
}

void PlayerModel::SetMaxPoints(float value) {
    saveState.MaxPoints = value;
    OnChanged();
}

void PlayerModel::SetHeight(float value) {
    height = value;
    if (height > MaxHeight())
        SetMaxHeight(height);
    if (height > maxCurrentHeight) {
        maxCurrentHeight = height;
        OnChanged();
    }
    height = std::max(height, 0.f);
    OnChanged();
}

void PlayerModel::SetMaxHeight(float value) {
    saveState.MaxHeight = value;
    OnChanged();
}

void PlayerModel::SetState(int value) {
    state = value;
    OnChanged();
    OnStateChanged();
}

void PlayerModel::SetLives(int value) {
    lives = value;
    if (lives <= 0) {
        OnDead();
        lives = DEFAULT_LIVES;
        SetPoints(0);
    }
    OnLivesChanged();
}

void PlayerModel::SetLastPointsPerLive(float value) {
    lastPerLive = value;
    if (lastPerLive <= 0) {
        lastPerLive = pointsPerLive;
        SetLives(lives - 1);
        OnLifeLost();
    }
    OnChanged();
}

void PlayerModel::SetSaveState(const StateData& saved) {
    saveState = saved;
    OnChanged();
}

} // namespace game_host
