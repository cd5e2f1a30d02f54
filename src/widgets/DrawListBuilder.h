#pragma once

#include "engine/render/Canvas.h"
#include "widgets/DrawOrder.h"

namespace widgets {

/// Builds the draw list of a screen. Combines consecutive widgets into one batch of quads if they have the same
/// texture, blending and clipping. Rebuilds only the geometry of changed widgets, and keeps the draw list if nothing
/// has changed.
class DrawListBuilder {
public:
    void Update(const DrawOrder& order);
    /// Returns the draw list. If nothing on the screen has changed, this is the same object as before.
    const std::shared_ptr<engine::DrawList>& List() const { return drawList; }
    /// Returns the number of widgets whose geometry the last Update() rebuilt.
    int RebuiltWidgetCount() const { return rebuiltWidgetCount; }

private:
    using Item = DrawOrder::Item;

    void CollectVisible(const DrawOrder& order);
    void RebuildChangedGeometry();
    uint64_t HashDrawState(const DrawOrder& order) const;
    void MakeBatches(const DrawOrder& order);
    void BeginDrawList();
    engine::QuadBatch& BatchFor(const Item& item, const std::optional<engine::Rect>& clip);

    std::vector<Item> visible;
    std::shared_ptr<engine::DrawList> drawList;
    std::shared_ptr<engine::DrawList> former; ///< the previous draw list; reused if nothing else refers to it
    uint64_t drawnStateHash = 0;
    int rebuiltWidgetCount = 0;
};

} // namespace widgets
