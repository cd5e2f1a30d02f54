#include "ui/training/page_parts/TableHeight.h"

#include "engine/core/Rounding.h"

namespace ui::training {

void TableHeight::Fit() {
    Get<widgets::Widget>()->SetHeight(engine::Truncate(Get<widgets::Table>()->Height()) + below);
}

void TableHeight::RepositionAll(widgets::Table& outer) {
    std::vector<widgets::Table*> tables;
    outer.GetObject().ForEachActiveInSubtree<widgets::Table>([&](widgets::Table& table) { tables.push_back(&table); });
    for (auto table = tables.rbegin(); table != tables.rend(); ++table)
        (*table)->Reposition();
}

} // namespace ui::training
