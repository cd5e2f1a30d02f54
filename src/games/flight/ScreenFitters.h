#pragma once

#include "engine/physics/Collider.h"
#include "engine/render/Camera.h"
#include "engine/render/ParticleSystem.h"
#include "engine/scene/Object.h"
#include "games/flight/UIHelper.h"

namespace games::flight {

/// Sets the size of the box collider to the size of the screen in pixels.
class ColliderSizer : public engine::Component {
public:
    void OnEnabled() override {
        if (auto* box = Get<engine::BoxCollider>())
            box->size = {glm::vec2(engine::Camera::Main()->SizeInPixels()), 1};
    }

private:
    BOOST_DESCRIBE_CLASS(ColliderSizer, (Component), (), (), ())
};

/// Moves the particle system on its object to the right edge of the screen, and makes it as high as the screen.
class ParticleBoxHeightSizer : public engine::Component {
public:
    void OnStarted() override {
        const glm::vec2 screen = engine::Camera::Main()->SizeInPixels();
        GetTransform().SetLocalPosition(UIHelper::ScreenToWorld(screen.x + 50, screen.y / 2));
        Get<engine::ParticleSystem>()->shapeScale = {2, 2 * engine::Camera::Main()->orthographicSize, 2};
    }

private:
    BOOST_DESCRIBE_CLASS(ParticleBoxHeightSizer, (Component), (), (), ())
};

/// Sets the z position of its object to half the distance of the camera's far clipping plane.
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
