#pragma once

#include "device_sdk/ISDKApi.h"

/// Between the amplifier's settings as the application sees them and as the library takes them.
namespace device_sdk {

Veltra2AmplifierParam FromLibrary(const Veltra2AmplifierParamNative& amplifier);
Veltra2AmplifierParamNative ForLibrary(const Veltra2AmplifierParam& amplifier);

} // namespace device_sdk
