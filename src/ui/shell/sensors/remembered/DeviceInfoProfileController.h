#pragma once

#include "ui/shell/sensors/remembered/DeviceInfoProfileView.h"

namespace ui::shell {

/// A card of the saved sensor that works without a screen: it has icons of its own, and a text for when there is no
/// sensor.
class DeviceInfoProfileController : public DeviceInfoProfileView {
public:
    void DeleteItem() { DeleteItemClick(); } ///< handler of its button

    void OnStarted() override;

protected:
    void ShowIcon() override;
    void ShowIconColor(bool isConnected) override;
    void Delete() override;

private:
    bool IsHeadband() const { return deviceInfo.Type == records::EDeviceType::LEHeadband; }
    void ShowNone();

    widgets::SpriteRef vl_texture, mt_texture, headband_texture;
    engine::Ref<engine::Object> noDevicesLabel;

    BOOST_DESCRIBE_CLASS(DeviceInfoProfileController, (DeviceInfoProfileView), (DeleteItem), (),
                         (vl_texture, mt_texture, headband_texture, noDevicesLabel))
};

} // namespace ui::shell
