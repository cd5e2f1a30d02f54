#pragma once

#include <boost/describe.hpp>

#include <cstdint>

namespace records {

/// The mains frequency that is filtered out of the signal.
enum class EDeviceSignalFilterType : int32_t {
    NONE = 0,
    BS_HZ50 = 1,
    BS_HZ60 = 2,
};
BOOST_DESCRIBE_ENUM(EDeviceSignalFilterType, NONE, BS_HZ50, BS_HZ60)

} // namespace records
