#pragma once

#include "records/EGameDeviceType.h"
#include "ui/shell/navigation/ShellScreen.h"

namespace ui::shell {

/// Which line of sensors the application works with.
class DeviceSelectionScreen : public ShellScreen {
public:
    void OnVeltraPressed() { OnDeviceSelect(records::EGameDeviceType::Veltra); }
    void OnMiotraPressed() { OnDeviceSelect(records::EGameDeviceType::Miotra); }

private:
    void OnDeviceSelect(records::EGameDeviceType selectedDevice);

    BOOST_DESCRIBE_CLASS(DeviceSelectionScreen, (ShellScreen), (OnVeltraPressed, OnMiotraPressed), (), ())
};

} // namespace ui::shell
