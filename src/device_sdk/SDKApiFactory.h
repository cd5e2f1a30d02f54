#pragma once

#include "device_sdk/ISDKApi.h"
#include "engine/core/Platform.h"

namespace device_sdk {

/// Chooses the sensor library for this process, once.
class SDKApiFactory {
public:
    /// Throws, now and at every later call, when there is none for this platform.
    static ISDKApi& Inst();
    /// Another one from here on, for tests; null returns to the choice.
    static void Replace(ISDKApi* api);

    /// The name of the library file for a platform.
    static std::string LibraryName(engine::PlatformType type);

    /// Throws an SDKException unless the call succeeded.
    static void ThrowIfError(const OpStatus& status, uint8_t result);
};

} // namespace device_sdk
