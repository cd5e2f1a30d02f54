#pragma once

#include "records/DeviceInfo.h"

#include <boost/describe.hpp>

#include <cstdint>
#include <string>
#include <vector>

namespace records {

/// A device that the application remembers.
struct DeviceDesc {
    std::string userId; ///< user who saved the device
    bool lastSelect = true; ///< true if this device was selected last
    int64_t dateSelect = 0; ///< local time of the selection, in ticks of 100 ns since 0001-01-01
    EDeviceType type = EDeviceType::Unknown;
    std::string name;
    uint8_t sensorModel = 0;
    std::string address; ///< Bluetooth address, which identifies the device
    std::string sn;
    int32_t channelsCount = 0;

    explicit operator DeviceInfo() const {
        return {.Name = name,
                .Type = type,
                .SensModel = sensorModel,
                .Address = address,
                .SerialNumber = sn,
                .PairingRequired = false,
                .ChannelsCount = channelsCount};
    }
};
BOOST_DESCRIBE_STRUCT(DeviceDesc, (),
                      (userId, lastSelect, dateSelect, type, name, sensorModel, address, sn, channelsCount))

struct DevicesList {
    std::vector<DeviceDesc> deviceDescs;
};
BOOST_DESCRIBE_STRUCT(DevicesList, (), (deviceDescs))

} // namespace records
