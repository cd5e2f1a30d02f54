#pragma once

#include "framework/core/ResourcePool.h"
#include "game_host/settings/AerostatConfigData.h"
#include "games/flight/SpawnTimer.h"

#include <algorithm>
#include <optional>

namespace games::planes {

/// The settings, the spawn timer and the object pool for one kind of object in the balloon game. T is the component of
/// these objects: Item if the balloon collects them, ObstacleBase if they fly past in the background.
template <class T>
class PooledObstacleContainer {
public:
    PooledObstacleContainer(const game_host::ObstacleConfigData& config, engine::Object* source)
        : Config(config), pool(source, 0) {}

    /// Creates the container for the kind of object with this id. Returns nullopt if the settings don't contain the id.
    /// `source` is the template of the objects.
    static std::optional<PooledObstacleContainer> Find(const game_host::AerostatConfigData& settings, int id,
                                                       engine::Object* source) {
        auto found = std::ranges::find(settings.Obstacles, id, &game_host::ObstacleConfigData::Id);
        if (found == settings.Obstacles.end())
            return std::nullopt;
        return PooledObstacleContainer(*found, source);
    }

    T& Get() { return pool.Get(); }
    bool CanAppearAt(float altitude) const {
        return !Config.AltitudeLock || (altitude >= float(Config.AltitudeMin) && altitude <= float(Config.AltitudeMax));
    }

    game_host::ObstacleConfigData Config;
    flight::SpawnTimer ObstacleTime;

private:
    framework::core::ResourcePool<T> pool;
};

} // namespace games::planes
