#pragma once

#include "devices/DeviceStates.h"
#include "ui/shell/dialogs/IDevicesListDialog.h"
#include "ui/shell/sensors/search/DevicesListEntry.h"
#include "widgets/Grid.h"
#include "widgets/ScrollView.h"

namespace ui::shell {

/// A list of the sensors that a search has found. After a tap on a sensor, ignores further taps until this sensor has
/// connected or the connection has failed.
class DevicesListDialog : public engine::Component, public IDevicesListDialog {
public:
    /// Creates a row for each sensor, as wide as `parent`.
    void SetDevicesList(const std::vector<records::DeviceInfo>& devices, engine::Object& parent) override;
    void UpdateScrollView() { devicesListScrollView->ResetPosition(); }
    void UnselectAll();
    void SetSelectedWithoutNotify(const std::string& deviceName, const std::string& deviceAddr, bool value,
                                  bool withError);

    void OnFrame(float) override;

private:
    void OnSelected(records::DeviceInfo device);
    void OnConnectionStateChanged(devices::EDeviceConnectionState) { needUpdate = true; }

    engine::Ref<engine::Object> row; ///< template of a row
    engine::Ref<widgets::Grid> devicesListGrid;
    engine::Ref<widgets::ScrollView> devicesListScrollView;
    std::vector<engine::Ref<DevicesListEntry>> items;
    bool isDeviceConnectingWait = false;
    bool needUpdate = false;

    BOOST_DESCRIBE_CLASS(DevicesListDialog, (Component), (), (), (row, devicesListGrid, devicesListScrollView))
};

} // namespace ui::shell
