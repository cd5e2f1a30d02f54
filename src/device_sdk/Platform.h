#pragma once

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

enum class RuntimeSystem { Windows, MacOS, IPhone, Android, Linux, Other };
enum class RuntimeArchitecture { X86, X64, Arm, Arm64, Other };

/// Where the program runs, as far as it decides which library file serves.
class Platform {
public:
    static PlatformType Type();

    /// Throws std::runtime_error for what the sensor library doesn't support.
    static PlatformType TypeOf(RuntimeSystem system, RuntimeArchitecture architecture);
};

} // namespace device_sdk
