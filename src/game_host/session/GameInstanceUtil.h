#pragma once

#include "engine/scene/World.h"
#include "game_host/api/IBFBGameProvider.h"
#include "game_host/api/IGameDataControlProvider.h"

namespace game_host {

class VAVGameProvider;

/// The running game's provider, for everyone who has no other way to it.
class GameInstanceUtil {
public:
    static IBFBGameProvider* Game(); ///< none outside a game
    static VAVGameProvider* Provider(); ///< the same, as the host sees it

    /// The application's side. Set once, before the first game; it must outlive them all.
    static void SetApplication(IGameDataControlProvider& control, IGameContent& content);
    static IGameContent& Content() { return *gameContent; }

    /// In place of an old one, which must have ended. With `withDontDestroy` it outlives a change of scenes.
    static void CreateGameProvider(bool withDontDestroy);
    static void DeleteGameProvider();
    static void InitializeGameProvider(); ///< the session starts
    static void DeInitializeGameProvider(); ///< and ends
    static void DisableGameProviderDontDestroy(); ///< it goes with the scene that shows now
    static void MoveGameProviderToScene(engine::Scene& scene);

private:
    static inline engine::Ref<VAVGameProvider> vavGameProvider;
    static inline IGameDataControlProvider* gameControl = nullptr;
    static inline IGameContent* gameContent = nullptr;
};

} // namespace game_host
