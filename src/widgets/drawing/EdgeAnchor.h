#pragma once

#include "engine/scene/FieldReader.h"
#include "engine/scene/Object.h"

namespace widgets {

/// Anchors an edge of a rectangle to a target object. `relative` is the position between the target's edges: 0 is left
/// or bottom, 1 is right or top. `absolute` is an additional distance in units, positive to the right and up.
///
/// In scene files, "20" means 20 units from the same edge of the parent, and "50% -10" 10 units to the left of the
/// parent's middle, or below it. "#icon.right 20" means 20 units from the right edge of another object, and "#icon 25%"
/// a quarter of the way between that object's edges.
struct EdgeAnchor {
    engine::Ref<engine::Object> target;
    float relative = 0;
    float absolute = 0;
    bool toParent = false; ///< the target is the parent that the object has when it is created

    void Set(engine::Object* to, float relativePlace, float offset) {
        target = to;
        relative = relativePlace;
        absolute = offset;
        toParent = false;
    }

    BOOST_DESCRIBE_CLASS(EdgeAnchor, (), (target, relative, absolute, toParent), (), ())
};

void ReadValue(const engine::FieldReader& reader, EdgeAnchor& anchor);

/// Distances between the edges of a rectangle and its parent's edges, positive inwards. Written as one number for all
/// edges, as "30 10" (horizontal, vertical), or as "left bottom right top".
struct Inset {
    float left = 0, bottom = 0, right = 0, top = 0;

    bool operator==(const Inset&) const = default;
    static Inset FromText(std::string_view text);
};

} // namespace widgets
