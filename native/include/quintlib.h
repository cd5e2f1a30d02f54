#pragma once

#include <cstddef>
#include <cstdint>

/// Computes spectra of a live signal. Functions don't report errors: if a handle is null, unknown or freed, they do
/// nothing and return zeros.
///
/// For each packet, push the samples, process them, and read the number of new spectra, the spectra and their bands.
/// Then remove these spectra with SpectrumMathSetNewSampleSize().
namespace quintlib {

struct NativeRawSpectrumData {
    int32_t AllBinsNums = 0; ///< number of bins: window length / 2 + 1
    /// Magnitudes, or their squares after SpectrumMathSetSquaredSpect(). Starts at 0 Hz. Release the array with
    /// SpectrumMathReleaseNativeArray().
    double* AllBinsValues = nullptr;
    double TotalRawPow = 0;
};

/// The power of each frequency band (Raw), and its fraction of the power of all bands (Rel). The bands are: delta 0.5
/// to 4 Hz, theta 4 to 8 Hz, alpha 8 to 13 Hz, beta 13 to 30 Hz, and gamma from 30 Hz to the upper limit that
/// SpectrumMathInitParams() sets.
struct WavesSpectrumData {
    double DeltaRaw = 0;
    double ThetaRaw = 0;
    double Alpha_Raw = 0;
    double BetaRaw = 0;
    double GammaRaw = 0;
    double DeltaRel = 0;
    double ThetaRel = 0;
    double Alpha_Rel = 0;
    double BetaRel = 0;
    double GammaRel = 0;
};

static_assert(sizeof(void*) != 8 || sizeof(NativeRawSpectrumData) == 24);
static_assert(offsetof(NativeRawSpectrumData, AllBinsNums) == 0);
static_assert(offsetof(NativeRawSpectrumData, AllBinsValues) == sizeof(void*));
static_assert(offsetof(NativeRawSpectrumData, TotalRawPow) == 2 * sizeof(void*));
static_assert(sizeof(WavesSpectrumData) == 80);
static_assert(offsetof(WavesSpectrumData, GammaRaw) == 32);
static_assert(offsetof(WavesSpectrumData, GammaRel) == 72);

#define QUINTLIB_CALL extern "C" __attribute__((visibility("default")))

/// Creates an object that computes spectra, and returns its handle. The arguments are the sampling rate in hertz, the
/// window length in samples, and the number of spectra per second. If any of these is invalid, the object ignores
/// pushed samples.
QUINTLIB_CALL void* createSpectrumMath(int32_t sampl_rate, int32_t fft_window, int32_t process_win_freq) noexcept;
QUINTLIB_CALL void freeSpectrumMath(void* ptr) noexcept;
/// Sets the upper limit of the gamma band in hertz, and whether the power of each band is divided by its width. Both
/// settings only change the band powers in WavesSpectrumData, not the spectrum in NativeRawSpectrumData.
QUINTLIB_CALL void SpectrumMathInitParams(void* ptr, int32_t up_border_frequency,
                                          int32_t normalize_spect_by_bandwidth) noexcept;
QUINTLIB_CALL void SpectrumMathSetWavesCoeffs(void* ptr, double d_coef, double t_coef, double a_coef, double b_coef,
                                              double g_coef) noexcept;
/// Select a window function. By default, none is applied.
QUINTLIB_CALL void SpectrumMathSetHanningWinSpect(void* ptr) noexcept;
QUINTLIB_CALL void SpectrumMathSetHammingWinSpect(void* ptr) noexcept;
QUINTLIB_CALL void SpectrumMathPushData(void* ptr, const double* samples, int32_t sampleCount) noexcept;
QUINTLIB_CALL void SpectrumMathProcessData(void* ptr) noexcept;
/// Computes the spectrum of `vals_arr`, independently of the pushed samples. Read it with
/// SpectrumMathReadRawSpectrumInfo() or SpectrumMathReadWavesSpectrumInfo().
QUINTLIB_CALL void SpectrumMathComputeSpectrum(void* ptr, const double* vals_arr, int32_t arr_size) noexcept;
QUINTLIB_CALL double SpectrumMathGetFFTBinsFor1Hz(void* ptr) noexcept;
QUINTLIB_CALL void SpectrumMathReadRawSpectrumInfo(void* ptr, NativeRawSpectrumData* raw_spect_data) noexcept;
QUINTLIB_CALL void SpectrumMathReadWavesSpectrumInfo(void* ptr, WavesSpectrumData* waves_spect_data) noexcept;
QUINTLIB_CALL uint32_t SpectrumMathReadSpectrumArrSize(void* ptr) noexcept;
/// Reads the new spectra, oldest first. `arr_size` must contain the capacity of the array, and is set to the number of
/// records read.
QUINTLIB_CALL void SpectrumMathReadRawSpectrumInfoArr(void* ptr, NativeRawSpectrumData* raw_spect_data_arr,
                                                      uint32_t* arr_size) noexcept;
QUINTLIB_CALL void SpectrumMathReadWavesSpectrumInfoArr(void* ptr, WavesSpectrumData* waves_spect_data_arr,
                                                        uint32_t* arr_size) noexcept;
QUINTLIB_CALL void SpectrumMathSetNewSampleSize(void* ptr) noexcept;
QUINTLIB_CALL void SpectrumMathClearData(void* ptr) noexcept;
/// Releases a spectrum's AllBinsValues array, which otherwise stays valid, even after freeSpectrumMath().
QUINTLIB_CALL void SpectrumMathReleaseNativeArray(double* arrayPtr) noexcept;
/// Sets whether AllBinsValues contains squared magnitudes instead of magnitudes.
QUINTLIB_CALL void SpectrumMathSetSquaredSpect(void* ptr, int32_t fl) noexcept;

#undef QUINTLIB_CALL

} // namespace quintlib
