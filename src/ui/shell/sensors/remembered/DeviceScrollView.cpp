#include "ui/shell/sensors/remembered/DeviceScrollView.h"

#include "engine/scene/World.h"

namespace ui::shell {

void DeviceScrollView::Init(const std::vector<records::DeviceDesc>& deviceDescs) {
    Clear();
    for (auto& desc : deviceDescs) {
        auto& item = *engine::World::Get().Instantiate(*listItem, &grid->GetObject()).Get<DeviceScrollItem>();
        item.Init(desc);
        item.destroyItem.Add({this, &DeviceScrollView::OnDeleteItem});
    }
    grid->Reposition();
}

void DeviceScrollView::Clear() {
    grid->GetObject().DestroyChildren();
}

void DeviceScrollView::OnHide() {
    for (auto* item : grid->GetObject().GetAllInSubtree<DeviceScrollItem>(true))
        item->OnHide();
}

void DeviceScrollView::OnDeleteItem(engine::Object& item) {
    item.Destroy();
    grid->Reposition();
    if (grid->GetChildList().empty())
        GetObject().Destroy();
}

} // namespace ui::shell
