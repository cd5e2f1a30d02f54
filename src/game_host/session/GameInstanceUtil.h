#pragma once

#include "engine/scene/World.h"
#include "game_host/api/IBFBGameProvider.h"
#include "game_host/api/IGameDataControlProvider.h"

namespace game_host {

class VAVGameProvider;

/// Global access to the running game's provider.
class GameInstanceUtil {
public:
    static IBFBGameProvider* Game(); ///< null outside a game
    static VAVGameProvider* Provider(); ///< returns the same object as Game(), as the host's own type

    /// Sets the interfaces to the application. Call once, before the first game. Both must outlive all games.
    static void SetApplication(IGameDataControlProvider& control, IGameContent& content);
    static IGameContent& Content() { return *gameContent; }

    /// Creates the provider for a new game, and deletes the old one, which must be deinitialised. If `withDontDestroy`
    /// is true, the new provider stays when the scene changes.
    static void CreateGameProvider(bool withDontDestroy);
    static void DeleteGameProvider();
    static void InitializeGameProvider(); ///< starts the session
    static void DeInitializeGameProvider(); ///< ends the session
    static void DisableGameProviderDontDestroy(); ///< makes the provider end together with the active scene
    static void MoveGameProviderToScene(engine::Scene& scene);

private:
    static inline engine::Ref<VAVGameProvider> vavGameProvider;
    static inline IGameDataControlProvider* gameControl = nullptr;
    static inline IGameContent* gameContent = nullptr;
};

} // namespace game_host
