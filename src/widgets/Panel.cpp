#include "widgets/Panel.h"

#include "engine/scene/Object.h"

namespace widgets {

engine::Rect Panel::LocalRect() {
    glm::vec2 center = clipCenter + clipOffset, half = GetObject().size * 0.5f;
    return {center - half, center + half};
}

/// Places the clip rectangle instead of the object, because the object's position is the scroll position.
void Panel::Place(std::optional<EdgePositions> horizontal, std::optional<EdgePositions> vertical) {
    glm::vec2 place = glm::vec2(GetTransform().LocalPosition()) + clipOffset;
    if (horizontal) {
        clipCenter.x = (horizontal->low + horizontal->high) * 0.5f - place.x;
        GetObject().size.x = horizontal->high - horizontal->low;
    }
    if (vertical) {
        clipCenter.y = (vertical->low + vertical->high) * 0.5f - place.y;
        GetObject().size.y = vertical->high - vertical->low;
    }
}

} // namespace widgets
