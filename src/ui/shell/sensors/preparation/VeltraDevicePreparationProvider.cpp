#include "ui/shell/sensors/preparation/VeltraDevicePreparationProvider.h"

#include "devices/DeviceSignals.h"
#include "engine/core/EnumNames.h"
#include "training/DeviceManager.h"

namespace ui::shell {

using devices::DeviceSignals;

/// Returns a callback that handles the states of the electrodes on the main thread. The sensor reports them on its own
/// thread.
engine::Callback<devices::EResistanceState, devices::EResistanceState, devices::EResistanceState,
                 devices::EResistanceState>
VeltraDevicePreparationProvider::ElectrodeStatesCallback() {
    return engine::RelayToMainThread(engine::Callback<State, State, State, State>(
        this, &VeltraDevicePreparationProvider::ResistanceStateValueChanged));
}

void VeltraDevicePreparationProvider::SignElectrodesCallback() {
    DeviceSignals::Instance().ResistanceStatesReceived.AddUnique(ElectrodeStatesCallback());
}

void VeltraDevicePreparationProvider::UnSignElectrodesCallback() {
    DeviceSignals::Instance().ResistanceStatesReceived.Remove(ElectrodeStatesCallback());
}

/// Stores the states of the electrodes. Ignores states that arrive after the sensor has disconnected or the screen has
/// closed.
void VeltraDevicePreparationProvider::ResistanceStateValueChanged(State O1, State O2, State T3, State T4) {
    if (isShowing && training::DeviceManager::Instance()->IsConnected())
        electrodes = {O1, O2, T3, T4};
}

bool VeltraDevicePreparationProvider::AnyBipolarElectrodesEnabled(const Electrodes& electrodes, bool withWarnings) {
    if (std::ranges::count(electrodes, State::Unknown))
        return false;
    auto touches = [&](EResistanceSource source) {
        const State state = electrodes[size_t(source)];
        return state == State::Normal || (withWarnings && state == State::Warning);
    };
    using enum EResistanceSource;
    return (touches(O1) && touches(T3)) || (touches(O2) && touches(T4));
}

std::string VeltraDevicePreparationProvider::ElectrodesDebugText() const {
    std::string text;
    for (size_t i = 0; i < electrodes.size(); ++i)
        text += (i ? "  " : "") + engine::EnumName(EResistanceSource(i)) + " " + engine::EnumName(electrodes[i]);
    return text;
}

void VeltraDevicePreparationProvider::OnFrame(float seconds) {
    DevicePreparationProviderBase::OnFrame(seconds);
    if (!isShowing)
        return;
    for (size_t i = 0; i < electrodes.size(); ++i)
        electrodesStateSetter->SetTexture(EResistanceSource(i), electrodes[i]);
}

} // namespace ui::shell
