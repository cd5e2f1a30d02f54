#pragma once

#include "game_host/core/GameEntryPointBase.h"
#include "game_host/core/PlanesConfigManager.h"
#include "game_host/core/PlayerManager.h"

namespace game_host {

/// What the games share beside the session: settings, the player, and what is saved of it.
class ApplicationManager {
public:
    static ApplicationManager& Instance();

    void Init(); ///< for a new game: settings anew; does nothing while one runs
    void KeepPlayer() const; ///< saves the player of a running game
    void Deinit(); ///< saves the player, lets the results be stored, and closes the game
    bool AttachGameEntry(); ///< of the scene that shows; false when it has none
    /// A game runs. Before that, its things rest.
    bool IsReady() const { return isInitialized && gameEntry; }

    PlanesConfigManager& Configs() { return configs; }
    PlayerManager& Player() { return player; }

    std::optional<StateData> LoadPlayerData() const;
    void SavePlayerData(const StateData& stateData) const;

private:
    static std::string GetSaveName(); ///< each game has its own, for all who use the phone
    static std::string GetOwnSaveName(); ///< of the person who plays

    PlanesConfigManager configs;
    PlayerManager player;
    engine::Ref<GameEntryPointBase> gameEntry;
    bool isInitialized = false;
};

} // namespace game_host
