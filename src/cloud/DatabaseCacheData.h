#pragma once

#include "engine/core/Event.h"

#include <algorithm>
#include <optional>
#include <vector>

namespace cloud {

/// The last list read from the cloud. While it is dirty, it is not, or no longer, what the server has.
template <class T>
class DatabaseCacheData {
public:
    engine::Event<> OnReSave; ///< at the end of every ReSave

    bool IsDirty() const { return dirty; }
    void SetDirty(bool value) { dirty = value; }
    std::vector<T> Data() const { return data; } ///< a copy

    void Clear() {
        dirty = true;
        data.clear();
    }

    /// The cache is clean afterwards; nothing is the same as an empty list.
    void ReSave(std::optional<std::vector<T>> items) {
        data = std::move(items).value_or(std::vector<T>());
        dirty = false;
        OnReSave.Raise();
    }

protected:
    std::vector<T> data;

private:
    bool dirty = true;
};

/// One that also takes single records, as they are fetched.
template <class T>
class AddableDatabaseCacheData : public DatabaseCacheData<T> {
public:
    engine::Callback<const T&> onItemAdded;

    /// Takes the place of an equal record, at the end of the list.
    void AddItem(const T& item) {
        auto& data = this->data;
        if (const auto equal = std::ranges::find(data, item); equal != data.end())
            data.erase(equal);
        data.push_back(item);
        onItemAdded(item);
    }
};

} // namespace cloud
