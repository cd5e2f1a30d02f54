#pragma once

#include "engine/scene/World.h"
#include "game_host/api/IBFBGameProvider.h"
#include "game_host/api/IGameDataControlProvider.h"

namespace game_host {

class VAVGameProvider;

/// Global access to the VAVGameProvider of the running game.
class GameInstanceUtil {
public:
    static IBFBGameProvider* Game(); ///< null if no game is running
    static VAVGameProvider* Provider(); ///< same object as Game(), but typed as VAVGameProvider

    /// Sets the objects through which games access the application. Call this once, before the first game. Both objects
    /// must outlive all games.
    static void ConnectApplication(IGameDataControlProvider& control, IGameContent& content);
    static IGameContent& Content() { return *gameContent; }

    /// Creates the provider for a new game, and deletes the provider of the previous game. Call
    /// DeInitializeGameProvider() first if that game's session hasn't ended. If `withDontDestroy` is true, the new
    /// provider isn't destroyed when the scene changes.
    static void CreateGameProvider(bool withDontDestroy);
    static void DeleteGameProvider();
    static void InitializeGameProvider(); ///< starts the training session
    static void DeInitializeGameProvider(); ///< ends the training session
    /// Moves the provider to the active scene, so that both are destroyed together.
    static void DisableGameProviderDontDestroy();
    static void MoveGameProviderToScene(engine::Scene& scene);

private:
    static inline engine::Ref<VAVGameProvider> vavGameProvider;
    static inline IGameDataControlProvider* trainingSession = nullptr;
    static inline IGameContent* gameContent = nullptr;
};

} // namespace game_host
