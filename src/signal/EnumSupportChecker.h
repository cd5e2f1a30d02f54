#pragma once

#include <algorithm>
#include <vector>

namespace signals {

/// A list of the enum values that a class supports.
template <class T>
class EnumSupportChecker {
public:
    explicit EnumSupportChecker(std::vector<T> supportedItems) : supportedItems(std::move(supportedItems)) {}

    bool IsMethodSupported(T item) const { return std::ranges::find(supportedItems, item) != supportedItems.end(); }
    const std::vector<T>& Items() const { return supportedItems; }

private:
    const std::vector<T> supportedItems;
};

} // namespace signals
