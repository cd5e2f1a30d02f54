#pragma once

#include "engine/render/Canvas.h"
#include "widgets/DrawOrder.h"

namespace widgets {

/// Combines the widgets of a screen into as few runs of quads as their textures and panels allow. Refills only widgets
/// that changed, and keeps the draw list if nothing did.
class DrawBatches {
public:
    void Update(const DrawOrder& order);
    /// Returns the same draw list as long as nothing changes.
    const std::shared_ptr<engine::DrawList>& List() const { return drawList; }
    int FillCount() const { return fillCount; } ///< widgets that the last Update() refilled

private:
    using Item = DrawOrder::Item;

    void FindVisible(const DrawOrder& order);
    void FillChanged();
    uint64_t Signature(const DrawOrder& order) const;
    void MakeRuns(const DrawOrder& order);
    void BeginSheet();
    engine::QuadRun& RunFor(const Item& item, const std::optional<engine::Rect>& clip);

    std::vector<Item> visible;
    std::shared_ptr<engine::DrawList> drawList;
    std::shared_ptr<engine::DrawList>
        former; ///< the previous draw list, whose memory is reused once nobody else holds it
    std::vector<size_t> sizes; ///< number of vertices of each run, only valid in MakeRuns()
    size_t runCount = 0; ///< runs in use, only valid in MakeRuns()
    uint64_t drawnSignature = 0;
    int fillCount = 0;
};

} // namespace widgets
