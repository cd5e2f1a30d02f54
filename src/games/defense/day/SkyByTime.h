#pragma once

#include "engine/render/Camera.h"
#include "engine/render/Renderer.h"
#include "games/defense/day/EmbientLightController.h"

namespace games::defense {

/// Colours the background and the haze according to the time of day, and fades in objects at night.
class SkyByTime : public engine::Component {
public:
    engine::Ref<EmbientLightController> lights;
    engine::Ref<engine::Camera> camera;
    engine::Color dayColor{1}, nightColor{1};
    /// Colour that is blended over the day or night colour while the sun is low. Its alpha is the opacity at sunrise
    /// and sunset.
    engine::Color twilightColor{1, 1, 1, 0};
    /// Extra light while the sun is low, when the sun and moon hardly light the ground.
    engine::Ref<engine::Light> afterglow;
    std::vector<engine::Ref<engine::Renderer>> onlyAtNight; ///< objects such as stars, whose alpha rises at night

    void OnFrame(float) override {
        const float low = engine::Clamp01(1 - std::abs(lights->sunLight->GetTransform().Forward().y) / 0.6f);
        const engine::Color sky =
            engine::Lerp(engine::Lerp(nightColor, dayColor, lights->Daylight()), twilightColor, low * twilightColor.a);
        if (afterglow)
            afterglow->intensity = low * twilightColor.a;
        camera->background = {glm::vec3(sky), 1};
        camera->haze = {glm::vec3(sky), camera->haze.a};
        for (auto& renderer : onlyAtNight)
            renderer->color.a = 1 - lights->Daylight();
    }

private:
    BOOST_DESCRIBE_CLASS(SkyByTime, (Component),
                         (lights, camera, dayColor, nightColor, twilightColor, afterglow, onlyAtNight), (), ())
};

} // namespace games::defense
