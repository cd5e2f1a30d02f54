#pragma once

#include <algorithm>
#include <vector>

namespace engine {

/// An ordered list of pointers. Items may be added and removed while ForEach() runs.
template <class T>
class IterationSafeList {
public:
    void Add(T& item) { items.push_back(&item); }
    void Remove(T& item) {
        auto found = std::find(items.begin(), items.end(), &item);
        if (found == items.end())
            return;
        if (runningLoopCount == 0)
            items.erase(found);
        else
            *found = nullptr;
    }

    /// Calls `visit` for each item, except for items that are added during this call.
    template <class Visit>
    void ForEach(Visit visit) {
        ++runningLoopCount;
        for (size_t i = 0, count = items.size(); i < count; ++i)
            if (items[i])
                visit(*items[i]);
        if (--runningLoopCount == 0)
            std::erase(items, nullptr);
    }

private:
    std::vector<T*> items;
    int runningLoopCount = 0;
};

} // namespace engine
