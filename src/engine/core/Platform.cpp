#include "engine/core/Platform.h"

#include "engine/core/Files.h"

#include <array>
#include <atomic>
#include <cstdio>
#include <dlfcn.h>
#include <fcntl.h>
#include <spawn.h>
#include <stdexcept>
#include <sys/utsname.h>
#include <sys/wait.h>
#include <system_error>
#include <unistd.h>
#include <vector>

namespace engine {

HostSystem ThisSystem() {
#if defined(_WIN32)
    return HostSystem::Windows;
#elif defined(__ANDROID__) || (defined(__linux__) && defined(__aarch64__))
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

std::string SystemDescription() {
    utsname name = {};
    uname(&name);
    return std::string(name.sysname) + " " + name.release + " " + name.version;
}

PlatformType Platform::Type() {
    static std::atomic<int> known = -1;
    if (known < 0)
        known = int(DetectPlatform());
    return PlatformType(known.load());
}

static int ArchitectureIndexOrThrow(ProcessArchitecture architecture, const char* system) {
    if (architecture == ProcessArchitecture::Other)
        throw std::runtime_error("Current architecture is not supported by the SDK for " + std::string(system) + ".");
    return int(architecture);
}

PlatformType Platform::DetectWindowsArch(ProcessArchitecture architecture) {
    return PlatformType(int(PlatformType::WinX86) + ArchitectureIndexOrThrow(architecture, "Windows"));
}

PlatformType Platform::DetectLinuxArch(ProcessArchitecture architecture) {
    return PlatformType(int(PlatformType::LinuxX86) + ArchitectureIndexOrThrow(architecture, "Linux"));
}

PlatformType Platform::DetectAndroidArch(ProcessArchitecture architecture) {
    using enum PlatformType;
    constexpr std::array types{AndroidX86, AndroidX64, AndroidARMv7, AndroidARMv8};
    return types[ArchitectureIndexOrThrow(architecture, "Android")];
}

PlatformType Platform::DetectPlatform(HostSystem system, ProcessArchitecture architecture) {
    switch (system) {
    case HostSystem::MacOS:
        return PlatformType::OSX;
    case HostSystem::IPhone:
        return PlatformType::iOS;
    case HostSystem::Windows:
        return DetectWindowsArch(architecture);
    case HostSystem::Android:
        return DetectAndroidArch(architecture);
    case HostSystem::Linux:
        return DetectLinuxArch(architecture);
    default:
        throw std::runtime_error("Current platform is not supported by the SDK");
    }
}

std::string Platform::GetApplicationRoot() {
    return ExecutableFolder().string();
}

/// Reads a system property with the Android command `getprop`. Throws std::system_error if the command is missing.
static std::string ReadAndroidProperty(const char* property) {
    std::array<int, 2> ends;
    if (pipe2(ends.data(), O_CLOEXEC) != 0)
        throw std::system_error(errno, std::generic_category());
    posix_spawn_file_actions_t actions;
    posix_spawn_file_actions_init(&actions);
    posix_spawn_file_actions_adddup2(&actions, ends[1], STDOUT_FILENO);
    std::array<char*, 3> arguments{const_cast<char*>("getprop"), const_cast<char*>(property), nullptr};
    pid_t process = 0;
    int error = posix_spawnp(&process, arguments[0], &actions, nullptr, arguments.data(), environ);
    posix_spawn_file_actions_destroy(&actions);
    close(ends[1]);

    std::string output;
    std::array<char, 256> part;
    for (ssize_t count; !error && (count = read(ends[0], part.data(), part.size())) > 0;)
        output.append(part.data(), count);
    close(ends[0]);
    if (error)
        throw std::system_error(error, std::generic_category());
    waitpid(process, nullptr, 0);
    return output;
}

bool Platform::CheckIsAndroid() {
    try {
        return !ReadAndroidProperty("ro.build.user").empty();
    } catch (const std::exception&) {
        return false;
    }
}

static PlatformType ParseAndroidABI(const std::string& output) {
    constexpr const char* space = " \t\r\n\f\v";
    auto first = output.find_first_not_of(space);
    auto name = first == output.npos ? "" : output.substr(first, output.find_last_not_of(space) + 1 - first);
    if (name == "arm64-v8a")
        return PlatformType::AndroidARMv8;
    if (name == "armeabi-v7a")
        return PlatformType::AndroidARMv7;
    if (name == "x86")
        return PlatformType::AndroidX86;
    if (name == "x86_64")
        return PlatformType::AndroidX64;
    throw std::runtime_error("Unrecognized platform string: " + output);
}

PlatformType Platform::GetAndroidABI() {
    try {
        return ParseAndroidABI(ReadAndroidProperty("ro.product.cpu.abi"));
    } catch (const std::exception& error) {
        throw std::runtime_error("Can't determine Android ABI: " + std::string(error.what()));
    }
}

PlatformType Platform::CheckiOS() {
    size_t length = 0;
    sysctlbyname("hw.machine", nullptr, &length, nullptr, 0);
    std::vector<char> buffer(length + 1);
    sysctlbyname("hw.machine", buffer.data(), &length, nullptr, 0);
    std::string hardware = buffer.data();
    std::printf("[CheckSystem] Hardware is %s\n", hardware.c_str());
    bool phone = hardware.find("iPhone") != hardware.npos || hardware.find("iPad") != hardware.npos;
    return phone ? PlatformType::iOS : PlatformType::OSX;
}

int32_t Platform::sysctlbyname(const std::string& property, void* output, size_t* oldLen, void* newp, size_t newlen) {
    using Function = int(const char*, void*, size_t*, void*, size_t);
    auto* function = reinterpret_cast<Function*>(dlsym(RTLD_DEFAULT, "sysctlbyname"));
    if (!function)
        throw std::runtime_error("The system has no entry point sysctlbyname");
    return function(property.c_str(), output, oldLen, newp, newlen);
}

std::string PathVariableWithLibraries(PlatformType type, const std::string& root, const std::string& path) {
    if (type <= PlatformType::WinArm64)
        return root + "\\libs\\windows;" + path;
    auto folder = (std::filesystem::path(root).parent_path() / "lib").string();
    // An empty entry in PATH would mean the working directory, so don't add one.
    return path.empty() ? folder : folder + ":" + path;
}

void PutLibrariesOnPath(PlatformType type) {
    bool isWindows = type <= PlatformType::WinArm64;
    bool isLinux = type >= PlatformType::LinuxX86 && type <= PlatformType::LinuxArm64;
    if (!isWindows && !isLinux)
        return;
    try {
        auto path = GetEnvironment("PATH").value_or("");
        SetEnvironment("PATH", PathVariableWithLibraries(type, Platform::GetApplicationRoot(), path));
    } catch (const std::exception&) {
        // Ignore the error, because the application can also load its libraries by their full path.
    }
}

} // namespace engine
