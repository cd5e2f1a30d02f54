#include "games/space/models/ModelSpaceship.h"

#include "engine/core/Rounding.h"
#include "games/space/models/DevicesReady.h"

namespace games::space {

static game_host::PlayerModel& Player() {
    return game_host::ApplicationManager::Instance().Player().Model();
}

void ModelSpaceship::Init() {
    HpMax.Value(SpaceConfig().PlayerLives);
    PointsMax.Value(SpaceConfig().PlayerPointsPerLive);
    Reset();
    GeneralScore.Value(0);
    OnPlayerSaveChanged();
    Player().OnChanged.Add({this, &ModelSpaceship::OnPlayerSaveChanged});
}

void ModelSpaceship::Deinit() {
    Player().OnChanged.Remove({this, &ModelSpaceship::OnPlayerSaveChanged});
}

void ModelSpaceship::OnPlayerSaveChanged() {
    BestScore.Value(engine::Truncate(Player().MaxPoints()));
}

void ModelSpaceship::ApplyAid(int aid) {
    PointsCurrent.Value(std::min(PointsMax.Value(), PointsCurrent.Value() + aid));
}

void ModelSpaceship::ApplyDamage(int damage) {
    if (!IsDevicesReady())
        return;
    PointsCurrent.Value(std::max(0, PointsCurrent.Value() - damage));
    if (!IsDead())
        return;
    OnDeadEvent();
    Dead();
}

void ModelSpaceship::Dead() {
    HpCurrent.Value(HpCurrent.Value() - 1);
    PointsCurrent.Value(PointsMax.Value());
    if (HpCurrent.Value() == 0)
        Reset();
}

void ModelSpaceship::Reset() {
    PointsCurrent.Value(PointsMax.Value());
    HpCurrent.Value(HpMax.Value());
    Score.Value(0);
}

bool ModelSpaceship::AddScore(int score) {
    if (!IsDevicesReady())
        return false;
    Score.Value(Score.Value() + score);
    GeneralScore.Value(GeneralScore.Value() + score);
    if (BestScore.Value() >= Score.Value())
        return true;
    BestScore.Value(Score.Value());
    if (Player().MaxPoints() < float(BestScore.Value()))
        Player().SetMaxPoints(float(BestScore.Value()));
    return true;
}

} // namespace games::space
