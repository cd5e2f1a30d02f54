#include "games/planes/aerostat/BackgroundSpace.h"

#include "engine/render/Camera.h"
#include "games/planes/settings/AerostatSettings.h"

namespace games::planes {

void BackgroundSpace::OnGameTick(float) {
    const float band = float(altitudeEndAlpha - altitudeStartAlpha),
                above = Player().Height() - float(altitudeStartAlpha);
    const float part = band > 0 ? engine::Clamp01(above / band) : above > 0 ? 1 : 0;
    if (camColorChange)
        engine::Camera::Main()->background = engine::Lerp(camStartColor, camEndColor, part);
    for (auto& layer : space)
        layer.space->color.a = std::min(part, layer.maxAlpha);
}

void MovingClouds::OnGameTick(float) {
    const float highest = float(AerostatConfig().AltitudeMax);
    const float part = highest > 0 ? std::max(1 - (Player().Height() - 0.45f * highest) / (0.05f * highest), 0.f) : 0;
    Get<engine::ParticleSystem>()->startSize = {size.min * part, size.max * part};
}

} // namespace games::planes
