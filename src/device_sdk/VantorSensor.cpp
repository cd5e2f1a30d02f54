#include "device_sdk/VantorSensor.h"

#include "device_sdk/NativeRecords.h"

namespace device_sdk {

void VantorSensor::Register() {
    Sensor::Register();
    targetId.Register(weak_from_this());
    Add(&ISDKApi::AddAmpModeCallback, AmpModeCallbackSensor, ampModeRegistration, targetId);
    Add(&ISDKApi::AddSignalCallbackVantor, SignalCallbackVantorSensor, signalRegistration, targetId);
    Add(&ISDKApi::AddResistCallbackVantor, ResistCallbackVantorSensor, resistRegistration, targetId);
    Add(&ISDKApi::AddSignalResistCallbackVantor, SignalResistCallbackVantorSensor, signalResistRegistration, targetId);
    Add(&ISDKApi::AddSignalRawCallbackVantor, SignalRawCallbackVantorSensor, signalRawRegistration, targetId);
    Add(&ISDKApi::AddFileStreamReadCallbackVantor, FileStreamReadCallbackVantorSensor, fileStreamReadRegistration,
        targetId);
    if (!IsSupportedFeature(SensorFeature::FeaturePhotoStimulator))
        return;
    Add(&ISDKApi::AddPhotoStimModeCallback, PhotoStimModeCallbackSensor, photoStimModeRegistration, targetId);
    Add(&ISDKApi::AddPhotoStimSyncStateCallback, PhotoStimSyncStateCallbackSensor, photoStimSyncStateRegistration,
        targetId);
}

void VantorSensor::Unregister() {
    Remove(&ISDKApi::RemoveAmpModeCallback, ampModeRegistration);
    Remove(&ISDKApi::RemovePhotoStimModeCallback, photoStimModeRegistration);
    Remove(&ISDKApi::RemovePhotoStimSyncStateCallback, photoStimSyncStateRegistration);
    Remove(&ISDKApi::RemoveSignalCallbackVantor, signalRegistration);
    Remove(&ISDKApi::RemoveResistCallbackVantor, resistRegistration);
    Remove(&ISDKApi::RemoveSignalResistCallbackVantor, signalResistRegistration);
    Remove(&ISDKApi::RemoveSignalRawCallbackVantor, signalRawRegistration);
    Remove(&ISDKApi::RemoveFileStreamReadCallbackVantor, fileStreamReadRegistration);
    targetId.Unregister();
    Sensor::Unregister();
}

void VantorSensor::AmpModeCallbackSensor(SdkHandle, SensorAmpMode mode, void* user) {
    WithSensor<VantorSensor>(user, [&](VantorSensor& self, auto sensor) { self.ampModeChanged(sensor, mode); });
}

void VantorSensor::SignalCallbackVantorSensor(SdkHandle, const synaptasdk2::SignalChannelsDataNative* data,
                                              int32_t count, void* user) {
    WithSensor<VantorSensor>(
        user, [&](VantorSensor& self, auto sensor) { self.signalDataRecived(sensor, ConvertRecords(data, count)); });
}

void VantorSensor::ResistCallbackVantorSensor(SdkHandle, const synaptasdk2::ResistChannelsDataNative* data,
                                              int32_t count, void* user) {
    WithSensor<VantorSensor>(
        user, [&](VantorSensor& self, auto sensor) { self.resistDataRecived(sensor, ConvertRecords(data, count)); });
}

void VantorSensor::SignalResistCallbackVantorSensor(SdkHandle, const synaptasdk2::SignalChannelsDataNative* signal,
                                                    int32_t signalCount,
                                                    const synaptasdk2::ResistChannelsDataNative* resist,
                                                    int32_t resistCount, void* user) {
    WithSensor<VantorSensor>(user, [&](VantorSensor& self, auto sensor) {
        self.signalResistDataRecived(sensor, ConvertRecords(signal, signalCount), ConvertRecords(resist, resistCount));
    });
}

void VantorSensor::SignalRawCallbackVantorSensor(SdkHandle, const uint8_t* data, int32_t count, void* user) {
    WithSensor<VantorSensor>(
        user, [&](VantorSensor& self, auto sensor) { self.signalRawDataRecived(sensor, CopyRecords(data, count)); });
}

void VantorSensor::FileStreamReadCallbackVantorSensor(SdkHandle, const synaptasdk2::SensorFileDataNative* data,
                                                      int32_t count, void* user) {
    WithSensor<VantorSensor>(user, [&](VantorSensor& self, auto sensor) {
        self.fileStreamReadRecived(sensor, ConvertRecords(data, count));
    });
}

void VantorSensor::PhotoStimModeCallbackSensor(SdkHandle, SensorStimulMode mode, void* user) {
    WithSensor<VantorSensor>(user, [&](VantorSensor& self, auto sensor) { self.photoStimModeChanged(sensor, mode); });
}

void VantorSensor::PhotoStimSyncStateCallbackSensor(SdkHandle, SensorStimulSyncState state, void* user) {
    WithSensor<VantorSensor>(user,
                             [&](VantorSensor& self, auto sensor) { self.photoStimSyncStateChanged(sensor, state); });
}

uint32_t VantorSensor::SurveyId() const {
    return Read(&ISDKApi::ReadSurveyIdVantor);
}
void VantorSensor::SetSurveyId(uint32_t id) {
    Call(&ISDKApi::WriteSurveyIdVantor, id);
}
std::vector<EEGChannelInfo> VantorSensor::SupportedChannelsVantor() const {
    return Read(&ISDKApi::ReadSupportedChannelsVantor);
}
SensorDiskInfo VantorSensor::FSDiskInfo() const {
    return Read(&ISDKApi::ReadFileSystemDiskInfoVantor);
}
VantorFSStatus VantorSensor::FSStatus() const {
    return Read(&ISDKApi::ReadFilesystemStatusVantor);
}
SensorStimulMode VantorSensor::PhotoStimMode() const {
    return Read(&ISDKApi::ReadPhotoStimMode);
}
SensorStimulSyncState VantorSensor::PhotoStimSyncState() const {
    return Read(&ISDKApi::ReadPhotoStimSyncState);
}
std::vector<StimulPhase> VantorSensor::PhotoStimPrograms() const {
    return Read(&ISDKApi::ReadPhotoStimPrograms);
}
void VantorSensor::SetPhotoStimPrograms(const std::vector<StimulPhase>& programs) {
    Call(&ISDKApi::WritePhotoStimPrograms, programs);
}
double VantorSensor::PhotoStimTimeDefer() const {
    return Read(&ISDKApi::ReadPhotoStimTimeDefer);
}
void VantorSensor::SetPhotoStimTimeDefer(double time) {
    Call(&ISDKApi::WritePhotoStimTimeDefer, time);
}
SensorAmpMode VantorSensor::AmpMode() const {
    return Read(&ISDKApi::ReadAmpMode);
}
SensorSamplingFrequency VantorSensor::SamplingFrequencyResist() const {
    return Read(&ISDKApi::ReadSamplingFrequencyResistSensor);
}

static VantorAmplifierParamNative ToLibrary(const VantorAmplifierParam& amplifier) {
    return {amplifier.ReferentResistMesureAllow, amplifier.Frequency, amplifier.ReferentMode, amplifier.ChannelMode,
            amplifier.ChannelGain};
}

VantorAmplifierParam VantorSensor::AmplifierParamVantor() const {
    auto amplifier = Read(&ISDKApi::ReadAmplifierParamVantor);
    return {amplifier.ReferentResistMesureAllow == 1, amplifier.Frequency, amplifier.ReferentMode,
            std::move(amplifier.ChannelMode), std::move(amplifier.ChannelGain)};
}

void VantorSensor::SetAmplifierParamVantor(const VantorAmplifierParam& amplifier) {
    Call(&ISDKApi::WriteAmplifierParamVantor, ToLibrary(amplifier));
}

void VantorSensor::SetPhotoStim(const std::shared_ptr<PhotoStimSensor>& value) {
    if (value == photoStim)
        return;
    Call(&ISDKApi::WritePhotoStimVantor, value ? value->Handle() : 0);
    photoStim = value;
}

SensorFileInfo VantorSensor::ReadFileInfoVantor(const std::string& fileName) const {
    SensorFileInfo info;
    Call(&ISDKApi::ReadFileInfoVantor, fileName, info);
    return info;
}

std::vector<SensorFileInfo> VantorSensor::ReadFileInfoAllVantor(uint32_t maxFiles) const {
    std::vector<SensorFileInfo> files;
    Call(&ISDKApi::ReadFileInfoAllVantor, files, maxFiles);
    return files;
}

void VantorSensor::WriteFileVantor(const std::string& fileName, const std::vector<uint8_t>& data,
                                   uint32_t offsetStart) {
    Call(&ISDKApi::WriteFileVantor, fileName, data, offsetStart);
}

uint32_t VantorSensor::ResolveReadSize(const std::string& fileName, uint32_t size, uint32_t offsetStart) const {
    if (size != wholeFile)
        return size;
    uint32_t fileSize = ReadFileInfoVantor(fileName).FileSize;
    return offsetStart < fileSize ? fileSize - offsetStart : 0;
}

std::vector<uint8_t> VantorSensor::ReadFileVantor(const std::string& fileName, uint32_t szData,
                                                  uint32_t offsetStart) const {
    uint32_t size = ResolveReadSize(fileName, szData, offsetStart);
    std::vector<uint8_t> data;
    if (szData != wholeFile || size > 0)
        Call(&ISDKApi::ReadFileVantor, fileName, data, size, offsetStart);
    return data;
}

void VantorSensor::DeleteFileVantor(const std::string& fileName) {
    Call(&ISDKApi::DeleteFileVantor, fileName);
}
void VantorSensor::DeleteAllFilesVantor(const std::string& fileExt) {
    Call(&ISDKApi::DeleteAllFilesVantor, fileExt);
}

uint32_t VantorSensor::ReadFileCRC32Vantor(const std::string& fileName, uint32_t totalSize,
                                           uint32_t offsetStart) const {
    uint32_t crc = 0;
    Call(&ISDKApi::ReadFileCRC32Vantor, fileName, totalSize, offsetStart, crc);
    return crc;
}

void VantorSensor::FileStreamAutosaveVantor(const std::string& fileName) {
    Call(&ISDKApi::FileStreamAutosaveVantor, fileName);
}

void VantorSensor::FileStreamReadVantor(const std::string& fileName, uint32_t totalSize, uint32_t offsetStart) {
    uint32_t size = ResolveReadSize(fileName, totalSize, offsetStart);
    if (totalSize != wholeFile || size > 0)
        Call(&ISDKApi::FileStreamReadVantor, fileName, size, offsetStart);
}

uint32_t VantorSensor::CalcCRC32(const std::vector<uint8_t>& data) {
    return SDKApiFactory::Inst().CalcCRC32(data);
}

SdkHandle VantorSensor::CreateSignalProcessParamVantor(const VantorAmplifierParam& amplifier) {
    SdkHandle param = 0;
    OpStatus status;
    uint8_t result = SDKApiFactory::Inst().CreateSignalProcessParamVantor(ToLibrary(amplifier), param, status);
    SDKApiFactory::ThrowIfError(status, result);
    return param;
}

void VantorSensor::RemoveSignalProcessParamVantor(SdkHandle processParam) {
    SDKApiFactory::Inst().RemoveSignalProcessParamVantor(processParam);
}

uint32_t VantorSensor::ParseRawSignalVantor(const std::vector<uint8_t>& data, SdkHandle processParam,
                                            std::vector<SignalChannelsData>& signalOut,
                                            std::vector<ResistChannelsData>& resistOut) {
    uint32_t consumed = 0;
    OpStatus status;
    uint8_t result =
        SDKApiFactory::Inst().ParseRawSignalVantor(data, consumed, processParam, signalOut, resistOut, status);
    SDKApiFactory::ThrowIfError(status, result);
    return consumed;
}

} // namespace device_sdk
