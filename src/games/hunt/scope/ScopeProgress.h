#pragma once

#include "games/hunt/enemies/EnemyCollection.h"

namespace games::hunt {

/// State of the scope: its charge, and the position of the value relative to the target frame.
class ScopeProgress : public game_host::GameComponent, public Single<ScopeProgress> {
public:
    /// Returns -1 to 1: 0 in the middle of the target frame, positive below it, and negative above it.
    float CurrentScopePosition() const { return position; }
    float PositionNormalize() const { return 1 - std::abs(position); }
    float CurrentProgress() const { return progress; } ///< charge of the scope, 0..1
    bool IsProgressFull() const { return progress >= 1; }
    records::EFrameZoneType ZoneType() const { return zoneType; }
    float ZoneSize() const { return zoneSize; } ///< size of the target frame, 0..1
    float GreenZoneSize() const { return greenZoneSize; }

    void SetPosition(float value, records::EFrameZoneType zone, float size);
    void AddProgress(float value); ///< changes the charge; a full charge stays full until the target changes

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
