#include "game_host/feedback/FeedbackBindings.h"

#include "engine/core/Maths.h"
#include "widgets/Widget.h"

namespace game_host {

void FeedbackLight::Apply(float part) {
    auto* light = Get<engine::Light>();
    light->color = engine::Lerp(fromColor, toColor, part);
    light->intensity = engine::Lerp(from, to, part);
}

void FeedbackColor::Apply(float part) {
    const auto color = engine::Lerp(from, to, part);
    if (auto* widget = Get<widgets::Widget>())
        widget->color = color;
    else
        Get<engine::Renderer>()->color = color;
}

void FeedbackHaze::Apply(float part) {
    auto* camera = Get<engine::Camera>();
    camera->background = engine::Lerp(from, to, part);
    camera->haze = {glm::vec3(camera->background), camera->haze.a};
}

void FeedbackVolume::Apply(float part) {
    Get<engine::AudioSource>()->volume = engine::Lerp(from, to, part);
}

void FeedbackPosition::Apply(float part) {
    GetTransform().SetLocalPosition(engine::Lerp(from, to, part));
}

void FeedbackRotation::Apply(float part) {
    GetTransform().SetLocalEuler(engine::Lerp(from, to, part));
}

void FeedbackParticles::Apply(float part) {
    Get<engine::ParticleSystem>()->rate = engine::Lerp(from, to, part);
}

} // namespace game_host
