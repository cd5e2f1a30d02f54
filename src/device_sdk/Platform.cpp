#include "device_sdk/Platform.h"

#include <stdexcept>
#include <string>

namespace device_sdk {

static constexpr RuntimeSystem thisSystem =
#if defined(_WIN32)
    RuntimeSystem::Windows;
#elif defined(__ANDROID__)
    RuntimeSystem::Android;
#elif defined(__linux__)
    RuntimeSystem::Linux;
#elif defined(__APPLE__)
    RuntimeSystem::MacOS;
#else
    RuntimeSystem::Other;
#endif

static constexpr RuntimeArchitecture thisArchitecture =
#if defined(__x86_64__)
    RuntimeArchitecture::X64;
#elif defined(__i386__)
    RuntimeArchitecture::X86;
#elif defined(__aarch64__)
    RuntimeArchitecture::Arm64;
#elif defined(__arm__)
    RuntimeArchitecture::Arm;
#else
    RuntimeArchitecture::Other;
#endif

PlatformType Platform::Type() {
    return TypeOf(thisSystem, thisArchitecture);
}

static void RequireArchitecture(RuntimeArchitecture architecture, const char* system) {
    if (architecture == RuntimeArchitecture::Other)
        throw std::runtime_error("Current architecture is not supported by the SDK for " + std::string(system) + ".");
}

PlatformType Platform::TypeOf(RuntimeSystem system, RuntimeArchitecture architecture) {
    using enum PlatformType;
    switch (system) {
    case RuntimeSystem::MacOS:
        return OSX;
    case RuntimeSystem::IPhone:
        return iOS;
    case RuntimeSystem::Windows:
        RequireArchitecture(architecture, "Windows");
        return PlatformType(int(WinX86) + int(architecture));
    case RuntimeSystem::Linux:
        RequireArchitecture(architecture, "Linux");
        return PlatformType(int(LinuxX86) + int(architecture));
    case RuntimeSystem::Android: {
        RequireArchitecture(architecture, "Android");
        constexpr PlatformType types[] = {AndroidX86, AndroidX64, AndroidARMv7, AndroidARMv8};
        return types[int(architecture)];
    }
    default:
        throw std::runtime_error("Current platform is not supported by the SDK");
    }
}

} // namespace device_sdk
