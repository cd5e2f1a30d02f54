#pragma once

#include "records/EDeviceType.h"
#include "records/Methodology.h"

#include <optional>
#include <vector>

namespace signals {

/// Application functions that EegCalibration needs. Called on the main thread.
class ICalibrationHost {
public:
    virtual ~ICalibrationHost() = default;

    virtual std::optional<records::Methodology> SelectedMethodology() const = 0;
    virtual records::EDeviceType CurrentDeviceType() const = 0;
    virtual int DeviceFreq() const = 0; ///< samples per second; -1 if no sensor is connected
    virtual void UpdateEmgTrigger() = 0;
    virtual void StartSignalFor(const std::vector<records::MethodType>& methods, int additionalWindowSize) = 0;
    virtual void StartSignalForDeviceTest() = 0;
    virtual void StopSignalForDeviceTest() = 0;
};

} // namespace signals
