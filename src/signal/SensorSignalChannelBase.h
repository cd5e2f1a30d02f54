#pragma once

#include "engine/core/Clock.h"
#include "engine/core/Described.h"
#include "engine/core/EnumNames.h"
#include "engine/core/Event.h"
#include "engine/core/Log.h"
#include "signal/EnumSupportChecker.h"
#include "signal/InputData.h"
#include "signal/ISensorSignalChannel.h"

#include <atomic>
#include <mutex>

namespace signals {

/// Base class for converting a sensor's packets into the input of a signal analysis. It manages the filters and the
/// subscription to the sensor. Derived classes convert the packets. Packets are processed on the sensor's thread.
/// Filters are never replaced in the middle of a packet.
template <class TSensor, class TSensorSignal, class TOutputData>
class SensorSignalChannelBase
    : public ISensorSignalChannel,
      public std::enable_shared_from_this<SensorSignalChannelBase<TSensor, TSensorSignal, TOutputData>> {
public:
    using Packet = std::vector<TSensorSignal>;

    engine::Event<const TOutputData&> OnSignalReceived;

    bool IsSigned() const final { return isSigned; }
    bool IsFilterCreated() const final { return isFilterCreated; }
    uint32_t PacketCount() const final { return packetCount; }
    bool IsSensorSupported(device_sdk::SensorFamily sensor) const final {
        return sensorsSupport.IsMethodSupported(sensor);
    }
    bool IsMethodSupported(records::MethodType method) const final { return methodsSupport.IsMethodSupported(method); }

    void CreateSignalFilter(records::EDeviceSignalFilterType filterType, int samplingFreq) final;
    void DeleteSignalFilter() final;
    void ResetOutCallback() final { OnSignalReceived.Clear(); }
    void SignSensorCallbacks(const SensorPtr& sensor) final;
    void UnSignSensorCallbacks(const SensorPtr& sensor) final;
    void Deinit(const SensorPtr& sensor) final {
        UnSignSensorCallbacks(sensor);
        DeleteSignalFilter();
    }
    bool ConnectTo(const std::shared_ptr<IChannelMathProvider>& math) final;
    std::string TypeName() const final { return engine::ShortTypeName(typeid(*this)); }

    void OnReceivedSignal(const SensorPtr& sensor, const Packet& data);
    virtual int GetDataCount(const Packet& data) const = 0; ///< returns the number of samples

protected:
    SensorSignalChannelBase(std::vector<device_sdk::SensorFamily> sensors, std::vector<records::MethodType> methods)
        : sensorsSupport(std::move(sensors)), methodsSupport(std::move(methods)) {}

    virtual device_sdk::SensorEvent<const Packet&>& SignalEvent(TSensor& sensor) const = 0;
    virtual std::string LogTag(const TSensor& sensor) const = 0;
    virtual TOutputData ProcessSignalData(const Packet& data) = 0;
    virtual bool OnCreateSignalFilter(records::EDeviceSignalFilterType filterType, int) {
        Log("OnCreateSignalFilter", " Not impl, filter type " + engine::EnumName(filterType));
        return false;
    }
    virtual void OnDeleteSignalFilter() { Log("OnDeleteSignalFilter", " Not impl"); }

    float filterWaitSkipTimeSec = 0; ///< seconds of signal to drop after creating filters, until they have settled
    mutable std::mutex mutex; ///< guards the filters and settings; not held while handlers run

private:
    void Log(const std::string& method, const std::string& text = {}) const {
        engine::Log::Info("[" + TypeName() + "][" + method + "]" + text);
    }
    void LogFailure();

    const EnumSupportChecker<device_sdk::SensorFamily> sensorsSupport;
    const EnumSupportChecker<records::MethodType> methodsSupport;
    bool isSigned = false;
    std::atomic<bool> isFilterCreated = false;
    std::atomic<uint32_t> packetCount = 0;
    int filterWaitSkipCounter = 0;
    std::atomic<double> nextFailureLogTime = 0; ///< earliest time for the next log message, in seconds
};

template <class TSensor, class TSensorSignal, class TOutputData>
void SensorSignalChannelBase<TSensor, TSensorSignal, TOutputData>::CreateSignalFilter(
    records::EDeviceSignalFilterType filterType, int samplingFreq) {
    {
        std::lock_guard lock(mutex);
        OnDeleteSignalFilter();
        isFilterCreated = OnCreateSignalFilter(filterType, samplingFreq);
        if (isFilterCreated)
            filterWaitSkipCounter = int(filterWaitSkipTimeSec * float(samplingFreq));
    }
    if (isSigned)
        Log("CreateSignalFilter");
}

template <class TSensor, class TSensorSignal, class TOutputData>
void SensorSignalChannelBase<TSensor, TSensorSignal, TOutputData>::DeleteSignalFilter() {
    {
        std::lock_guard lock(mutex);
        OnDeleteSignalFilter();
        isFilterCreated = false;
    }
    if (isSigned)
        Log("DeleteSignalFilter");
}

template <class TSensor, class TSensorSignal, class TOutputData>
void SensorSignalChannelBase<TSensor, TSensorSignal, TOutputData>::SignSensorCallbacks(const SensorPtr& sensor) {
    if (auto* own = dynamic_cast<TSensor*>(sensor.get())) {
        engine::Log::Info(LogTag(*own) + " Add receiveData callbacks");
        SignalEvent(*own).Add({this->shared_from_this(), &SensorSignalChannelBase::OnReceivedSignal});
    } else {
        engine::Log::Warning("[" + TypeName() + "][SignCallbacks] Sensor is null or not supported");
    }
    isSigned = true;
}

template <class TSensor, class TSensorSignal, class TOutputData>
void SensorSignalChannelBase<TSensor, TSensorSignal, TOutputData>::UnSignSensorCallbacks(const SensorPtr& sensor) {
    if (auto* own = dynamic_cast<TSensor*>(sensor.get())) {
        engine::Log::Info(LogTag(*own) + " Remove receiveData callbacks");
        SignalEvent(*own).Remove({this->shared_from_this(), &SensorSignalChannelBase::OnReceivedSignal});
    } else {
        engine::Log::Warning("[" + TypeName() + "][UnSignCallbacks] Sensor is null or not supported");
    }
    isSigned = false;
}

template <class TSensor, class TSensorSignal, class TOutputData>
bool SensorSignalChannelBase<TSensor, TSensorSignal, TOutputData>::ConnectTo(
    const std::shared_ptr<IChannelMathProvider>& math) {
    auto input = std::dynamic_pointer_cast<IMathInput<TOutputData>>(math);
    if (input)
        OnSignalReceived.Add({input, &IMathInput<TOutputData>::ProcessData});
    return input != nullptr;
}

/// Processes a packet. If an exception occurs, drops the packet, because the sensor library can't handle exceptions.
template <class TSensor, class TSensorSignal, class TOutputData>
void SensorSignalChannelBase<TSensor, TSensorSignal, TOutputData>::OnReceivedSignal(const SensorPtr&,
                                                                                    const Packet& data) {
    ++packetCount;
    try {
        TOutputData output;
        {
            std::lock_guard lock(mutex);
            output = ProcessSignalData(data);
            if (isFilterCreated && filterWaitSkipCounter > 0) {
                filterWaitSkipCounter -= GetDataCount(data);
                return;
            }
        }
        OnSignalReceived.Raise(output);
    } catch (...) {
        LogFailure();
    }
}

template <class TSensor, class TSensorSignal, class TOutputData>
void SensorSignalChannelBase<TSensor, TSensorSignal, TOutputData>::LogFailure() {
    // In seconds. Without this interval, a persistent error would be logged for every packet.
    constexpr double logInterval = 10;
    double now = engine::Clock::Get().Seconds();
    if (now < nextFailureLogTime)
        return;
    nextFailureLogTime = now + logInterval;
    engine::Log::Error("[" + TypeName() + "][OnReceivedSignal] Packet dropped: " + engine::ErrorText());
}

} // namespace signals
