#pragma once

#include "game_host/core/EGameType.h"
#include "game_host/settings/ConfigData.h"

#include <memory>

namespace game_host {

/// The games' settings, and which of them the running game takes.
class PlanesConfigManager {
public:
    void LoadConfigs(); ///< from the content; what that leaves out is as the application brings it along

    const std::shared_ptr<const ConfigData>& Config() const { return config; }
    /// Of the game's type; those of other games are in Config().
    const PlanesConfigData& CurrentPlanesConfig() const;

    EGameType GameType() const { return gameType; }
    void SetGameType(EGameType forGame);

private:
    std::shared_ptr<const ConfigData> config = std::make_shared<ConfigData>();
    EGameType gameType = EGameType::None;
};

} // namespace game_host
