#pragma once

#include "game_host/core/GameEntryPointBase.h"
#include "game_host/core/PlanesConfigManager.h"
#include "game_host/core/PlayerManager.h"

namespace game_host {

/// Holds the settings and the player of the running game, and saves the player's best results.
class ApplicationManager {
public:
    static ApplicationManager& Instance();

    void Init(); ///< resets the settings for a new game; further calls do nothing until Deinit()
    void SaveBestResults() const; ///< saves the player's best results; does nothing outside a game or in a relax game
    void Deinit(); ///< closes the game, and stores the session's results and the player's best results
    bool AttachGameEntry(); ///< finds the entry point of the current scene; returns false if there is none
    /// Returns true while a game is running, but always false in relax games.
    bool IsReady() const { return isInitialized && gameEntry; }

    PlanesConfigManager& Configs() { return configs; }
    PlayerManager& Player() { return player; }

    std::optional<StateData> LoadPlayerData() const;
    void SavePlayerData(const StateData& stateData) const;

private:
    static std::string GetSaveName(); ///< name of the selected game's saved record, without a user id
    static std::string GetUserSaveName(); ///< name of the selected game's saved record for the current user

    PlanesConfigManager configs;
    PlayerManager player;
    engine::Ref<GameEntryPointBase> gameEntry;
    bool isInitialized = false;
};

} // namespace game_host
