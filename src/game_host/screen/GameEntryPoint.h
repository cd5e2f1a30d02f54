#pragma once

#include "game_host/core/EntryGameControllerBase.h"
#include "game_host/core/GameEntryPointBase.h"
#include "game_host/hud/GameHUDBase.h"
#include "game_host/screen/GameAudioControl.h"

namespace game_host {

class GameScreen;

/// The entry point of the games that are steered by points: starts the scene's controllers in their order, then the
/// overlay and the display, and ends them the other way round.
///
///     <GameEntryPoint controllers="#planes, #obstacles" gameScreen="#overlay" gameHUD="#hud" gameAudio="#audio"/>
class GameEntryPoint : public GameEntryPointBase {
public:
    using Controller = EntryGameControllerBase<GameEntryPoint>;

    std::vector<engine::Ref<Controller>> controllers;
    engine::Ref<GameScreen> gameScreen;
    engine::Ref<GameHUDBase> gameHUD;
    engine::Ref<GameAudioControl> gameAudio; ///< there must be one

    bool IsDeviceUsed() const; ///< what is played counts

protected:
    void Initialize() override;
    void DeInitialize() override;

private:
    BOOST_DESCRIBE_CLASS(GameEntryPoint, (GameEntryPointBase), (controllers, gameScreen, gameHUD, gameAudio), (), ())
};

/// A part of such a game's scene.
using GameController = GameEntryPoint::Controller;

} // namespace game_host
