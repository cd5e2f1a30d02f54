#include "widgets/Panel.h"

#include "engine/scene/Object.h"

namespace widgets {

engine::Rect Panel::LocalRect() {
    glm::vec2 center = clipCenter + clipOffset, half = GetObject().size * 0.5f;
    return {center - half, center + half};
}

/// Places the clip rectangle instead of the object, because the object's position is the scroll position.
void Panel::Place(std::optional<Span> across, std::optional<Span> upright) {
    glm::vec2 place = glm::vec2(GetTransform().LocalPosition()) + clipOffset;
    if (across) {
        clipCenter.x = (across->low + across->high) * 0.5f - place.x;
        GetObject().size.x = across->high - across->low;
    }
    if (upright) {
        clipCenter.y = (upright->low + upright->high) * 0.5f - place.y;
        GetObject().size.y = upright->high - upright->low;
    }
}

} // namespace widgets
