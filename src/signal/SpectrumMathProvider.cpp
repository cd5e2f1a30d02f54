#include "signal/SpectrumMathProvider.h"

#include <algorithm>
#include <limits>
#include <numeric>

namespace signals {

void SpectrumMathProvider::OnInit(records::MethodType, const SpectrumMathConfig& config) {
    band = std::make_unique<SpectrumBand>(config, "[SpectrumMathProvider][Init]");
    valuesPerSecond = config.processWinFreq;
}

void SpectrumMathProvider::OnDeinit() {
    valuesPerSecond = 0;
    band = nullptr;
    engine::Log::Info("[SpectrumMathProvider][Deinit]");
}

double BandPower(const native_math::RawSpectrumData& spectrum, int first, int last) {
    auto& bins = spectrum.AllBinsValues;
    first = std::max(first, 0);
    last = std::min(last, int(bins.size()) - 1);
    if (first > last)
        return std::numeric_limits<double>::quiet_NaN();
    return std::accumulate(bins.begin() + first, bins.begin() + last + 1, 0.0) / (last - first + 1);
}

/// Not a number when the packet completed no spectrum.
double SpectrumMathProvider::CalcData(const SpectrumInputData& input, MathReport&) {
    auto spectra = band->Process(input.data);
    double sum = 0;
    for (auto& spectrum : spectra)
        sum += BandPower(spectrum, band->MinBin(), band->MaxBin());
    double power = sum / double(spectra.size());
    isWindowFilled |= power > 0;
    return power;
}

} // namespace signals
