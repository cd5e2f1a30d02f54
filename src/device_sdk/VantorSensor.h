#pragma once

#include "device_sdk/IVantorSensor.h"
#include "device_sdk/PhotoStimSensor.h"

namespace device_sdk {

class VantorSensor : public Sensor, public virtual IVantorSensor {
public:
    using Sensor::Sensor;

    static uint32_t CalcCRC32(const std::vector<uint8_t>& data);
    /// Creates the settings for ParseRawSignalVantor(). Release them with RemoveSignalProcessParamVantor().
    static SdkHandle CreateSignalProcessParamVantor(const VantorAmplifierParam& amplifier);
    static void RemoveSignalProcessParamVantor(SdkHandle processParam);
    /// Parses data from EventVantorSignalRawDataRecived. Returns the number of bytes consumed.
    static uint32_t ParseRawSignalVantor(const std::vector<uint8_t>& data, SdkHandle processParam,
                                         std::vector<SignalChannelsData>& signalOut,
                                         std::vector<ResistChannelsData>& resistOut);

    SensorStimulModeChanged& EventSensorPhotoStimModeChanged() override { return photoStimModeChanged; }
    SensorStimulSyncStateChanged& EventSensorPhotoStimSyncStateChanged() override { return photoStimSyncStateChanged; }
    VantorSignalDataRecived& EventVantorSignalDataRecived() override { return signalDataRecived; }
    VantorResistDataRecived& EventVantorResistDataRecived() override { return resistDataRecived; }
    VantorSignalResistDataRecived& EventVantorSignalResistDataRecived() override { return signalResistDataRecived; }
    VantorSignalRawDataRecived& EventVantorSignalRawDataRecived() override { return signalRawDataRecived; }
    VantorFileStreamReadRecived& EventVantorFileStreamReadRecived() override { return fileStreamReadRecived; }
    SensorAmpModeChanged& EventSensorAmpModeChanged() override { return ampModeChanged; }

    uint32_t SurveyId() const override;
    void SetSurveyId(uint32_t id) override;
    std::vector<EEGChannelInfo> SupportedChannelsVantor() const override;
    SensorDiskInfo FSDiskInfo() const override;
    VantorFSStatus FSStatus() const override;
    VantorAmplifierParam AmplifierParamVantor() const override;
    void SetAmplifierParamVantor(const VantorAmplifierParam& amplifier) override;
    SensorStimulMode PhotoStimMode() const override;
    SensorStimulSyncState PhotoStimSyncState() const override;
    std::vector<StimulPhase> PhotoStimPrograms() const override;
    void SetPhotoStimPrograms(const std::vector<StimulPhase>& programs) override;
    double PhotoStimTimeDefer() const override;
    void SetPhotoStimTimeDefer(double time) override;
    std::shared_ptr<PhotoStimSensor> PhotoStim() const override { return photoStim; }
    void SetPhotoStim(const std::shared_ptr<PhotoStimSensor>& value) override;

    SensorFileInfo ReadFileInfoVantor(const std::string& fileName) const override;
    std::vector<SensorFileInfo> ReadFileInfoAllVantor(uint32_t maxFiles) const override;
    void WriteFileVantor(const std::string& fileName, const std::vector<uint8_t>& data, uint32_t offsetStart) override;
    std::vector<uint8_t> ReadFileVantor(const std::string& fileName, uint32_t szData,
                                        uint32_t offsetStart) const override;
    void DeleteFileVantor(const std::string& fileName) override;
    void DeleteAllFilesVantor(const std::string& fileExt) override;
    uint32_t ReadFileCRC32Vantor(const std::string& fileName, uint32_t totalSize, uint32_t offsetStart) const override;
    void FileStreamAutosaveVantor(const std::string& fileName) override;
    void FileStreamReadVantor(const std::string& fileName, uint32_t totalSize, uint32_t offsetStart) override;

    SensorAmpMode AmpMode() const override;
    SensorSamplingFrequency SamplingFrequencyResist() const override;

protected:
    void Register() override;
    void Unregister() override;

private:
    /// Returns the number of bytes to read. This is `size` or, if `size` is `wholeFile`, the number of bytes from the
    /// offset to the end of the file.
    uint32_t ResolveReadSize(const std::string& fileName, uint32_t size, uint32_t offsetStart) const;

    static void AmpModeCallbackSensor(SdkHandle, SensorAmpMode mode, void* user);
    static void SignalCallbackVantorSensor(SdkHandle, const synaptasdk2::SignalChannelsDataNative* data, int32_t count,
                                           void* user);
    static void ResistCallbackVantorSensor(SdkHandle, const synaptasdk2::ResistChannelsDataNative* data, int32_t count,
                                           void* user);
    static void SignalResistCallbackVantorSensor(SdkHandle, const synaptasdk2::SignalChannelsDataNative* signal,
                                                 int32_t signalCount,
                                                 const synaptasdk2::ResistChannelsDataNative* resist,
                                                 int32_t resistCount, void* user);
    static void SignalRawCallbackVantorSensor(SdkHandle, const uint8_t* data, int32_t count, void* user);
    static void FileStreamReadCallbackVantorSensor(SdkHandle, const synaptasdk2::SensorFileDataNative* data,
                                                   int32_t count, void* user);
    static void PhotoStimModeCallbackSensor(SdkHandle, SensorStimulMode mode, void* user);
    static void PhotoStimSyncStateCallbackSensor(SdkHandle, SensorStimulSyncState state, void* user);

    std::shared_ptr<PhotoStimSensor> photoStim;
    CallbackTargetId targetId;
    SdkHandle ampModeRegistration = 0;
    SdkHandle signalRegistration = 0;
    SdkHandle resistRegistration = 0;
    SdkHandle signalResistRegistration = 0;
    SdkHandle signalRawRegistration = 0;
    SdkHandle fileStreamReadRegistration = 0;
    SdkHandle photoStimModeRegistration = 0;
    SdkHandle photoStimSyncStateRegistration = 0;
    SensorAmpModeChanged ampModeChanged;
    SensorStimulModeChanged photoStimModeChanged;
    SensorStimulSyncStateChanged photoStimSyncStateChanged;
    VantorSignalDataRecived signalDataRecived;
    VantorResistDataRecived resistDataRecived;
    VantorSignalResistDataRecived signalResistDataRecived;
    VantorSignalRawDataRecived signalRawDataRecived;
    VantorFileStreamReadRecived fileStreamReadRecived;
};

} // namespace device_sdk
