#include "signal/MethodAlphaCalculator.h"

#include "signal/IndividualAlphaCalculator.h"
#include "signal/MathUtils.h"

namespace signals {

MethodAlphaCalculator::MethodAlphaCalculator(const AvenorMathConfig& config)
    : minThetaFreq(config.usedMinThetaFreq), maxBetaFreq(config.usedMaxBetaFreq), iapf(config.iapf), bf(config.bf),
      tf(config.tf), normalizeWelch(config.normalizeColumnWelch), minFreq(config.usedMinFreq),
      welch(config.usedSamplingFreq, config.usedMinFreq, config.usedMaxFreq, config.usedSizeWelch) {}

std::unique_ptr<MethodAlphaCalculator> MethodAlphaCalculator::CreateFor(records::MethodType forMethod,
                                                                        const AvenorMathConfig& config) {
    using enum records::MethodType;
    switch (forMethod) {
    case EEG_NEURO_ALPHA:
        return std::make_unique<A2MethodAlphaCalculator>(config);
    case EEG_NEURO_TBR:
        return std::make_unique<TbrMethodAlphaCalculator>(config);
    case EEG_NEURO_A1A2:
        return std::make_unique<A1A2MethodAlphaCalculator>(config);
    case EEG_NEURO_A2A1:
        return std::make_unique<A2A1MethodAlphaCalculator>(config);
    default:
        return nullptr;
    }
}

double MethodAlphaCalculator::MeanInBand(const std::vector<double>& data, double df, double from, double to) const {
    return MathUtils::GetAvgInInterval(data, IndividualAlphaCalculator::IndexByFreq(from, minFreq, df),
                                       IndividualAlphaCalculator::IndexByFreq(to, minFreq, df));
}

double MethodAlphaCalculator::Calculate(const std::vector<double>& signalInp) {
    auto spectrum = welch.Run(signalInp);
    if (normalizeWelch)
        spectrum = MathUtils::GetNormalized(spectrum);
    return GetResult(spectrum, welch.Df());
}

} // namespace signals
