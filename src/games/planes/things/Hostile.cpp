#include "games/planes/things/Hostile.h"

#include "engine/core/Clock.h"
#include "engine/core/Random.h"
#include "engine/core/Rounding.h"

#include <cmath>

namespace games::planes {

using engine::Random;
using engine::Truncate;

void Hostile::Play() {
    if (CustomPercentageAltitudeMin >= 0 && CustomPercentageAltitudeMax <= 0)
        return;
    isSin = Random::Shared().Range(0, 2) == 0;
    damage = Truncate(game_host::PlanesConfigData::GetPointsFor(Config().Damage, Type));
    StartAtHeight(ChooseHeight(TargetFrameOnArrival(Config().HostileObjectsMoveSpeed)),
                  Config().HostileObjectsSinMaxAmplitude);
}

float Hostile::ChooseHeight(records::Frame frame) const {
    constexpr int maxTries = 10;
    const float coeff = Config().HostileSpawningFrameCoeff;
    const int bottom = frame.bottom < 0 ? 0 : std::min(frame.bottom, Truncate(coeff * float(frame.bottom)));
    const int top = std::clamp(frame.top, std::min(100 - Truncate(coeff * float(100 - frame.top)), 100), 100);
    const int side = IsCustom ? Random::Shared().Range(-1, 1) : Level;

    float height = 0;
    int tries = 0;
    do
        height = ProposeHeight(side, bottom, top);
    while (bottom < height && height < float(top) && ++tries < maxTries);
    if (tries == maxTries)
        height = float(side < 0 ? bottom : top);
    if (IsCustom)
        return height;
    const float farther = Random::Shared().Range(0.f, 5.f);
    return side < 0 ? height - farther : height + farther;
}

float Hostile::ProposeHeight(int side, int bottom, int top) const {
    if (!IsCustom)
        return side < 0 ? float(bottom) - Config().HostileOffset : float(top) + Config().HostileOffset;
    if (side < 0)
        return float(CustomPercentageAltitudeMin < bottom ? GetLower(bottom) : GetUpper(top));
    return float(top < CustomPercentageAltitudeMax ? GetUpper(top) : GetLower(bottom));
}

int Hostile::GetLower(int bottom) const {
    return Random::Shared().Range(CustomPercentageAltitudeMin, bottom - Truncate(Config().HostileCustomOffset));
}

int Hostile::GetUpper(int top) const {
    return Random::Shared().Range(top + Truncate(Config().HostileCustomOffset), CustomPercentageAltitudeMax);
}

void Hostile::OnGameTick(float seconds) {
    const double time = engine::Clock::Get().Time();
    if (Config().HostileObjectsSinMoving)
        SetHeightOnWave(float(isSin ? std::sin(time) : std::cos(time)) * Config().HostileObjectsSinMaxSpeed);
    if (rotate)
        GetTransform().RotateLocal({0, 1, 0}, Config().HostileObjectsRotationSpeed * seconds);
    StopIfOffscreen();
}

void Hostile::Explode() {
    SpawnEffect(TemplateExplosion);
    Stop();
}

} // namespace games::planes
