#include "ui/training/MethodsScrollView.h"

#include "engine/scene/World.h"

namespace ui::training {

void MethodsScrollView::Init(const MethodsScrollViewInitData& initData) {
    if (items == initData.items)
        return;
    Forget();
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

/// A few tiles share the whole screen, which may still change.
void MethodsScrollView::SetTileHeights() {
    constexpr int Least = 376, Most = 720, Above = 26;
    const int room = int(uiScrollView->GetPanel().LocalRect().Size().y) - Above;
    const int height = std::clamp(room / std::max(int(itemViewEntrys.size()), 1), Least, Most);
    if (height == std::exchange(tileHeight, height))
        return;
    for (auto& entry : itemViewEntrys)
        entry->Get<widgets::Widget>()->SetHeight(height);
    grid->Reposition();
}

void MethodsScrollView::Forget() {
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
