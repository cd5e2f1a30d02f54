#include "game_host/core/ApplicationManager.h"

#include "engine/scene/World.h"
#include "framework/RuntimeAppContext.h"
#include "game_host/core/SavesManager.h"

namespace game_host {

ApplicationManager& ApplicationManager::Instance() {
    static ApplicationManager instance;
    return instance;
}

void ApplicationManager::Init() {
    if (isInitialized)
        return;
    configs = {};
    isInitialized = true;
}

void ApplicationManager::Deinit() {
    if (isInitialized) // a relax game has no player
        SavePlayerData(player.Model().SaveState());
    if (gameEntry) {
        gameEntry->AllowGameStatisticSend();
        gameEntry->StartGameClosing();
    }
    gameEntry = nullptr;
    isInitialized = false;
}

bool ApplicationManager::AttachGameEntry() {
    if (auto* found = engine::World::Get().Find<GameEntryPointBase>())
        gameEntry = found;
    return bool(gameEntry);
}

std::string ApplicationManager::GetSaveName() {
    return "game" + std::to_string(framework::RuntimeAppContext::Instance().SelectedGameInfoId);
}

std::optional<StateData> ApplicationManager::LoadPlayerData() const {
    return SavesManager::Load<StateData>(GetSaveName());
}

void ApplicationManager::SavePlayerData(const StateData& stateData) const {
    SavesManager::Save(stateData, GetSaveName());
}

} // namespace game_host
