#pragma once

#include "engine/scene/FieldReader.h"
#include "engine/scene/Object.h"

namespace widgets {

/// Where one edge of a rectangle follows another one: at `relative` of the way from the target's low edge to its high
/// one, and `absolute` units on, to the right or up.
///
/// In scene files: "20" is 20 units on from the parent's same edge; "50% -10" starts at the parent's middle;
/// "#icon.right 20" follows another object's edge, "#icon 25%" a place between its edges.
struct Side {
    engine::Ref<engine::Object> target;
    float relative = 0;
    float absolute = 0;
    bool toParent = false; ///< the target is the parent, whichever that is when the object comes to life

    void Set(engine::Object* to, float relativePlace, float offset) {
        target = to;
        relative = relativePlace;
        absolute = offset;
        toParent = false;
    }

    BOOST_DESCRIBE_CLASS(Side, (), (target, relative, absolute, toParent), (), ())
};

void ReadValue(const engine::FieldReader& reader, Side& side);

/// Keeps all four edges this far inside the parent's: "0", "30 10" (across, up and down), or "left bottom right top".
struct Inset {
    float left = 0, bottom = 0, right = 0, top = 0;

    bool operator==(const Inset&) const = default;
    static Inset FromText(std::string_view text);
};

} // namespace widgets
