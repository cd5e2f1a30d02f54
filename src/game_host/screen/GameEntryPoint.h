#pragma once

#include "game_host/core/EntryGameControllerBase.h"
#include "game_host/core/GameEntryPointBase.h"
#include "game_host/hud/GameHUDBase.h"
#include "game_host/screen/GameAudioControl.h"

namespace game_host {

class GameScreen;

/// The entry point of games in which the player earns points. Starts the scene's controllers in the given order, then
/// the overlay and the HUD. At the end, closes the overlay and the HUD first, then the controllers in the same order.
///
///     <GameEntryPoint controllers="#planes, #obstacles" gameScreen="#overlay" gameHUD="#hud" gameAudio="#audio"/>
class GameEntryPoint : public GameEntryPointBase {
public:
    using Controller = EntryGameControllerBase<GameEntryPoint>;

    std::vector<engine::Ref<Controller>> controllers;
    engine::Ref<GameScreen> gameScreen;
    engine::Ref<GameHUDBase> gameHUD;
    engine::Ref<GameAudioControl> gameAudio; ///< must not be null

    bool IsDeviceUsed() const; ///< true while all devices are ready

protected:
    void Initialize() override;
    void DeInitialize() override;

private:
    BOOST_DESCRIBE_CLASS(GameEntryPoint, (GameEntryPointBase), (controllers, gameScreen, gameHUD, gameAudio), (), ())
};

/// Base class of the controllers that a GameEntryPoint starts.
using GameController = GameEntryPoint::Controller;

} // namespace game_host
