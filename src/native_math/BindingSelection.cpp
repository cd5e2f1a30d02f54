#include "native_math/BindingSelection.h"

#include "engine/core/Files.h"

#include <stdexcept>

namespace native_math {

std::string ApplicationRoot() {
    return engine::ExecutableFolder().string();
}

std::string PathWithLibraries(NativePlatformType type, const std::string& root, const std::string& path) {
    if (type <= NativePlatformType::WinArm64)
        return root + "\\libs\\windows;" + path;
    auto folder = (std::filesystem::path(root).parent_path() / "lib").string();
    // An empty entry would stand for the working directory.
    return path.empty() ? folder : folder + ":" + path;
}

size_t SelectBinding(NativePlatformType type) {
    bool windows = type <= NativePlatformType::WinArm64;
    bool desktop = windows || (type >= NativePlatformType::LinuxX86 && type <= NativePlatformType::LinuxArm64);
    if (desktop) {
        try {
            auto path = engine::GetEnvironment("PATH").value_or("");
            engine::SetEnvironment("PATH", PathWithLibraries(type, ApplicationRoot(), path));
        } catch (const std::exception&) {
            // The libraries are found by their own path as well.
        }
    }
    if (type > NativePlatformType::LinuxX64)
        throw std::runtime_error("[OSDescription]:[" + SystemDescription() + "]");
    return size_t(type);
}

} // namespace native_math
