#pragma once

#include "records/EDeviceType.h"
#include "records/Methodology.h"

#include <optional>
#include <vector>

namespace signals {

/// What the individual calibration asks of the application around it. Main thread.
class ICalibrationHost {
public:
    virtual ~ICalibrationHost() = default;

    virtual std::optional<records::Methodology> SelectedMethodology() const = 0;
    virtual records::EDeviceType CurrentDeviceType() const = 0;
    virtual int DeviceFreq() const = 0; ///< samples a second; -1 while not connected
    virtual void UpdateEmgTrigger() = 0;
    virtual void StartSignalFor(const std::vector<records::MethodType>& methods, int additionalWindowSize) = 0;
    virtual void StartSignalForDeviceTest() = 0;
    virtual void StopSignalForDeviceTest() = 0;
};

} // namespace signals
