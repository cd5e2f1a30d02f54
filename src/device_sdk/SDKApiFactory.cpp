#include "device_sdk/SDKApiFactory.h"

#include "device_sdk/SDKApi.h"
#include "device_sdk/SDKException.h"
#include "engine/core/Files.h"

#include <atomic>
#include <sys/utsname.h>

namespace device_sdk {

static std::atomic<ISDKApi*> replacement = nullptr;

/// The person's own folders stay behind ours, each as it was.
static void PutLibrariesOnPath() {
    try {
        auto folder = engine::NativeLibrary::Folder().string();
        auto before = engine::GetEnvironment("PATH").value_or("");
        engine::SetEnvironment("PATH", before.empty() ? folder : folder + ":" + before);
    } catch (const std::exception&) {
        // The libraries are found by their own path as well.
    }
}

static std::string SystemDescription() {
    utsname name = {};
    uname(&name);
    return std::string(name.sysname) + " " + name.release + " " + name.version;
}

std::string SDKApiFactory::LibraryName(PlatformType type) {
    switch (type) {
    case PlatformType::WinX86:
        return "synaptasdk2-x32";
    case PlatformType::WinX64:
        return "synaptasdk2-x64";
    case PlatformType::WinArm:
        return "synaptasdk2-arm";
    case PlatformType::WinArm64:
        return "synaptasdk2-arm64";
    case PlatformType::LinuxArm:
    case PlatformType::LinuxArm64:
        throw std::runtime_error("[OSDescription]:[" + SystemDescription() + "]");
    default:
        return "synaptasdk2";
    }
}

struct Choice {
    std::unique_ptr<ISDKApi> api;
    std::exception_ptr error;
};

static Choice Choose() {
    try {
        auto type = Platform::Type();
        PutLibrariesOnPath();
        return {std::make_unique<SDKApi>(SDKApiFactory::LibraryName(type)), nullptr};
    } catch (...) {
        return {nullptr, std::current_exception()};
    }
}

ISDKApi& SDKApiFactory::Inst() {
    if (auto* other = replacement.load())
        return *other;
    static auto* choice = new Choice(Choose());
    if (choice->error)
        std::rethrow_exception(choice->error);
    return *choice->api;
}

void SDKApiFactory::Replace(ISDKApi* api) {
    replacement = api;
}

void SDKApiFactory::ThrowIfError(const OpStatus& status, uint8_t result) {
    if (result && status.Success)
        return;
    throw SDKException("[Error]:[" + std::to_string(status.Error) + "] [" + status.ErrorMsg + "]", status.Error);
}

} // namespace device_sdk
