#pragma once

#include "framework/core/ResourcePool.h"
#include "game_host/settings/AerostatConfigData.h"
#include "games/flight/SpawnTimer.h"

#include <algorithm>
#include <optional>

namespace games::planes {

/// One kind of thing from the aerostat's settings: when it is due, and those that are there.
template <class T>
class PooledObstacleContainer {
public:
    PooledObstacleContainer(const game_host::ObstacleConfigData& config, engine::Object* source)
        : Config(config), pool(source, 0) {}

    /// None when the settings don't know the kind.
    static std::optional<PooledObstacleContainer> Find(const game_host::AerostatConfigData& settings, int id,
                                                       engine::Object* source) {
        auto found = std::ranges::find(settings.Obstacles, id, &game_host::ObstacleConfigData::Id);
        if (found == settings.Obstacles.end())
            return std::nullopt;
        return PooledObstacleContainer(*found, source);
    }

    T& Get() { return pool.Get(); }
    /// Where its kind may appear at all.
    bool IsAt(float altitude) const {
        return !Config.AltitudeLock || (altitude >= float(Config.AltitudeMin) && altitude <= float(Config.AltitudeMax));
    }

    game_host::ObstacleConfigData Config;
    flight::SpawnTimer ObstacleTime;

private:
    framework::core::ResourcePool<T> pool;
};

} // namespace games::planes
