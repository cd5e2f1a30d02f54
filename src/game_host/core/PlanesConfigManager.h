#pragma once

#include "game_host/core/EGameType.h"
#include "game_host/settings/ConfigData.h"

#include <memory>

namespace game_host {

/// The settings of all games, and the type of the running game.
class PlanesConfigManager {
public:
    void LoadConfigs(); ///< reads the settings from the content; missing values come from the built-in settings

    const std::shared_ptr<const ConfigData>& Config() const { return config; }
    /// Returns the settings of the plane, the submarine or the bee, depending on GameType(). For other types, returns
    /// the settings `DefaultGame`. Config() has the settings of all games.
    const PlanesConfigData& CurrentPlanesConfig() const;

    EGameType GameType() const { return gameType; }
    void SetGameType(EGameType forGame);

private:
    std::shared_ptr<const ConfigData> config = std::make_shared<ConfigData>();
    EGameType gameType = EGameType::None;
};

} // namespace game_host
