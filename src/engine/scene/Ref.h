#pragma once

#include "engine/core/Callback.h"

namespace engine {

/// A reference to an object or component, which becomes null when its target is destroyed. T may be an interface of the
/// component.
template <class T>
class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* target) { Set(target); }
    template <class Derived>
        requires std::convertible_to<Derived*, T*>
    Ref(const Ref<Derived>& other) : Ref(static_cast<T*>(other.Get())) {}

    T* Get() const { return target && !lifetime.expired() ? target : nullptr; }
    operator T*() const { return Get(); }
    T* operator->() const { return Get(); }
    T& operator*() const { return *Get(); }
    explicit operator bool() const { return Get() != nullptr; }

private:
    void Set(T* to) {
        target = to;
        if (!to)
            return;
        if constexpr (std::derived_from<T, LifetimeTracked>)
            lifetime = to->Lifetime();
        else
            lifetime = dynamic_cast<const LifetimeTracked&>(*to).Lifetime();
    }

    T* target = nullptr;
    std::weak_ptr<void> lifetime;
};

} // namespace engine
