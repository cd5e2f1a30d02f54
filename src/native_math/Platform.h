#pragma once

#include "engine/core/HostPlatform.h"

#include <cstddef>
#include <cstdint>
#include <string>

namespace native_math {

enum class NativePlatformType : int32_t {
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
    LinuxArm64,
    Default ///< any other; names a library file, is never detected
};

using engine::HostSystem;
using engine::ProcessArchitecture;

/// Name and version of the system, as it describes itself.
std::string SystemDescription();

/// Where the program runs, as far as it decides which library file serves. What is not supported is a
/// std::runtime_error.
class Platform {
public:
    /// Detected once.
    static NativePlatformType Type();

    static NativePlatformType DetectPlatform(HostSystem system = engine::ThisSystem(),
                                             ProcessArchitecture architecture = engine::ThisArchitecture());
    static NativePlatformType DetectWindowsArch(ProcessArchitecture architecture = engine::ThisArchitecture());
    static NativePlatformType DetectLinuxArch(ProcessArchitecture architecture = engine::ThisArchitecture());
    static NativePlatformType DetectAndroidArch(ProcessArchitecture architecture = engine::ThisArchitecture());

    /// Asks the system itself; the detection does without these.
    static bool CheckIsAndroid();
    static NativePlatformType GetAndroidABI();
    static NativePlatformType CheckiOS();
    static int32_t sysctlbyname(const std::string& property, void* output, size_t* oldLen, void* newp, size_t newlen);
};

} // namespace native_math
