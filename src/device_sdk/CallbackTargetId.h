#pragma once

#include "device_sdk/IDisposable.h"

#include <cstdint>
#include <memory>

namespace device_sdk {

/// Identifies an object in callbacks from the sensor library. The library gets a number instead of a pointer, so a late
/// callback can't access a destroyed object.
class CallbackTargetId {
public:
    void Register(std::weak_ptr<IDisposable> object);
    void Unregister();
    uintptr_t Value() const { return value; }

    /// Returns the object that belongs to a callback's user data. Returns null if the object was unregistered or
    /// destroyed, or isn't a T.
    template <class T>
    static std::shared_ptr<T> Resolve(const void* user) {
        return std::dynamic_pointer_cast<T>(Find(reinterpret_cast<uintptr_t>(user)));
    }

private:
    static std::shared_ptr<IDisposable> Find(uintptr_t value);

    uintptr_t value = 0;
};

} // namespace device_sdk
