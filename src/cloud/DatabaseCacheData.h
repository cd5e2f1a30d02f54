#pragma once

#include "cloud/ConfigCacheData.h"

#include <algorithm>
#include <vector>

namespace cloud {

/// Caches a list of records that was read from the backend.
template <class T>
using DatabaseCacheData = ConfigCacheData<std::vector<T>>;

/// A cached list to which individual records can be added.
template <class T>
class AddableDatabaseCacheData : public DatabaseCacheData<T> {
public:
    engine::Callback<const T&> onItemAdded;

    /// Appends the record. If the list already contains an equal record, removes that one first.
    void AddItem(const T& item) {
        auto& data = this->data;
        if (const auto equal = std::ranges::find(data, item); equal != data.end())
            data.erase(equal);
        data.push_back(item);
        onItemAdded(item);
    }
};

} // namespace cloud
