#pragma once

#include "cloud/ConfigCacheData.h"

#include <algorithm>
#include <vector>

namespace cloud {

/// Caches the last list that was read from the user's records.
template <class T>
using DatabaseCacheData = ConfigCacheData<std::vector<T>>;

/// A list cache that also accepts single records.
template <class T>
class AddableDatabaseCacheData : public DatabaseCacheData<T> {
public:
    engine::Callback<const T&> onItemAdded;

    /// Appends the record, after removing an equal one.
    void AddItem(const T& item) {
        auto& data = this->data;
        if (const auto equal = std::ranges::find(data, item); equal != data.end())
            data.erase(equal);
        data.push_back(item);
        onItemAdded(item);
    }
};

} // namespace cloud
