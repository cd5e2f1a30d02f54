#include "games/planes/things/BackgroundFlyer.h"

#include "engine/core/Clock.h"
#include "engine/core/Random.h"

namespace games::planes {

using engine::Random;

void BackgroundFlyer::Play() {
    InUse = true;
    for (auto& look : looks)
        look->SetActive(false);
    if (!looks.empty())
        Random::Shared().Pick(looks)->SetActive(true);
    GetObject().SetActive(true);
    if (auto* sound = Sound(); sound && Random::Shared().NextDouble() < soundChance) {
        if (!sounds.empty())
            sound->clip = Random::Shared().Pick(sounds);
        sound->Play();
    }
    Mover().Play();
}

void BackgroundFlyer::Stop() {
    if (auto* sound = Sound())
        sound->Stop();
    Mover().Stop();
    GetObject().SetActive(false);
    InUse = false;
    OnStateChanged();
}

void BackgroundFlyer::StopIfLeftOf(float x) {
    if (InUse && GetTransform().Position().x < x)
        Stop();
}

void ObstacleBase::Play() {
    if (auto* sound = Sound(); sound && setAudioDistanceOnPlay)
        sound->maxDistance = GetTransform().Position().z * AudioDistanceOnZMultiplier;
    BackgroundFlyer::Play();
}

void ObstacleBase::OnGameTick(float seconds) {
    if (InUse)
        UpdateRotate();
    FadeSound(seconds);
    StopIfLeftOf(endX);
}

/// Fades the sound out during pauses and while the sensor isn't ready, and in again afterwards.
void ObstacleBase::FadeSound(float seconds) {
    auto* sound = Sound();
    if (!sound)
        return;
    constexpr float fadeSeconds = 0.7f; // as long as the screen takes to darken
    const float step = volume * seconds / fadeSeconds;
    sound->volume = std::clamp(sound->volume + (Status().IsDevicesReady() ? step : -step), 0.f, volume);
}

void ObstacleBase::UpdateRotate() {
    if (rotateUp == 0 && rotateDown == 0)
        return;
    const float swing = engine::PingPong(engine::Clock::Get().Time(), float(rotateUp + rotateDown));
    GetTransform().SetLocalEuler({0, -90, (swing - float(rotateDown)) * 0.5f});
}

} // namespace games::planes
