#include "games/race/GameBehaviour.h"

#include "engine/scene/World.h"
#include "game_host/core/ApplicationManager.h"
#include "games/race/CarGameManager.h"

namespace games::race {

const game_host::CarConfigData& GameBehaviour::Settings() {
    return game_host::ApplicationManager::Instance().Configs().Config()->Game.Cars;
}

void GameBehaviour::OnCreated() {
    if (auto* object = engine::World::Get().FindObject("GameManager"))
        GameManager = object->Get<CarGameManager>();
    Init();
}

void GameBehaviour::OnFixedStep(float seconds) {
    if (IsInGame())
        OnFixedUpdate(seconds);
}

} // namespace games::race
