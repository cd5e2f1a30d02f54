#pragma once

#include "framework/core/Model.h"
#include "framework/observable/NotifierProperty.h"
#include "games/space/models/SpaceConfig.h"

namespace games::space {

/// What a player's ship can take, and its points. Without a life left it begins anew; the session's total and the
/// record stay. Damage and points count only while the devices are ready.
class ModelSpaceship : public framework::core::Model, public engine::Tracked {
public:
    using Number = framework::NotifierProperty<int>;

    Number PointsMax, PointsCurrent; ///< what a life can take, and what is left of this one
    Number HpMax, HpCurrent; ///< lives
    Number Score; ///< since all lives were there
    Number BestScore; ///< the game's record, the same for all ships
    Number GeneralScore; ///< of the whole session
    engine::Event<> OnDeadEvent; ///< a life is lost

    void Init() override;
    void Deinit() override;

    float ShootTime() const { return SpaceConfig().PlayerShotTime; } ///< seconds from shot to shot
    bool IsDead() const { return PointsCurrent.Value() <= 0; }

    void ApplyAid(int aid);
    void ApplyDamage(int damage);
    bool AddScore(int score); ///< false while nothing counts
    void Dead(); ///< takes a life
    void Reset(); ///< all lives, and no points

private:
    void OnPlayerSaveChanged();
};

} // namespace games::space
