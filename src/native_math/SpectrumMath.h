#pragma once

#include "native_math/ISpectrumNativeLib.h"

#include <vector>

namespace native_math {

struct RawSpectrumData {
    std::vector<double> AllBinsValues; ///< magnitudes, or their squares after SetSquaredSpect(true); starts at 0 Hz
    double TotalRawPow = 0;
};

/// Owns an object of the spectrum library. Only Dispose() frees it, not the destructor.
class SpectrumMath {
public:
    SpectrumMath(int sampleRate, int fftWindow, int processWinFreq);
    SpectrumMath(const SpectrumMath&) = delete;
    SpectrumMath& operator=(const SpectrumMath&) = delete;

    int SampleRate() const { return sampleRate; }
    int FftWindow() const { return fftWindow; }
    int ProcessWinFreq() const { return processWinFreq; }
    bool IsDisposed() const { return disposed; }

    void InitParams(int upBorderFrequency, bool normalizeSpectByBandwidth);
    void SetWavesCoeffs(double dCoef, double tCoef, double aCoef, double bCoef, double gCoef);
    void SetHanningWinSpect();
    void SetHammingWinSpect();
    void SetSquaredSpect(bool fl);

    void PushAndProcessData(const std::vector<double>& samples);
    void ComputeSpectrum(const std::vector<double>& valsArr);
    double GetFFTBinsFor1Hz();
    RawSpectrumData ReadRawSpectrumInfo();
    WavesSpectrumData ReadWavesSpectrumInfo();
    /// Returns all spectra that SetNewSampleSize() hasn't removed yet, oldest first.
    std::vector<RawSpectrumData> ReadRawSpectrumInfoArr();
    std::vector<WavesSpectrumData> ReadWavesSpectrumInfoArr();
    /// Despite its name, removes the spectra that the two functions above have returned.
    void SetNewSampleSize();
    void ClearData();
    void Dispose();

private:
    int sampleRate;
    int fftWindow;
    int processWinFreq;
    bool disposed = false;
    void* nativePtr;
};

} // namespace native_math
