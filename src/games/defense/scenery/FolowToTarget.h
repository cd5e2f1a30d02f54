#pragma once

#include "engine/scene/Object.h"

namespace games::defense {

/// Keeps its object at an offset from another object.
class FolowToTarget : public engine::Component {
public:
    engine::Ref<engine::Object> targetToFolow;
    glm::vec3 ofset{0};

    void OnLateFrame(float) override {
        if (targetToFolow)
            GetTransform().SetPosition(targetToFolow->transform.Position() + ofset);
    }

private:
    BOOST_DESCRIBE_CLASS(FolowToTarget, (Component), (targetToFolow, ofset), (), ())
};

} // namespace games::defense
