#pragma once

#include "device_sdk/SDKRecords.h"

/// Converts between the records of the sensor library and those of this application. Truncates strings that are too
/// long for their field. Copies arrays, because the library's arrays are only valid until the callback returns.
namespace device_sdk {

OpStatus FromNative(const synaptasdk2::OpStatus& native);
SensorInfo FromNative(const synaptasdk2::SensorInfo& native);
EEGChannelInfo FromNative(const synaptasdk2::EEGChannelInfo& native);
SensorFileInfo FromNative(const synaptasdk2::SensorFileInfo& native);
Veltra2AmplifierParamNative FromNative(const synaptasdk2::Veltra2AmplifierParamNative& native);
VantorAmplifierParamNative FromNative(const synaptasdk2::VantorAmplifierParamNative& native);

MiotraSignalData FromNative(const synaptasdk2::MiotraSignalDataNative& native);
MiotraNextChannelData FromNative(const synaptasdk2::MiotraNextChannelDataNative& native);
SignalChannelsData FromNative(const synaptasdk2::SignalChannelsDataNative& native);
ResistRefChannelsData FromNative(const synaptasdk2::ResistRefChannelsDataNative& native);
ResistChannelsData FromNative(const synaptasdk2::ResistChannelsDataNative& native);
SensorFileData FromNative(const synaptasdk2::SensorFileDataNative& native);

synaptasdk2::SensorInfo ToNative(const SensorInfo& info);
/// These functions convert amplifier settings. They throw std::invalid_argument if an array has fewer elements than the
/// library expects. An empty array is allowed, and is replaced with zeros.
synaptasdk2::Veltra2AmplifierParamNative ToNative(const Veltra2AmplifierParamNative& amplifier);
synaptasdk2::VantorAmplifierParamNative ToNative(const VantorAmplifierParamNative& amplifier);

/// Returns the text in a fixed-size field, which may lack a terminating NUL.
template <size_t Size>
std::string TextOf(const char (&field)[Size]) {
    std::string text(field, Size);
    return text.substr(0, text.find('\0'));
}

/// Copies the records that a callback receives. `data` may be null.
template <class Native>
std::vector<Native> CopyRecords(const Native* data, intptr_t count) {
    auto size = int32_t(count);
    return data && size > 0 ? std::vector<Native>(data, data + size) : std::vector<Native>();
}

template <class Native>
auto ConvertRecords(const Native* data, intptr_t count) {
    std::vector<decltype(FromNative(*data))> records;
    auto size = data ? int32_t(count) : 0;
    for (int32_t i = 0; i < size; ++i)
        records.push_back(FromNative(data[i]));
    return records;
}

} // namespace device_sdk
