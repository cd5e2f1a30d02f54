#pragma once

#include "game_host/core/GameEntryPointBase.h"
#include "game_host/core/PlanesConfigManager.h"
#include "game_host/core/PlayerManager.h"

namespace game_host {

/// Holds the settings and the player of the running game, and saves the player's best results.
class ApplicationManager {
public:
    static ApplicationManager& Instance();

    void Init(); ///< resets the settings for a new game; does nothing while a game runs
    void SaveBestResults() const; ///< saves the player's best results if a game runs
    void Deinit(); ///< saves the player's best results, allows the session's results to be stored, and closes the game
    bool AttachGameEntry(); ///< finds the entry point of the current scene; returns false if there is none
    /// Returns true while a game runs. Before the game has started, the objects in its scene do nothing.
    bool IsReady() const { return isInitialized && gameEntry; }

    PlanesConfigManager& Configs() { return configs; }
    PlayerManager& Player() { return player; }

    std::optional<StateData> LoadPlayerData() const;
    void SavePlayerData(const StateData& stateData) const;

private:
    static std::string GetSaveName(); ///< name for the selected game, the same for all users of the phone
    static std::string GetOwnSaveName(); ///< name for the selected game and the current user

    PlanesConfigManager configs;
    PlayerManager player;
    engine::Ref<GameEntryPointBase> gameEntry;
    bool isInitialized = false;
};

} // namespace game_host
