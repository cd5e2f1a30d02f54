#pragma once

#include "device_sdk/ISDKApi.h"
#include "engine/core/Platform.h"

namespace device_sdk {

/// Provides the sensor library for the current platform.
class SDKApiFactory {
public:
    /// Returns the sensor library. Throws if there is none for this platform.
    static ISDKApi& Inst();
    /// Replaces the library in tests. Null restores the original one.
    static void Replace(ISDKApi* api);

    /// Returns the name of the shared library for a platform.
    static std::string LibraryName(engine::PlatformType type);

    /// Throws an SDKException if `status` or `result` indicates that a library call failed.
    static void ThrowIfError(const OpStatus& status, uint8_t result);
};

} // namespace device_sdk
