#include "games/planes/things/Flyer.h"

#include "engine/core/Random.h"
#include "engine/scene/World.h"
#include "games/flight/UIHelper.h"

namespace games::planes {

using flight::UIHelper;

records::Frame Flyer::TargetFrameOnArrival(float speed) {
    return Device().ReadFrame(CalculateObstacleTime(Status().CurrentGameTime(), speed));
}

void Flyer::StartAtHeight(float percent, float maxAmplitude) {
    const glm::vec3 start = UIHelper::GetVerticalScreenPosition(percent, true);
    amplitude = engine::Random::Shared().Range(0.1f, maxAmplitude);
    startY = start.y;
    GetTransform().SetLocalPosition(start);
    GetObject().SetActive(true);
}

void Flyer::SetHeightOnWave(float wave) {
    GetTransform().SetLocalPosition({GetTransform().LocalPosition().x, startY + amplitude * wave, 0});
}

void Flyer::StopIfOffscreen() {
    if (GetTransform().Position().x < UIHelper::GetOffscreenLeftX())
        Stop();
}

void Flyer::SpawnEffect(engine::Object* effect) const {
    if (!effect)
        return;
    const glm::vec3 inFront = GetTransform().Position() - glm::vec3(0, 0, 15);
    flight::StartFlyingLeft(
        engine::World::Get().Instantiate(*effect, inFront, glm::quat(1, 0, 0, 0), GetObject().Parent()), 5);
}

} // namespace games::planes
