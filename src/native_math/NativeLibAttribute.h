#pragma once

#include "engine/core/Platform.h"

#include <array>
#include <span>
#include <string_view>

namespace native_math {

using NativePlatformType = engine::PlatformType;

/// The file name of a library, and the platforms on which it has that name.
struct NativeLibAttribute {
    std::string_view LibName;
    std::span<const NativePlatformType> Platform;
};

struct LibNamePropvider {
    static constexpr std::string_view LibName = "quintlib";
    static constexpr std::string_view LibNameiOS = "__Internal";
    static constexpr std::string_view LibNameWin32 = "quintlib-x86";
    static constexpr std::string_view LibNameWin64 = "quintlib-x64";
    static constexpr std::string_view LibNameWinArm = "quintlib-arm";
    static constexpr std::string_view LibNameWinArm64 = "quintlib-arm64";
};

struct LxLibNamePropvider {
    static constexpr std::string_view LibName = "lorvex";
    static constexpr std::string_view LibNameiOS = "__Internal";
    static constexpr std::string_view LibNameWin32 = "lorvex-x86";
    static constexpr std::string_view LibNameWin64 = "lorvex-x64";
    static constexpr std::string_view LibNameWinArm = "lorvex-arm";
    static constexpr std::string_view LibNameWinArm64 = "lorvex-arm64";
};

template <NativePlatformType... types>
inline constexpr std::array<NativePlatformType, sizeof...(types)> platforms{types...};

/// Returns the file names of a library for all platforms. `Names` is a struct that contains these names.
template <class Names>
constexpr std::array<NativeLibAttribute, 7> LibraryFiles() {
    using enum NativePlatformType;
    return {{{Names::LibNameWin32, platforms<WinX86>},
             {Names::LibNameWin64, platforms<WinX64>},
             {Names::LibNameWinArm, platforms<WinArm>},
             {Names::LibNameWinArm64, platforms<WinArm64>},
             {Names::LibNameiOS, platforms<iOS>},
             {Names::LibName, platforms<AndroidARMv7, AndroidARMv8, AndroidX86, AndroidX64, OSX, LinuxX64, LinuxX86>},
             {Names::LibName, platforms<Default>}}};
}

template <class Names>
constexpr std::string_view LibraryFile(NativePlatformType type) {
    for (auto& file : LibraryFiles<Names>()) {
        for (auto each : file.Platform) {
            if (each == type)
                return file.LibName;
        }
    }
    return {};
}

} // namespace native_math
