#include "native_math/SpectrumLibraryBinding.h"

namespace native_math {

/// Returns the library's function `name`, with its type from the library's header.
#define ENTRY(name) library.Find<decltype(quintlib::name)>(#name)

void* SpectrumLibraryBinding::createSpectrumMath(int sampl_rate, int fft_window, int process_win_freq) {
    return ENTRY(createSpectrumMath)(sampl_rate, fft_window, process_win_freq);
}

void SpectrumLibraryBinding::freeSpectrumMath(void* ptr) {
    ENTRY(freeSpectrumMath)(ptr);
}

void SpectrumLibraryBinding::SpectrumMathInitParams(void* ptr, int up_border_frequency,
                                                    bool normalize_spect_by_bandwidth) {
    ENTRY(SpectrumMathInitParams)(ptr, up_border_frequency, normalize_spect_by_bandwidth);
}

void SpectrumLibraryBinding::SpectrumMathSetWavesCoeffs(void* spectrumMathPtr, double d_coef, double t_coef,
                                                        double a_coef, double b_coef, double g_coef) {
    ENTRY(SpectrumMathSetWavesCoeffs)(spectrumMathPtr, d_coef, t_coef, a_coef, b_coef, g_coef);
}

void SpectrumLibraryBinding::SpectrumMathSetHanningWinSpect(void* spectrumMathPtr) {
    ENTRY(SpectrumMathSetHanningWinSpect)(spectrumMathPtr);
}

void SpectrumLibraryBinding::SpectrumMathSetHammingWinSpect(void* spectrumMathPtr) {
    ENTRY(SpectrumMathSetHammingWinSpect)(spectrumMathPtr);
}

void SpectrumLibraryBinding::SpectrumMathPushData(void* spectrumMathPtr, const double* samples, int sampleCount) {
    ENTRY(SpectrumMathPushData)(spectrumMathPtr, samples, sampleCount);
}

void SpectrumLibraryBinding::SpectrumMathProcessData(void* spectrumMathPtr) {
    ENTRY(SpectrumMathProcessData)(spectrumMathPtr);
}

void SpectrumLibraryBinding::SpectrumMathComputeSpectrum(void* spectrumMathPtr, const double* vals_arr, int arr_size) {
    ENTRY(SpectrumMathComputeSpectrum)(spectrumMathPtr, vals_arr, arr_size);
}

double SpectrumLibraryBinding::SpectrumMathGetFFTBinsFor1Hz(void* spectrumMathPtr) {
    return ENTRY(SpectrumMathGetFFTBinsFor1Hz)(spectrumMathPtr);
}

void SpectrumLibraryBinding::SpectrumMathReadRawSpectrumInfo(void* spectrumMathPtr,
                                                             NativeRawSpectrumData& raw_spect_data) {
    ENTRY(SpectrumMathReadRawSpectrumInfo)(spectrumMathPtr, &raw_spect_data);
}

void SpectrumLibraryBinding::SpectrumMathReadWavesSpectrumInfo(void* spectrumMathPtr,
                                                               WavesSpectrumData& waves_spect_data) {
    ENTRY(SpectrumMathReadWavesSpectrumInfo)(spectrumMathPtr, &waves_spect_data);
}

uint32_t SpectrumLibraryBinding::SpectrumMathReadSpectrumArrSize(void* spectrumMathPtr) {
    return ENTRY(SpectrumMathReadSpectrumArrSize)(spectrumMathPtr);
}

void SpectrumLibraryBinding::SpectrumMathReadRawSpectrumInfoArr(void* spectrumMathPtr,
                                                                NativeRawSpectrumData* raw_spect_data_arr,
                                                                uint32_t& arr_size) {
    ENTRY(SpectrumMathReadRawSpectrumInfoArr)(spectrumMathPtr, raw_spect_data_arr, &arr_size);
}

void SpectrumLibraryBinding::SpectrumMathReadWavesSpectrumInfoArr(void* spectrumMathPtr,
                                                                  WavesSpectrumData* waves_spect_data_arr,
                                                                  uint32_t& arr_size) {
    ENTRY(SpectrumMathReadWavesSpectrumInfoArr)(spectrumMathPtr, waves_spect_data_arr, &arr_size);
}

void SpectrumLibraryBinding::SpectrumMathSetNewSampleSize(void* spectrumMathPtr) {
    ENTRY(SpectrumMathSetNewSampleSize)(spectrumMathPtr);
}

void SpectrumLibraryBinding::SpectrumMathClearData(void* spectrumMathPtr) {
    ENTRY(SpectrumMathClearData)(spectrumMathPtr);
}

void SpectrumLibraryBinding::SpectrumMathReleaseNativeArray(double* arrayPtr) {
    ENTRY(SpectrumMathReleaseNativeArray)(arrayPtr);
}

void SpectrumLibraryBinding::SpectrumMathSetSquaredSpect(void* spectrumMathPtr, bool fl) {
    ENTRY(SpectrumMathSetSquaredSpect)(spectrumMathPtr, fl);
}

#undef ENTRY

} // namespace native_math
