#include "widgets/Table.h"

#include "widgets/text/TextLookup.h"

namespace widgets {

void Table::OnFrame(float) {
    if (needsReposition || textVersionAtReposition != TextLookup::Version())
        Reposition();
}

/// Updates the sizes and positions of all widgets and panels on the object and its descendants. Call this before
/// measuring the object, because the height of a text depends on its width.
static void UpdateAnchorsInSubtree(engine::Object& object) {
    object.ForEachActiveInSubtree<Area>([](Area& area) { area.UpdateAnchors(); });
}

void Table::Reposition() {
    needsReposition = false;
    textVersionAtReposition = TextLookup::Version();
    float y = 0;
    for (auto* child : GetObject().Children()) {
        if (!child->IsActive())
            continue;
        UpdateAnchorsInSubtree(*child);
        auto& transform = child->transform;
        engine::Rect rect = LocalRectOf(*child);
        float scale = transform.LocalScale().y;
        glm::vec3 place = transform.LocalPosition();
        place.y = y - rect.max.y * scale;
        transform.SetLocalPosition(place);
        y -= rect.Size().y * scale + padding;
    }
    height = std::max(-y - padding, 0.f);
    onReposition.Raise();
}

} // namespace widgets
