#include "engine/core/Platform.h"

#include "engine/core/Files.h"

#include <filesystem>
#include <gtest/gtest.h>

namespace engine {

using enum PlatformType;

static std::string Message(auto action) {
    try {
        action();
    } catch (const std::exception& error) {
        return error.what();
    }
    return "no error";
}

TEST(Platform, IsDetectedFromSystemAndArchitecture) {
    using enum ProcessArchitecture;
    EXPECT_EQ(Platform::DetectPlatform(HostSystem::MacOS, Other), OSX);
    EXPECT_EQ(Platform::DetectPlatform(HostSystem::Windows, X86), WinX86);
    EXPECT_EQ(Platform::DetectPlatform(HostSystem::Linux, Arm64), LinuxArm64);
    EXPECT_EQ(Platform::DetectPlatform(HostSystem::Android, Arm), AndroidARMv7);
    EXPECT_EQ(Platform::DetectPlatform(HostSystem::Android, X64), AndroidX64);
    EXPECT_EQ(Message([] { Platform::DetectPlatform(HostSystem::Linux, Other); }),
              "Current architecture is not supported by the SDK for Linux.");
    EXPECT_EQ(Message([] { Platform::DetectPlatform(HostSystem::Other, X64); }),
              "Current platform is not supported by the SDK");
}

TEST(Platform, KeepsEveryEntryOfTheSearchPath) {
    EXPECT_EQ(PathVariableWithLibraries(LinuxX64, "/opt/app/bin", "/home/me/bin:/bin"),
              "/opt/app/lib:/home/me/bin:/bin");
    EXPECT_EQ(PathVariableWithLibraries(LinuxX64, "/opt/app/bin", ""), "/opt/app/lib");
    EXPECT_EQ(PathVariableWithLibraries(WinX64, "C:\\app", ""), "C:\\app\\libs\\windows;");
}

TEST(Platform, ReadsTheAbiOfAndroid) {
    const std::filesystem::path folder = BUILD_FOLDER "/getprop"; // programs in /tmp may be forbidden
    auto path = GetEnvironment("PATH");
    SetEnvironment("PATH", folder.string() + ":" + path.value_or(""));
    EXPECT_FALSE(Platform::CheckIsAndroid());

    auto answer = [&](const std::string& text) {
        auto program = folder / "getprop";
        WriteFile(program, "#!/bin/sh\n[ \"$1\" = ro.product.cpu.abi ] && echo '" + text + "'\n");
        std::filesystem::permissions(program, std::filesystem::perms::owner_all);
    };
    answer("arm64-v8a");
    EXPECT_EQ(Platform::GetAndroidABI(), AndroidARMv8);
    answer("mips");
    EXPECT_EQ(Message([] { Platform::GetAndroidABI(); }),
              "Can't determine Android ABI: Unrecognized platform string: mips\n");

    SetEnvironment("PATH", path);
    std::filesystem::remove_all(folder);
}

} // namespace engine
