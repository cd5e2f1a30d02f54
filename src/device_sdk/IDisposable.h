#pragma once

namespace device_sdk {

/// An object that owns resources of the sensor library. Releases them in Dispose() or with the last reference to the
/// object. Dispose() may be called repeatedly.
class IDisposable {
public:
    virtual ~IDisposable() = default;
    virtual void Dispose() = 0;
};

} // namespace device_sdk
