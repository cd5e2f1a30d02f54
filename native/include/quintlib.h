#pragma once

#include <cstddef>
#include <cstdint>

/// Computes spectra of a live signal. No function reports errors: calls with a zero, unknown or freed handle do nothing
/// and return zeros.
///
/// For each packet, push the samples, process them, and read the number of new spectra, the spectra and their bands.
/// Then call SpectrumMathSetNewSampleSize(), which removes the spectra that were read. Reading alone removes nothing.
namespace quintlib {

struct NativeRawSpectrumData {
    int32_t AllBinsNums = 0; ///< window / 2 + 1
    double* AllBinsValues = nullptr; ///< magnitudes from 0 Hz on; release with SpectrumMathReleaseNativeArray()
    double TotalRawPow = 0;
};

/// Powers of the bands delta 0.5-4, theta 4-8, alpha 8-13, beta 13-30 and gamma 30 Hz up to the upper border.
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

/// Takes the sampling rate in Hz, the window in samples, and the number of spectra per second. With invalid values,
/// pushed samples yield no spectra.
QUINTLIB_CALL void* createSpectrumMath(int32_t sampl_rate, int32_t fft_window, int32_t process_win_freq) noexcept;
QUINTLIB_CALL void freeSpectrumMath(void* ptr) noexcept;
/// Both settings apply only to the bands. The bins always reach up to half the sampling rate.
QUINTLIB_CALL void SpectrumMathInitParams(void* ptr, int32_t up_border_frequency,
                                          int32_t normalize_spect_by_bandwidth) noexcept;
QUINTLIB_CALL void SpectrumMathSetWavesCoeffs(void* ptr, double d_coef, double t_coef, double a_coef, double b_coef,
                                              double g_coef) noexcept;
/// Without either call, no window function is applied.
QUINTLIB_CALL void SpectrumMathSetHanningWinSpect(void* ptr) noexcept;
QUINTLIB_CALL void SpectrumMathSetHammingWinSpect(void* ptr) noexcept;
QUINTLIB_CALL void SpectrumMathPushData(void* ptr, const double* samples, int32_t sampleCount) noexcept;
QUINTLIB_CALL void SpectrumMathProcessData(void* ptr) noexcept;
/// Computes the spectrum of these values alone. Read it with SpectrumMathReadRawSpectrumInfo() or
/// SpectrumMathReadWavesSpectrumInfo().
QUINTLIB_CALL void SpectrumMathComputeSpectrum(void* ptr, const double* vals_arr, int32_t arr_size) noexcept;
QUINTLIB_CALL double SpectrumMathGetFFTBinsFor1Hz(void* ptr) noexcept;
QUINTLIB_CALL void SpectrumMathReadRawSpectrumInfo(void* ptr, NativeRawSpectrumData* raw_spect_data) noexcept;
QUINTLIB_CALL void SpectrumMathReadWavesSpectrumInfo(void* ptr, WavesSpectrumData* waves_spect_data) noexcept;
QUINTLIB_CALL uint32_t SpectrumMathReadSpectrumArrSize(void* ptr) noexcept;
/// Reads spectra, oldest first. `arr_size` passes the capacity and returns the number of records written.
QUINTLIB_CALL void SpectrumMathReadRawSpectrumInfoArr(void* ptr, NativeRawSpectrumData* raw_spect_data_arr,
                                                      uint32_t* arr_size) noexcept;
QUINTLIB_CALL void SpectrumMathReadWavesSpectrumInfoArr(void* ptr, WavesSpectrumData* waves_spect_data_arr,
                                                        uint32_t* arr_size) noexcept;
QUINTLIB_CALL void SpectrumMathSetNewSampleSize(void* ptr) noexcept;
QUINTLIB_CALL void SpectrumMathClearData(void* ptr) noexcept;
/// Releases an array of bins. It is valid until then, even if its object was freed.
QUINTLIB_CALL void SpectrumMathReleaseNativeArray(double* arrayPtr) noexcept;
/// Selects squared magnitudes instead of magnitudes.
QUINTLIB_CALL void SpectrumMathSetSquaredSpect(void* ptr, int32_t fl) noexcept;

#undef QUINTLIB_CALL

} // namespace quintlib
