#pragma once

#include "games/hunt/enemies/EnemyCollection.h"

namespace games::hunt {

/// The charge of the player's weapon, and the position of the player's value relative to the target frame (the range
/// that this value must reach).
class ScopeProgress : public game_host::GameComponent, public Single<ScopeProgress> {
public:
    /// Returns the position of the player's value relative to the middle of the target frame, from -1 to 1. The result
    /// is positive if the value is below the middle, and negative if it is above.
    float CurrentScopePosition() const { return position; }
    float PositionNormalize() const { return 1 - std::abs(position); }
    float CurrentProgress() const { return progress; } ///< charge of the weapon, 0..1; 1 triggers a shot
    bool IsProgressFull() const { return progress >= 1; }
    records::EFrameZoneType ZoneType() const { return zoneType; }
    float ZoneSize() const { return zoneSize; } ///< size of the target frame, 0..1
    /// Despite its name, returns the diameter of the whole scope, as set in the game's settings.
    float GreenZoneSize() const { return scopeDiameter; }

    void SetPosition(float value, records::EFrameZoneType zone, float size);
    /// Adds `value`, which can be negative, to the weapon's charge. A full charge triggers a shot. The charge then
    /// stays full until a dragon has been hit or has escaped, so that the weapon shoots again if it misses.
    void AddProgress(float value);

    void OnCreated() override { Publish(); }
    void OnGameEntered() override;

private:
    void OnFirstEnemyChanged(EnemyControl*);

    float position = 0;
    float progress = 0;
    records::EFrameZoneType zoneType = records::EFrameZoneType::RED_DOWN;
    float zoneSize = 0;
    float scopeDiameter = 1.25f;

    BOOST_DESCRIBE_CLASS(ScopeProgress, (GameComponent), (), (), ())
};

} // namespace games::hunt
