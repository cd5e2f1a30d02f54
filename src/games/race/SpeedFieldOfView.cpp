#include "games/race/SpeedFieldOfView.h"

#include "games/race/CarGameManager.h"

namespace games::race {

void SpeedFieldOfView::OnUpdate(float seconds) {
    const float part = GameManager->carsController->PlayerSpeed() / (2 * CarsController::PlayerSpeedMax());
    auto& view = Get<engine::Camera>()->fieldOfView;
    view = engine::SmoothDamp(view, engine::Lerp(from, to, part), velocity, smoothTime, seconds);
}

} // namespace games::race
