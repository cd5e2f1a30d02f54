#pragma once

#include "devices/DeviceStates.h"
#include "engine/core/Event.h"
#include "engine/core/Log.h"
#include "signal/EnumSupportChecker.h"
#include "signal/IChannelMathProvider.h"
#include "signal/ISignalHost.h"

#include <cmath>
#include <mutex>
#include <optional>

namespace signals {

/// Results of a signal analysis in addition to the computed value. A field is nullopt if there is nothing new to
/// report.
struct AnalysisReport {
    std::optional<devices::CalibrationStatusData> calibration;
    std::optional<bool> artifact;
    std::optional<devices::ESignalState> quality;
    std::optional<double> musclePower;
};

/// Base class for the analysis of a sensor's signal. Derived classes implement the computation. Packets arrive on the
/// sensor's thread, all other calls on the main thread. A lock ensures that only one thread at a time calls the
/// functions of the derived class.
template <class TMathConfig, class TInputData, class TOutputData>
class MathProviderBase : public IChannelMathProvider, public IMathInput<TInputData> {
public:
    // These events are raised on the sensor's thread, in this order for each packet. Init() can also raise
    // signalArtifactChanged and signalStateChanged, on the main thread.

    engine::Event<devices::CalibrationStatusData> calibrationStatusChanged;
    engine::Event<bool> signalArtifactChanged;
    engine::Event<devices::ESignalState> signalStateChanged;
    engine::Event<double> spectrumSignalChanged;
    engine::Event<const TOutputData&> dataReceived;

    bool IsInited() const final {
        std::lock_guard lock(initLock);
        return isInited();
    }
    int ResultFreq() const final {
        std::lock_guard lock(initLock);
        return resultFreq();
    }
    const std::vector<records::MethodType>& SupportedMethods() const final { return methodsSupport.Items(); }
    bool IsMethodSupported(records::MethodType method) const final { return methodsSupport.IsMethodSupported(method); }
    bool IsDataWindowFilled() const final {
        std::lock_guard lock(initLock);
        return isDataWindowFilled();
    }
    void ResetOutCallbacks() final {
        dataReceived.Clear();
        calibrationStatusChanged.Clear();
        signalArtifactChanged.Clear();
        signalStateChanged.Clear();
        spectrumSignalChanged.Clear();
    }

    /// Initialises the provider for a training method. Throws if a library rejects the settings. In that case, the
    /// provider can't compute values.
    void Init(records::MethodType forMethod, const TMathConfig& config) {
        AnalysisReport leftover;
        {
            std::lock_guard lock(initLock);
            OnDeinit();
            ResetStates(leftover);
        }
        RaiseEvents(leftover);
        std::lock_guard lock(initLock);
        OnInit(forMethod, config);
    }
    void Deinit() final {
        std::lock_guard lock(initLock);
        OnDeinit();
    }

    void ProcessData(const TInputData& input) override;

protected:
    MathProviderBase(const ISignalHost& host, std::vector<records::MethodType> supportedMethods)
        : host(host), methodsSupport(std::move(supportedMethods)) {}

    virtual bool isInited() const = 0;
    virtual int resultFreq() const = 0;
    virtual bool isDataWindowFilled() const = 0;
    virtual void OnInit(records::MethodType forMethod, const TMathConfig& config) = 0;
    virtual void OnDeinit() = 0;
    /// Clears states left over from the previous session, such as an artifact.
    virtual void ResetStates(AnalysisReport&) {}
    virtual bool InputDataExists(const TInputData& input) const = 0;
    virtual bool IsDataNotEmpty(const TOutputData& result) const = 0;
    virtual TOutputData CalcData(const TInputData& input, AnalysisReport& report) = 0;

    const ISignalHost& host;
    mutable std::mutex initLock; ///< guards the derived class's members; not locked while event handlers run

private:
    void RaiseEvents(const AnalysisReport& report) const {
        if (report.calibration)
            calibrationStatusChanged.Raise(*report.calibration);
        if (report.artifact)
            signalArtifactChanged.Raise(*report.artifact);
        if (report.quality)
            signalStateChanged.Raise(*report.quality);
        if (report.musclePower)
            spectrumSignalChanged.Raise(*report.musclePower);
    }

    const EnumSupportChecker<records::MethodType> methodsSupport;
};

/// Computes a value from the packet, and raises dataReceived if the value is usable.
template <class TMathConfig, class TInputData, class TOutputData>
void MathProviderBase<TMathConfig, TInputData, TOutputData>::ProcessData(const TInputData& input) {
    TOutputData result;
    AnalysisReport report;
    bool isWindowFilled;
    {
        std::lock_guard lock(initLock);
        if (!isInited()) {
            engine::Log::Error("[MathProviderBase][ProcessData] Not inited!");
            return;
        }
        if (!InputDataExists(input))
            return;
        result = CalcData(input, report);
        isWindowFilled = isDataWindowFilled();
    }
    RaiseEvents(report);
    if (isWindowFilled && host.IsElectrodeNormal() && IsDataNotEmpty(result))
        dataReceived.Raise(result);
}

template <class TMathConfig, class TInputData>
class MathProviderValueBase : public MathProviderBase<TMathConfig, TInputData, double> {
protected:
    using MathProviderValueBase::MathProviderBase::MathProviderBase;
    bool IsDataNotEmpty(const double& result) const override { return !std::isnan(result); }
};

template <class TMathConfig, class TInputData>
class MathProviderArrBase : public MathProviderBase<TMathConfig, TInputData, std::vector<double>> {
protected:
    using MathProviderArrBase::MathProviderBase::MathProviderBase;
    bool IsDataNotEmpty(const std::vector<double>& result) const override { return !result.empty(); }
};

} // namespace signals
