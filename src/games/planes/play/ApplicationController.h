#pragma once

#include "engine/render/ParticleSystem.h"
#include "game_host/core/EGameType.h"
#include "game_host/screen/GameEntryPoint.h"
#include "games/planes/things/ObstaclesManager.h"

namespace games::planes {

/// Sets up the scene: the game's settings, the craft and the obstacles. Must be the first controller of the
/// GameEntryPoint.
class ApplicationController : public game_host::GameController {
public:
    engine::Ref<engine::ParticleSystem> BackgroundParticleSystem; ///< placed along the right edge of the screen
    engine::Ref<planes::ObstaclesManager> ObstaclesManager;
    engine::Ref<engine::Object> TemplatePlayer; ///< template of the player's craft
    engine::Ref<engine::Object> Target; ///< marks the craft's height; planes, submarines and bees point at it
    engine::Ref<engine::Object> World; ///< parent of the craft
    game_host::EGameType gameType = game_host::EGameType::None;

protected:
    void Init() override;
    void DeInit() override {}

private:
    void CreateGame();
    void InitBackgroundParticles();
    void CreatePlayer();

    bool createInvoked = false;

    BOOST_DESCRIBE_CLASS(ApplicationController, (EntryGameControllerBase),
                         (BackgroundParticleSystem, ObstaclesManager, TemplatePlayer, Target, World, gameType), (), ())
};

} // namespace games::planes
