#pragma once

#include "device_sdk/ISDKApi.h"
#include "engine/core/NativeLibrary.h"

namespace device_sdk {

/// Calls the functions of a shared library, which is loaded on the first call.
class SDKApi : public ISDKApi {
public:
    explicit SDKApi(std::string libraryName) : LibNameOS(std::move(libraryName)), library(LibNameOS) {}

#define SDK_COMMAND(Name, entry) uint8_t Name(SdkHandle handle, OpStatus& status) override;
#define SDK_READ(Name, entry, Type) uint8_t Name(SdkHandle sensor, Type& value, OpStatus& status) override;
#define SDK_WRITE(Name, entry, Type) uint8_t Name(SdkHandle sensor, Type value, OpStatus& status) override;
#define SDK_COUNT(Name, entry) int32_t Name(SdkHandle sensor) override;
#define SDK_TEST(Name, entry, Result, Type) Result Name(SdkHandle sensor, Type value) override;
#define SDK_RELEASE(Name, entry) void Name(SdkHandle handle) override;
#define SDK_CALLBACK(Name, Type)                                                                                       \
    uint8_t Add##Name(SdkHandle handle, Type callback, SdkHandle& registration, uintptr_t user, OpStatus& status)      \
        override;                                                                                                      \
    void Remove##Name(SdkHandle registration) override;
#define SDK_OPERATION(Result, Name, Parameters) Result Name Parameters override;
#include "device_sdk/SDKOperations.inc"

    const std::string LibNameOS;

private:
    engine::NativeLibrary library;
};

} // namespace device_sdk
