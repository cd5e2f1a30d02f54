#pragma once

#include "engine/physics/Collider.h"
#include "engine/render/Camera.h"
#include "engine/render/ParticleSystem.h"
#include "engine/scene/Object.h"
#include "games/flight/UIHelper.h"

namespace games::flight {

// Components that fit their object to the screen.

/// Makes the box collider as large as the screen in pixels.
class ColliderSizer : public engine::Component {
public:
    void OnEnabled() override {
        if (auto* box = Get<engine::BoxCollider>())
            box->size = {glm::vec2(engine::Camera::Main()->PixelSize()), 1};
    }

private:
    BOOST_DESCRIBE_CLASS(ColliderSizer, (Component), (), (), ())
};

/// Makes particles enter over the whole height of the screen's right edge.
class ParticleBoxHeightSizer : public engine::Component {
public:
    void OnStarted() override {
        const glm::vec2 screen = engine::Camera::Main()->PixelSize();
        GetTransform().SetLocalPosition(UIHelper::ScreenToWorld(screen.x + 50, screen.y / 2));
        Get<engine::ParticleSystem>()->shapeScale = {2, 2 * engine::Camera::Main()->orthographicSize, 2};
    }

private:
    BOOST_DESCRIBE_CLASS(ParticleBoxHeightSizer, (Component), (), (), ())
};

/// Moves its object to half of the camera's far distance.
class WorldPisitioner : public engine::Component {
public:
    void OnStarted() override {
        glm::vec3 place = GetTransform().Position();
        place.z = engine::Camera::Main()->farClip / 2;
        GetTransform().SetPosition(place);
    }

private:
    BOOST_DESCRIBE_CLASS(WorldPisitioner, (Component), (), (), ())
};

} // namespace games::flight
