#pragma once

#include "engine/render/Camera.h"
#include "games/hunt/enemies/HuntComponent.h"

namespace games::hunt {

/// Refers to the camera through which the player aims.
class MainCamera : public engine::Component, public Single<MainCamera> {
public:
    engine::Ref<engine::Camera> Get;

    void OnCreated() override { Publish(); }

private:
    BOOST_DESCRIBE_CLASS(MainCamera, (Component), (Get), (), ())
};

} // namespace games::hunt
