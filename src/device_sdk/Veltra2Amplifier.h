#pragma once

#include "device_sdk/ISDKApi.h"

/// Converts amplifier settings between the application's types and the sensor library's.
namespace device_sdk {

Veltra2AmplifierParam FromLibrary(const Veltra2AmplifierParamNative& amplifier);
Veltra2AmplifierParamNative ToLibrary(const Veltra2AmplifierParam& amplifier);

} // namespace device_sdk
