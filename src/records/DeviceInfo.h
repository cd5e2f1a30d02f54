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
    std::string Address; ///< Bluetooth address; identifies the device
    std::string SerialNumber;
    bool PairingRequired = false;
    int32_t ChannelsCount = 0; ///< -1 if the device was found by a scan, but hasn't been connected yet

    bool operator==(const DeviceInfo&) const = default;
};
BOOST_DESCRIBE_STRUCT(DeviceInfo, (), (Name, Type, SensModel, Address, SerialNumber, PairingRequired, ChannelsCount))

} // namespace records
