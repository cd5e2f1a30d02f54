#pragma once

#include "ui/shell/sensors/remembered/DeviceInfoProfileView.h"

namespace ui::shell {

/// When the scene starts, shows the saved sensor, or noDevicesLabel if there is none.
class DeviceInfoProfileController : public DeviceInfoProfileView {
public:
    void DeleteItem() { DeleteItemClick(); } ///< called when the button to remove the sensor is clicked

    void OnStarted() override;

protected:
    void ShowIcon() override;
    void ShowConnectionColor(bool isConnected) override;
    void Delete() override;

private:
    bool IsLEHeadband() const { return deviceInfo.Type == records::EDeviceType::LEHeadband; }
    void ShowNoDevice();

    widgets::SpriteRef vl_texture, mt_texture, headband_texture;
    engine::Ref<engine::Object> noDevicesLabel;

    BOOST_DESCRIBE_CLASS(DeviceInfoProfileController, (DeviceInfoProfileView), (DeleteItem), (),
                         (vl_texture, mt_texture, headband_texture, noDevicesLabel))
};

} // namespace ui::shell
