#pragma once

#include "engine/core/NativeLibrary.h"
#include "native_math/IEmotionalMathSDKApi.h"
#include "native_math/NativeLibAttribute.h"

namespace native_math {

/// Calls the functions of a shared library that estimates the user's relaxation and attention. The library is loaded on
/// first use.
class EmotionalLibraryBinding : public IEmotionalMathSDKApi {
public:
    explicit EmotionalLibraryBinding(std::string_view name) : library(std::string(name)) {}

    void* createMathLib(MathLibSetting lib_setting, ArtifactDetectSetting art_setting,
                        ShortArtifactDetectSetting short_art_setting, MentalAndSpectralSetting mental_spectral_setting,
                        OpStatus& opResult) override;
    uint8_t freeMathLib(void* mathLibPtr, OpStatus& opResult) override;
    uint8_t MathLibSetMentalEstimationMode(void* mathLibPtr, bool independent, OpStatus& opResult) override;
    uint8_t MathLibSetHanningWinSpect(void* mathLibPtr, OpStatus& opResult) override;
    uint8_t MathLibSetHammingWinSpect(void* mathLibPtr, OpStatus& opResult) override;
    uint8_t MathLibSetCallibrationLength(void* mathLibPtr, int s, OpStatus& opResult) override;
    uint8_t MathLibSetSkipWinsAfterArtifact(void* mathLibPtr, int nwins, OpStatus& opResult) override;
    uint8_t MathLibPushData(void* mathLibPtr, const RawChannels* samples, int samplesCount,
                            OpStatus& opResult) override;
    uint8_t MathLibPushDataArr(void* mathLibPtr, const std::vector<RawChannelsArray>* samples, int samplesCount,
                               OpStatus& opResult) override;
    uint8_t MathLibProcessWindow(void* mathLibPtr, OpStatus& opResult) override;
    uint8_t MathLibProcessData(void* mathLibPtr, SideType side, OpStatus& opResult) override;
    uint8_t MathLibProcessDataArr(void* mathLibPtr, OpStatus& opResult) override;
    uint8_t MathLibSetPrioritySide(void* mathLibPtr, SideType side, OpStatus& opResult) override;
    uint8_t MathLibStartCalibration(void* mathLibPtr, OpStatus& opResult) override;
    uint8_t MathLibCalibrationFinished(void* mathLibPtr, bool& result, OpStatus& opResult) override;
    uint8_t MathLibIsArtifactedWin(void* mathLibPtr, SideType side, bool print_info, bool& result,
                                   OpStatus& opResult) override;
    uint8_t MathLibIsArtifactedSequence(void* mathLibPtr, bool& result, OpStatus& opResult) override;
    uint8_t MathLibIsBothSidesArtifacted(void* mathLibPtr, bool& result, OpStatus& opResult) override;
    uint8_t MathLibReadMentalDataArrSize(void* mathLibPtr, int& arr_size, OpStatus& opResult) override;
    uint8_t MathLibReadMentalDataArr(void* mathLibPtr, MindData* mindd, int& arr_size, OpStatus& opResult) override;
    uint8_t MathLibReadAverageMentalData(void* mathLibPtr, int n_lastwins_toaverage, MindData& minddatavals,
                                         OpStatus& opResult) override;
    uint8_t MathLibReadSpectralDataPercentsArrSize(void* mathLibPtr, int& arr_size, OpStatus& opResult) override;
    uint8_t MathLibReadSpectralDataPercentsArr(void* mathLibPtr, SpectralDataPercents* spectraldata_arr, int& arr_size,
                                               OpStatus& opResult) override;
    uint8_t MathLibReadRawSpectralVals(void* mathLibPtr, RawSpectVals& raw_spectral_vals, OpStatus& opResult) override;
    uint8_t MathLibSetZeroSpectWaves(void* mathLibPtr, bool active, int delta, int theta, int alpha, int beta,
                                     int gamma, OpStatus& opResult) override;
    uint8_t MathLibSetWeightsForSpectra(void* mathLibPtr, double delta_c, double theta_c, double alpha_c, double beta_c,
                                        double gamma_c, OpStatus& opResult) override;
    uint8_t MathLibSetSpectNormalizationByBandsWidth(void* mathLibPtr, bool fl, OpStatus& opResult) override;
    uint8_t MathLibSetSpectNormalizationByCoeffs(void* mathLibPtr, bool fl, OpStatus& opResult) override;
    uint8_t MathLibGetCallibrationPercents(void* mathLibPtr, int& outPercents, OpStatus& opResult) override;

private:
    engine::NativeLibrary library;
};

/// The binding for one platform. The bindings differ only in the name of the library file.
template <NativePlatformType type>
class EmotionalBinding : public EmotionalLibraryBinding {
public:
    EmotionalBinding() : EmotionalLibraryBinding(LibraryFile<LxLibNamePropvider>(type)) {}
};

namespace emotional {

using WinX86Impl = EmotionalBinding<NativePlatformType::WinX86>;
using WinX64Impl = EmotionalBinding<NativePlatformType::WinX64>;
using WinArmImpl = EmotionalBinding<NativePlatformType::WinArm>;
using WinArm64Impl = EmotionalBinding<NativePlatformType::WinArm64>;
using OSXImpl = EmotionalBinding<NativePlatformType::OSX>;
using DefaultImpl = EmotionalBinding<NativePlatformType::Default>;
using AndroidARMv7Impl = EmotionalBinding<NativePlatformType::AndroidARMv7>;
using AndroidARMv8Impl = EmotionalBinding<NativePlatformType::AndroidARMv8>;
using AndroidX86Impl = EmotionalBinding<NativePlatformType::AndroidX86>;
using AndroidX64Impl = EmotionalBinding<NativePlatformType::AndroidX64>;
using LinuxX86Impl = EmotionalBinding<NativePlatformType::LinuxX86>;
using LinuxX64Impl = EmotionalBinding<NativePlatformType::LinuxX64>;

} // namespace emotional

} // namespace native_math
