#include "device_sdk/NativeRecords.h"

#include <algorithm>
#include <cstring>
#include <stdexcept>

namespace device_sdk {

/// Copies an array. Returns `count` zeros if `values` is null.
template <class T>
static std::vector<T> Values(const T* values, uint32_t count) {
    return values ? std::vector<T>(values, values + count) : std::vector<T>(count);
}

template <size_t Size>
static void SetText(char (&field)[Size], const std::string& text) {
    size_t length = std::min(text.size(), Size - 1);
    while (length > 0 && length < text.size() && (text[length] & 0xC0) == 0x80)
        --length;
    std::memcpy(field, text.data(), length);
}

template <class T, size_t Size>
static void SetArray(T (&field)[Size], const std::vector<T>& values) {
    if (values.empty())
        return;
    if (values.size() < Size)
        throw std::invalid_argument("Type could not be marshaled because the length of an embedded array instance does "
                                    "not match the declared length in the layout.");
    std::copy_n(values.begin(), Size, field);
}

OpStatus FromNative(const synaptasdk2::OpStatus& native) {
    return {native.Success != 0, native.Error, TextOf(native.ErrorMsg)};
}

SensorInfo FromNative(const synaptasdk2::SensorInfo& native) {
    return {native.SensFamily,
            native.SensModel,
            TextOf(native.Name),
            TextOf(native.Address),
            TextOf(native.SerialNumber),
            native.PairingRequired != 0,
            native.RSSI};
}

EEGChannelInfo FromNative(const synaptasdk2::EEGChannelInfo& native) {
    return {native.Id, native.ChType, TextOf(native.Name), native.Num};
}

SensorFileInfo FromNative(const synaptasdk2::SensorFileInfo& native) {
    return {TextOf(native.FileName), native.FileSize,           native.ModifiedYear,
            native.ModifiedMonth,    native.ModifiedDayOfMonth, native.ModifiedHour,
            native.ModifiedMin,      native.ModifiedSec,        native.Attribute};
}

Veltra2AmplifierParamNative FromNative(const synaptasdk2::Veltra2AmplifierParamNative& native) {
    return {{std::begin(native.ChSignalMode), std::end(native.ChSignalMode)},
            {std::begin(native.ChResistUse), std::end(native.ChResistUse)},
            {std::begin(native.ChGain), std::end(native.ChGain)},
            native.Current};
}

VantorAmplifierParamNative FromNative(const synaptasdk2::VantorAmplifierParamNative& native) {
    return {native.ReferentResistMesureAllow,
            native.Frequency,
            native.ReferentMode,
            {std::begin(native.ChannelMode), std::end(native.ChannelMode)},
            {std::begin(native.ChannelGain), std::end(native.ChannelGain)}};
}

MiotraSignalData FromNative(const synaptasdk2::MiotraSignalDataNative& native) {
    return {native.PackNum, Values(native.Samples, native.SzSamples)};
}

MiotraNextChannelData FromNative(const synaptasdk2::MiotraNextChannelDataNative& native) {
    return {native.PackNum, Values(native.Samples, native.SzSamples)};
}

SignalChannelsData FromNative(const synaptasdk2::SignalChannelsDataNative& native) {
    return {native.PackNum, native.Marker, Values<double>(native.Samples, native.SzSamples)};
}

ResistRefChannelsData FromNative(const synaptasdk2::ResistRefChannelsDataNative& native) {
    return {native.PackNum, Values(native.Samples, native.SzSamples), Values(native.Referents, native.SzReferents)};
}

ResistChannelsData FromNative(const synaptasdk2::ResistChannelsDataNative& native) {
    return {native.PackNum, native.A1, native.A2, native.Bias, Values<double>(native.Values, native.SzValues)};
}

SensorFileData FromNative(const synaptasdk2::SensorFileDataNative& native) {
    return {native.OffsetStart, native.DataAmount, Values(native.Data, native.SzData)};
}

synaptasdk2::SensorInfo ToNative(const SensorInfo& info) {
    synaptasdk2::SensorInfo native = {};
    native.SensFamily = info.SensFamily;
    native.SensModel = info.SensModel;
    SetText(native.Name, info.Name);
    SetText(native.Address, info.Address);
    SetText(native.SerialNumber, info.SerialNumber);
    native.PairingRequired = info.PairingRequired;
    native.RSSI = info.RSSI;
    return native;
}

synaptasdk2::Veltra2AmplifierParamNative ToNative(const Veltra2AmplifierParamNative& amplifier) {
    synaptasdk2::Veltra2AmplifierParamNative native = {};
    SetArray(native.ChSignalMode, amplifier.ChSignalMode);
    SetArray(native.ChResistUse, amplifier.ChResistUse);
    SetArray(native.ChGain, amplifier.ChGain);
    native.Current = amplifier.Current;
    return native;
}

synaptasdk2::VantorAmplifierParamNative ToNative(const VantorAmplifierParamNative& amplifier) {
    synaptasdk2::VantorAmplifierParamNative native = {};
    native.ReferentResistMesureAllow = amplifier.ReferentResistMesureAllow;
    native.Frequency = amplifier.Frequency;
    native.ReferentMode = amplifier.ReferentMode;
    SetArray(native.ChannelMode, amplifier.ChannelMode);
    SetArray(native.ChannelGain, amplifier.ChannelGain);
    return native;
}

} // namespace device_sdk
