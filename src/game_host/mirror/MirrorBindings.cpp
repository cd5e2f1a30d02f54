#include "game_host/mirror/MirrorBindings.h"

#include "engine/core/Maths.h"
#include "widgets/Widget.h"

namespace game_host {

void MirrorLight::Apply(float part) {
    auto* light = Get<engine::Light>();
    light->color = engine::Lerp(fromColor, toColor, part);
    light->intensity = engine::Lerp(from, to, part);
}

void MirrorColor::Apply(float part) {
    const auto color = engine::Lerp(from, to, part);
    if (auto* widget = Get<widgets::Widget>())
        widget->color = color;
    else
        Get<engine::Visual>()->color = color;
}

void MirrorHaze::Apply(float part) {
    auto* camera = Get<engine::Camera>();
    camera->background = engine::Lerp(from, to, part);
    camera->haze = {glm::vec3(camera->background), camera->haze.a};
}

void MirrorVolume::Apply(float part) {
    Get<engine::AudioSource>()->volume = engine::Lerp(from, to, part);
}

void MirrorPlace::Apply(float part) {
    GetTransform().SetLocalPosition(engine::Lerp(from, to, part));
}

void MirrorTurn::Apply(float part) {
    GetTransform().SetLocalEuler(engine::Lerp(from, to, part));
}

void MirrorParticles::Apply(float part) {
    Get<engine::ParticleSystem>()->rate = engine::Lerp(from, to, part);
}

} // namespace game_host
