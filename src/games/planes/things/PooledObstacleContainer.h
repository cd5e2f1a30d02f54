#pragma once

#include "framework/core/ResourcePool.h"
#include "game_host/settings/AerostatConfigData.h"
#include "games/flight/SpawnTimer.h"

#include <algorithm>
#include <optional>

namespace games::planes {

/// A kind of object from the aerostat's settings, with its timer and its pool.
template <class T>
class PooledObstacleContainer {
public:
    PooledObstacleContainer(const game_host::ObstacleConfigData& config, engine::Object* source)
        : Config(config), pool(source, 0) {}

    /// Returns nullopt if the settings don't contain the id.
    static std::optional<PooledObstacleContainer> Find(const game_host::AerostatConfigData& settings, int id,
                                                       engine::Object* source) {
        auto found = std::ranges::find(settings.Obstacles, id, &game_host::ObstacleConfigData::Id);
        if (found == settings.Obstacles.end())
            return std::nullopt;
        return PooledObstacleContainer(*found, source);
    }

    T& Get() { return pool.Get(); }
    /// Returns whether this kind can appear at the altitude.
    bool IsAt(float altitude) const {
        return !Config.AltitudeLock || (altitude >= float(Config.AltitudeMin) && altitude <= float(Config.AltitudeMax));
    }

    game_host::ObstacleConfigData Config;
    flight::SpawnTimer ObstacleTime;

private:
    framework::core::ResourcePool<T> pool;
};

} // namespace games::planes
