#pragma once

#include "engine/core/EnumNames.h"
#include "ui/shell/sensors/preparation/DevicePreparationProviderBase.h"

namespace ui::shell {

/// Monitors the body sensor, which reports one state for all of its electrodes.
class MiotraDevicePreparationProvider : public DevicePreparationProviderBase {
public:
    static constexpr float retryInterval = 6; ///< seconds before a failed call to StartElectrodes() is repeated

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

    std::string ElectrodesDebugText() const override { return engine::EnumName(electrodeState); }

private:
    void OnElectrodeState(devices::EDeviceElectrodeState state) { electrodeState = state; }
    void OnElectrodesSetFailed() { electrodesNeedSet = true; }

    devices::EDeviceElectrodeState electrodeState = devices::EDeviceElectrodeState::ELECTRODE_LOST;
    /// True if the sensor has failed to switch its input to the electrodes. StartElectrodes() is then called again.
    bool electrodesNeedSet = false;
    float secondsSinceStart = 0; ///< since the last call to StartElectrodes()

    BOOST_DESCRIBE_CLASS(MiotraDevicePreparationProvider, (DevicePreparationProviderBase), (), (), ())
};

} // namespace ui::shell
