#include "device_sdk/SDKApiFactory.h"

#include "device_sdk/SDKApi.h"
#include "device_sdk/SDKException.h"

#include <atomic>

namespace device_sdk {

using engine::PlatformType;

static std::atomic<ISDKApi*> replacement = nullptr;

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
        throw std::runtime_error("[OSDescription]:[" + engine::SystemDescription() + "]");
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
        auto type = engine::Platform::Type();
        engine::PutLibrariesOnPath(type);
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
