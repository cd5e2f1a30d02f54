#include "signal/ValueGate.h"

#include "engine/core/Format.h"
#include "engine/core/Log.h"

namespace signals {

using devices::EDeviceConnectionState;

/// Returns true if a value may be forwarded. Doesn't check the connection and contact of headbands, because they send
/// no values before they are ready.
bool ValueGate::VerifyUpdateSignalData(size_t dataCount) {
    if (host.SelectedDeviceType() == records::EGameDeviceType::Veltra)
        return dataCount > 0;
    if (!device.IsConnected() || device.ElectrodeState() == devices::EDeviceElectrodeState::ELECTRODE_LOST)
        return false;
    for (int left = signalDataSkipCount; left > 0;)
        if (signalDataSkipCount.compare_exchange_weak(left, left - 1))
            return false;
    return dataCount > 0;
}

void ValueGate::UpdateSignalData(double signalValue) {
    if (VerifyUpdateSignalData(1))
        output.OnValuePackReceived({signalValue - dataDecreaseValue});
}

void ValueGate::UpdateSignalDataPack(const std::vector<double>& signalPack) {
    if (VerifyUpdateSignalData(signalPack.size()))
        UpdateSignalData(signalPack.back());
}

void ValueGate::OnSpectrumSignalChanged(double value) {
    if (VerifyUpdateSignalData(1))
        output.OnMusclePowerReceived(value);
}

void ValueGate::SetSignalDataSkipCount(EDeviceConnectionState newConnectionState) {
    int count = newConnectionState == EDeviceConnectionState::DEVICE_CONNECTED ? defaultDataSkipCount : 0;
    signalDataSkipCount = count;
    engine::Log::Info(
        engine::Format("[DeviceChannels][SetSignalDataSkipCount] device signalData will skiped for {0} times", count));
}

} // namespace signals
