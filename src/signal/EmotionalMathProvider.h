#pragma once

#include "framework/observable/RingBufferDouble.h"
#include "native_math/EegEmotionalMath.h"
#include "signal/InputData.h"
#include "signal/MathConfigs.h"
#include "signal/MathProviderBase.h"

#include <memory>

namespace signals {

/// Computes the user's relaxation or attention from the signals of a headband's four electrodes. The result is 0..1.
class EmotionalMathProvider final : public MathProviderValueBase<EmotionalMathConfig, EmotionalChannelsInputData> {
public:
    enum class DataSource { Relax = 0, Concentration = 1, InstRelax = 2, InstConcentration = 3 };
    BOOST_DESCRIBE_NESTED_ENUM(DataSource, Relax, Concentration, InstRelax, InstConcentration)

    explicit EmotionalMathProvider(const ISignalHost& host);

    /// Starts the calibration, which measures the user's baseline. Its progress is reported after each signal packet,
    /// until it reaches 1.
    void StartCalibration();
    bool IsCalibrationSuccess() const;

protected:
    bool isInited() const override { return brainMath != nullptr; }
    int resultFreq() const override { return valuesPerSecond; }
    bool isDataWindowFilled() const override { return true; }
    void OnInit(records::MethodType forMethod, const EmotionalMathConfig& config) override;
    void OnDeinit() override;
    void ResetStates(AnalysisReport& report) override;
    bool InputDataExists(const EmotionalChannelsInputData& input) const override { return !input.datas.empty(); }
    double CalcData(const EmotionalChannelsInputData& input, AnalysisReport& report) override;

private:
    void PushData(const EmotionalChannelsInputData& input);
    void ReadMindData();
    double GetDeviceValueForSource(const native_math::MindData& mind) const;
    void UpdateCalibration(AnalysisReport& report);
    bool DetectArtifact(AnalysisReport& report);
    void UpdateQuality(bool isArtifact, AnalysisReport& report);

    std::unique_ptr<native_math::EegEmotionalMath> brainMath;
    bool isBipolar = false;
    int lastWinsForAvg = 0;
    int valuesPerSecond = 0;
    native_math::MindData lastMind;
    DataSource dataSource = DataSource::Relax;
    bool calibrationStarted = false;
    bool lastReportedArtifactState = false;
    devices::ESignalState signalQuality = devices::ESignalState::SIGNAL_QUALITY_NORMAL;
    std::unique_ptr<framework::RingBufferDouble> signalQualityBuffer; ///< 1 for packets without artifacts, 0 for others
    float signalQualityTriggerValue = 0;
};

} // namespace signals
