#pragma once

#include <utility>

namespace framework {

/// Event argument of observable values and containers. It is reused for the next event, so a handler must copy it to
/// keep it.
template <class TValue>
struct GenericEventArg {
    TValue Value{};

    GenericEventArg() = default;
    explicit GenericEventArg(TValue value) : Value(std::move(value)) {}
};

/// A GenericEventArg with the key or index of the value.
template <class TKey, class TValue>
struct GenericPairEventArgs : GenericEventArg<TValue> {
    TKey Key{};

    GenericPairEventArgs() = default;
    GenericPairEventArgs(TKey key, TValue value) : GenericEventArg<TValue>(std::move(value)), Key(std::move(key)) {}
};

} // namespace framework
