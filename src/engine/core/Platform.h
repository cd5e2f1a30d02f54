#pragma once

#include <cstddef>
#include <cstdint>
#include <string>

namespace engine {

enum class HostSystem { Windows, MacOS, IPhone, Android, Linux, Other };
enum class ProcessArchitecture { X86, X64, Arm, Arm64, Other };

/// Returns the operating system for which the program was compiled. On 64-bit ARM, Linux counts as Android, the
/// simulated phone's system, because the interfaces of the native libraries support Linux only on x86.
HostSystem ThisSystem();
ProcessArchitecture ThisArchitecture();

/// Returns the system's name and version, as `uname` reports them.
std::string SystemDescription();

/// Combinations of operating system and processor. Keep the order, because other code uses the values as array indexes
/// and in comparisons such as `type <= WinArm64`.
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
    Default ///< any other platform; only for selecting a library file, never returned by DetectPlatform()
};

/// Detects the platform, which determines the native libraries to load. Throws std::runtime_error if it is unsupported.
class Platform {
public:
    /// Returns the platform. It is detected only once.
    static PlatformType Type();

    static PlatformType DetectPlatform(HostSystem system = ThisSystem(),
                                       ProcessArchitecture architecture = ThisArchitecture());
    static PlatformType DetectWindowsArch(ProcessArchitecture architecture = ThisArchitecture());
    static PlatformType DetectLinuxArch(ProcessArchitecture architecture = ThisArchitecture());
    static PlatformType DetectAndroidArch(ProcessArchitecture architecture = ThisArchitecture());

    /// Returns the folder of the running program.
    static std::string GetApplicationRoot();

    // The following functions are currently unused, except in tests. They detect the platform by examining the running
    // system, whereas DetectPlatform() returns the platform for which the program was compiled.

    static bool CheckIsAndroid();
    static PlatformType GetAndroidABI();
    static PlatformType CheckiOS();
    static int32_t sysctlbyname(const std::string& property, void* output, size_t* oldLen, void* newp, size_t newlen);
};

/// Returns `path`, a value of the environment variable PATH, with the application's library folder added to the front.
/// `root` is the folder of the running program.
std::string PathVariableWithLibraries(PlatformType type, const std::string& root, const std::string& path);

/// Adds the application's library folder to the front of PATH on Windows and Linux.
void PutLibrariesOnPath(PlatformType type);

} // namespace engine
