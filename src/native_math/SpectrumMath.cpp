#include "native_math/SpectrumMath.h"

#include "native_math/SpectrumNativeLib.h"

#include <algorithm>
#include <memory>
#include <utility>

namespace native_math {

static ISpectrumNativeLib& Library() {
    return SpectrumNativeLib::Inst();
}

/// Copies a spectrum from the library's array, and releases this array, even if copying throws.
static RawSpectrumData TakeRawSpectrum(const NativeRawSpectrumData& native) {
    auto release = [](double* bins) { Library().SpectrumMathReleaseNativeArray(bins); };
    std::unique_ptr<double, decltype(release)> bins(native.AllBinsValues, release);
    if (!bins)
        return {{}, native.TotalRawPow};
    return {{bins.get(), bins.get() + std::max(0, native.AllBinsNums)}, native.TotalRawPow};
}

SpectrumMath::SpectrumMath(int sampleRate, int fftWindow, int processWinFreq)
    : sampleRate(sampleRate), fftWindow(fftWindow), processWinFreq(processWinFreq),
      nativePtr(Library().createSpectrumMath(sampleRate, fftWindow, processWinFreq)) {}

void SpectrumMath::InitParams(int upBorderFrequency, bool normalizeSpectByBandwidth) {
    Library().SpectrumMathInitParams(nativePtr, upBorderFrequency, normalizeSpectByBandwidth);
}

void SpectrumMath::SetWavesCoeffs(double dCoef, double tCoef, double aCoef, double bCoef, double gCoef) {
    Library().SpectrumMathSetWavesCoeffs(nativePtr, dCoef, tCoef, aCoef, bCoef, gCoef);
}

void SpectrumMath::SetHanningWinSpect() {
    Library().SpectrumMathSetHanningWinSpect(nativePtr);
}

void SpectrumMath::SetHammingWinSpect() {
    Library().SpectrumMathSetHammingWinSpect(nativePtr);
}

void SpectrumMath::SetSquaredSpect(bool fl) {
    Library().SpectrumMathSetSquaredSpect(nativePtr, fl);
}

void SpectrumMath::PushAndProcessData(const std::vector<double>& samples) {
    Library().SpectrumMathPushData(nativePtr, samples.data(), int(samples.size()));
    Library().SpectrumMathProcessData(nativePtr);
}

void SpectrumMath::ComputeSpectrum(const std::vector<double>& valsArr) {
    Library().SpectrumMathComputeSpectrum(nativePtr, valsArr.data(), int(valsArr.size()));
}

double SpectrumMath::GetFFTBinsFor1Hz() {
    return Library().SpectrumMathGetFFTBinsFor1Hz(nativePtr);
}

RawSpectrumData SpectrumMath::ReadRawSpectrumInfo() {
    NativeRawSpectrumData native;
    Library().SpectrumMathReadRawSpectrumInfo(nativePtr, native);
    return TakeRawSpectrum(native);
}

WavesSpectrumData SpectrumMath::ReadWavesSpectrumInfo() {
    WavesSpectrumData waves;
    Library().SpectrumMathReadWavesSpectrumInfo(nativePtr, waves);
    return waves;
}

std::vector<RawSpectrumData> SpectrumMath::ReadRawSpectrumInfoArr() {
    std::vector<NativeRawSpectrumData> natives(Library().SpectrumMathReadSpectrumArrSize(nativePtr));
    std::vector<RawSpectrumData> spectra;
    spectra.reserve(natives.size());
    uint32_t count = natives.size();
    Library().SpectrumMathReadRawSpectrumInfoArr(nativePtr, natives.data(), count);
    for (size_t i = 0; i < std::min<size_t>(count, natives.size()); i++)
        spectra.push_back(TakeRawSpectrum(natives[i]));
    return spectra;
}

std::vector<WavesSpectrumData> SpectrumMath::ReadWavesSpectrumInfoArr() {
    std::vector<WavesSpectrumData> waves(Library().SpectrumMathReadSpectrumArrSize(nativePtr));
    uint32_t count = waves.size();
    Library().SpectrumMathReadWavesSpectrumInfoArr(nativePtr, waves.data(), count);
    return waves;
}

void SpectrumMath::SetNewSampleSize() {
    Library().SpectrumMathSetNewSampleSize(nativePtr);
}

void SpectrumMath::ClearData() {
    Library().SpectrumMathClearData(nativePtr);
}

void SpectrumMath::Dispose() {
    if (std::exchange(disposed, true) || !nativePtr)
        return;
    Library().freeSpectrumMath(nativePtr);
    nativePtr = nullptr;
}

} // namespace native_math
