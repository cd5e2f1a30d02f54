#pragma once

#include "engine/core/EnumNames.h"
#include "ui/shell/sensors/preparation/DevicePreparationProviderBase.h"

namespace ui::shell {

/// Monitors the body sensor, which reports one state for all of its electrodes.
class MiotraDevicePreparationProvider : public DevicePreparationProviderBase {
public:
    static constexpr float askAgainTime = 6; ///< minimum seconds between two attempts to start the sensor's signal

    records::EGameDeviceType IsProviderFor() const override { return records::EGameDeviceType::Miotra; }

protected:
    void StartElectrodes() override;
    void StopElectrodes() override;
    void ResetElectrodesValue() override { electrodeState = devices::EDeviceElectrodeState::ELECTRODE_LOST; }
    void SignElectrodesCallback() override;
    void UnSignElectrodesCallback() override;
    void AdditionalUiUpdate(float seconds) override;
    bool IsCanSetElectrodesDone() const override {
        return electrodeState == devices::EDeviceElectrodeState::ELECTRODE_NORMAL;
    }

    std::string ElectrodesText() const override { return engine::EnumName(electrodeState); }

private:
    void OnElectrodeState(devices::EDeviceElectrodeState state) { electrodeState = state; }
    void OnSetFail() { electrodesNeedSet = true; }

    devices::EDeviceElectrodeState electrodeState = devices::EDeviceElectrodeState::ELECTRODE_LOST;
    bool electrodesNeedSet = false; ///< true if the last attempt to start the sensor's signal has failed
    float sinceAsked = 0; ///< seconds since the last attempt to start the sensor's signal

    BOOST_DESCRIBE_CLASS(MiotraDevicePreparationProvider, (DevicePreparationProviderBase), (), (), ())
};

} // namespace ui::shell
