#pragma once

#include "engine/render/Canvas.h"
#include "widgets/DrawOrder.h"

namespace widgets {

/// What the widgets of a screen look like, in as few runs of quads as their pictures and panels allow. Only widgets
/// that have changed are filled, and nothing is put together while all look the same.
class DrawBatches {
public:
    void Update(const DrawOrder& order);
    /// The same one as long as it looks the same.
    const std::shared_ptr<engine::QuadSheet>& Sheet() const { return sheet; }
    int FillCount() const { return fillCount; } ///< widgets that were filled anew for the last update

private:
    using Item = DrawOrder::Item;

    void FindVisible(const DrawOrder& order);
    void FillChanged();
    uint64_t Signature(const DrawOrder& order) const;
    void MakeRuns(const DrawOrder& order);
    void BeginSheet();
    engine::QuadRun& RunFor(const Item& item, const std::optional<engine::Rect>& clip);

    std::vector<Item> visible;
    std::shared_ptr<engine::QuadSheet> sheet;
    std::shared_ptr<engine::QuadSheet> former; ///< its memory serves again once nobody has it
    std::vector<size_t> sizes; ///< vertices of each run, while they are made
    size_t runCount = 0; ///< those in use, while they are made
    uint64_t drawnSignature = 0;
    int fillCount = 0;
};

} // namespace widgets
