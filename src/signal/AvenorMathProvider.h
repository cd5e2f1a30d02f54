#pragma once

#include "framework/observable/RingBufferDouble.h"
#include "native_math/EegEmotionalMath.h"
#include "signal/ArtifactDelayedStatus.h"
#include "signal/InputData.h"
#include "signal/MathConfigs.h"
#include "signal/MathProviderBase.h"
#include "signal/MethodAlphaCalculator.h"
#include "signal/SignalBinsWindow.h"
#include "signal/SpectrumCalculator.h"

#include <memory>

namespace signals {

/// Computes the value that the user trains in neurofeedback, for example the power of the alpha band. This requires an
/// individual calibration, which measures the limits of this band. Without a calibration, returns the unchanged samples
/// of the EEG signal instead. Can also report the power of the muscle signal.
class AvenorMathProvider final : public MathProviderArrBase<AvenorMathConfig, AvenorInputData> {
public:
    explicit AvenorMathProvider(const ISignalHost& host);

protected:
    bool isInited() const override { return brainMath != nullptr; }
    int resultFreq() const override { return resultFreqEmotional; }
    bool isDataWindowFilled() const override { return firstWindowFillEnd && lastPwrNormal; }
    void OnInit(records::MethodType forMethod, const AvenorMathConfig& config) override;
    void OnDeinit() override;
    void ResetStates(AnalysisReport& report) override;
    bool InputDataExists(const AvenorInputData& input) const override { return !input.emotionalChannelData.empty(); }
    std::vector<double> CalcData(const AvenorInputData& input, AnalysisReport& report) override;

private:
    /// Computes the trained value, such as the power of the EEG's alpha band, from the latest samples.
    struct ValueCalculator {
        ValueCalculator(std::unique_ptr<MethodAlphaCalculator> calculator, const AvenorMathConfig& config);

        void Collect(const std::vector<double>& samples);
        std::vector<double> Calculate(); ///< returns an empty list if there is no new value
        void DiscardDistortedSamples();

        const std::unique_ptr<MethodAlphaCalculator> calculator;
        const int usedSizeWelch;
        const int samplesPerValue; ///< number of samples between two computed values
        /// Number of samples at the end of `signal` that are replaced with its oldest samples when an artifact begins.
        /// If negative, `signal` is cleared instead.
        const int samplesReplacedOnArtifact;
        int samplesToNextValue = 0;
        framework::RingBufferDouble signal;
        DelayedDataBuffer delayedResult;
    };

    bool DetectArtifactOrBadContact(const std::vector<double>& samples);
    bool DetectArtifact(const std::vector<double>& samples);
    void UpdateMusclePower(const std::vector<double>& samples, AnalysisReport& report);
    void UpdateFirstWindowFill(int samples);

    std::unique_ptr<native_math::EegEmotionalMath> brainMath;
    std::unique_ptr<SpectrumCalculator> spectrumMath; ///< null if the muscle signal isn't used
    std::unique_ptr<SignalBinsWindow> spectrumBinsBuffer;
    std::unique_ptr<ValueCalculator> valueCalculator; ///< null if there is no individual calibration
    std::unique_ptr<ArtifactDelayedStatus> artifactStatus;
    EmotArtMethodType artifactMethod = EmotArtMethodType::BobSides;
    int resultFreqEmotional = 0;
    bool lastPwrNormal = false; ///< true if the latest computed value wasn't NaN
    double lastSpectrumPow = 0;
    bool lastReportedArtifactState = false;
    bool firstWindowFillEnd = false;
    int firstWindowFillCount = 0; ///< number of samples still needed before values are reported
};

} // namespace signals
