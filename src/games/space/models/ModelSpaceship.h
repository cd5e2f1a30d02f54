#pragma once

#include "framework/core/Model.h"
#include "framework/observable/NotifierProperty.h"
#include "games/space/models/SpaceConfig.h"

namespace games::space {

/// Health, lives and points of a player's ship. After losing the last life, the ship gets all lives back and starts
/// with no points, but keeps the session's total and the record. Damage and points only count while the devices are
/// ready.
class ModelSpaceship : public framework::core::Model, public engine::Tracked {
public:
    using Number = framework::NotifierProperty<int>;

    Number PointsMax, PointsCurrent; ///< health at the start of a life, and remaining health
    Number HpMax, HpCurrent; ///< lives at the start, and remaining lives
    Number Score; ///< points since the last Reset()
    Number BestScore; ///< the game's record, the same for all ships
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
