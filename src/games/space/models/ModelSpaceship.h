#pragma once

#include "framework/core/Model.h"
#include "framework/observable/NotifierProperty.h"
#include "games/space/models/SpaceConfig.h"

namespace games::space {

/// Health, lives and score of a player's ship. Losing the last life restores all lives and resets the score, but not
/// the best score or the session's total score. While the devices aren't ready, the ship takes no damage and scores no
/// points.
class ModelSpaceship : public framework::core::Model, public engine::LifetimeTracked {
public:
    using Number = framework::NotifierProperty<int>;

    Number PointsMax, PointsCurrent; ///< maximum and current health points, not the score
    Number HpMax, HpCurrent; ///< maximum and current number of lives, not health points
    Number Score; ///< points since the last Reset()
    Number BestScore; ///< best score of all sessions, the same for all ships
    Number GeneralScore; ///< points of the whole session
    engine::Event<> OnDeadEvent; ///< raised when a life is lost

    void Init() override;
    void Deinit() override;

    float ShootTime() const { return SpaceConfig().PlayerShotTime; } ///< seconds between shots
    bool IsDead() const { return PointsCurrent.Value() <= 0; }

    void ApplyAid(int aid);
    void ApplyDamage(int damage);
    bool AddScore(int score); ///< returns false and adds nothing while the devices aren't ready
    void Dead(); ///< removes a life
    void Reset(); ///< restores all lives, and sets the score to 0

private:
    void OnPlayerSaveChanged();
};

} // namespace games::space
