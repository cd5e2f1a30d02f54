#pragma once

#include "device_sdk/ISDKApi.h"
#include "engine/core/Platform.h"

namespace device_sdk {

/// Selects the sensor library for this process, once.
class SDKApiFactory {
public:
    /// Throws at every call if there is no library for this platform.
    static ISDKApi& Inst();
    /// Replaces the library in tests. Null restores the selected one.
    static void Replace(ISDKApi* api);

    /// Returns the name of the library file for a platform.
    static std::string LibraryName(engine::PlatformType type);

    /// Throws an SDKException unless the call succeeded.
    static void ThrowIfError(const OpStatus& status, uint8_t result);
};

} // namespace device_sdk
