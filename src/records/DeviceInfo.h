#pragma once

#include "records/EDeviceType.h"

#include <boost/describe.hpp>

#include <cstdint>
#include <string>

namespace records {

/// Properties of a device that was found, connected or remembered.
struct DeviceInfo {
    std::string Name;
    EDeviceType Type = EDeviceType::Unknown;
    uint8_t SensModel = 0; ///< model number within the sensor family
    std::string Address; ///< identifies the device
    std::string SerialNumber;
    bool PairingRequired = false;
    int32_t ChannelsCount = 0; ///< number of channels; -1 if the device has only been found by a scan

    bool operator==(const DeviceInfo&) const = default;
};
BOOST_DESCRIBE_STRUCT(DeviceInfo, (), (Name, Type, SensModel, Address, SerialNumber, PairingRequired, ChannelsCount))

} // namespace records
