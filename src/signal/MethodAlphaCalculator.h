#pragma once

#include "records/MethodType.h"
#include "signal/MathConfigs.h"
#include "signal/Welch.h"

#include <memory>

namespace signals {

/// Computes the quantity that neurofeedback training measures: the power of one of the user's individual frequency
/// bands, or the ratio of two bands.
class MethodAlphaCalculator {
public:
    explicit MethodAlphaCalculator(const AvenorMathConfig& config);
    virtual ~MethodAlphaCalculator() = default;

    /// Creates the calculator for this training method from the calibration in `config`. Returns null if it isn't a
    /// neurofeedback method.
    static std::unique_ptr<MethodAlphaCalculator> CreateFor(records::MethodType forMethod,
                                                            const AvenorMathConfig& config);

    /// Computes the training method's value from a signal. Returns NaN if the signal is too short.
    double Calculate(const std::vector<double>& signalInp);

    /// Computes the training method's value from a spectrum whose bins are `df` Hz apart.
    virtual double GetResult(const std::vector<double>& data, double df) const = 0;

protected:
    /// Returns the average of the spectrum between the frequencies `from` and `to`. Rounds both to the nearest bin, and
    /// includes these two bins.
    double MeanInBand(const std::vector<double>& data, double df, double from, double to) const;
    double LowerAlpha(const std::vector<double>& data, double df) const { return MeanInBand(data, df, tf, iapf); }
    double UpperAlpha(const std::vector<double>& data, double df) const { return MeanInBand(data, df, iapf, bf); }

    const double minThetaFreq;
    const double maxBetaFreq;
    const double iapf;
    const double bf;
    const double tf;

private:
    const bool normalizeWelch;
    const double minFreq;
    Welch welch;
};

class A2MethodAlphaCalculator final : public MethodAlphaCalculator {
public:
    using MethodAlphaCalculator::MethodAlphaCalculator;
    double GetResult(const std::vector<double>& data, double df) const override { return UpperAlpha(data, df); }
};

class TbrMethodAlphaCalculator final : public MethodAlphaCalculator {
public:
    using MethodAlphaCalculator::MethodAlphaCalculator;
    double GetResult(const std::vector<double>& data, double df) const override {
        return MeanInBand(data, df, minThetaFreq, tf) / MeanInBand(data, df, bf, maxBetaFreq);
    }
};

class A1A2MethodAlphaCalculator final : public MethodAlphaCalculator {
public:
    using MethodAlphaCalculator::MethodAlphaCalculator;
    double GetResult(const std::vector<double>& data, double df) const override {
        return LowerAlpha(data, df) / UpperAlpha(data, df);
    }
};

class A2A1MethodAlphaCalculator final : public MethodAlphaCalculator {
public:
    using MethodAlphaCalculator::MethodAlphaCalculator;
    double GetResult(const std::vector<double>& data, double df) const override {
        return UpperAlpha(data, df) / LowerAlpha(data, df);
    }
};

} // namespace signals
