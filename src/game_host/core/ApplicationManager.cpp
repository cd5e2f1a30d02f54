#include "game_host/core/ApplicationManager.h"

#include "engine/scene/World.h"
#include "framework/RuntimeAppContext.h"
#include "game_host/core/SavesManager.h"
#include "game_host/session/GameInstanceUtil.h"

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

void ApplicationManager::SaveBestResults() const {
    if (isInitialized) // false in relax games, which have no best results
        SavePlayerData(player.Model().SaveState());
}

void ApplicationManager::Deinit() {
    SaveBestResults();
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

std::string ApplicationManager::GetUserSaveName() {
    const std::string user = GameInstanceUtil::Content().UserId();
    return GetSaveName() + (user.empty() ? "" : "-" + user);
}

std::optional<StateData> ApplicationManager::LoadPlayerData() const {
    const std::string own = GetUserSaveName(), common = GetSaveName();
    if (auto saved = SavesManager::Load<StateData>(own); saved || own == common)
        return saved;
    // Older versions saved one record for all users. Assign it to the first user who plays with this version.
    SavesManager::Rename(common, own);
    return SavesManager::Load<StateData>(own);
}

void ApplicationManager::SavePlayerData(const StateData& stateData) const {
    SavesManager::Save(stateData, GetUserSaveName());
}

} // namespace game_host
