#pragma once

#include "records/ParsedData.h"

namespace game_host {

/// Settings of the space shooter. Times are in seconds.
struct SpaceshipConfigData : records::ParsedData {
    bool AutoPlay = false;
    int MaxPlayers = 0;
    int PlayerLives = 0;
    int PlayerPointsPerLive = 0;
    float PlayerShotTime = 0;
    int PlayerDamage = 0;
    float PlayerBulletSpeed = 0;
    int ObstaclePoints = 0;
    int HostilePoints = 0;
    float HostileShotTime = 0;
    int HostileDamage = 0;
    int HostileMaxDamage = 0;
    float HostileBulletSpeed = 0;
    int HealerAid = 0;
    int HealerSpeed = 0;
    float HealerMinSpawnTime = 0;
    float SpawnTime = 0;

    BOOST_DESCRIBE_CLASS(SpaceshipConfigData, (ParsedData),
                         (AutoPlay, MaxPlayers, PlayerLives, PlayerPointsPerLive, PlayerShotTime, PlayerDamage,
                          PlayerBulletSpeed, ObstaclePoints, HostilePoints, HostileShotTime, HostileDamage,
                          HostileMaxDamage, HostileBulletSpeed, HealerAid, HealerSpeed, HealerMinSpawnTime, SpawnTime),
                         (), ())
};

} // namespace game_host
