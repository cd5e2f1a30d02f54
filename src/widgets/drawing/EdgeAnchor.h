#pragma once

#include "engine/scene/FieldReader.h"
#include "engine/scene/Object.h"

namespace widgets {

/// Anchors an edge of a rectangle to a target object. The edge is at the fraction `relative` between the target's left
/// and right, or bottom and top, edges. `absolute` moves it to the right or up, in units.
///
/// In scene files, "20" is 20 units from the parent's same edge, and "50% -10" is 10 units before the parent's middle.
/// "#icon.right 20" follows another object's edge, and "#icon 25%" a position between its edges.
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

/// Distances of all four edges from the parent's, inwards. As text: "0", "30 10" (horizontal, vertical), or "left
/// bottom right top".
struct Inset {
    float left = 0, bottom = 0, right = 0, top = 0;

    bool operator==(const Inset&) const = default;
    static Inset FromText(std::string_view text);
};

} // namespace widgets
