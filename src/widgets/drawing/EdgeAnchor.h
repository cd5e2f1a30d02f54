#pragma once

#include "engine/scene/Object.h"
#include "engine/scene/SceneFileValue.h"

namespace widgets {

/// Anchors an edge of a rectangle to a target object. `relative` is the position between the target's edges: 0 is left
/// or bottom, 1 is right or top. `absolute` is an additional distance in layout units, positive to the right and up.
///
/// Examples in scene files:
///
///     left="20"               20 units to the right of the parent's left edge
///     right="-20"             20 units to the left of the parent's right edge
///     left="50% -10"          10 units to the left of the parent's middle
///     left="#icon.right 20"   20 units to the right of the right edge of the object "icon"
///     left="#icon 25%"        at a quarter of the width of the object "icon"
struct EdgeAnchor {
    engine::Ref<engine::Object> target;
    float relative = 0;
    float absolute = 0;
    bool anchorsToParent = false; ///< if true, `target` is set to the object's parent when the object is created

    void Set(engine::Object* to, float relativePosition, float offset) {
        target = to;
        relative = relativePosition;
        absolute = offset;
        anchorsToParent = false;
    }

    BOOST_DESCRIBE_CLASS(EdgeAnchor, (), (target, relative, absolute, anchorsToParent), (), ())
};

void ReadValue(const engine::SceneFileValue& source, EdgeAnchor& anchor);

/// Distances between the edges of a rectangle and its parent's edges, positive inwards. In scene files, they are
/// written as one number for all edges, as "30 10" (horizontal, vertical), or as "left bottom right top".
struct Inset {
    float left = 0, bottom = 0, right = 0, top = 0;

    bool operator==(const Inset&) const = default;
    static Inset FromText(std::string_view text);
};

} // namespace widgets
