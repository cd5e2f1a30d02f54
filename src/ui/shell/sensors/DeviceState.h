#pragma once

#include "devices/DeviceStates.h"
#include "widgets/Label.h"
#include "widgets/ProgressBar.h"

namespace ui::shell {

/// Shows whether the sensor is connected, and its battery level. Warns when the battery is low.
class DeviceState : public engine::Component {
public:
    void OnEnabled() override { StartRoutine(UpdatePeriodically()); }

private:
    engine::Routine UpdatePeriodically();
    void Update();
    void ShowBattery(devices::EDevicePowerState state, int percent);

    engine::Ref<widgets::Label> batteryValue, connectionTextLabel;
    engine::Ref<widgets::ProgressBar> batteryProgressBar;
    engine::Ref<widgets::Image> batteryForegroundTexture;
    engine::Ref<engine::Object> batteryGO, waitGO; ///< only one of the two is visible

    BOOST_DESCRIBE_CLASS(DeviceState, (Component), (), (),
                         (batteryValue, connectionTextLabel, batteryProgressBar, batteryForegroundTexture, batteryGO,
                          waitGO))
};

} // namespace ui::shell
