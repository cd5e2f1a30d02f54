#pragma once

#include "engine/core/HostPlatform.h"

#include <cstdint>

namespace device_sdk {

enum class PlatformType : int32_t {
    WinX86,
    WinX64,
    WinArm,
    WinArm64,
    OSX,
    iOS,
    AndroidARMv7,
    AndroidARMv8,
    AndroidX86,
    AndroidX64,
    LinuxX86,
    LinuxX64,
    LinuxArm,
    LinuxArm64
};

/// Where the program runs, as far as it decides which library file serves.
class Platform {
public:
    static PlatformType Type();

    /// Throws std::runtime_error for what the sensor library doesn't support.
    static PlatformType TypeOf(engine::HostSystem system, engine::ProcessArchitecture architecture);
};

} // namespace device_sdk
