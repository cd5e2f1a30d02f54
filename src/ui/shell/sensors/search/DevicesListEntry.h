#pragma once

#include "records/DeviceInfo.h"
#include "ui/shell/sensors/DeviceListItemViewBase.h"
#include "widgets/Button.h"

namespace ui::shell {

/// A sensor that was found. When tapped, it shows that it is connecting, until SetSelected(false).
class DevicesListEntry : public DeviceListItemViewBase {
public:
    engine::Event<records::DeviceInfo> OnDeviceSelected;

    const records::DeviceInfo& DeviceInfo() const { return deviceInfo; }
    /// Stores the first record. Later records with the same address only update the serial number.
    void SetDeviceInfo(const records::DeviceInfo& info);
    void SetDeviceSerial(const std::string& text) { DeviceSerial->text = text; }
    void SetDeviceTheme(records::EDeviceType type);
    void SetSelected(bool isConnecting) { LoadingOverlay->SetActive(isConnecting); }
    void SetConnectError(bool hasFailed);

    void OnSelected(); ///< handler of its button
    void OnFrame(float) override;

private:
    engine::Ref<widgets::Label> DeviceSerial;
    engine::Ref<engine::Object> ConnectionErrorIcon; ///< icon and text in place of the serial number
    engine::Ref<engine::Object> LoadingOverlay;
    engine::Ref<widgets::Button> button;
    records::DeviceInfo deviceInfo;

    BOOST_DESCRIBE_CLASS(DevicesListEntry, (DeviceListItemViewBase), (OnSelected), (),
                         (DeviceSerial, ConnectionErrorIcon, LoadingOverlay, button))
};

} // namespace ui::shell
