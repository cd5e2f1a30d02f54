#include "games/flight/Base.h"

#include "framework/core/ComponentMover.h"
#include "game_host/core/ApplicationManager.h"
#include "games/flight/UIHelper.h"

namespace games::flight {

using framework::core::ComponentMover;
using game_host::ApplicationManager;

double Base::CalculateObstacleTime(double timeNow, float currentSpeed) {
    return timeNow + UIHelper::GetObstacleXDistance() / currentSpeed;
}

const game_host::PlanesConfigData& Base::Config() {
    return ApplicationManager::Instance().Configs().CurrentPlanesConfig();
}

game_host::PlayerManager& Base::Score() {
    return ApplicationManager::Instance().Player();
}

void StartFlyingLeft(engine::Object& object, float speed) {
    auto* mover = object.Get<ComponentMover>();
    if (!mover)
        mover = &object.Add<ComponentMover>();
    mover->SetDirection(framework::core::MoveDirection::Left);
    mover->SetSpeed(speed);
    mover->Play();
}

} // namespace games::flight
