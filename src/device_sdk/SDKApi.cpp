#include "device_sdk/SDKApi.h"

#include "device_sdk/NativeArrayMarshaler.h"

#include <algorithm>

namespace device_sdk {

/// Returns the library's function `name`, with its type from the library's header.
#define ENTRY(name) library.Find<decltype(synaptasdk2::name)>(#name)

/// Calls a library function with an empty status record. After the call, converts this record to `status`.
template <class Call>
static auto WithStatus(OpStatus& status, Call call) {
    synaptasdk2::OpStatus native = {};
    auto result = call(&native);
    status = FromNative(native);
    return result;
}

#define SDK_COMMAND(Name, entry)                                                                                       \
    uint8_t SDKApi::Name(SdkHandle handle, OpStatus& status) {                                                         \
        return WithStatus(status, [&](auto* native) { return ENTRY(entry)(handle, native); });                         \
    }
#define SDK_READ(Name, entry, Type)                                                                                    \
    uint8_t SDKApi::Name(SdkHandle sensor, Type& value, OpStatus& status) {                                            \
        return WithStatus(status, [&](auto* native) { return ENTRY(entry)(sensor, &value, native); });                 \
    }
#define SDK_WRITE(Name, entry, Type)                                                                                   \
    uint8_t SDKApi::Name(SdkHandle sensor, Type value, OpStatus& status) {                                             \
        return WithStatus(status, [&](auto* native) { return ENTRY(entry)(sensor, value, native); });                  \
    }
#define SDK_COUNT(Name, entry)                                                                                         \
    int32_t SDKApi::Name(SdkHandle sensor) {                                                                           \
        return ENTRY(entry)(sensor);                                                                                   \
    }
#define SDK_TEST(Name, entry, Result, Type)                                                                            \
    Result SDKApi::Name(SdkHandle sensor, Type value) {                                                                \
        return ENTRY(entry)(sensor, value);                                                                            \
    }
#define SDK_RELEASE(Name, entry)                                                                                       \
    void SDKApi::Name(SdkHandle handle) {                                                                              \
        ENTRY(entry)(handle);                                                                                          \
    }
#define SDK_CALLBACK(Name, Type)                                                                                       \
    uint8_t SDKApi::Add##Name(SdkHandle handle, Type callback, SdkHandle& registration, uintptr_t user,                \
                              OpStatus& status) {                                                                      \
        return WithStatus(status, [&](auto* native) {                                                                  \
            return ENTRY(add##Name)(handle, callback, &registration, reinterpret_cast<void*>(user), native);           \
        });                                                                                                            \
    }                                                                                                                  \
    void SDKApi::Remove##Name(SdkHandle registration) {                                                                \
        ENTRY(remove##Name)(registration);                                                                             \
    }
#define SDK_OPERATION(Result, Name, Parameters)
#include "device_sdk/SDKOperations.inc"

// The following functions clamp the reported list sizes, because the library may report more entries than fit into the
// buffer.

template <class T, class Call>
static uint8_t ReadList(int32_t capacity, std::vector<T>& items, OpStatus& status, Call call) {
    items.assign(size_t(std::max(capacity, 0)), T{});
    auto count = int32_t(items.size());
    uint8_t result = WithStatus(status, [&](auto* native) { return call(items.data(), &count, native); });
    items.resize(size_t(std::clamp(count, 0, int32_t(items.size()))));
    return result;
}

/// Reads a list, and clears it if the call failed.
template <class T, class Call>
static uint8_t ReadListOrClear(int32_t capacity, std::vector<T>& items, OpStatus& status, Call call) {
    uint8_t result = ReadList(capacity, items, status, call);
    if (!status.Success)
        items.clear();
    return result;
}

/// Reads at most as many items as the caller's array holds, and sets `count` to their number.
template <class T, class Call>
static uint8_t ReadListWithoutResizing(std::vector<T>& items, int32_t& count, OpStatus& status, Call call) {
    auto capacity = int32_t(items.size());
    count = std::clamp(count, 0, capacity);
    uint8_t result = WithStatus(status, [&](auto* native) { return call(items.data(), &count, native); });
    count = std::clamp(count, 0, capacity);
    return result;
}

template <class Native, class T>
static void Convert(const std::vector<Native>& natives, std::vector<T>& items) {
    items = ConvertRecords(natives.data(), intptr_t(natives.size()));
}

template <class Call>
static uint8_t ReadText(size_t capacity, std::string& text, OpStatus& status, Call call) {
    std::string buffer(capacity, '\0');
    uint8_t result =
        WithStatus(status, [&](auto* native) { return call(buffer.data(), int32_t(buffer.size()), native); });
    text = buffer.substr(0, buffer.find('\0'));
    return result;
}

/// Pads a string with NULs, because the library reads at least 16 bytes.
static std::string PadWithNuls(const std::string& text) {
    std::string padded = text;
    padded.resize(std::max<size_t>(text.size(), 16), '\0');
    return padded;
}

// Functions for scanners, and for sensors of any kind

SdkHandle SDKApi::CreateScanner(const std::vector<SensorFamily>& families, OpStatus& status) {
    return WithStatus(
        status, [&](auto* native) { return ENTRY(createScanner)(families.data(), int32_t(families.size()), native); });
}

uint8_t SDKApi::StartScanner(SdkHandle scanner, OpStatus& status) {
    constexpr int32_t tries = 1;
    return WithStatus(status, [&](auto* native) { return ENTRY(startScanner)(scanner, native, tries); });
}

uint8_t SDKApi::SensorsScanner(SdkHandle scanner, std::vector<SensorInfo>& sensors, OpStatus& status) {
    std::vector<synaptasdk2::SensorInfo> natives;
    uint8_t result =
        ReadList(64, natives, status, [&](auto... rest) { return ENTRY(sensorsScanner)(scanner, rest...); });
    Convert(natives, sensors);
    return result;
}

SdkHandle SDKApi::CreateSensor(SdkHandle scanner, const SensorInfo& info, OpStatus& status) {
    return WithStatus(status, [&](auto* native) { return ENTRY(createSensor)(scanner, ToNative(info), native); });
}

uint8_t SDKApi::GetFeaturesSensor(SdkHandle sensor, std::vector<SensorFeature>& features, int32_t& count,
                                  OpStatus& status) {
    return ReadListWithoutResizing(features, count, status,
                                   [&](auto... rest) { return ENTRY(getFeaturesSensor)(sensor, rest...); });
}

uint8_t SDKApi::GetCommandsSensor(SdkHandle sensor, std::vector<SensorCommand>& commands, int32_t& count,
                                  OpStatus& status) {
    return ReadListWithoutResizing(commands, count, status,
                                   [&](auto... rest) { return ENTRY(getCommandsSensor)(sensor, rest...); });
}

uint8_t SDKApi::GetParametersSensor(SdkHandle sensor, std::vector<ParameterInfo>& parameters, int32_t& count,
                                    OpStatus& status) {
    return ReadListWithoutResizing(parameters, count, status,
                                   [&](auto... rest) { return ENTRY(getParametersSensor)(sensor, rest...); });
}

SensorFamily SDKApi::GetFamilySensor(SdkHandle sensor) {
    return ENTRY(getFamilySensor)(sensor);
}

uint8_t SDKApi::ReadNameSensor(SdkHandle sensor, std::string& name, OpStatus& status) {
    return ReadText(synaptasdk2::SensorNameLen, name, status,
                    [&](auto... rest) { return ENTRY(readNameSensor)(sensor, rest...); });
}

uint8_t SDKApi::WriteNameSensor(SdkHandle sensor, const std::string& name, OpStatus& status) {
    std::string text = PadWithNuls(name);
    return WithStatus(status, [&](auto* native) {
        return ENTRY(writeNameSensor)(sensor, text.c_str(), int32_t(text.size()), native);
    });
}

uint8_t SDKApi::ReadAddressSensor(SdkHandle sensor, std::string& address, OpStatus& status) {
    return ReadText(synaptasdk2::SensorAdrLen, address, status,
                    [&](auto... rest) { return ENTRY(readAddressSensor)(sensor, rest...); });
}

uint8_t SDKApi::ReadSerialNumberSensor(SdkHandle sensor, std::string& serialNumber, OpStatus& status) {
    return ReadText(synaptasdk2::SensorSNLen, serialNumber, status,
                    [&](auto... rest) { return ENTRY(readSerialNumberSensor)(sensor, rest...); });
}

uint8_t SDKApi::WriteSerialNumberSensor(SdkHandle sensor, const std::string& serialNumber, OpStatus& status) {
    std::string text = PadWithNuls(serialNumber);
    return WithStatus(status, [&](auto* native) {
        return ENTRY(writeSerialNumberSensor)(sensor, text.c_str(), int32_t(text.size()), native);
    });
}

// Functions for photo-stimulation

uint8_t SDKApi::ReadPhotoStimPrograms(SdkHandle sensor, std::vector<StimulPhase>& programs, OpStatus& status) {
    return ReadListOrClear(synaptasdk2::PhotoStimMaxProgrammsCount, programs, status,
                           [&](auto... rest) { return ENTRY(readPhotoStimPrograms)(sensor, rest...); });
}

uint8_t SDKApi::WritePhotoStimPrograms(SdkHandle sensor, const std::vector<StimulPhase>& programs, OpStatus& status) {
    return WithStatus(status, [&](auto* native) {
        return ENTRY(writePhotoStimPrograms)(sensor, programs.data(), int32_t(programs.size()), native);
    });
}

// Functions for body sensors

uint8_t SDKApi::ReadHardwareFiltersSensor(SdkHandle sensor, std::vector<SensorFilter>& filters, OpStatus& status) {
    return ReadList(64, filters, status,
                    [&](auto... rest) { return ENTRY(readHardwareFiltersSensor)(sensor, rest...); });
}

uint8_t SDKApi::WriteHardwareFiltersSensor(SdkHandle sensor, const std::vector<SensorFilter>& filters,
                                           OpStatus& status) {
    return WithStatus(status, [&](auto* native) {
        return ENTRY(writeHardwareFiltersSensor)(sensor, filters.data(), int32_t(filters.size()), native);
    });
}

uint8_t SDKApi::GetSupportedFiltersSensor(SdkHandle sensor, std::vector<SensorFilter>& filters, OpStatus& status) {
    int32_t capacity = ENTRY(getSupportedFiltersCountSensor)(sensor);
    return ReadListOrClear(capacity, filters, status,
                           [&](auto... rest) { return ENTRY(getSupportedFiltersSensor)(sensor, rest...); });
}

void SDKApi::ReadColorInfo(const SensorInfo& info, MiotraColorType& color) {
    ENTRY(readColorInfo)(ToNative(info), &color);
}

uint8_t SDKApi::ReadMEMSCalibrateStateMiotra(SdkHandle sensor, bool& calibrated, OpStatus& status) {
    uint8_t value = 0;
    uint8_t result =
        WithStatus(status, [&](auto* native) { return ENTRY(readMEMSCalibrateStateMiotra)(sensor, &value, native); });
    calibrated = value != 0;
    return result;
}

uint8_t SDKApi::ReadChannelCfgMiotraNext(SdkHandle sensor, std::vector<MiotraNextChCfg>& setup, OpStatus& status) {
    return ReadListOrClear(8, setup, status,
                           [&](auto... rest) { return ENTRY(readChannelCfgMiotraNext)(sensor, rest...); });
}

uint8_t SDKApi::WriteChannelCfgMiotraNext(SdkHandle sensor, const std::vector<MiotraNextChCfg>& setup,
                                          OpStatus& status) {
    return WithStatus(status, [&](auto* native) {
        return ENTRY(writeChannelCfgMiotraNext)(sensor, setup.data(), int32_t(setup.size()), native);
    });
}

// Functions for second-generation headbands

uint8_t SDKApi::ReadSupportedChannelsVeltra2(SdkHandle sensor, std::vector<EEGChannelInfo>& channels,
                                             OpStatus& status) {
    std::vector<synaptasdk2::EEGChannelInfo> natives;
    uint8_t result = ReadList(GetChannelsCountSensor(sensor), natives, status,
                              [&](auto... rest) { return ENTRY(readSupportedChannelsVeltra2)(sensor, rest...); });
    Convert(natives, channels);
    return result;
}

uint8_t SDKApi::ReadAmplifierParamVeltra2(SdkHandle sensor, Veltra2AmplifierParamNative& amplifier, OpStatus& status) {
    synaptasdk2::Veltra2AmplifierParamNative value = {};
    uint8_t result =
        WithStatus(status, [&](auto* native) { return ENTRY(readAmplifierParamVeltra2)(sensor, &value, native); });
    amplifier = FromNative(value);
    if (!status.Success)
        return result;
    auto channels = size_t(std::max(GetChannelsCountSensor(sensor), 0));
    amplifier.ChSignalMode.resize(channels);
    amplifier.ChResistUse.resize(channels);
    amplifier.ChGain.resize(channels);
    return result;
}

uint8_t SDKApi::WriteAmplifierParamVeltra2(SdkHandle sensor, Veltra2AmplifierParamNative amplifier, OpStatus& status) {
    amplifier.ChSignalMode.resize(synaptasdk2::Veltra2MaxChCount);
    amplifier.ChResistUse.resize(synaptasdk2::Veltra2MaxChCount);
    amplifier.ChGain.resize(synaptasdk2::Veltra2MaxChCount);
    return WithStatus(
        status, [&](auto* native) { return ENTRY(writeAmplifierParamVeltra2)(sensor, ToNative(amplifier), native); });
}

// Functions for the clinical amplifier

uint8_t SDKApi::ReadSupportedChannelsVantor(SdkHandle sensor, std::vector<EEGChannelInfo>& channels, OpStatus& status) {
    std::vector<synaptasdk2::EEGChannelInfo> natives;
    uint8_t result = ReadList(GetChannelsCountSensor(sensor), natives, status,
                              [&](auto... rest) { return ENTRY(readSupportedChannelsVantor)(sensor, rest...); });
    Convert(natives, channels);
    return result;
}

uint8_t SDKApi::ReadAmplifierParamVantor(SdkHandle sensor, VantorAmplifierParamNative& amplifier, OpStatus& status) {
    synaptasdk2::VantorAmplifierParamNative value = {};
    uint8_t result =
        WithStatus(status, [&](auto* native) { return ENTRY(readAmplifierParamVantor)(sensor, &value, native); });
    amplifier = FromNative(value);
    return result;
}

uint8_t SDKApi::WriteAmplifierParamVantor(SdkHandle sensor, const VantorAmplifierParamNative& amplifier,
                                          OpStatus& status) {
    return WithStatus(
        status, [&](auto* native) { return ENTRY(writeAmplifierParamVantor)(sensor, ToNative(amplifier), native); });
}

uint8_t SDKApi::ReadFileInfoVantor(SdkHandle sensor, const std::string& fileName, SensorFileInfo& info,
                                   OpStatus& status) {
    synaptasdk2::SensorFileInfo value = {};
    uint8_t result = WithStatus(
        status, [&](auto* native) { return ENTRY(readFileInfoVantor)(sensor, fileName.c_str(), &value, native); });
    info = FromNative(value);
    return result;
}

uint8_t SDKApi::ReadFileInfoAllVantor(SdkHandle sensor, std::vector<SensorFileInfo>& files, uint32_t maxFiles,
                                      OpStatus& status) {
    std::vector<synaptasdk2::SensorFileInfo> natives(maxFiles);
    uint32_t count = maxFiles;
    uint8_t result = WithStatus(
        status, [&](auto* native) { return ENTRY(readFileInfoAllVantor)(sensor, natives.data(), &count, native); });
    natives.resize(status.Success ? std::min(count, maxFiles) : 0);
    Convert(natives, files);
    return result;
}

uint8_t SDKApi::WriteFileVantor(SdkHandle sensor, const std::string& fileName, const std::vector<uint8_t>& data,
                                uint32_t offsetStart, OpStatus& status) {
    return WithStatus(status, [&](auto* native) {
        return ENTRY(writeFileVantor)(sensor, fileName.c_str(), data.data(), uint32_t(data.size()), offsetStart,
                                      native);
    });
}

uint8_t SDKApi::ReadFileVantor(SdkHandle sensor, const std::string& fileName, std::vector<uint8_t>& data,
                               uint32_t szData, uint32_t offsetStart, OpStatus& status) {
    data.assign(szData, 0);
    uint32_t count = szData;
    uint8_t result = WithStatus(status, [&](auto* native) {
        return ENTRY(readFileVantor)(sensor, fileName.c_str(), data.data(), &count, offsetStart, native);
    });
    data.resize(status.Success ? std::min(count, szData) : 0);
    return result;
}

uint8_t SDKApi::DeleteFileVantor(SdkHandle sensor, const std::string& fileName, OpStatus& status) {
    return WithStatus(status, [&](auto* native) { return ENTRY(deleteFileVantor)(sensor, fileName.c_str(), native); });
}

uint8_t SDKApi::DeleteAllFilesVantor(SdkHandle sensor, const std::string& fileExt, OpStatus& status) {
    return WithStatus(status,
                      [&](auto* native) { return ENTRY(deleteAllFilesVantor)(sensor, fileExt.c_str(), native); });
}

uint8_t SDKApi::ReadFileCRC32Vantor(SdkHandle sensor, const std::string& fileName, uint32_t totalSize,
                                    uint32_t offsetStart, uint32_t& crc, OpStatus& status) {
    return WithStatus(status, [&](auto* native) {
        return ENTRY(readFileCRC32Vantor)(sensor, fileName.c_str(), totalSize, offsetStart, &crc, native);
    });
}

uint8_t SDKApi::FileStreamAutosaveVantor(SdkHandle sensor, const std::string& fileName, OpStatus& status) {
    return WithStatus(status,
                      [&](auto* native) { return ENTRY(fileStreamAutosaveVantor)(sensor, fileName.c_str(), native); });
}

uint8_t SDKApi::FileStreamReadVantor(SdkHandle sensor, const std::string& fileName, uint32_t totalSize,
                                     uint32_t offsetStart, OpStatus& status) {
    return WithStatus(status, [&](auto* native) {
        return ENTRY(fileStreamReadVantor)(sensor, fileName.c_str(), totalSize, offsetStart, native);
    });
}

SdkHandle SDKApi::ReadPhotoStimVantor(SdkHandle sensor) {
    return ENTRY(readPhotoStimVantor)(sensor);
}

uint32_t SDKApi::CalcCRC32(const std::vector<uint8_t>& data) {
    uint32_t crc = 0;
    ENTRY(calcCRC32)(data.data(), uint32_t(data.size()), &crc);
    return crc;
}

uint8_t SDKApi::CreateSignalProcessParamVantor(const VantorAmplifierParamNative& amplifier, SdkHandle& param,
                                               OpStatus& status) {
    return WithStatus(status, [&](auto* native) {
        return ENTRY(createSignalProcessParamVantor)(ToNative(amplifier), &param, native);
    });
}

/// Converts the first `count` records. Limits the number of values in each record to the size of its buffer.
template <class Native, class T>
static void ClampAndConvertRecords(std::vector<Native>& natives, uint32_t Native::* size, uint32_t count,
                                   std::vector<T>& items) {
    natives.resize(std::min<size_t>(count, natives.size()));
    for (auto& record : natives)
        record.*size = std::min<uint32_t>(record.*size, synaptasdk2::VantorMaxChCount);
    Convert(natives, items);
}

uint8_t SDKApi::ParseRawSignalVantor(const std::vector<uint8_t>& data, uint32_t& consumed, SdkHandle param,
                                     std::vector<SignalChannelsData>& signal, std::vector<ResistChannelsData>& resist,
                                     OpStatus& status) {
    constexpr size_t packetBytes = 158, packetRecords = 36, channels = synaptasdk2::VantorMaxChCount;
    size_t capacity = std::max<size_t>(1000, data.size() / packetBytes * packetRecords);
    std::vector<double> buffers(2 * capacity * channels);
    std::vector<synaptasdk2::SignalChannelsDataNative> signals(capacity);
    std::vector<synaptasdk2::ResistChannelsDataNative> resists(capacity);
    for (size_t i = 0; i < capacity; ++i) {
        signals[i].SzSamples = resists[i].SzValues = channels;
        signals[i].Samples = &buffers[2 * i * channels];
        resists[i].Values = &buffers[(2 * i + 1) * channels];
    }
    consumed = uint32_t(data.size());
    auto signalCount = uint32_t(capacity), resistCount = uint32_t(capacity);
    uint8_t result = WithStatus(status, [&](auto* native) {
        return ENTRY(parseRawSignalVantor)(data.data(), &consumed, param, signals.data(), &signalCount, resists.data(),
                                           &resistCount, native);
    });
    ClampAndConvertRecords(signals, &synaptasdk2::SignalChannelsDataNative::SzSamples, status.Success ? signalCount : 0,
                           signal);
    ClampAndConvertRecords(resists, &synaptasdk2::ResistChannelsDataNative::SzValues, status.Success ? resistCount : 0,
                           resist);
    return result;
}

} // namespace device_sdk
