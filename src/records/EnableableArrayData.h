#pragma once

#include <boost/describe.hpp>

#include <ranges>
#include <utility>
#include <vector>

namespace records {

/// A list that only applies if `isEnabled` is true.
template <class TItem>
struct EnableableArrayData {
    bool isEnabled = false;
    std::vector<TItem> items;

    EnableableArrayData() = default;
    EnableableArrayData(bool isEnabled, std::vector<TItem> items) : isEnabled(isEnabled), items(std::move(items)) {}
    template <std::ranges::input_range Items>
    EnableableArrayData(bool isEnabled, const Items& items)
        : isEnabled(isEnabled), items(std::ranges::begin(items), std::ranges::end(items)) {}

    BOOST_DESCRIBE_CLASS(EnableableArrayData, (), (isEnabled, items), (), ())
};

} // namespace records
