#pragma once

#include "engine/core/Event.h"

namespace cloud {

/// Caches the last value that was read from the backend. IsDirty() returns true if no value has been read yet, or if
/// the value is out of date.
template <class T>
class ConfigCacheData {
public:
    engine::Event<> OnReSave; ///< raised after ReSave() has stored a new value

    bool IsDirty() const { return dirty; }
    void SetDirty(bool value) { dirty = value; }
    T Data() const { return data; }

    void Clear() {
        dirty = true;
        data = {};
    }

    void ReSave(T item) {
        data = std::move(item);
        dirty = false;
        OnReSave.Raise();
    }

protected:
    T data{};

private:
    bool dirty = true;
};

} // namespace cloud
