#pragma once

#include "widgets/ProgressBar.h"

namespace game_host {

class IDeviceDisplaing {
public:
    virtual ~IDeviceDisplaing() = default;
    virtual float DeviceValue() const = 0; ///< the player's value, 0..1
    virtual void UpdateData(float deviceValue) = 0;
};

/// Shows the player's value as a bar.
class DeviceDisplay : public engine::Component, public IDeviceDisplaing {
public:
    engine::Ref<widgets::ProgressBar> slider;

    float DeviceValue() const override { return deviceValue; }
    void UpdateData(float value) override; ///< ignores values outside 0..1

    void OnStarted() override { slider->SetValue(0); }

private:
    float deviceValue = 0;

    BOOST_DESCRIBE_CLASS(DeviceDisplay, (Component), (slider), (), ())
};

} // namespace game_host
