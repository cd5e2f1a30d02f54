#pragma once

#include <atomic>
#include <memory>
#include <mutex>

namespace framework {

/// Base class for singletons, which are created on first use. Derive T from Singleton<T>.
template <class T>
class Singleton {
public:
    virtual ~Singleton() = default;
    Singleton(const Singleton&) = delete;

    /// Returns the instance, and creates it on first use. Can be called on any thread.
    static T& Instance() {
        if (T* existing = instance.load(std::memory_order_acquire))
            return *existing;
        std::lock_guard lock(mutex);
        if (!instance)
            instance = new T();
        return *instance;
    }

    /// Discards this instance, so that Instance() creates a new one. The old one exists until the next Shutdown(),
    /// because one of its own methods may have called this function.
    virtual void Shutdown() {
        std::lock_guard lock(mutex);
        if (T* old = instance.exchange(nullptr))
            formerInstance.reset(old);
    }

protected:
    Singleton() = default;

private:
    // The instance isn't destroyed at exit, because threads of the sensor library may still use it.
    static inline std::atomic<T*> instance = nullptr;
    static inline std::recursive_mutex mutex;
    static inline std::unique_ptr<T> formerInstance;
};

} // namespace framework
