#pragma once

#include "records/MethodType.h"
#include "signal/MathConfigs.h"
#include "signal/Welch.h"

#include <memory>

namespace signals {

/// The live value of a neurofeedback method: the strength of one of the person's own bands, or how two compare.
class MethodAlphaCalculator {
public:
    explicit MethodAlphaCalculator(const AvenorMathConfig& config);
    virtual ~MethodAlphaCalculator() = default;

    /// By the calibration in the settings. None for a method of another kind.
    static std::unique_ptr<MethodAlphaCalculator> CreateFor(records::MethodType forMethod,
                                                            const AvenorMathConfig& config);

    /// Not a number when the signal is too short or too disturbed.
    double Calculate(const std::vector<double>& signalInp);

    /// Of a spectrum whose bins are `df` hertz apart.
    virtual double GetResult(const std::vector<double>& data, double df) const = 0;

protected:
    /// The mean between two frequencies, with the bins nearest to them.
    double Mean(const std::vector<double>& data, double df, double from, double to) const;
    double LowerAlpha(const std::vector<double>& data, double df) const { return Mean(data, df, tf, iapf); }
    double UpperAlpha(const std::vector<double>& data, double df) const { return Mean(data, df, iapf, bf); }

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
        return Mean(data, df, minThetaFreq, tf) / Mean(data, df, bf, maxBetaFreq);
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
