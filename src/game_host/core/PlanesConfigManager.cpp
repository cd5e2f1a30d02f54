#include "game_host/core/PlanesConfigManager.h"

#include "engine/core/Log.h"
#include "game_host/session/GameInstanceUtil.h"

namespace game_host {

void PlanesConfigManager::LoadConfigs() {
    config = std::make_shared<const ConfigData>(ConfigData::Read(GameInstanceUtil::Content().PlaneGameSettings()));
    engine::Log::Info("Configs version: " + config->Version);
}

const PlanesConfigData& PlanesConfigManager::CurrentPlanesConfig() const {
    auto& planes = config->Game.Planes;
    switch (gameType) {
    case EGameType::Plane:
        return planes.PlanesGame;
    case EGameType::Submarine:
        return planes.SubmarineGame;
    case EGameType::Bee:
        return planes.BeeGame;
    default:
        return planes.DefaultGame;
    }
}

void PlanesConfigManager::SetGameType(EGameType forGame) {
    engine::Log::Info("[ApplicationManager][SetGameType] new gameType = " + engine::EnumName(forGame));
    gameType = forGame;
}

} // namespace game_host
