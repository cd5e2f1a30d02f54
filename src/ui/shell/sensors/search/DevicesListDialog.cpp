#include "ui/shell/sensors/search/DevicesListDialog.h"

#include "devices/DeviceSignals.h"
#include "engine/core/Log.h"
#include "engine/scene/World.h"

namespace ui::shell {

static constexpr int margin = 2; ///< space on both sides of a row, in layout units

void DevicesListDialog::SetDevicesList(const std::vector<records::DeviceInfo>& devices, engine::Object& parent) {
    items.clear();
    devicesListGrid->GetObject().DestroyChildren();
    const int width = int(widgets::LocalRectOf(parent).Size().x) - 2 * margin;
    for (auto& device : devices) {
        auto& added = engine::World::Get().Instantiate(*row, &devicesListGrid->GetObject());
        added.Get<widgets::Widget>()->SetWidth(width);
        auto& entry = *added.Get<DevicesListEntry>();
        entry.SetDeviceInfo(device);
        entry.OnDeviceSelected.Add({this, &DevicesListDialog::OnSelected});
        items.emplace_back(&entry);
    }
    devicesListGrid->Reposition();
    UpdateScrollView();
    isDeviceConnectingWait = false;
    needUpdate = true;
    devices::DeviceDataSignals::Instance().DeviceConnectionStateChanged.AddUnique(
        {this, &DevicesListDialog::OnConnectionStateChanged});
}

void DevicesListDialog::OnSelected(records::DeviceInfo device) {
    if (isDeviceConnectingWait)
        return engine::Log::Info("[DevicesListDialog] already waiting connect");
    isDeviceConnectingWait = true;
    onDeviceSelected(device);
}

void DevicesListDialog::OnFrame(float) {
    if (std::exchange(needUpdate, false))
        UnselectAll();
}

void DevicesListDialog::UnselectAll() {
    for (auto& item : items)
        if (item)
            item->SetSelected(false);
    isDeviceConnectingWait = false;
}

void DevicesListDialog::SetSelectedWithoutNotify(const std::string& deviceName, const std::string& deviceAddr,
                                                 bool value, bool withError) {
    for (auto& item : items)
        if (item && item->DeviceInfo().Address == deviceAddr && item->DeviceInfo().Name == deviceName) {
            item->SetSelected(value);
            return item->SetConnectError(withError);
        }
}

} // namespace ui::shell
