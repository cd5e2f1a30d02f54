#include "native_math/Platform.h"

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

namespace native_math {

std::string SystemDescription() {
    utsname name = {};
    uname(&name);
    return std::string(name.sysname) + " " + name.release + " " + name.version;
}

NativePlatformType Platform::Type() {
    static std::atomic<int> known = -1;
    if (known < 0)
        known = int(DetectPlatform());
    return NativePlatformType(known.load());
}

NativePlatformType Platform::DetectPlatform(HostSystem system, ProcessArchitecture architecture) {
    return NativePlatformType(engine::PlatformCode(system, architecture));
}

NativePlatformType Platform::DetectWindowsArch(ProcessArchitecture architecture) {
    return DetectPlatform(HostSystem::Windows, architecture);
}

NativePlatformType Platform::DetectLinuxArch(ProcessArchitecture architecture) {
    return DetectPlatform(HostSystem::Linux, architecture);
}

NativePlatformType Platform::DetectAndroidArch(ProcessArchitecture architecture) {
    return DetectPlatform(HostSystem::Android, architecture);
}

/// What `getprop` prints for a property. No shell is involved.
static std::string GetProperty(const char* property) {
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
        return !GetProperty("ro.build.user").empty();
    } catch (const std::exception&) {
        return false;
    }
}

static NativePlatformType ParseAndroidABI(const std::string& output) {
    constexpr const char* space = " \t\r\n\f\v";
    auto first = output.find_first_not_of(space);
    auto name = first == output.npos ? "" : output.substr(first, output.find_last_not_of(space) + 1 - first);
    if (name == "arm64-v8a")
        return NativePlatformType::AndroidARMv8;
    if (name == "armeabi-v7a")
        return NativePlatformType::AndroidARMv7;
    if (name == "x86")
        return NativePlatformType::AndroidX86;
    if (name == "x86_64")
        return NativePlatformType::AndroidX64;
    throw std::runtime_error("Unrecognized platform string: " + output);
}

NativePlatformType Platform::GetAndroidABI() {
    try {
        return ParseAndroidABI(GetProperty("ro.product.cpu.abi"));
    } catch (const std::exception& error) {
        throw std::runtime_error("Can't determine Android ABI: " + std::string(error.what()));
    }
}

NativePlatformType Platform::CheckiOS() {
    size_t length = 0;
    sysctlbyname("hw.machine", nullptr, &length, nullptr, 0);
    std::vector<char> buffer(length + 1);
    sysctlbyname("hw.machine", buffer.data(), &length, nullptr, 0);
    std::string hardware = buffer.data();
    std::printf("[CheckSystem] Hardware is %s\n", hardware.c_str());
    bool phone = hardware.find("iPhone") != hardware.npos || hardware.find("iPad") != hardware.npos;
    return phone ? NativePlatformType::iOS : NativePlatformType::OSX;
}

int32_t Platform::sysctlbyname(const std::string& property, void* output, size_t* oldLen, void* newp, size_t newlen) {
    using Function = int(const char*, void*, size_t*, void*, size_t);
    auto* function = reinterpret_cast<Function*>(dlsym(RTLD_DEFAULT, "sysctlbyname"));
    if (!function)
        throw std::runtime_error("The system has no entry point sysctlbyname");
    return function(property.c_str(), output, oldLen, newp, newlen);
}

} // namespace native_math
