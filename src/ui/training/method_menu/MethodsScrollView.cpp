#include "ui/training/method_menu/MethodsScrollView.h"

#include "engine/scene/World.h"

namespace ui::training {

void MethodsScrollView::Init(const MethodsScrollViewInitData& initData) {
    if (items == initData.items)
        return;
    RemoveTiles();
    items = initData.items;
    headerTitleLabel->text = initData.headerTitleText;
    headerLeftButton->SetActive(initData.hasHeaderLeftButton);
    SortScrollViewEntriesModel(*items);
    tileHeight = 0;
    for (auto& item : *items) {
        auto& entry =
            *engine::World::Get().Instantiate(*entryTemplate, &grid->GetObject()).Get<MethodsScrollViewEntry>();
        entry.Init(item, onMethodEntryClicked);
        itemViewEntrys.push_back(&entry);
    }
    SetTileHeights();
    uiScrollView->ResetPosition();
}

/// Sets the height of the tiles, so that they fill the screen if there are only a few. If there are both groups and
/// methods, the tiles of groups are smaller. Called in each frame, because the size of the screen may change.
void MethodsScrollView::SetTileHeights() {
    constexpr float minHeight = 376, maxHeight = 720, above = 26, ofGroup = 0.6f;
    const size_t methods = size_t(std::ranges::count_if(*items, &MethodsEntry::isMethodology));
    const float groupShare = methods > 0 ? ofGroup : 1;
    const float shares = float(methods) + float(items->size() - methods) * groupShare;
    const float availableHeight = uiScrollView->GetPanel().LocalRect().Size().y - above;
    const float height = std::clamp(availableHeight / std::max(shares, 1.f), minHeight, maxHeight);
    if (height == std::exchange(tileHeight, height))
        return;
    for (size_t i = 0; i < items->size(); ++i)
        itemViewEntrys[i]->Get<widgets::Widget>()->SetHeight(
            int(height * ((*items)[i].isMethodology() ? 1 : groupShare)));
    grid->Reposition();
}

void MethodsScrollView::RemoveTiles() {
    for (auto& entry : itemViewEntrys)
        if (entry)
            entry->GetObject().Destroy();
    itemViewEntrys.clear();
    items = nullptr;
}

void MethodsScrollView::OnHide() {
    for (auto& entry : itemViewEntrys)
        if (entry)
            entry->OnHide();
}

void MethodsScrollView::SortScrollViewEntriesModel(std::vector<MethodsEntry>& items) {
    std::ranges::stable_sort(items, {}, [](const MethodsEntry& entry) {
        return std::tuple(entry.entryLocked, entry.isMethodology(), entry.order);
    });
}

} // namespace ui::training
