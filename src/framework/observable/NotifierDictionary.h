#pragma once

#include "engine/core/Event.h"
#include "framework/observable/GenericEventArg.h"

#include <algorithm>
#include <map>
#include <ranges>
#include <stdexcept>
#include <vector>

namespace framework {

/// A map that raises an event after each change, then calls the handlers that are subscribed to the changed key. Read
/// with `[key]`, write with Set(). Changes can also be queued and applied together.
template <class TKey, class TValue>
class NotifierDictionary {
public:
    using Dictionary = std::map<TKey, TValue>;
    using ItemArgs = GenericPairEventArgs<TKey, TValue>;
    using ItemEventHandler = engine::Callback<const void*, const ItemArgs&>;
    using ItemEvent = engine::Event<const void*, const ItemArgs&>;
    using RangeEvent = engine::Event<const void*, const GenericEventArg<const Dictionary*>&>;

    /// Handlers receive `sender`, or this dictionary if `sender` is null.
    explicit NotifierDictionary(const void* sender = nullptr) : sender(sender ? sender : this) {}
    NotifierDictionary(const NotifierDictionary&) = delete;

    ItemEvent OnAddItem;
    ItemEvent OnElementChange; ///< passes the new value
    ItemEvent OnRemoveItem; ///< passes the removed value
    RangeEvent OnAddRange;
    RangeEvent OnClear; ///< passes the former entries; the dictionary is already empty

    int32_t Count() const { return int32_t(dictionary.size()); }
    bool IsReadOnly() const { return false; }
    const TValue& operator[](const TKey& key) const { return dictionary.at(key); }
    bool ContainsKey(const TKey& key) const { return dictionary.contains(key); }
    /// Returns whether the pair's key is present. Ignores the pair's value.
    bool Contains(const std::pair<TKey, TValue>& pair) const { return ContainsKey(pair.first); }
    bool TryGetValue(const TKey& key, TValue& value) const {
        const auto found = dictionary.find(key);
        value = found == dictionary.end() ? TValue{} : found->second;
        return found != dictionary.end();
    }
    /// Returns the value, or a default value if the key is missing.
    TValue GetSafe(const TKey& key) const {
        TValue value{};
        TryGetValue(key, value);
        return value;
    }
    auto begin() const { return dictionary.begin(); }
    auto end() const { return dictionary.end(); }
    auto Keys() const { return std::views::keys(dictionary); }
    auto Values() const { return std::views::values(dictionary); }

    /// Adds the key or replaces its value. Does nothing if the key already has this value.
    void Set(const TKey& key, const TValue& value) {
        const auto found = dictionary.find(key);
        if (found == dictionary.end())
            return Add(key, value);
        if (found->second == value)
            return;
        found->second = value;
        RaiseItemEvent(change, OnElementChange, key, value);
    }
    void Add(const TKey& key, const TValue& value) {
        Insert(dictionary, key, value);
        RaiseItemEvent(add, OnAddItem, key, value);
    }
    void Add(const std::pair<TKey, TValue>& pair) { Add(pair.first, pair.second); }
    /// Adds all items, then raises one event. Throws if a key is already present. In this case, the items before this
    /// key are added, but no event is raised.
    void AddRange(const Dictionary& items) {
        for (const auto& [key, value] : items)
            Insert(dictionary, key, value);
        RaiseRangeEvent(OnAddRange, onAddRangeArgs, items);
    }
    bool Remove(const TKey& key) {
        auto node = dictionary.extract(key);
        if (!node)
            return false;
        RaiseItemEvent(remove, OnRemoveItem, node.key(), node.mapped());
        return true;
    }
    /// Removes the entry with the pair's key, whatever its value is.
    bool Remove(const std::pair<TKey, TValue>& pair) { return Remove(pair.first); }
    void Clear() {
        const Dictionary former = std::exchange(dictionary, {});
        RaiseRangeEvent(OnClear, onClearArgs, former);
    }

    // AddLate() and RemoveLate() queue changes. Apply() makes all additions, then all removals. If it throws, both
    // queues stay unchanged.

    void AddLate(const TKey& key, const TValue& value) {
        if (std::ranges::any_of(queuedAdditions, [&](const auto& each) { return each.first == key; }))
            throw std::invalid_argument("the key is already queued");
        queuedAdditions.emplace_back(key, value);
    }
    void RemoveLate(const TKey& key) { queuedRemovals.push_back(key); }
    void Apply() {
        ForEachForbiddingChanges(queuedAdditions, [this](const std::pair<TKey, TValue>& pair) { Add(pair); });
        ForEachForbiddingChanges(queuedRemovals, [this](const TKey& key) { Remove(key); });
        queuedAdditions.clear();
        queuedRemovals.clear();
    }

    // These functions add and remove handlers for one key, which needn't be present. Duplicate handlers are ignored.

    void SubscribeOnAddItem(const TKey& key, ItemEventHandler handler) { add.Subscribe(key, std::move(handler)); }
    void SubscribeOnChangeItem(const TKey& key, ItemEventHandler handler) { change.Subscribe(key, std::move(handler)); }
    void SubscribeOnRemoveItem(const TKey& key, ItemEventHandler handler) { remove.Subscribe(key, std::move(handler)); }
    void UnsubscribeOnAddItem(const TKey& key, const ItemEventHandler& handler) { add.Unsubscribe(key, handler); }
    void UnsubscribeOnChangeItem(const TKey& key, const ItemEventHandler& handler) { change.Unsubscribe(key, handler); }
    void UnsubscribeOnRemoveItem(const TKey& key, const ItemEventHandler& handler) { remove.Unsubscribe(key, handler); }

private:
    /// The event argument and the handlers for one kind of event: a key was added, its value was changed, or it was
    /// removed.
    struct Kind {
        ItemArgs args;
        std::map<TKey, std::vector<ItemEventHandler>> handlers;

        void Subscribe(const TKey& key, ItemEventHandler handler) {
            if (!handler)
                throw std::invalid_argument("handler");
            auto& list = handlers[key];
            if (std::ranges::find(list, handler) == list.end())
                list.push_back(std::move(handler));
        }
        void Unsubscribe(const TKey& key, const ItemEventHandler& handler) {
            const auto found = handlers.find(key);
            if (found == handlers.end())
                return;
            if (auto same = std::ranges::find(found->second, handler); same != found->second.end())
                found->second.erase(same);
        }
    };

    /// Calls `visit` for each item. Throws if `visit` changes the list.
    template <class Item, class Visit>
    static void ForEachForbiddingChanges(const std::vector<Item>& list, Visit visit) {
        const size_t count = list.size();
        for (size_t i = 0; i < count; ++i) {
            const Item item = list[i];
            visit(item);
            if (list.size() != count)
                throw std::logic_error("the collection was changed during the iteration");
        }
    }

    static void Insert(Dictionary& to, const TKey& key, const TValue& value) {
        if (!to.emplace(key, value).second)
            throw std::invalid_argument("the key is already present");
    }

    void RaiseItemEvent(Kind& kind, ItemEvent& event, const TKey& key, const TValue& value) {
        kind.args.Key = key;
        kind.args.Value = value;
        event.Raise(sender, kind.args);
        if (const auto found = kind.handlers.find(key); found != kind.handlers.end())
            ForEachForbiddingChanges(found->second,
                                     [&](const ItemEventHandler& handler) { handler(sender, kind.args); });
    }
    void RaiseRangeEvent(RangeEvent& event, GenericEventArg<const Dictionary*>& args, const Dictionary& items) {
        args.Value = &items;
        event.Raise(sender, args);
        args.Value = nullptr;
    }

    Dictionary dictionary;
    std::vector<std::pair<TKey, TValue>> queuedAdditions;
    std::vector<TKey> queuedRemovals;
    const void* sender;
    Kind add, change, remove;
    GenericEventArg<const Dictionary*> onAddRangeArgs, onClearArgs;
};

} // namespace framework
