#pragma once

namespace device_sdk {

/// An object that owns resources of the sensor library. Dispose() releases them, and may be called repeatedly. The
/// destructor releases them too.
class IDisposable {
public:
    virtual ~IDisposable() = default;
    virtual void Dispose() = 0;
};

} // namespace device_sdk
