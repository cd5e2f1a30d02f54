#pragma once

#include "signal/InputData.h"
#include "signal/MathProviderBase.h"
#include "signal/SpectrumCalculator.h"

namespace signals {

/// Computes muscle activity, which is the average power of the signal within a frequency band.
class SpectrumMathProvider final : public MathProviderValueBase<SpectrumMathConfig, SpectrumInputData> {
public:
    explicit SpectrumMathProvider(const ISignalHost& host)
        : MathProviderValueBase(host, {records::MethodType::EMG, records::MethodType::EMG_PRAVEL}) {}

protected:
    bool isInited() const override { return calculator != nullptr; }
    int resultFreq() const override { return valuesPerSecond; }
    bool isDataWindowFilled() const override { return isWindowFilled; }
    void OnInit(records::MethodType forMethod, const SpectrumMathConfig& config) override;
    void OnDeinit() override;
    bool InputDataExists(const SpectrumInputData& input) const override { return !input.data.empty(); }
    double CalcData(const SpectrumInputData& input, AnalysisReport& report) override;

private:
    std::unique_ptr<SpectrumCalculator> calculator;
    int valuesPerSecond = 0;
    /// True once a power above 0 has been computed, which requires a full window of samples. Never reset.
    bool isWindowFilled = false;
};

} // namespace signals
