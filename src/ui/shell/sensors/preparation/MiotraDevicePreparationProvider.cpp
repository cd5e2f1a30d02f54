#include "ui/shell/sensors/preparation/MiotraDevicePreparationProvider.h"

#include "devices/DeviceSignals.h"
#include "engine/core/Log.h"

namespace ui::shell {

using devices::DeviceDataSignals;
using devices::DeviceSignals;

void MiotraDevicePreparationProvider::StartElectrodes() {
    electrodesNeedSet = false;
    secondsSinceStart = 0;
    DevicePreparationProviderBase::StartElectrodes();
}

void MiotraDevicePreparationProvider::StopElectrodes() {
    electrodesNeedSet = false;
    DevicePreparationProviderBase::StopElectrodes();
}

void MiotraDevicePreparationProvider::SignElectrodesCallback() {
    DeviceDataSignals::Instance().DeviceElectrodeStateChanged.AddUnique(
        {this, &MiotraDevicePreparationProvider::OnElectrodeState});
    DeviceSignals::Instance().DeviceElectrodesSetFail.AddUnique(
        {this, &MiotraDevicePreparationProvider::OnElectrodesSetFailed});
}

void MiotraDevicePreparationProvider::UnSignElectrodesCallback() {
    DeviceDataSignals::Instance().DeviceElectrodeStateChanged.Remove(
        {this, &MiotraDevicePreparationProvider::OnElectrodeState});
    DeviceSignals::Instance().DeviceElectrodesSetFail.Remove(
        {this, &MiotraDevicePreparationProvider::OnElectrodesSetFailed});
}

void MiotraDevicePreparationProvider::AdditionalUiUpdate(float seconds) {
    secondsSinceStart += seconds;
    if (!electrodesNeedSet || secondsSinceStart < retryInterval)
        return;
    engine::Log::Info(
        "[MiotraDevicePreparationProvider][ElectrodesSourceCheckTick] Try of additional start electrodes");
    StartElectrodes();
}

} // namespace ui::shell
