#pragma once

namespace device_sdk {

/// Holds something of the sensor library until it is told to let go, or until nobody holds it. Telling it twice is no
/// error.
class IDisposable {
public:
    virtual ~IDisposable() = default;
    virtual void Dispose() = 0;
};

} // namespace device_sdk
