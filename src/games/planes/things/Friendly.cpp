#include "games/planes/things/Friendly.h"

#include "engine/core/Clock.h"
#include "engine/core/Random.h"
#include "engine/core/Rounding.h"

#include <cmath>

namespace games::planes {

void Friendly::Play() {
    StartAtHeight(ChooseHeight(TargetFrameOnArrival(Config().FriendlyObjectsMoveSpeed)),
                  Config().FriendlyObjectsSinMaxAmplitude);
    aid = engine::RoundHalfEven(game_host::PlanesConfigData::GetPointsFor(Config().Aid, Type));
    InUse = true;
}

float Friendly::ChooseHeight(records::Frame frame) const {
    const float half = float(frame.top - frame.bottom) * 0.5f;
    float height = frame.Middle();
    if (Type != EntityType::Big) {
        const float away = Config().FriendlySpawningFrameCoeff * half * (Type == EntityType::Middle ? 0.5f : 1);
        height += engine::Random::Shared().Range(-1, 1) < 0 ? -away : away;
    }
    return std::clamp(height, float(PercentageAltitudeMin), float(PercentageAltitudeMax));
}

void Friendly::Stop() {
    InUse = false;
    GetObject().SetActive(false);
}

void Friendly::Collect() {
    SpawnEffect(TemplateAid);
    Stop();
}

void Friendly::OnGameTick(float seconds) {
    if (Config().FriendlyObjectsSinMoving)
        SetHeightOnWave(float(std::sin(engine::Clock::Get().Time())));
    if (NeedRotation)
        GetTransform().RotateLocal({0, 1, 0}, Config().FriendlyObjectsRotationSpeed * seconds);
    StopIfOffscreen();
}

void Friendly::OnInvisible() {
    if (IsActive())
        StartRoutine(Hide());
}

engine::Routine Friendly::Hide() {
    co_await engine::Seconds(0.5);
    Stop();
}

} // namespace games::planes
