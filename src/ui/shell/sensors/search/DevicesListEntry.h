#pragma once

#include "records/DeviceInfo.h"
#include "ui/shell/sensors/DeviceListItemViewBase.h"
#include "widgets/Button.h"

namespace ui::shell {

/// A row with a sensor that was found. After a tap, shows that the sensor is connecting until SetSelected(false) is
/// called.
class DevicesListEntry : public DeviceListItemViewBase {
public:
    engine::Event<records::DeviceInfo> OnDeviceSelected;

    const records::DeviceInfo& DeviceInfo() const { return deviceInfo; }
    /// Sets the sensor to show. Later calls with the same address only update the serial number.
    void SetDeviceInfo(const records::DeviceInfo& info);
    void SetDeviceSerial(const std::string& text) { DeviceSerial->text = text; }
    void SetDeviceTheme(records::EDeviceType type);
    void SetSelected(bool isConnecting) { LoadingOverlay->SetActive(isConnecting); }
    void SetConnectError(bool hasFailed);

    void OnSelected(); ///< called when the row is clicked
    void OnFrame(float) override;

private:
    engine::Ref<widgets::Label> DeviceSerial;
    engine::Ref<engine::Object> ConnectionErrorIcon; ///< icon and text that replace the serial number
    engine::Ref<engine::Object> LoadingOverlay;
    engine::Ref<widgets::Button> button;
    records::DeviceInfo deviceInfo;

    BOOST_DESCRIBE_CLASS(DevicesListEntry, (DeviceListItemViewBase), (OnSelected), (),
                         (DeviceSerial, ConnectionErrorIcon, LoadingOverlay, button))
};

} // namespace ui::shell
