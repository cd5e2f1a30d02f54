#pragma once

#include "engine/scene/Object.h"

namespace games::defense {

/// Always faces its target, so that an object that moves forwards reaches it.
class LookAtObject : public engine::Component {
public:
    void SetTarget(engine::Object* at) { target = at; }
    void OnFrame(float) override {
        if (target)
            GetTransform().LookAt(target->transform.Position());
    }

private:
    engine::Ref<engine::Object> target;

    BOOST_DESCRIBE_CLASS(LookAtObject, (Component), (), (), ())
};

} // namespace games::defense
