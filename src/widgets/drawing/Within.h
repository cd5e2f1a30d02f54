#pragma once

#include "engine/scene/FieldReader.h"

namespace widgets {

/// A number that is clamped to its limits on assignment.
template <class T, T least, T most>
class Within {
public:
    Within(T value = least) : value(std::clamp(value, least, most)) {}
    operator T() const { return value; }

    static Within FromText(std::string_view text) {
        T value{};
        engine::ReadText(text, value);
        return value;
    }

private:
    T value;
};

} // namespace widgets
