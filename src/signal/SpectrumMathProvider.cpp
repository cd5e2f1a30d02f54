#include "signal/SpectrumMathProvider.h"

#include "signal/MathUtils.h"

#include <algorithm>

namespace signals {

void SpectrumMathProvider::OnInit(records::MethodType, const SpectrumMathConfig& config) {
    calculator = std::make_unique<SpectrumCalculator>(config, "[SpectrumMathProvider][Init]");
    valuesPerSecond = config.processWinFreq;
}

void SpectrumMathProvider::OnDeinit() {
    valuesPerSecond = 0;
    calculator = nullptr;
    engine::Log::Info("[SpectrumMathProvider][Deinit]");
}

/// Returns the average power in the frequency band, or NaN if there are too few new samples to compute a spectrum.
double SpectrumMathProvider::CalcData(const SpectrumInputData& input, AnalysisReport&) {
    auto spectra = calculator->Process(input.data);
    double sum = 0;
    for (auto& spectrum : spectra)
        sum += MathUtils::GetAvgInInterval(spectrum.AllBinsValues, std::max(calculator->MinBin(), 0),
                                           calculator->MaxBin());
    double power = sum / double(spectra.size());
    isWindowFilled |= power > 0;
    return power;
}

} // namespace signals
