#pragma once

#include <utility>

namespace framework {

/// What an observable value or container says with its events. Each object fills the same record anew for every
/// raise of a kind, so a handler that needs it later copies it.
template <class TValue>
struct GenericEventArg {
    TValue Value{};

    GenericEventArg() = default;
    explicit GenericEventArg(TValue value) : Value(std::move(value)) {}
};

/// The same with the key or index that the value belongs to.
template <class TKey, class TValue>
struct GenericPairEventArgs : GenericEventArg<TValue> {
    TKey Key{};

    GenericPairEventArgs() = default;
    GenericPairEventArgs(TKey key, TValue value) : GenericEventArg<TValue>(std::move(value)), Key(std::move(key)) {}
};

} // namespace framework
