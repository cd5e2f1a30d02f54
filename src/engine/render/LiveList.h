#pragma once

#include <algorithm>
#include <vector>

namespace engine {

/// An ordered list of pointers. ForEach() may add and remove items while it runs.
template <class T>
class LiveList {
public:
    void Add(T& item) { items.push_back(&item); }
    void Remove(T& item) {
        auto found = std::find(items.begin(), items.end(), &item);
        if (found == items.end())
            return;
        if (walks == 0)
            items.erase(found);
        else
            *found = nullptr;
    }

    /// Items that are added during the call wait for the next one.
    template <class Visit>
    void ForEach(Visit visit) {
        ++walks;
        for (size_t i = 0, count = items.size(); i < count; ++i)
            if (items[i])
                visit(*items[i]);
        if (--walks == 0)
            std::erase(items, nullptr);
    }

private:
    std::vector<T*> items;
    int walks = 0;
};

} // namespace engine
