#include "game_host/core/PlanesConfigManager.h"

#include "engine/core/Log.h"
#include "game_host/session/GameInstanceUtil.h"

namespace game_host {

void PlanesConfigManager::LoadConfigs() {
    const auto text = GameInstanceUtil::Content().GameSettingsJson();
    config = std::make_shared<const ConfigData>(ConfigData::Read(text));
    engine::Log::Info(text.empty() ? "[MobileConfigTextLoader] Used default Plane GameSettings (defined in "
                                     "`configs.json`, not remote config!)."
                                   : "[MobileConfigTextLoader] Find remote Plane GameSettings file, load & use it "
                                     "(override default).");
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
