#include "signal/ValueGate.h"

#include "devices/DeviceProvider.h"
#include "engine/core/Format.h"
#include "engine/core/Log.h"

namespace signals {

using devices::EDeviceConnectionState;

/// Headbands send nothing before they are ready.
bool ValueGate::VerifyUpdateSignalData(size_t dataCount) {
    if (host.SelectedDeviceType() == records::EGameDeviceType::Veltra)
        return dataCount > 0;
    if (!device.connection().IsConnected() ||
        device.electrodes().ElectrodeState() == devices::EDeviceElectrodeState::ELECTRODE_LOST)
        return false;
    for (int left = signalDataSkipCount; left > 0;)
        if (signalDataSkipCount.compare_exchange_weak(left, left - 1))
            return false;
    return dataCount > 0;
}

void ValueGate::UpdateSignalData(double signalValue) {
    if (!VerifyUpdateSignalData(1))
        return;
    signalValue -= dataDecreaseValue;
    host.UpdateCurrentReceivedSignal(signalValue);
    device.dataProvider().DataReceived(signalValue);
}

void ValueGate::UpdateSignalDataPack(const std::vector<double>& signalPack) {
    if (VerifyUpdateSignalData(signalPack.size()))
        UpdateSignalData(signalPack.back());
}

void ValueGate::OnSpectrumSignalChanged(double value) {
    if (VerifyUpdateSignalData(1))
        host.UpdateAdditionalReceivedSignal(value);
}

void ValueGate::OnArtifactActiveChanged(bool isActive) {
    host.SetSignalArtifactIsActive(isActive);
    device.electrodes().OnArtifactChangedReceived(isActive);
}

void ValueGate::OnCalibrationReceived(devices::CalibrationStatusData status) {
    device.calibrator().OnCalibrationReceived(status);
}

void ValueGate::OnSignalStateReceived(devices::ESignalState state) {
    device.electrodes().OnSignalStateReceived(state);
}

void ValueGate::SetSignalDataSkipCount(EDeviceConnectionState newConnectionState) {
    int count = newConnectionState == EDeviceConnectionState::DEVICE_CONNECTED ? DefaultDataSkipCount : 0;
    signalDataSkipCount = count;
    engine::Log::Info(
        engine::Format("[DeviceChannels][SetSignalDataSkipCount] device signalData will skiped for {0} times", count));
}

} // namespace signals
