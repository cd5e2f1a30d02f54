#pragma once

#include "ui/shell/sensors/preparation/DevicePreparationProviderBase.h"
#include "ui/shell/sensors/preparation/ElectrodesStateSetter.h"

#include <array>

namespace ui::shell {

/// The headband: one side of the head is enough, an electrode at the back and the one at the same ear.
class VeltraDevicePreparationProvider : public DevicePreparationProviderBase {
public:
    records::EGameDeviceType IsProviderFor() const override { return records::EGameDeviceType::Veltra; }

    void OnFrame(float) override;

protected:
    void ResetElectrodesValue() override { electrodes.fill(devices::EResistanceState::Lost); }
    void SignElectrodesCallback() override;
    void UnSignElectrodesCallback() override;
    bool IsCanSetElectrodesDone() const override;

private:
    using State = devices::EResistanceState;
    engine::Callback<State, State, State, State> OnStates();
    void ResistanceStateValueChanged(State O1, State O2, State T3, State T4);

    engine::Ref<ElectrodesStateSetter> electrodesStateSetter;
    std::array<State, 4> electrodes{}; ///< by EResistanceSource

    BOOST_DESCRIBE_CLASS(VeltraDevicePreparationProvider, (DevicePreparationProviderBase), (), (),
                         (electrodesStateSetter))
};

} // namespace ui::shell
