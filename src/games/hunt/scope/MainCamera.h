#pragma once

#include "engine/render/Camera.h"
#include "games/hunt/enemies/HuntComponent.h"

namespace games::hunt {

/// The camera that the hunt aims through.
class MainCamera : public engine::Component, public Single<MainCamera> {
public:
    engine::Ref<engine::Camera> Get;

    void OnCreated() override { Publish(); }

private:
    BOOST_DESCRIBE_CLASS(MainCamera, (Component), (Get), (), ())
};

} // namespace games::hunt
