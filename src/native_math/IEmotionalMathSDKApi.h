#pragma once

#include "lorvex.h"

#include <boost/describe.hpp>
#include <cstdint>
#include <string>
#include <vector>

namespace lorvex {
BOOST_DESCRIBE_ENUM(SideType, LEFT, RIGHT, NONE)
}

namespace native_math {

using lorvex::ArtifactDetectSetting;
using lorvex::MathLibSetting;
using lorvex::MentalAndSpectralSetting;
using lorvex::MindData;
using lorvex::RawChannels;
using lorvex::RawSpectVals;
using lorvex::ShortArtifactDetectSetting;
using lorvex::SideType;
using lorvex::SpectralDataPercents;

/// One sample from each channel.
struct RawChannelsArray {
    std::vector<double> channels;
};

/// The result of a call to the library.
struct OpStatus {
    bool Success = false;
    uint32_t Error = 0;
    std::string ErrorMsg;
};

/// Interface to the emotional-state library. Neither arguments nor results are checked.
class IEmotionalMathSDKApi {
public:
    virtual ~IEmotionalMathSDKApi() = default;

    virtual void* createMathLib(MathLibSetting lib_setting, ArtifactDetectSetting art_setting,
                                ShortArtifactDetectSetting short_art_setting,
                                MentalAndSpectralSetting mental_spectral_setting, OpStatus& opResult) = 0;
    virtual uint8_t freeMathLib(void* mathLibPtr, OpStatus& opResult) = 0;
    virtual uint8_t MathLibSetMentalEstimationMode(void* mathLibPtr, bool independent, OpStatus& opResult) = 0;
    virtual uint8_t MathLibSetHanningWinSpect(void* mathLibPtr, OpStatus& opResult) = 0;
    virtual uint8_t MathLibSetHammingWinSpect(void* mathLibPtr, OpStatus& opResult) = 0;
    virtual uint8_t MathLibSetCallibrationLength(void* mathLibPtr, int s, OpStatus& opResult) = 0;
    virtual uint8_t MathLibSetSkipWinsAfterArtifact(void* mathLibPtr, int nwins, OpStatus& opResult) = 0;
    virtual uint8_t MathLibPushData(void* mathLibPtr, const RawChannels* samples, int samplesCount,
                                    OpStatus& opResult) = 0;
    virtual uint8_t MathLibPushDataArr(void* mathLibPtr, const std::vector<RawChannelsArray>* samples, int samplesCount,
                                       OpStatus& opResult) = 0;
    virtual uint8_t MathLibProcessWindow(void* mathLibPtr, OpStatus& opResult) = 0;
    virtual uint8_t MathLibProcessData(void* mathLibPtr, SideType side, OpStatus& opResult) = 0;
    virtual uint8_t MathLibProcessDataArr(void* mathLibPtr, OpStatus& opResult) = 0;
    virtual uint8_t MathLibSetPrioritySide(void* mathLibPtr, SideType side, OpStatus& opResult) = 0;
    virtual uint8_t MathLibStartCalibration(void* mathLibPtr, OpStatus& opResult) = 0;
    virtual uint8_t MathLibCalibrationFinished(void* mathLibPtr, bool& result, OpStatus& opResult) = 0;
    virtual uint8_t MathLibIsArtifactedWin(void* mathLibPtr, SideType side, bool print_info, bool& result,
                                           OpStatus& opResult) = 0;
    virtual uint8_t MathLibIsArtifactedSequence(void* mathLibPtr, bool& result, OpStatus& opResult) = 0;
    virtual uint8_t MathLibIsBothSidesArtifacted(void* mathLibPtr, bool& result, OpStatus& opResult) = 0;
    virtual uint8_t MathLibReadMentalDataArrSize(void* mathLibPtr, int& arr_size, OpStatus& opResult) = 0;
    virtual uint8_t MathLibReadMentalDataArr(void* mathLibPtr, MindData* mindd, int& arr_size, OpStatus& opResult) = 0;
    virtual uint8_t MathLibReadAverageMentalData(void* mathLibPtr, int n_lastwins_toaverage, MindData& minddatavals,
                                                 OpStatus& opResult) = 0;
    virtual uint8_t MathLibReadSpectralDataPercentsArrSize(void* mathLibPtr, int& arr_size, OpStatus& opResult) = 0;
    virtual uint8_t MathLibReadSpectralDataPercentsArr(void* mathLibPtr, SpectralDataPercents* spectraldata_arr,
                                                       int& arr_size, OpStatus& opResult) = 0;
    virtual uint8_t MathLibReadRawSpectralVals(void* mathLibPtr, RawSpectVals& raw_spectral_vals,
                                               OpStatus& opResult) = 0;
    virtual uint8_t MathLibSetZeroSpectWaves(void* mathLibPtr, bool active, int delta, int theta, int alpha, int beta,
                                             int gamma, OpStatus& opResult) = 0;
    virtual uint8_t MathLibSetWeightsForSpectra(void* mathLibPtr, double delta_c, double theta_c, double alpha_c,
                                                double beta_c, double gamma_c, OpStatus& opResult) = 0;
    virtual uint8_t MathLibSetSpectNormalizationByBandsWidth(void* mathLibPtr, bool fl, OpStatus& opResult) = 0;
    virtual uint8_t MathLibSetSpectNormalizationByCoeffs(void* mathLibPtr, bool fl, OpStatus& opResult) = 0;
    virtual uint8_t MathLibGetCallibrationPercents(void* mathLibPtr, int& outPercents, OpStatus& opResult) = 0;
};

} // namespace native_math
