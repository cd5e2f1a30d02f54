#include "ui/shell/calibration/EegTestScrollView.h"

#include "engine/scene/World.h"

namespace ui::shell {

void EegTestScrollView::InitItems(const std::vector<EegTestScrollViewEntryModel>& models) {
    DestroyItems();
    for (auto& model : models) {
        auto& entry = *engine::World::Get()
                           .Instantiate(*scrollViewEntryTemplate, &grid->GetObject())
                           .Get<EegTestScrollViewEntry>();
        entry.Init(model);
        entry.onClick.Add({this, &EegTestScrollView::OnScrollViewEntryClick});
    }
    grid->Reposition();
    uiScrollView->ResetPosition();
}

void EegTestScrollView::DestroyItems() {
    grid->GetObject().DestroyChildren();
}

} // namespace ui::shell
