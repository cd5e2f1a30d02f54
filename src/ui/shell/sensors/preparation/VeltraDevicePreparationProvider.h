#pragma once

#include "ui/shell/sensors/preparation/DevicePreparationProviderBase.h"
#include "ui/shell/sensors/preparation/ElectrodesStateSetter.h"

#include <array>

namespace ui::shell {

/// Monitors the contact of the headband's four electrodes: one at the back of the head and one at the ear on each side.
/// The game can start if both electrodes on one side have contact.
class VeltraDevicePreparationProvider : public DevicePreparationProviderBase {
public:
    bool acceptsWeakContact = false; ///< if true, weak contact is enough to start the game

    records::EGameDeviceType IsProviderFor() const override { return records::EGameDeviceType::Veltra; }

    using State = devices::EResistanceState;
    using Electrodes = std::array<State, 4>; ///< indexed by EResistanceSource
    /// Returns true if both electrodes on one side of the head have contact. Weak contact counts only if `withWarnings`
    /// is true. Returns false if the state of any electrode is unknown.
    static bool AnyBipolarElectrodesEnabled(const Electrodes& electrodes, bool withWarnings);

    void OnFrame(float seconds) override;

protected:
    void ResetElectrodesValue() override { electrodes.fill(devices::EResistanceState::Lost); }
    void SignElectrodesCallback() override;
    void UnSignElectrodesCallback() override;
    bool IsCanSetElectrodesDone() const override { return AnyBipolarElectrodesEnabled(electrodes, acceptsWeakContact); }
    std::string ElectrodesDebugText() const override;

private:
    engine::Callback<State, State, State, State> ElectrodeStatesCallback();
    void ResistanceStateValueChanged(State O1, State O2, State T3, State T4);

    engine::Ref<ElectrodesStateSetter> electrodesStateSetter;
    Electrodes electrodes{};

    BOOST_DESCRIBE_CLASS(VeltraDevicePreparationProvider, (DevicePreparationProviderBase), (acceptsWeakContact), (),
                         (electrodesStateSetter))
};

} // namespace ui::shell
