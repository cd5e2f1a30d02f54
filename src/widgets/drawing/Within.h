#pragma once

#include "engine/scene/SceneFileValue.h"

namespace widgets {

/// A number that is clamped to its limits on assignment.
template <class T, T min, T max>
class Within {
public:
    Within(T value = min) : value(std::clamp(value, min, max)) {}
    operator T() const { return value; }

    static Within FromText(std::string_view text) {
        T value{};
        engine::ParseValue(text, value);
        return value;
    }

private:
    T value;
};

} // namespace widgets
