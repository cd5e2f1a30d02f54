#pragma once

#include "engine/core/Log.h"
#include "engine/scene/Object.h"

namespace games::defense {

/// Measures the distance between two objects. If one of them is null, this object is used instead.
class Ruler : public engine::Component {
public:
    engine::Ref<engine::Object> startPosition, endPosition;

    float GetDistance() const {
        return glm::distance(startPosition->transform.Position(), endPosition->transform.Position());
    }
    void OnCreated() override {
        for (auto* end : {&startPosition, &endPosition})
            if (!*end)
                *end = &GetObject();
        if (startPosition.Get() == endPosition.Get())
            engine::Log::Warning("The ruler start and end are equal, which can cause incorrect calculation results");
    }

private:
    BOOST_DESCRIBE_CLASS(Ruler, (Component), (startPosition, endPosition), (), ())
};

} // namespace games::defense
