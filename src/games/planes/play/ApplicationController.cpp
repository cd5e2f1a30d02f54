#include "games/planes/play/ApplicationController.h"

#include "game_host/core/ApplicationManager.h"
#include "games/flight/ITargetedPlayer.h"
#include "games/flight/UIHelper.h"

namespace games::planes {

using flight::UIHelper;
using game_host::ApplicationManager;

void ApplicationController::Init() {
    if (createInvoked)
        return;
    CreateGame();
    if (gameType != game_host::EGameType::Bee)
        return;
    const float perLive = ApplicationManager::Instance().Configs().CurrentPlanesConfig().PointsPerLive;
    auto& player = ApplicationManager::Instance().Player().Model();
    player.SetPointsPerLive(perLive);
    player.SetLastPointsPerLive(perLive);
}

void ApplicationController::CreateGame() {
    createInvoked = true;
    ApplicationManager::Instance().Configs().SetGameType(gameType);
    if (BackgroundParticleSystem)
        InitBackgroundParticles();
    if (TemplatePlayer)
        CreatePlayer();
    if (ObstaclesManager)
        ObstaclesManager->InitEntities();
}

void ApplicationController::InitBackgroundParticles() {
    const glm::vec3 corner = UIHelper::ViewportToWorld(1, 1);
    const glm::vec3 edge =
        UIHelper::ViewportToWorld(1, 0.5f) + UIHelper::ScreenToWorld(50, 0) - UIHelper::ScreenToWorld(0, 0);
    BackgroundParticleSystem->GetTransform().SetLocalPosition(edge);
    BackgroundParticleSystem->shapeScale = {2, 4 * corner.y, 4};
}

void ApplicationController::CreatePlayer() {
    auto& craft = engine::World::Get().Instantiate(*TemplatePlayer, World);
    const float aboveScreen =
        UIHelper::ViewportToWorld(0, 1).y + UIHelper::ScreenToWorld(0, 100).y - UIHelper::ScreenToWorld(0, 0).y;
    craft.transform.SetLocalPosition({UIHelper::GetPlayerStartOffset(), -aboveScreen, 0});
    if (auto* player = craft.Get<flight::ITargetedPlayer>())
        player->InitTarget(Target);
}

} // namespace games::planes
