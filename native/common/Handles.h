#pragma once

#include <atomic>
#include <cstdint>
#include <memory>
#include <mutex>
#include <shared_mutex>
#include <unordered_map>

namespace native {

/// Maps the handles of a C interface to objects of one class. Handles are never reused, so a freed handle is detected.
/// Calls on the same object are serialised. An object freed during a call lives until the call ends.
template <class T>
class Handles {
public:
    void* Add(std::shared_ptr<T> object) {
        auto entry = std::make_shared<Entry>(std::move(object));
        std::lock_guard lock(mutex);
        objects.emplace(++last, std::move(entry));
        return reinterpret_cast<void*>(last);
    }

    /// Removes an object. Returns false if the handle is unknown.
    bool Remove(void* handle) {
        std::shared_ptr<Entry> entry;
        std::lock_guard lock(mutex);
        auto found = objects.find(reinterpret_cast<uintptr_t>(handle));
        if (found == objects.end())
            return false;
        entry = std::move(found->second);
        objects.erase(found);
        return true;
    }

    /// Locks the object and calls `work` with it. Returns false if the handle is unknown.
    template <class Work>
    bool Use(void* handle, Work&& work) {
        auto entry = Find(handle);
        if (!entry)
            return false;
        std::lock_guard lock(entry->mutex);
        work(*entry->object);
        return true;
    }

    /// Returns the object without locking it, or null if the handle is unknown. The pointer is still valid after
    /// Remove().
    std::shared_ptr<T> Get(void* handle) {
        auto entry = Find(handle);
        return entry ? entry->object : nullptr;
    }

private:
    struct Entry {
        explicit Entry(std::shared_ptr<T> object) : object(std::move(object)) {}
        std::shared_ptr<T> object;
        std::mutex mutex;
    };

    std::shared_ptr<Entry> Find(void* handle) {
        std::shared_lock lock(mutex);
        auto found = objects.find(reinterpret_cast<uintptr_t>(handle));
        return found == objects.end() ? nullptr : found->second;
    }

    std::shared_mutex mutex;
    uintptr_t last = 0;
    std::unordered_map<uintptr_t, std::shared_ptr<Entry>> objects;
};

} // namespace native
