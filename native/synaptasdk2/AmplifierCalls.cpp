#include "Calls.h"

#include "common/Handles.h"

namespace synaptasdk2 {

using enum SensorParameter;

// Functions for photo-stimulation

uint8_t readPhotoStimMode(SdkHandle sensor, SensorStimulMode* value, OpStatus* status) {
    return ReadParameter(sensor, ParameterPhotoStimMode, value, status,
                         [](Device& device) { return device.stimulMode; });
}

uint8_t readPhotoStimSyncState(SdkHandle sensor, SensorStimulSyncState* value, OpStatus* status) {
    return ReadParameter(sensor, ParameterPhotoStimSyncState, value, status,
                         [](Device& device) { return device.stimulSyncState; });
}

uint8_t readPhotoStimPrograms(SdkHandle sensor, StimulPhase* items, int32_t* count, OpStatus* status) {
    return Try(status, [&] {
        Simulation::Get().WithConnected(
            sensor, [&](Device& device) { CopyList(device.CurrentPhotoStimulation().programs, items, count); });
    });
}

uint8_t writePhotoStimPrograms(SdkHandle sensor, const StimulPhase* items, int32_t count, OpStatus* status) {
    return Try(status, [&] {
        if (count < 0 || count > PhotoStimMaxProgrammsCount || (count > 0 && !items))
            throw badArgument;
        Simulation::Get().WithConnected(
            sensor, [&](Device& device) { device.CurrentPhotoStimulation().programs.assign(items, items + count); });
    });
}

uint8_t readPhotoStimTimeDefer(SdkHandle sensor, double* value, OpStatus* status) {
    return ReadValue(sensor, value, status, [](Device& device) { return device.CurrentPhotoStimulation().timeDefer; });
}

uint8_t writePhotoStimTimeDefer(SdkHandle sensor, double value, OpStatus* status) {
    return WriteParameter(sensor, ParameterPhotoStimTimeDefer, status,
                          [&](Device& device) { device.CurrentPhotoStimulation().timeDefer = value; });
}

SdkHandle readPhotoStimVantor(SdkHandle sensor) {
    SdkHandle stimulator = 0;
    Try(nullptr, [&] { stimulator = Simulation::Get().NewPhotoStimulatorHandle(sensor); });
    return stimulator;
}

uint8_t writePhotoStimVantor(SdkHandle sensor, SdkHandle photoStim, OpStatus* status) {
    return Try(status, [&] { Simulation::Get().AttachPhotoStimulator(sensor, photoStim); });
}

// Functions of the clinical amplifier

template <class Work>
static uint8_t WithClinicalAmplifier(SdkHandle sensor, OpStatus* status, Work work) {
    return Try(status, [&] {
        Simulation::Get().WithConnected(sensor, [&](Device& device) {
            if (!device.model.IsClinicalAmplifier())
                throw notSupported;
            work(device);
        });
    });
}

uint8_t readSurveyIdVantor(SdkHandle sensor, uint32_t* value, OpStatus* status) {
    return ReadParameter(sensor, ParameterSurveyId, value, status, [](Device& device) { return device.surveyId; });
}

uint8_t writeSurveyIdVantor(SdkHandle sensor, uint32_t value, OpStatus* status) {
    return WriteParameter(sensor, ParameterSurveyId, status, [&](Device& device) { device.surveyId = value; });
}

uint8_t readAmplifierParamVantor(SdkHandle sensor, VantorAmplifierParamNative* value, OpStatus* status) {
    return WithClinicalAmplifier(sensor, status, [&](Device& device) {
        if (!value)
            throw badArgument;
        *value = device.clinicalAmplifierParams;
    });
}

uint8_t writeAmplifierParamVantor(SdkHandle sensor, VantorAmplifierParamNative value, OpStatus* status) {
    return WithClinicalAmplifier(sensor, status, [&](Device& device) {
        device.SetSamplingFrequency(value.Frequency);
        device.clinicalAmplifierParams = value;
    });
}

// Functions for the files that are stored on the clinical amplifier

uint8_t readFilesystemStatusVantor(SdkHandle sensor, VantorFSStatus* value, OpStatus* status) {
    return ReadParameter(sensor, ParameterFileSystemStatus, value, status,
                         [](Device& device) { return device.FileSystemStatus(); });
}

uint8_t readFileSystemDiskInfoVantor(SdkHandle sensor, SensorDiskInfo* value, OpStatus* status) {
    return ReadParameter(sensor, ParameterFileSystemDiskInfo, value, status,
                         [](Device& device) { return SensorDiskInfo{FileStore::size, device.files.FreeBytes()}; });
}

static std::string Text(const char* text) {
    if (!text)
        throw badArgument;
    return text;
}

uint8_t readFileInfoVantor(SdkHandle sensor, const char* name, SensorFileInfo* info, OpStatus* status) {
    return WithClinicalAmplifier(sensor, status, [&](Device& device) {
        if (!info)
            throw badArgument;
        *info = device.files.Info(Text(name));
    });
}

uint8_t readFileInfoAllVantor(SdkHandle sensor, SensorFileInfo* files, uint32_t* count, OpStatus* status) {
    return WithClinicalAmplifier(sensor, status, [&](Device& device) { CopyList(device.files.All(), files, count); });
}

uint8_t writeFileVantor(SdkHandle sensor, const char* name, const uint8_t* data, uint32_t size, uint32_t offset,
                        OpStatus* status) {
    return WithClinicalAmplifier(sensor, status, [&](Device& device) {
        if (size > 0 && !data)
            throw badArgument;
        device.files.Write(Text(name), data, size, offset);
    });
}

uint8_t readFileVantor(SdkHandle sensor, const char* name, uint8_t* data, uint32_t* size, uint32_t offset,
                       OpStatus* status) {
    return WithClinicalAmplifier(sensor, status, [&](Device& device) {
        if (!size)
            throw badArgument;
        CopyList(device.files.Read(Text(name), *size, offset), data, size);
    });
}

uint8_t deleteFileVantor(SdkHandle sensor, const char* name, OpStatus* status) {
    return WithClinicalAmplifier(sensor, status, [&](Device& device) { device.files.Delete(Text(name)); });
}

uint8_t deleteAllFilesVantor(SdkHandle sensor, const char* extension, OpStatus* status) {
    return WithClinicalAmplifier(sensor, status, [&](Device& device) { device.files.DeleteAll(Text(extension)); });
}

uint8_t readFileCRC32Vantor(SdkHandle sensor, const char* name, uint32_t size, uint32_t offset, uint32_t* crc,
                            OpStatus* status) {
    return WithClinicalAmplifier(sensor, status, [&](Device& device) {
        if (!crc)
            throw badArgument;
        auto data = device.files.Read(Text(name), size, offset);
        *crc = Crc32(data.data(), data.size());
    });
}

uint8_t fileStreamAutosaveVantor(SdkHandle sensor, const char* name, OpStatus* status) {
    return WithClinicalAmplifier(sensor, status, [&](Device& device) {
        device.files.Write(Text(name), nullptr, 0, 0);
        device.files.recordingFileName = name;
    });
}

uint8_t fileStreamReadVantor(SdkHandle sensor, const char* name, uint32_t size, uint32_t offset, OpStatus* status) {
    return WithClinicalAmplifier(sensor, status, [&](Device& device) { device.StreamFile(Text(name), size, offset); });
}

// Functions for recorded data. They need no connected amplifier.

void calcCRC32(const uint8_t* data, uint32_t size, uint32_t* crc) {
    if (crc)
        *crc = Crc32(data, data ? size : 0);
}

static auto& SignalProcessParams() {
    static auto* params = new native::Handles<const VantorAmplifierParamNative>;
    return *params;
}

uint8_t createSignalProcessParamVantor(VantorAmplifierParamNative amplifier, SdkHandle* param, OpStatus* status) {
    return Try(status, [&] {
        if (!param)
            throw badArgument;
        *param = SdkHandle(SignalProcessParams().Add(std::make_shared<const VantorAmplifierParamNative>(amplifier)));
    });
}

void removeSignalProcessParamVantor(SdkHandle param) {
    Try(nullptr, [&] { SignalProcessParams().Remove(reinterpret_cast<void*>(param)); });
}

/// Omits samples that don't fit into the buffer of `signal`, which belongs to the caller.
static void CopyToCaller(AmplifierReading& reading, SignalChannelsDataNative& signal) {
    auto source = reading.SignalRecord();
    std::copy_n(source.Samples, source.SzSamples = std::min(source.SzSamples, signal.SzSamples), signal.Samples);
    source.Samples = signal.Samples;
    signal = source;
}

static void CopyToCaller(AmplifierReading& reading, ResistChannelsDataNative& resist) {
    auto source = reading.ResistRecord();
    std::copy_n(source.Values, source.SzValues = std::min(source.SzValues, resist.SzValues), resist.Values);
    source.Values = resist.Values;
    resist = source;
}

uint8_t parseRawSignalVantor(const uint8_t* data, uint32_t* size, SdkHandle param, SignalChannelsDataNative* signal,
                             uint32_t* signalCount, ResistChannelsDataNative* resist, uint32_t* resistCount,
                             OpStatus* status) {
    return Try(status, [&] {
        if (!data || !size || !signal || !signalCount || !resist || !resistCount)
            throw badArgument;
        auto amplifier = SignalProcessParams().Get(reinterpret_cast<void*>(param));
        if (!amplifier)
            throw noSuchHandle;
        size_t channels = Model::Find(SensorFamily::SensorLEVantor, 0)->electrodes.size();
        AmplifierReading reading;
        reading.samples.resize(channels);
        reading.resistances.resize(channels);
        uint32_t at = 0, signals = 0, resists = 0;
        while (*size - at >= RawSignal::frameBytes && signals < *signalCount && resists < *resistCount) {
            if (!RawSignal::Parse(data + at, *size - at, *amplifier, reading)) {
                ++at; // skips damaged bytes until the next valid frame
                continue;
            }
            at += RawSignal::frameBytes;
            CopyToCaller(reading, signal[signals++]);
            if (reading.hasResistances)
                CopyToCaller(reading, resist[resists++]);
        }
        *size = at;
        *signalCount = signals;
        *resistCount = resists;
    });
}

} // namespace synaptasdk2
