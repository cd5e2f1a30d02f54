#pragma once

#include "engine/render/Camera.h"
#include "engine/render/Visual.h"
#include "games/defense/day/EmbientLightController.h"

namespace games::defense {

/// The sky's colour, behind everything and in the haze, and what fades with the night.
class SkyByDay : public engine::Component {
public:
    engine::Ref<EmbientLightController> lights;
    engine::Ref<engine::Camera> camera;
    engine::Color dayColor{1}, nightColor{1};
    std::vector<engine::Ref<engine::Visual>> onlyAtNight; ///< stars, lanterns: their alpha

    void OnFrame(float) override {
        const engine::Color sky = engine::Lerp(nightColor, dayColor, lights->Daylight());
        camera->background = {glm::vec3(sky), 1};
        camera->haze = {glm::vec3(sky), camera->haze.a};
        for (auto& visual : onlyAtNight)
            visual->color.a = 1 - lights->Daylight();
    }

private:
    BOOST_DESCRIBE_CLASS(SkyByDay, (Component), (lights, camera, dayColor, nightColor, onlyAtNight), (), ())
};

} // namespace games::defense
