#pragma once

#include "cloud/ConfigCacheData.h"

#include <algorithm>
#include <vector>

namespace cloud {

/// The last list read from the user's records.
template <class T>
using DatabaseCacheData = ConfigCacheData<std::vector<T>>;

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
