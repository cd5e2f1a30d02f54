#pragma once

#include "quintlib.h"

#include <cstdint>

namespace native_math {

using quintlib::NativeRawSpectrumData;
using quintlib::WavesSpectrumData;

/// Interface to the spectrum library. Neither arguments nor results are checked.
class ISpectrumNativeLib {
public:
    virtual ~ISpectrumNativeLib() = default;

    virtual void* createSpectrumMath(int sampl_rate, int fft_window, int process_win_freq) = 0;
    virtual void freeSpectrumMath(void* ptr) = 0;
    virtual void SpectrumMathInitParams(void* ptr, int up_border_frequency, bool normalize_spect_by_bandwidth) = 0;
    virtual void SpectrumMathSetWavesCoeffs(void* spectrumMathPtr, double d_coef, double t_coef, double a_coef,
                                            double b_coef, double g_coef) = 0;
    virtual void SpectrumMathSetHanningWinSpect(void* spectrumMathPtr) = 0;
    virtual void SpectrumMathSetHammingWinSpect(void* spectrumMathPtr) = 0;
    virtual void SpectrumMathPushData(void* spectrumMathPtr, const double* samples, int sampleCount) = 0;
    virtual void SpectrumMathProcessData(void* spectrumMathPtr) = 0;
    virtual void SpectrumMathComputeSpectrum(void* spectrumMathPtr, const double* vals_arr, int arr_size) = 0;
    virtual double SpectrumMathGetFFTBinsFor1Hz(void* spectrumMathPtr) = 0;
    virtual void SpectrumMathReadRawSpectrumInfo(void* spectrumMathPtr, NativeRawSpectrumData& raw_spect_data) = 0;
    virtual void SpectrumMathReadWavesSpectrumInfo(void* spectrumMathPtr, WavesSpectrumData& waves_spect_data) = 0;
    virtual uint32_t SpectrumMathReadSpectrumArrSize(void* spectrumMathPtr) = 0;
    virtual void SpectrumMathReadRawSpectrumInfoArr(void* spectrumMathPtr, NativeRawSpectrumData* raw_spect_data_arr,
                                                    uint32_t& arr_size) = 0;
    virtual void SpectrumMathReadWavesSpectrumInfoArr(void* spectrumMathPtr, WavesSpectrumData* waves_spect_data_arr,
                                                      uint32_t& arr_size) = 0;
    virtual void SpectrumMathSetNewSampleSize(void* spectrumMathPtr) = 0;
    virtual void SpectrumMathClearData(void* spectrumMathPtr) = 0;
    virtual void SpectrumMathReleaseNativeArray(double* arrayPtr) = 0;
    virtual void SpectrumMathSetSquaredSpect(void* spectrumMathPtr, bool fl) = 0;
};

} // namespace native_math
