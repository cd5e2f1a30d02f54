#pragma once

#include "engine/render/Canvas.h"
#include "widgets/DrawOrder.h"

namespace widgets {

/// What the widgets of a screen look like, in as few runs of quads as their pictures and panels allow. Only widgets
/// that have changed are filled, and nothing is put together while all look the same.
class DrawBatches {
public:
    void Update(const DrawOrder& order);
    std::span<const engine::QuadRun* const> Runs() const { return shown; }
    int FillCount() const { return fillCount; } ///< widgets that were filled anew for the last update

private:
    using Item = DrawOrder::Item;

    void FindVisible(const DrawOrder& order);
    void FillChanged();
    uint64_t Signature(const DrawOrder& order) const;
    void MakeRuns(const DrawOrder& order);
    engine::QuadRun& RunFor(const Item& item, const std::optional<engine::Rect>& clip);

    std::vector<Item> visible;
    std::vector<engine::QuadRun> runs; ///< only the first `runCount` are in use
    std::vector<const engine::QuadRun*> shown;
    std::vector<size_t> sizes; ///< vertices of each run, while they are made
    size_t runCount = 0;
    uint64_t drawnSignature = 0;
    int fillCount = 0;
};

} // namespace widgets
