#pragma once

#include "engine/core/Event.h"
#include "framework/observable/GenericEventArg.h"

#include <algorithm>
#include <cstdint>
#include <span>
#include <stdexcept>
#include <string>
#include <vector>

namespace framework {

/// A list that raises an event after each change. Read with `[index]`, write with Set().
template <class T>
class NotifierList {
public:
    using ItemEvent = engine::Event<const void*, const GenericPairEventArgs<int32_t, T>&>;
    using RangeEvent = engine::Event<const void*, const GenericEventArg<std::span<const T>>&>;

    /// Reserves memory for `count` items. Handlers receive `sender`, or this list if `sender` is null.
    explicit NotifierList(int32_t count = 0, const void* sender = nullptr) : sender(sender ? sender : this) {
        if (count < 0)
            throw std::out_of_range("the count is negative: " + std::to_string(count));
        list.reserve(count);
    }
    explicit NotifierList(const void* sender) : NotifierList(0, sender) {}
    NotifierList(const NotifierList&) = delete;

    ItemEvent OnAddItem; ///< raised by Add() and Insert()
    ItemEvent OnElementChange;
    ItemEvent OnRemoveItem;
    RangeEvent OnAddRange;
    RangeEvent OnClear; ///< passes the former items; the list is already empty

    int32_t Count() const { return int32_t(list.size()); }
    bool IsReadOnly() const { return false; }
    const T& operator[](int32_t index) const { return list.at(Checked(index, Count())); }
    auto begin() const { return list.begin(); }
    auto end() const { return list.end(); }
    int32_t IndexOf(const T& item) const {
        const auto found = std::ranges::find(list, item);
        return found == list.end() ? -1 : int32_t(found - list.begin());
    }
    bool Contains(const T& item) const { return IndexOf(item) >= 0; }
    void CopyTo(std::span<T> array, int32_t arrayIndex) const {
        if (arrayIndex < 0 || size_t(arrayIndex) > array.size() || array.size() - arrayIndex < list.size())
            throw std::out_of_range("the list doesn't fit into the array at index " + std::to_string(arrayIndex));
        std::ranges::copy(list, array.begin() + arrayIndex);
    }

    void Set(int32_t index, const T& value) {
        list.at(Checked(index, Count())) = value;
        RaiseItemEvent(OnElementChange, onElementChangeArgs, index, value);
    }
    void Add(const T& item) { Insert(Count(), item); }
    void Insert(int32_t index, const T& item) {
        list.insert(list.begin() + Checked(index, Count() + 1), item);
        // Don't pass `item`, because it may refer to an element that has just moved.
        RaiseItemEvent(OnAddItem, onAddItemArgs, index, list[index]);
    }
    /// Adds all items, then raises one event.
    void AddRange(std::span<const T> items) {
        if (items.data() == list.data()) {
            const std::vector<T> copy(items.begin(), items.end());
            list.insert(list.end(), copy.begin(), copy.end());
            items = std::span<const T>(list).first(copy.size());
        } else {
            list.insert(list.end(), items.begin(), items.end());
        }
        RaiseRangeEvent(OnAddRange, onAddRangeArgs, items);
    }
    void AddRange(const NotifierList& other) { AddRange(std::span<const T>(other.list)); }

    /// Removes the first item that equals `item`. Returns false if there is none.
    bool Remove(const T& item) {
        const int32_t index = IndexOf(item);
        if (index < 0)
            return false;
        const T removed = item; // a copy, because `item` may refer to the element that is erased
        list.erase(list.begin() + index);
        RaiseItemEvent(OnRemoveItem, onRemoveArgs, index, removed);
        return true;
    }
    void RemoveAt(int32_t index) {
        const T removed = list.at(Checked(index, Count()));
        list.erase(list.begin() + index);
        RaiseItemEvent(OnRemoveItem, onRemoveArgs, index, removed);
    }
    void Clear() {
        const std::vector<T> former = std::exchange(list, {});
        RaiseRangeEvent(OnClear, onClearArgs, former);
    }

private:
    static int32_t Checked(int32_t index, int32_t limit) {
        if (index < 0 || index >= limit)
            throw std::out_of_range("index " + std::to_string(index) + " is outside the range [0, " +
                                    std::to_string(limit) + ")");
        return index;
    }

    void RaiseItemEvent(ItemEvent& event, GenericPairEventArgs<int32_t, T>& args, int32_t index, const T& item) {
        if (!event.HasHandlers())
            return;
        args.Key = index;
        args.Value = item;
        event.Raise(sender, args);
    }
    void RaiseRangeEvent(RangeEvent& event, GenericEventArg<std::span<const T>>& args, std::span<const T> items) {
        if (!event.HasHandlers())
            return;
        args.Value = items;
        event.Raise(sender, args);
        args.Value = {};
    }

    std::vector<T> list;
    const void* sender;
    GenericEventArg<std::span<const T>> onAddRangeArgs, onClearArgs;
    GenericPairEventArgs<int32_t, T> onAddItemArgs, onElementChangeArgs, onRemoveArgs;
};

} // namespace framework
