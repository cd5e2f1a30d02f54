#pragma once

#include "device_sdk/Capabilities.h"
#include "device_sdk/ISensor.h"

namespace device_sdk {

class PhotoStimSensor;

/// The interface of the clinical amplifier.
class IVantorSensor : public virtual ISensor, public IAmpMode, public IFrequencyResist {
public:
    static constexpr uint32_t wholeFile = 0xFFFFFFFF;

    virtual SensorStimulModeChanged& EventSensorPhotoStimModeChanged() = 0;
    virtual SensorStimulSyncStateChanged& EventSensorPhotoStimSyncStateChanged() = 0;
    virtual VantorSignalDataRecived& EventVantorSignalDataRecived() = 0;
    virtual VantorResistDataRecived& EventVantorResistDataRecived() = 0;
    virtual VantorSignalResistDataRecived& EventVantorSignalResistDataRecived() = 0;
    virtual VantorSignalRawDataRecived& EventVantorSignalRawDataRecived() = 0;
    virtual VantorFileStreamReadRecived& EventVantorFileStreamReadRecived() = 0;

    virtual uint32_t SurveyId() const = 0;
    virtual void SetSurveyId(uint32_t id) = 0;
    virtual std::vector<EEGChannelInfo> SupportedChannelsVantor() const = 0;
    virtual SensorDiskInfo FSDiskInfo() const = 0;
    virtual VantorFSStatus FSStatus() const = 0;
    virtual VantorAmplifierParam AmplifierParamVantor() const = 0;
    virtual void SetAmplifierParamVantor(const VantorAmplifierParam& amplifier) = 0;
    virtual SensorStimulMode PhotoStimMode() const = 0;
    virtual SensorStimulSyncState PhotoStimSyncState() const = 0;
    virtual std::vector<StimulPhase> PhotoStimPrograms() const = 0;
    virtual void SetPhotoStimPrograms(const std::vector<StimulPhase>& programs) = 0;
    virtual double PhotoStimTimeDefer() const = 0;
    virtual void SetPhotoStimTimeDefer(double time) = 0;
    virtual std::shared_ptr<PhotoStimSensor> PhotoStim() const = 0;
    /// Attaches a photic stimulator, or detaches the current stimulator if `photoStim` is null.
    virtual void SetPhotoStim(const std::shared_ptr<PhotoStimSensor>& photoStim) = 0;

    virtual SensorFileInfo ReadFileInfoVantor(const std::string& fileName) const = 0;
    virtual std::vector<SensorFileInfo> ReadFileInfoAllVantor(uint32_t maxFiles = 65535) const = 0;
    virtual void WriteFileVantor(const std::string& fileName, const std::vector<uint8_t>& data,
                                 uint32_t offsetStart = 0) = 0;
    virtual std::vector<uint8_t> ReadFileVantor(const std::string& fileName, uint32_t szData = wholeFile,
                                                uint32_t offsetStart = 0) const = 0;
    virtual void DeleteFileVantor(const std::string& fileName) = 0;
    virtual void DeleteAllFilesVantor(const std::string& fileExt) = 0;
    virtual uint32_t ReadFileCRC32Vantor(const std::string& fileName, uint32_t totalSize,
                                         uint32_t offsetStart) const = 0;
    virtual void FileStreamAutosaveVantor(const std::string& fileName) = 0;
    virtual void FileStreamReadVantor(const std::string& fileName, uint32_t totalSize = wholeFile,
                                      uint32_t offsetStart = 0) = 0;
};

} // namespace device_sdk
