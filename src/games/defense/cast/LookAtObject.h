#pragma once

#include "engine/scene/Object.h"

namespace games::defense {

/// Keeps its object turned towards the target, so that the object reaches the target by moving forwards.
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
