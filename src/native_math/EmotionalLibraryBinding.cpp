#include "native_math/EmotionalLibraryBinding.h"

#include "native_math/RawChannelsArrayMarshaller.h"

#include <algorithm>
#include <cstring>
#include <memory>

namespace native_math {

/// Passes a status record to the library in the library's format. The destructor converts the result back.
class InOutStatus {
public:
    explicit InOutStatus(OpStatus& status) : status(status) {
        native.Success = status.Success;
        native.Error = status.Error;
        std::memcpy(native.ErrorMsg, status.ErrorMsg.data(),
                    std::min(status.ErrorMsg.size(), sizeof native.ErrorMsg - 1));
    }
    ~InOutStatus() {
        auto* end = std::find(native.ErrorMsg, native.ErrorMsg + sizeof native.ErrorMsg, 0);
        status = {native.Success != 0, native.Error, std::string(native.ErrorMsg, end)};
    }
    InOutStatus(const InOutStatus&) = delete;

    operator lorvex::OpStatus*() { return &native; }

private:
    OpStatus& status;
    lorvex::OpStatus native;
};

/// Passes a flag to the library as a 32-bit number. The destructor converts the result back.
class InOutFlag {
public:
    explicit InOutFlag(bool& flag) : flag(flag), native(flag) {}
    ~InOutFlag() { flag = native != 0; }
    InOutFlag(const InOutFlag&) = delete;

    operator int32_t*() { return &native; }

private:
    bool& flag;
    int32_t native;
};

/// Returns the library's function `name`, with its type from the library's header.
#define ENTRY(name) library.Find<decltype(lorvex::name)>(#name)

void* EmotionalLibraryBinding::createMathLib(MathLibSetting lib_setting, ArtifactDetectSetting art_setting,
                                             ShortArtifactDetectSetting short_art_setting,
                                             MentalAndSpectralSetting mental_spectral_setting, OpStatus& opResult) {
    return ENTRY(createMathLib)(lib_setting, art_setting, short_art_setting, mental_spectral_setting,
                                InOutStatus(opResult));
}

uint8_t EmotionalLibraryBinding::freeMathLib(void* mathLibPtr, OpStatus& opResult) {
    return ENTRY(freeMathLib)(mathLibPtr, InOutStatus(opResult));
}

uint8_t EmotionalLibraryBinding::MathLibSetMentalEstimationMode(void* mathLibPtr, bool independent,
                                                                OpStatus& opResult) {
    return ENTRY(MathLibSetMentalEstimationMode)(mathLibPtr, independent, InOutStatus(opResult));
}

uint8_t EmotionalLibraryBinding::MathLibSetHanningWinSpect(void* mathLibPtr, OpStatus& opResult) {
    return ENTRY(MathLibSetHanningWinSpect)(mathLibPtr, InOutStatus(opResult));
}

uint8_t EmotionalLibraryBinding::MathLibSetHammingWinSpect(void* mathLibPtr, OpStatus& opResult) {
    return ENTRY(MathLibSetHammingWinSpect)(mathLibPtr, InOutStatus(opResult));
}

uint8_t EmotionalLibraryBinding::MathLibSetCallibrationLength(void* mathLibPtr, int s, OpStatus& opResult) {
    return ENTRY(MathLibSetCallibrationLength)(mathLibPtr, s, InOutStatus(opResult));
}

uint8_t EmotionalLibraryBinding::MathLibSetSkipWinsAfterArtifact(void* mathLibPtr, int nwins, OpStatus& opResult) {
    return ENTRY(MathLibSetSkipWinsAfterArtifact)(mathLibPtr, nwins, InOutStatus(opResult));
}

uint8_t EmotionalLibraryBinding::MathLibPushData(void* mathLibPtr, const RawChannels* samples, int samplesCount,
                                                 OpStatus& opResult) {
    return ENTRY(MathLibPushData)(mathLibPtr, samples, samplesCount, InOutStatus(opResult));
}

uint8_t EmotionalLibraryBinding::MathLibPushDataArr(void* mathLibPtr, const std::vector<RawChannelsArray>* samples,
                                                    int samplesCount, OpStatus& opResult) {
    auto* entry = ENTRY(MathLibPushDataArr);
    auto& marshaller = RawChannelsArrayMarshaller::GetInstance("");
    std::unique_ptr<void, void (*)(void*)> table(marshaller.MarshalManagedToNative(samples),
                                                 RawChannelsArrayMarshaller::CleanUpNativeData);
    return entry(mathLibPtr, static_cast<const double* const*>(table.get()), samplesCount, InOutStatus(opResult));
}

uint8_t EmotionalLibraryBinding::MathLibProcessWindow(void* mathLibPtr, OpStatus& opResult) {
    return ENTRY(MathLibProcessWindow)(mathLibPtr, InOutStatus(opResult));
}

uint8_t EmotionalLibraryBinding::MathLibProcessData(void* mathLibPtr, SideType side, OpStatus& opResult) {
    return ENTRY(MathLibProcessData)(mathLibPtr, side, InOutStatus(opResult));
}

uint8_t EmotionalLibraryBinding::MathLibProcessDataArr(void* mathLibPtr, OpStatus& opResult) {
    return ENTRY(MathLibProcessDataArr)(mathLibPtr, InOutStatus(opResult));
}

uint8_t EmotionalLibraryBinding::MathLibSetPrioritySide(void* mathLibPtr, SideType side, OpStatus& opResult) {
    return ENTRY(MathLibSetPrioritySide)(mathLibPtr, side, InOutStatus(opResult));
}

uint8_t EmotionalLibraryBinding::MathLibStartCalibration(void* mathLibPtr, OpStatus& opResult) {
    return ENTRY(MathLibStartCalibration)(mathLibPtr, InOutStatus(opResult));
}

uint8_t EmotionalLibraryBinding::MathLibCalibrationFinished(void* mathLibPtr, bool& result, OpStatus& opResult) {
    return ENTRY(MathLibCalibrationFinished)(mathLibPtr, InOutFlag(result), InOutStatus(opResult));
}

uint8_t EmotionalLibraryBinding::MathLibIsArtifactedWin(void* mathLibPtr, SideType side, bool print_info, bool& result,
                                                        OpStatus& opResult) {
    return ENTRY(MathLibIsArtifactedWin)(mathLibPtr, side, print_info, InOutFlag(result), InOutStatus(opResult));
}

uint8_t EmotionalLibraryBinding::MathLibIsArtifactedSequence(void* mathLibPtr, bool& result, OpStatus& opResult) {
    return ENTRY(MathLibIsArtifactedSequence)(mathLibPtr, InOutFlag(result), InOutStatus(opResult));
}

uint8_t EmotionalLibraryBinding::MathLibIsBothSidesArtifacted(void* mathLibPtr, bool& result, OpStatus& opResult) {
    return ENTRY(MathLibIsBothSidesArtifacted)(mathLibPtr, InOutFlag(result), InOutStatus(opResult));
}

uint8_t EmotionalLibraryBinding::MathLibReadMentalDataArrSize(void* mathLibPtr, int& arr_size, OpStatus& opResult) {
    return ENTRY(MathLibReadMentalDataArrSize)(mathLibPtr, &arr_size, InOutStatus(opResult));
}

uint8_t EmotionalLibraryBinding::MathLibReadMentalDataArr(void* mathLibPtr, MindData* mindd, int& arr_size,
                                                          OpStatus& opResult) {
    return ENTRY(MathLibReadMentalDataArr)(mathLibPtr, mindd, &arr_size, InOutStatus(opResult));
}

uint8_t EmotionalLibraryBinding::MathLibReadAverageMentalData(void* mathLibPtr, int n_lastwins_toaverage,
                                                              MindData& minddatavals, OpStatus& opResult) {
    return ENTRY(MathLibReadAverageMentalData)(mathLibPtr, n_lastwins_toaverage, &minddatavals, InOutStatus(opResult));
}

uint8_t EmotionalLibraryBinding::MathLibReadSpectralDataPercentsArrSize(void* mathLibPtr, int& arr_size,
                                                                        OpStatus& opResult) {
    return ENTRY(MathLibReadSpectralDataPercentsArrSize)(mathLibPtr, &arr_size, InOutStatus(opResult));
}

uint8_t EmotionalLibraryBinding::MathLibReadSpectralDataPercentsArr(void* mathLibPtr,
                                                                    SpectralDataPercents* spectraldata_arr,
                                                                    int& arr_size, OpStatus& opResult) {
    return ENTRY(MathLibReadSpectralDataPercentsArr)(mathLibPtr, spectraldata_arr, &arr_size, InOutStatus(opResult));
}

uint8_t EmotionalLibraryBinding::MathLibReadRawSpectralVals(void* mathLibPtr, RawSpectVals& raw_spectral_vals,
                                                            OpStatus& opResult) {
    return ENTRY(MathLibReadRawSpectralVals)(mathLibPtr, &raw_spectral_vals, InOutStatus(opResult));
}

uint8_t EmotionalLibraryBinding::MathLibSetZeroSpectWaves(void* mathLibPtr, bool active, int delta, int theta,
                                                          int alpha, int beta, int gamma, OpStatus& opResult) {
    return ENTRY(MathLibSetZeroSpectWaves)(mathLibPtr, active, delta, theta, alpha, beta, gamma, InOutStatus(opResult));
}

uint8_t EmotionalLibraryBinding::MathLibSetWeightsForSpectra(void* mathLibPtr, double delta_c, double theta_c,
                                                             double alpha_c, double beta_c, double gamma_c,
                                                             OpStatus& opResult) {
    return ENTRY(MathLibSetWeightsForSpectra)(mathLibPtr, delta_c, theta_c, alpha_c, beta_c, gamma_c,
                                              InOutStatus(opResult));
}

uint8_t EmotionalLibraryBinding::MathLibSetSpectNormalizationByBandsWidth(void* mathLibPtr, bool fl,
                                                                          OpStatus& opResult) {
    return ENTRY(MathLibSetSpectNormalizationByBandsWidth)(mathLibPtr, fl, InOutStatus(opResult));
}

uint8_t EmotionalLibraryBinding::MathLibSetSpectNormalizationByCoeffs(void* mathLibPtr, bool fl, OpStatus& opResult) {
    return ENTRY(MathLibSetSpectNormalizationByCoeffs)(mathLibPtr, fl, InOutStatus(opResult));
}

uint8_t EmotionalLibraryBinding::MathLibGetCallibrationPercents(void* mathLibPtr, int& outPercents,
                                                                OpStatus& opResult) {
    return ENTRY(MathLibGetCallibrationPercents)(mathLibPtr, &outPercents, InOutStatus(opResult));
}

#undef ENTRY

} // namespace native_math
