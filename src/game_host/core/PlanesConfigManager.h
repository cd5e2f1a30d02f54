#pragma once

#include "game_host/core/EGameType.h"
#include "game_host/settings/ConfigData.h"

#include <memory>

namespace game_host {

/// The settings of all games except the relax games, and the type of the running game.
class PlanesConfigManager {
public:
    void LoadConfigs(); ///< reads the downloaded settings; missing values come from the built-in settings

    const std::shared_ptr<const ConfigData>& Config() const { return config; }
    /// Returns the settings of the plane, submarine or bee game, depending on GameType(). For other types, returns
    /// default settings. To read the settings of another game, use Config().
    const PlanesConfigData& CurrentPlanesConfig() const;

    EGameType GameType() const { return gameType; }
    void SetGameType(EGameType forGame);

private:
    std::shared_ptr<const ConfigData> config = std::make_shared<ConfigData>();
    EGameType gameType = EGameType::None;
};

} // namespace game_host
