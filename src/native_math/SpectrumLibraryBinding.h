#pragma once

#include "engine/core/NativeLibrary.h"
#include "native_math/ISpectrumNativeLib.h"
#include "native_math/NativeLibAttribute.h"

namespace native_math {

/// Calls the functions of a shared library that computes spectra. The library is loaded on first use.
class SpectrumLibraryBinding : public ISpectrumNativeLib {
public:
    explicit SpectrumLibraryBinding(std::string_view name) : library(std::string(name)) {}

    void* createSpectrumMath(int sampl_rate, int fft_window, int process_win_freq) override;
    void freeSpectrumMath(void* ptr) override;
    void SpectrumMathInitParams(void* ptr, int up_border_frequency, bool normalize_spect_by_bandwidth) override;
    void SpectrumMathSetWavesCoeffs(void* spectrumMathPtr, double d_coef, double t_coef, double a_coef, double b_coef,
                                    double g_coef) override;
    void SpectrumMathSetHanningWinSpect(void* spectrumMathPtr) override;
    void SpectrumMathSetHammingWinSpect(void* spectrumMathPtr) override;
    void SpectrumMathPushData(void* spectrumMathPtr, const double* samples, int sampleCount) override;
    void SpectrumMathProcessData(void* spectrumMathPtr) override;
    void SpectrumMathComputeSpectrum(void* spectrumMathPtr, const double* vals_arr, int arr_size) override;
    double SpectrumMathGetFFTBinsFor1Hz(void* spectrumMathPtr) override;
    void SpectrumMathReadRawSpectrumInfo(void* spectrumMathPtr, NativeRawSpectrumData& raw_spect_data) override;
    void SpectrumMathReadWavesSpectrumInfo(void* spectrumMathPtr, WavesSpectrumData& waves_spect_data) override;
    uint32_t SpectrumMathReadSpectrumArrSize(void* spectrumMathPtr) override;
    void SpectrumMathReadRawSpectrumInfoArr(void* spectrumMathPtr, NativeRawSpectrumData* raw_spect_data_arr,
                                            uint32_t& arr_size) override;
    void SpectrumMathReadWavesSpectrumInfoArr(void* spectrumMathPtr, WavesSpectrumData* waves_spect_data_arr,
                                              uint32_t& arr_size) override;
    void SpectrumMathSetNewSampleSize(void* spectrumMathPtr) override;
    void SpectrumMathClearData(void* spectrumMathPtr) override;
    void SpectrumMathReleaseNativeArray(double* arrayPtr) override;
    void SpectrumMathSetSquaredSpect(void* spectrumMathPtr, bool fl) override;

private:
    engine::NativeLibrary library;
};

/// The binding for one platform. The bindings differ only in the name of the library file.
template <NativePlatformType type>
class SpectrumBinding : public SpectrumLibraryBinding {
public:
    SpectrumBinding() : SpectrumLibraryBinding(LibraryFile<LibNamePropvider>(type)) {}
};

namespace spectrum {

using WinX86Impl = SpectrumBinding<NativePlatformType::WinX86>;
using WinX64Impl = SpectrumBinding<NativePlatformType::WinX64>;
using WinArmImpl = SpectrumBinding<NativePlatformType::WinArm>;
using WinArm64Impl = SpectrumBinding<NativePlatformType::WinArm64>;
using OSXImpl = SpectrumBinding<NativePlatformType::OSX>;
using DefaultImpl = SpectrumBinding<NativePlatformType::Default>;
using AndroidARMv7Impl = SpectrumBinding<NativePlatformType::AndroidARMv7>;
using AndroidARMv8Impl = SpectrumBinding<NativePlatformType::AndroidARMv8>;
using AndroidX86Impl = SpectrumBinding<NativePlatformType::AndroidX86>;
using AndroidX64Impl = SpectrumBinding<NativePlatformType::AndroidX64>;
using LinuxX86Impl = SpectrumBinding<NativePlatformType::LinuxX86>;
using LinuxX64Impl = SpectrumBinding<NativePlatformType::LinuxX64>;

} // namespace spectrum

} // namespace native_math
