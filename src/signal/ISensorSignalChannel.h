#pragma once

#include "device_sdk/ISensor.h"
#include "records/EDeviceSignalFilterType.h"
#include "records/MethodType.h"
#include "signal/IChannelMathProvider.h"

#include <cstdint>
#include <memory>
#include <string>

namespace signals {

using SensorPtr = std::shared_ptr<device_sdk::ISensor>;

/// Converts the data packets of one type of sensor into the format that the signal analysis (IChannelMathProvider)
/// needs. Main thread only.
class ISensorSignalChannel {
public:
    virtual ~ISensorSignalChannel() = default;

    virtual bool IsSigned() const = 0; ///< true if the channel is subscribed to a sensor
    virtual bool IsFilterCreated() const = 0;
    virtual uint32_t PacketCount() const = 0; ///< number of packets received so far
    virtual bool IsSensorSupported(device_sdk::SensorFamily sensor) const = 0;
    virtual bool IsMethodSupported(records::MethodType method) const = 0;
    virtual void CreateSignalFilter(records::EDeviceSignalFilterType filterType, int samplingFreq) = 0;
    virtual void DeleteSignalFilter() = 0;
    virtual void ResetOutCallback() = 0;
    virtual void SignSensorCallbacks(const SensorPtr& sensor) = 0;
    virtual void UnSignSensorCallbacks(const SensorPtr& sensor) = 0;
    virtual void Deinit(const SensorPtr& sensor) = 0;

    /// Forwards all data to `math`. Returns false if `math` needs another type of input.
    virtual bool ConnectTo(const std::shared_ptr<IChannelMathProvider>& math) = 0;
    virtual std::string TypeName() const = 0;
};

} // namespace signals
