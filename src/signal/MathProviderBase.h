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

/// What mathematics tell beside their value.
struct MathReport {
    std::optional<devices::CalibrationStatusData> calibration;
    std::optional<bool> artifact;
    std::optional<devices::ESignalState> quality;
    std::optional<double> spectrum;
};

/// The life of a provider; those derived from it compute. Packets come on the sensor's thread, everything else on the
/// main thread: what is derived is only ever called by one at a time.
template <class TMathConfig, class TInputData, class TOutputData>
class MathProviderBase : public IChannelMathProvider, public IMathInput<TInputData> {
public:
    // Raised on the sensor's thread, for one packet in this order.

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

    /// Begins anew, for a method. Throws what the libraries refuse; there is then nothing to compute with.
    void Init(records::MethodType forMethod, const TMathConfig& config) {
        MathReport leftover;
        {
            std::lock_guard lock(initLock);
            OnDeinit();
            ResetStates(leftover);
        }
        Tell(leftover);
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
    /// Takes back what a former session told and nobody would correct.
    virtual void ResetStates(MathReport&) {}
    virtual bool InputDataExists(const TInputData& input) const = 0;
    virtual bool IsDataNotEmpty(const TOutputData& result) const = 0;
    virtual TOutputData CalcData(const TInputData& input, MathReport& report) = 0;

    const ISignalHost& host;
    mutable std::mutex initLock; ///< never held while handlers run

private:
    void Tell(const MathReport& report) const {
        if (report.calibration)
            calibrationStatusChanged.Raise(*report.calibration);
        if (report.artifact)
            signalArtifactChanged.Raise(*report.artifact);
        if (report.quality)
            signalStateChanged.Raise(*report.quality);
        if (report.spectrum)
            spectrumSignalChanged.Raise(*report.spectrum);
    }

    const EnumSupportChecker<records::MethodType> methodsSupport;
};

/// Computes with every packet, so that the windows advance, and sends what is fit to be shown. Only a held calibration
/// gets none: the mathematics would take what the person does meanwhile for their rest.
template <class TMathConfig, class TInputData, class TOutputData>
void MathProviderBase<TMathConfig, TInputData, TOutputData>::ProcessData(const TInputData& input) {
    if (host.CalibrationIsHeld())
        return;
    TOutputData result;
    MathReport report;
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
    Tell(report);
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
