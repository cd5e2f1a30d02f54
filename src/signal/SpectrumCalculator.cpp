#include "signal/SpectrumCalculator.h"

#include "engine/core/Format.h"
#include "engine/core/Log.h"
#include "engine/core/Rounding.h"

#include <cmath>

namespace signals {

SpectrumCalculator::SpectrumCalculator(const SpectrumMathConfig& config, const std::string& logTag)
    : math(config.samplingFrequencyHz, config.fftWindow, config.processWinFreq) {
    math.InitParams(config.maxBorderFrequency, true);
    if (config.useSquaredSpect)
        math.SetSquaredSpect(true);
    float binsFor1Hz = float(math.GetFFTBinsFor1Hz());
    auto bin = [&](int frequency) { return engine::Truncate(std::floor(binsFor1Hz * float(frequency))); };
    minBinsI = bin(config.minBorderFrequency);
    maxBinsI = bin(config.maxBorderFrequency);
    engine::Log::Info(logTag + engine::Format(" nBinsFor1Hz {0}, minI/maxI {1}/{2}, min/max border freqs {3}/{4}, "
                                              "fftWindow {5}",
                                              binsFor1Hz, minBinsI, maxBinsI, config.minBorderFrequency,
                                              config.maxBorderFrequency, config.fftWindow));
}

SpectrumCalculator::~SpectrumCalculator() {
    engine::RunGuarded("[SpectrumCalculator] Dispose", [&] {
        math.ClearData();
        math.Dispose();
    });
}

std::vector<native_math::RawSpectrumData> SpectrumCalculator::Process(const std::vector<double>& samples) {
    math.PushAndProcessData(samples);
    auto spectra = math.ReadRawSpectrumInfoArr();
    math.SetNewSampleSize();
    return spectra;
}

} // namespace signals
