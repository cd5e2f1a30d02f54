#pragma once

#include <boost/describe.hpp>

#include <cstdint>

namespace records {

/// Sensor families, numbered as in the sensor library.
enum class EDeviceType : int32_t {
    Unknown = 0,
    LEMiotra = 1,
    LEPinnet = 2,
    LEVeltra = 3,
    LEVeltraBlack = 4,
    LEHeadband = 11,
    LEMiotraNext = 15,
    LEVeltra2 = 18,
    LEVeltraPro = 19,
    LEVeltraSorel = 20,
};
BOOST_DESCRIBE_ENUM(EDeviceType, Unknown, LEMiotra, LEPinnet, LEVeltra, LEVeltraBlack, LEHeadband, LEMiotraNext,
                    LEVeltra2, LEVeltraPro, LEVeltraSorel)

} // namespace records
