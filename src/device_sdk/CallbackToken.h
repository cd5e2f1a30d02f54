#pragma once

#include "device_sdk/IDisposable.h"

#include <cstdint>
#include <memory>

namespace device_sdk {

/// A number that the sensor library passes to callbacks to identify an object. Invalid once the token is closed or the
/// object destroyed.
class CallbackToken {
public:
    void Open(std::weak_ptr<IDisposable> object);
    void Close();
    uintptr_t Value() const { return value; }

    /// Returns the object for the user data of a callback, and keeps it alive. Returns null for an invalid token or an
    /// object of another class.
    template <class T>
    static std::shared_ptr<T> Resolve(const void* user) {
        return std::dynamic_pointer_cast<T>(Find(reinterpret_cast<uintptr_t>(user)));
    }

private:
    static std::shared_ptr<IDisposable> Find(uintptr_t value);

    uintptr_t value = 0;
};

} // namespace device_sdk
