#pragma once

#include "games/hunt/enemies/EnemyCollection.h"

namespace games::hunt {

/// State of the scope: its charge, and the position of the player's value relative to the target frame.
class ScopeProgress : public game_host::GameComponent, public Single<ScopeProgress> {
public:
    /// Returns the position of the player's value relative to the middle of the target frame, from -1 to 1. It is
    /// positive if the value is below the middle, and negative if it is above.
    float CurrentScopePosition() const { return position; }
    float PositionNormalize() const { return 1 - std::abs(position); }
    float CurrentProgress() const { return progress; } ///< charge of the scope, 0..1
    bool IsProgressFull() const { return progress >= 1; }
    records::EFrameZoneType ZoneType() const { return zoneType; }
    float ZoneSize() const { return zoneSize; } ///< size of the target frame, as a fraction of the value's range
    float GreenZoneSize() const { return greenZoneSize; }

    void SetPosition(float value, records::EFrameZoneType zone, float size);
    /// Adds `value`, which can be negative, to the charge. A full charge doesn't change until a dragon is removed.
    void AddProgress(float value);

    void OnCreated() override { Publish(); }
    void OnGameEntered() override;

private:
    void OnFirstEnemyChanged(EnemyControl*);

    float position = 0;
    float progress = 0;
    records::EFrameZoneType zoneType = records::EFrameZoneType::RED_DOWN;
    float zoneSize = 0;
    float greenZoneSize = 1.25f;

    BOOST_DESCRIBE_CLASS(ScopeProgress, (GameComponent), (), (), ())
};

} // namespace games::hunt
