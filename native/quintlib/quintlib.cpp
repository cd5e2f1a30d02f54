#include "quintlib.h"

#include "common/Handles.h"
#include "SpectrumAnalyzer.h"

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <new>

namespace quintlib {

namespace {

native::Handles<SpectrumAnalyzer>& Objects() {
    // Never destroyed, because a sensor's thread may still be computing while the process ends.
    static auto* objects = new native::Handles<SpectrumAnalyzer>;
    return *objects;
}

/// Calls `work` with the object that the handle refers to. Ignores exceptions, because the library's C functions can't
/// report errors.
template <class Work>
void With(void* handle, Work&& work) noexcept {
    try {
        Objects().Use(handle, work);
    } catch (...) {
    }
}

NativeRawSpectrumData CopyForCaller(const Spectrum& spectrum) {
    if (spectrum.bins.empty())
        return {};
    size_t bytes = spectrum.bins.size() * sizeof(double);
    auto* copy = static_cast<double*>(std::malloc(bytes));
    if (!copy)
        throw std::bad_alloc();
    std::ranges::copy(spectrum.bins, copy);
    return {int32_t(spectrum.bins.size()), copy, spectrum.total};
}

} // namespace

void* createSpectrumMath(int32_t sampl_rate, int32_t fft_window, int32_t process_win_freq) noexcept {
    try {
        return Objects().Add(std::make_shared<SpectrumAnalyzer>(sampl_rate, fft_window, process_win_freq));
    } catch (...) {
        return nullptr;
    }
}

void freeSpectrumMath(void* ptr) noexcept {
    try {
        Objects().Remove(ptr);
    } catch (...) {
    }
}

void SpectrumMathInitParams(void* ptr, int32_t up_border_frequency, int32_t normalize_spect_by_bandwidth) noexcept {
    With(ptr, [&](SpectrumAnalyzer& analyzer) {
        analyzer.SetBandOptions(up_border_frequency, normalize_spect_by_bandwidth != 0);
    });
}

void SpectrumMathSetWavesCoeffs(void* ptr, double d_coef, double t_coef, double a_coef, double b_coef,
                                double g_coef) noexcept {
    std::array<double, 5> values{d_coef, t_coef, a_coef, b_coef, g_coef};
    if (!std::ranges::all_of(values, [](double value) { return value >= 0 && value <= 1e6; }))
        return;
    With(ptr, [&](SpectrumAnalyzer& analyzer) { analyzer.SetBandWeights(values); });
}

void SpectrumMathSetHanningWinSpect(void* ptr) noexcept {
    With(ptr, [](SpectrumAnalyzer& analyzer) { analyzer.SetWindowFunction(native::WindowFunction::Hann); });
}

void SpectrumMathSetHammingWinSpect(void* ptr) noexcept {
    With(ptr, [](SpectrumAnalyzer& analyzer) { analyzer.SetWindowFunction(native::WindowFunction::Hamming); });
}

void SpectrumMathPushData(void* ptr, const double* samples, int32_t sampleCount) noexcept {
    if (samples && sampleCount > 0)
        With(ptr, [&](SpectrumAnalyzer& analyzer) { analyzer.Push({samples, size_t(sampleCount)}); });
}

void SpectrumMathProcessData(void* ptr) noexcept {
    With(ptr, [](SpectrumAnalyzer& analyzer) { analyzer.Process(); });
}

void SpectrumMathComputeSpectrum(void* ptr, const double* vals_arr, int32_t arr_size) noexcept {
    if (vals_arr && arr_size > 0)
        With(ptr, [&](SpectrumAnalyzer& analyzer) { analyzer.Compute({vals_arr, size_t(arr_size)}); });
}

double SpectrumMathGetFFTBinsFor1Hz(void* ptr) noexcept {
    double bins = 0;
    With(ptr, [&](SpectrumAnalyzer& analyzer) { bins = analyzer.BinsPerHertz(); });
    return bins;
}

void SpectrumMathReadRawSpectrumInfo(void* ptr, NativeRawSpectrumData* raw_spect_data) noexcept {
    if (!raw_spect_data)
        return;
    *raw_spect_data = {};
    With(ptr, [&](SpectrumAnalyzer& analyzer) { *raw_spect_data = CopyForCaller(analyzer.Latest()); });
}

void SpectrumMathReadWavesSpectrumInfo(void* ptr, WavesSpectrumData* waves_spect_data) noexcept {
    if (!waves_spect_data)
        return;
    *waves_spect_data = {};
    With(ptr, [&](SpectrumAnalyzer& analyzer) { *waves_spect_data = analyzer.Latest().waves; });
}

uint32_t SpectrumMathReadSpectrumArrSize(void* ptr) noexcept {
    uint32_t size = 0;
    With(ptr, [&](SpectrumAnalyzer& analyzer) { size = uint32_t(analyzer.Waiting().size()); });
    return size;
}

namespace {

template <class Record, class Convert>
void ReadWaitingSpectra(void* ptr, Record* records, uint32_t* size, Convert convert) noexcept {
    if (!size)
        return;
    uint32_t capacity = records ? *size : 0;
    *size = 0;
    With(ptr, [&](SpectrumAnalyzer& analyzer) {
        for (auto& spectrum : analyzer.Waiting()) {
            if (*size == capacity)
                break;
            records[*size] = convert(spectrum);
            ++*size;
        }
        analyzer.MarkRead(*size);
    });
}

} // namespace

void SpectrumMathReadRawSpectrumInfoArr(void* ptr, NativeRawSpectrumData* raw_spect_data_arr,
                                        uint32_t* arr_size) noexcept {
    ReadWaitingSpectra(ptr, raw_spect_data_arr, arr_size, CopyForCaller);
}

void SpectrumMathReadWavesSpectrumInfoArr(void* ptr, WavesSpectrumData* waves_spect_data_arr,
                                          uint32_t* arr_size) noexcept {
    ReadWaitingSpectra(ptr, waves_spect_data_arr, arr_size, [](const Spectrum& spectrum) { return spectrum.waves; });
}

void SpectrumMathSetNewSampleSize(void* ptr) noexcept {
    With(ptr, [](SpectrumAnalyzer& analyzer) { analyzer.RemoveReadSpectra(); });
}

void SpectrumMathClearData(void* ptr) noexcept {
    With(ptr, [](SpectrumAnalyzer& analyzer) { analyzer.Clear(); });
}

void SpectrumMathReleaseNativeArray(double* arrayPtr) noexcept {
    std::free(arrayPtr);
}

void SpectrumMathSetSquaredSpect(void* ptr, int32_t fl) noexcept {
    With(ptr, [&](SpectrumAnalyzer& analyzer) { analyzer.SetSquaredMagnitudes(fl != 0); });
}

} // namespace quintlib
