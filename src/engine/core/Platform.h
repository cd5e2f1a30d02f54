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

/// The numbers by which makers of native libraries tell platforms apart.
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
    Default ///< any other; names a library file, is never detected
};

/// Where the program runs, as far as it decides which library file serves. What is not supported is a
/// std::runtime_error.
class Platform {
public:
    /// Detected once.
    static PlatformType Type();

    static PlatformType DetectPlatform(HostSystem system = ThisSystem(),
                                       ProcessArchitecture architecture = ThisArchitecture());
    static PlatformType DetectWindowsArch(ProcessArchitecture architecture = ThisArchitecture());
    static PlatformType DetectLinuxArch(ProcessArchitecture architecture = ThisArchitecture());
    static PlatformType DetectAndroidArch(ProcessArchitecture architecture = ThisArchitecture());

    /// The folder of the program's own code.
    static std::string GetApplicationRoot();

    /// Asks the system itself; the detection does without these.
    static bool CheckIsAndroid();
    static PlatformType GetAndroidABI();
    static PlatformType CheckiOS();
    static int32_t sysctlbyname(const std::string& property, void* output, size_t* oldLen, void* newp, size_t newlen);
};

/// `PATH` with the folder of our libraries in front, written as that platform writes it.
std::string PathWithLibraries(PlatformType type, const std::string& root, const std::string& path);

/// Where programs are found by `PATH`, our libraries come first from here on.
void PutLibrariesOnPath(PlatformType type);

} // namespace engine
