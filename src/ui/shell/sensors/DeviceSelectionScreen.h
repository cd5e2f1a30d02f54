#pragma once

#include "records/EGameDeviceType.h"
#include "ui/shell/navigation/ShellScreen.h"

namespace ui::shell {

/// Lets the user select the type of their sensor: Veltra (headbands) or Miotra (body sensors).
class DeviceSelectionScreen : public ShellScreen {
public:
    void OnVeltraPressed() { OnDeviceSelect(records::EGameDeviceType::Veltra); }
    void OnMiotraPressed() { OnDeviceSelect(records::EGameDeviceType::Miotra); }

private:
    void OnDeviceSelect(records::EGameDeviceType selectedDevice);

    BOOST_DESCRIBE_CLASS(DeviceSelectionScreen, (ShellScreen), (OnVeltraPressed, OnMiotraPressed), (), ())
};

} // namespace ui::shell
