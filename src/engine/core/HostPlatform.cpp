#include "engine/core/HostPlatform.h"

#include <array>
#include <stdexcept>
#include <string>

namespace engine {

HostSystem ThisSystem() {
#if defined(_WIN32)
    return HostSystem::Windows;
#elif defined(__ANDROID__)
    return HostSystem::Android;
#elif defined(__linux__)
    return HostSystem::Linux;
#elif defined(__APPLE__)
    return HostSystem::MacOS;
#else
    return HostSystem::Other;
#endif
}

ProcessArchitecture ThisArchitecture() {
#if defined(__x86_64__)
    return ProcessArchitecture::X64;
#elif defined(__i386__)
    return ProcessArchitecture::X86;
#elif defined(__aarch64__)
    return ProcessArchitecture::Arm64;
#elif defined(__arm__)
    return ProcessArchitecture::Arm;
#else
    return ProcessArchitecture::Other;
#endif
}

static int Supported(ProcessArchitecture architecture, const char* system) {
    if (architecture == ProcessArchitecture::Other)
        throw std::runtime_error("Current architecture is not supported by the SDK for " + std::string(system) + ".");
    return int(architecture);
}

int PlatformCode(HostSystem system, ProcessArchitecture architecture) {
    constexpr int windows = 0, osx = 4, ios = 5, linux = 10;
    constexpr std::array android{8, 9, 6, 7}; // in the order of the architectures
    switch (system) {
    case HostSystem::MacOS:
        return osx;
    case HostSystem::IPhone:
        return ios;
    case HostSystem::Windows:
        return windows + Supported(architecture, "Windows");
    case HostSystem::Android:
        return android[Supported(architecture, "Android")];
    case HostSystem::Linux:
        return linux + Supported(architecture, "Linux");
    default:
        throw std::runtime_error("Current platform is not supported by the SDK");
    }
}

} // namespace engine
