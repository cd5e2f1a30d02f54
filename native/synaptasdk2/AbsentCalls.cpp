#include "Calls.h"

// Stimulators, counters and the clinical amplifier: no simulated sensor has them.

namespace synaptasdk2 {

uint8_t readPhotoStimMode(SdkHandle sensor, SensorStimulMode*, OpStatus* status) {
    return Refuse(sensor, status);
}
uint8_t readPhotoStimSyncState(SdkHandle sensor, SensorStimulSyncState*, OpStatus* status) {
    return Refuse(sensor, status);
}
uint8_t readPhotoStimPrograms(SdkHandle sensor, StimulPhase*, int32_t*, OpStatus* status) {
    return Refuse(sensor, status);
}
uint8_t writePhotoStimPrograms(SdkHandle sensor, const StimulPhase*, int32_t, OpStatus* status) {
    return Refuse(sensor, status);
}
uint8_t readPhotoStimTimeDefer(SdkHandle sensor, double*, OpStatus* status) {
    return Refuse(sensor, status);
}
uint8_t writePhotoStimTimeDefer(SdkHandle sensor, double, OpStatus* status) {
    return Refuse(sensor, status);
}
uint8_t readSamplingFrequencyEnvelopeSensor(SdkHandle sensor, SensorSamplingFrequency*, OpStatus* status) {
    return Refuse(sensor, status);
}
uint8_t readStimulatorAndMAStateMiotra(SdkHandle sensor, MiotraStimulatorMAState*, OpStatus* status) {
    return Refuse(sensor, status);
}
uint8_t readStimulatorParamMiotra(SdkHandle sensor, MiotraStimulationParams*, OpStatus* status) {
    return Refuse(sensor, status);
}
uint8_t writeStimulatorParamMiotra(SdkHandle sensor, MiotraStimulationParams, OpStatus* status) {
    return Refuse(sensor, status);
}
uint8_t readMotionAssistantParamMiotra(SdkHandle sensor, MiotraMotionAssistantParams*, OpStatus* status) {
    return Refuse(sensor, status);
}
uint8_t writeMotionAssistantParamMiotra(SdkHandle sensor, MiotraMotionAssistantParams, OpStatus* status) {
    return Refuse(sensor, status);
}
uint8_t readMotionCounterParamMiotra(SdkHandle sensor, MiotraMotionCounterParam*, OpStatus* status) {
    return Refuse(sensor, status);
}
uint8_t writeMotionCounterParamMiotra(SdkHandle sensor, MiotraMotionCounterParam, OpStatus* status) {
    return Refuse(sensor, status);
}
uint8_t readMotionCounterMiotra(SdkHandle sensor, uint32_t*, OpStatus* status) {
    return Refuse(sensor, status);
}
uint8_t readMEMSCalibrateStateMiotra(SdkHandle sensor, uint8_t*, OpStatus* status) {
    return Refuse(sensor, status);
}
uint8_t readSamplingFrequencyRespSensor(SdkHandle sensor, SensorSamplingFrequency*, OpStatus* status) {
    return Refuse(sensor, status);
}
uint8_t readSurveyIdVantor(SdkHandle sensor, uint32_t*, OpStatus* status) {
    return Refuse(sensor, status);
}
uint8_t writeSurveyIdVantor(SdkHandle sensor, uint32_t, OpStatus* status) {
    return Refuse(sensor, status);
}
uint8_t readSupportedChannelsVantor(SdkHandle sensor, EEGChannelInfo*, int32_t*, OpStatus* status) {
    return Refuse(sensor, status);
}
uint8_t readFilesystemStatusVantor(SdkHandle sensor, VantorFSStatus*, OpStatus* status) {
    return Refuse(sensor, status);
}
uint8_t readFileSystemDiskInfoVantor(SdkHandle sensor, SensorDiskInfo*, OpStatus* status) {
    return Refuse(sensor, status);
}
uint8_t readAmplifierParamVantor(SdkHandle sensor, VantorAmplifierParamNative*, OpStatus* status) {
    return Refuse(sensor, status);
}
uint8_t writeAmplifierParamVantor(SdkHandle sensor, VantorAmplifierParamNative, OpStatus* status) {
    return Refuse(sensor, status);
}
uint8_t readFileInfoVantor(SdkHandle sensor, const char*, SensorFileInfo*, OpStatus* status) {
    return Refuse(sensor, status);
}
uint8_t readFileInfoAllVantor(SdkHandle sensor, SensorFileInfo*, uint32_t*, OpStatus* status) {
    return Refuse(sensor, status);
}
uint8_t writeFileVantor(SdkHandle sensor, const char*, const uint8_t*, uint32_t, uint32_t, OpStatus* status) {
    return Refuse(sensor, status);
}
uint8_t readFileVantor(SdkHandle sensor, const char*, uint8_t*, uint32_t*, uint32_t, OpStatus* status) {
    return Refuse(sensor, status);
}
uint8_t deleteFileVantor(SdkHandle sensor, const char*, OpStatus* status) {
    return Refuse(sensor, status);
}
uint8_t deleteAllFilesVantor(SdkHandle sensor, const char*, OpStatus* status) {
    return Refuse(sensor, status);
}
uint8_t readFileCRC32Vantor(SdkHandle sensor, const char*, uint32_t, uint32_t, uint32_t*, OpStatus* status) {
    return Refuse(sensor, status);
}
uint8_t fileStreamAutosaveVantor(SdkHandle sensor, const char*, OpStatus* status) {
    return Refuse(sensor, status);
}
uint8_t fileStreamReadVantor(SdkHandle sensor, const char*, uint32_t, uint32_t, OpStatus* status) {
    return Refuse(sensor, status);
}
uint8_t writePhotoStimVantor(SdkHandle sensor, SdkHandle, OpStatus* status) {
    return Refuse(sensor, status);
}

SdkHandle readPhotoStimVantor(SdkHandle) {
    return 0;
}

void calcCRC32(const uint8_t* data, uint32_t size, uint32_t* crc) {
    if (!crc)
        return;
    uint32_t value = ~0u;
    for (uint32_t at = 0; data && at < size; ++at) {
        value ^= data[at];
        for (int bit = 0; bit < 8; ++bit)
            value = (value >> 1) ^ (value & 1 ? 0xEDB88320 : 0);
    }
    *crc = ~value;
}

uint8_t createSignalProcessParamVantor(VantorAmplifierParamNative, SdkHandle* param, OpStatus* status) {
    if (param)
        *param = 0;
    return Try(status, [] { throw notSupported; });
}

void removeSignalProcessParamVantor(SdkHandle) {}

uint8_t parseRawSignalVantor(const uint8_t*, uint32_t*, SdkHandle, SignalChannelsDataNative*, uint32_t*,
                             ResistChannelsDataNative*, uint32_t*, OpStatus* status) {
    return Try(status, [] { throw noSuchHandle; });
}

} // namespace synaptasdk2
