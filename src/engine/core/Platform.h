#pragma once

#include <cstddef>
#include <cstdint>
#include <string>

namespace engine {

enum class HostSystem { Windows, MacOS, IPhone, Android, Linux, Other };
enum class ProcessArchitecture { X86, X64, Arm, Arm64, Other };

HostSystem ThisSystem();
ProcessArchitecture ThisArchitecture();

/// Name and version of the system, as it describes itself.
std::string SystemDescription();

/// Platform numbers as native libraries use them.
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
    LinuxArm64,
    Default ///< any other platform; selects a library file, but is never detected
};

/// Detects the platform, which decides on the library file to load. Throws std::runtime_error for an unsupported one.
class Platform {
public:
    /// Detects the platform on the first call, and remembers it.
    static PlatformType Type();

    static PlatformType DetectPlatform(HostSystem system = ThisSystem(),
                                       ProcessArchitecture architecture = ThisArchitecture());
    static PlatformType DetectWindowsArch(ProcessArchitecture architecture = ThisArchitecture());
    static PlatformType DetectLinuxArch(ProcessArchitecture architecture = ThisArchitecture());
    static PlatformType DetectAndroidArch(ProcessArchitecture architecture = ThisArchitecture());

    /// The folder of the running program.
    static std::string GetApplicationRoot();

    /// These query the system. DetectPlatform() doesn't use them.
    static bool CheckIsAndroid();
    static PlatformType GetAndroidABI();
    static PlatformType CheckiOS();
    static int32_t sysctlbyname(const std::string& property, void* output, size_t* oldLen, void* newp, size_t newlen);
};

/// Returns `path`, a value of `PATH`, with the folder of our libraries put first, in the platform's notation.
std::string PathWithLibraries(PlatformType type, const std::string& root, const std::string& path);

/// Puts the folder of our libraries first in `PATH`, on Windows and Linux.
void PutLibrariesOnPath(PlatformType type);

} // namespace engine
