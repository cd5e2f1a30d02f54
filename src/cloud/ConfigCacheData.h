#pragma once

#include "engine/core/Event.h"

namespace cloud {

/// The last value read from the service. IsDirty() means that it hasn't been read yet or is out of date.
template <class T>
class ConfigCacheData {
public:
    engine::Event<> OnReSave; ///< at the end of every ReSave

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
