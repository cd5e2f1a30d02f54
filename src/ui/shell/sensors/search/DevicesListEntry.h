#pragma once

#include "records/DeviceInfo.h"
#include "ui/shell/sensors/DeviceListItemViewBase.h"
#include "widgets/Button.h"

namespace ui::shell {

/// A row in the list of sensors that a search has found. After a click, the row shows that its sensor is connecting,
/// until SetSelected(false) is called.
class DevicesListEntry : public DeviceListItemViewBase {
public:
    engine::Event<records::DeviceInfo> OnDeviceSelected;

    const records::DeviceInfo& DeviceInfo() const { return deviceInfo; }
    /// Sets the sensor that the row shows. Later calls for the same sensor update its name and serial number.
    void SetDeviceInfo(const records::DeviceInfo& info);
    void SetDeviceSerial(const std::string& text) { DeviceSerial->text = text; }
    void SetDeviceTheme(records::EDeviceType type);
    void SetSelected(bool isConnecting) { LoadingOverlay->SetActive(isConnecting); }
    void SetConnectError(bool hasFailed);

    void OnSelected(); ///< called when the row is clicked
    void OnFrame(float) override;

private:
    engine::Ref<widgets::Label> DeviceSerial;
    engine::Ref<engine::Object> ConnectionErrorIcon; ///< replaces the serial number after a failed connection
    engine::Ref<engine::Object> LoadingOverlay;
    engine::Ref<widgets::Button> button;
    records::DeviceInfo deviceInfo;

    BOOST_DESCRIBE_CLASS(DevicesListEntry, (DeviceListItemViewBase), (OnSelected), (),
                         (DeviceSerial, ConnectionErrorIcon, LoadingOverlay, button))
};

} // namespace ui::shell
