#include "device_sdk/Platform.h"

namespace device_sdk {

PlatformType Platform::Type() {
    return TypeOf(engine::ThisSystem(), engine::ThisArchitecture());
}

PlatformType Platform::TypeOf(engine::HostSystem system, engine::ProcessArchitecture architecture) {
    return PlatformType(engine::PlatformCode(system, architecture));
}

} // namespace device_sdk
