#pragma once

#include "devices/IDeviceSignalMathSimulationControl.h"
#include "engine/core/Clock.h"
#include "engine/core/Worker.h"
#include "signal/AvenorMathProvider.h"
#include "signal/EmotionalMathProvider.h"
#include "signal/SpectrumMathProvider.h"

#include <atomic>

namespace signals {

/// Base class of the simulated math providers. They ignore the sensor's signal, and return the values that a developer
/// sets.
template <class TConfig, class TInputData, class TOutputData>
class FakeMathProviderBase : public MathProviderBase<TConfig, TInputData, TOutputData>,
                             public devices::IDeviceSignalMathSimulationControl {
public:
    static constexpr int PERCENT_VALUE_MAX = 120;
    static constexpr int EMG_VALUE_TICKS_FOR_SEND = 3;
    static constexpr int calibrationTimeSec = 2;

    void ProcessData(const TInputData& input) override {
        UpdateCalcCount();
        FakeMathProviderBase::MathProviderBase::ProcessData(input);
        if (this->host.IsElectrodeNormal() && CheckCalcCount() && ++emgValueTickCounter > EMG_VALUE_TICKS_FOR_SEND) {
            emgValueTickCounter = 0;
            this->spectrumSignalChanged.Raise(lastEmgValue);
        }
    }

    /// Simulates a calibration, and reports its progress on the main thread.
    void StartCalibration();
    bool IsCalibrationSuccess() const { return this->IsInited() && calibrationProgress >= 100; }

    void ChangeMathValue(int delta) override { SetMathValue(lastPercentValue + delta); }
    void SetMathValue(int value) override { lastPercentValue = std::clamp(value, 0, PERCENT_VALUE_MAX); }
    void SetMathSignalQuality(devices::ESignalState value) override {
        if (signalQuality.exchange(value) != value)
            this->signalStateChanged.Raise(value);
    }
    void SetMathSignalArtifact(bool value) override {
        if (signalArtifactIsActive.exchange(value) != value)
            this->signalArtifactChanged.Raise(value);
    }
    void SetMathSpectrumValue(double value) override {
        if (value == lastEmgValue)
            return;
        lastEmgValue = std::max(0.0, value);
        this->spectrumSignalChanged.Raise(lastEmgValue);
    }

protected:
    using FakeMathProviderBase::MathProviderBase::MathProviderBase;

    bool isInited() const override { return inited; }
    int resultFreq() const override { return valuesPerSecond; }
    bool isDataWindowFilled() const override { return true; }
    bool IsDataNotEmpty(const TOutputData&) const override { return CheckCalcCount(); }
    void OnInit(records::MethodType, const TConfig&) override {
        valuesPerSecond = GetResultFreq();
        calibrationProgress = -1;
        lastPercentValue = 50;
        lastEmgValue = 0.000075;
        emgValueTickCounter = 2;
        calcCount = -1;
        inited = true;
        engine::Log::Info("[FakeMathProvider] Inited");
    }
    void OnDeinit() override {
        inited = false;
        valuesPerSecond = 0;
        engine::Log::Info("[FakeMathProvider] Deinit");
    }
    double lastValue() const { return float(lastPercentValue) * 0.01f; }

private:
    int GetResultFreq() const {
        using enum records::EGameDeviceType;
        auto line = this->host.SelectedDeviceType();
        return line == Veltra ? 25 : line == Avenor && !this->host.EegIsCalibrated() ? -1 : 3;
    }
    void UpdateCalcCount() {
        if (valuesPerSecond != -1)
            calcCount = calcCount + 1 > valuesPerSecond ? -1 : calcCount + 1;
    }
    bool CheckCalcCount() const { return valuesPerSecond == -1 || calcCount == 0; }

    std::atomic<bool> inited = false;
    std::atomic<int> valuesPerSecond = 0;
    std::atomic<devices::ESignalState> signalQuality = devices::ESignalState::SIGNAL_QUALITY_NORMAL;
    std::atomic<bool> signalArtifactIsActive = false;
    std::atomic<int> calibrationProgress = -1; ///< percentage; -1 before the first calibration
    std::atomic<double> lastEmgValue = 0;
    std::atomic<int> emgValueTickCounter = 0;
    /// Number of packets since the last reported value. -1 if a value will be reported at the next packet.
    std::atomic<int> calcCount = -1;
    std::atomic<int> lastPercentValue = 50;
    engine::WorkerThread calibration; ///< declared last, so that the thread ends before the other members are destroyed
};

template <class TConfig, class TInputData, class TOutputData>
void FakeMathProviderBase<TConfig, TInputData, TOutputData>::StartCalibration() {
    if (calibrationProgress >= 0 && calibrationProgress < 100)
        return;
    engine::Log::Info("[FakeMathProvider][StartCalibration]");
    calibrationProgress = 0;
    calibration = engine::WorkerThread("fake calibration", [this](std::stop_token stop) {
        constexpr int step = 5;
        while (calibrationProgress < 100 && engine::Clock::Get().Sleep(calibrationTimeSec * 0.01 * step, stop)) {
            calibrationProgress += step;
            devices::CalibrationStatusData status{float(calibrationProgress) * 0.01f, 0};
            engine::Post([listeners = this->calibrationStatusChanged, status] { listeners.Raise(status); });
        }
    });
}

template <class TConfig, class TInputData>
class FakeValueMathProviderBase : public FakeMathProviderBase<TConfig, TInputData, double> {
protected:
    using FakeValueMathProviderBase::FakeMathProviderBase::FakeMathProviderBase;
    double CalcData(const TInputData&, AnalysisReport&) override { return this->lastValue(); }
};

template <class TConfig, class TInputData>
class FakeArrMathProviderBase : public FakeMathProviderBase<TConfig, TInputData, std::vector<double>> {
public:
    static constexpr int CALC_DATA_LEN = 8;

protected:
    using FakeArrMathProviderBase::FakeMathProviderBase::FakeMathProviderBase;
    std::vector<double> CalcData(const TInputData&, AnalysisReport&) override {
        return std::vector<double>(CALC_DATA_LEN, this->lastValue());
    }
};

class FakeMathProviderEmotional final
    : public FakeValueMathProviderBase<EmotionalMathConfig, EmotionalChannelsInputData> {
public:
    explicit FakeMathProviderEmotional(const ISignalHost& host)
        : FakeValueMathProviderBase(host, EmotionalMathProvider(host).SupportedMethods()) {}

protected:
    bool InputDataExists(const EmotionalChannelsInputData& input) const override { return !input.datas.empty(); }
};

class FakeMathProviderSpectrum final : public FakeValueMathProviderBase<SpectrumMathConfig, SpectrumInputData> {
public:
    explicit FakeMathProviderSpectrum(const ISignalHost& host)
        : FakeValueMathProviderBase(host, SpectrumMathProvider(host).SupportedMethods()) {}

protected:
    bool InputDataExists(const SpectrumInputData& input) const override { return !input.data.empty(); }
};

class FakeMathProviderAvenor final : public FakeArrMathProviderBase<AvenorMathConfig, AvenorInputData> {
public:
    explicit FakeMathProviderAvenor(const ISignalHost& host)
        : FakeArrMathProviderBase(host, AvenorMathProvider(host).SupportedMethods()) {}

protected:
    bool InputDataExists(const AvenorInputData& input) const override { return !input.emotionalChannelData.empty(); }
};

} // namespace signals
