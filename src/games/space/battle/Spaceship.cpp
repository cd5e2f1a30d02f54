#include "games/space/battle/Spaceship.h"

#include "engine/core/Clock.h"
#include "engine/core/Random.h"

namespace games::space {

void Spaceship::OnGameEntered() {
    if (flyOnGameStart)
        Play();
}

void Spaceship::Play() {
    for (auto& look : shipsTypes)
        look->SetActive(false);
    if (!shipsTypes.empty()) {
        current = shipsTypes[size_t(engine::Random::Shared().Range(0, int(shipsTypes.size()) - 1))];
        current->SetActive(true);
    }
    InUse = true;
    GetObject().SetActive(true);
    Mover().Play();
}

void Spaceship::OnGameTick(float) {
    if (!InUse)
        return;
    const float sway = (engine::PingPong(engine::Clock::Get().Time(), 20) - 10) * 0.5f;
    if (current)
        current->transform.SetRotation(engine::FromEuler({0, -90, sway}));
    if (GetTransform().Position().x < -500)
        Stop();
}

void Spaceship::Stop() {
    InUse = false;
    Mover().Stop();
    GetObject().SetActive(false);
    if (current)
        current->transform.SetLocalEuler({0, -90, 0});
    OnStateChanged();
}

} // namespace games::space
