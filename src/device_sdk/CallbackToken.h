#pragma once

#include "device_sdk/IDisposable.h"

#include <cstdint>
#include <memory>

namespace device_sdk {

/// The number by which the library's callbacks find an object. It means nothing once it is closed or the object gone.
class CallbackToken {
public:
    void Open(std::weak_ptr<IDisposable> object);
    void Close();
    uintptr_t Value() const { return value; }

    /// The object that the library's user data stands for, kept alive by whoever asks; none for a closed token or an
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
