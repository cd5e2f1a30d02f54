#pragma once

#include "records/EDeviceType.h"

#include <boost/describe.hpp>

#include <cstdint>
#include <string>

namespace records {

/// A found, connected or remembered device.
struct DeviceInfo {
    std::string Name;
    EDeviceType Type = EDeviceType::Unknown;
    uint8_t SensModel = 0; ///< model number inside the family
    std::string Address; ///< identifies the device
    std::string SerialNumber;
    bool PairingRequired = false;
    int32_t ChannelsCount = 0; ///< -1 in records made from a scan

    bool operator==(const DeviceInfo&) const = default;
};
BOOST_DESCRIBE_STRUCT(DeviceInfo, (), (Name, Type, SensModel, Address, SerialNumber, PairingRequired, ChannelsCount))

} // namespace records
