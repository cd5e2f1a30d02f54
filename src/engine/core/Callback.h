#pragma once

#include "engine/core/MainQueue.h"

#include <concepts>
#include <functional>
#include <memory>
#include <stdexcept>
#include <tuple>
#include <type_traits>
#include <typeinfo>

namespace engine {

/// Base of what lives on the main thread and owns callbacks: they fall silent when it is gone.
class Tracked {
public:
    Tracked() = default;
    Tracked(const Tracked&) {}
    Tracked& operator=(const Tracked&) { return *this; }

    std::weak_ptr<void> Lifetime() const { return lifetime; }

protected:
    /// Everyone who follows this object sees it as gone from here on.
    void EndLifetime() { lifetime.reset(); }

private:
    std::shared_ptr<void> lifetime = std::make_shared<char>();
};

/// A function to call later, with an identity: two callbacks are equal when they call the same function of the same
/// object. Copies of one made from a lambda are equal to each other. Calling one whose owner is gone does nothing.
template <class... Args>
class Callback {
public:
    Callback() = default;
    Callback(std::nullptr_t) {}

    Callback(void (*function)(Args...)) {
        if (function)
            target = std::make_shared<Bound<void, void (*)(Args...)>>(nullptr, function);
    }

    /// A method of `owner`, or any function that is to fall silent with it. For the main thread only.
    template <std::derived_from<Tracked> Owner, class Function>
    Callback(Owner* owner, Function function)
        : target(std::make_shared<Bound<Owner, Function>>(owner, std::move(function))) {
        target->lifetime = owner->Lifetime();
        target->mainThreadOnly = true;
    }

    /// The same for any thread: the owner is kept alive while the call lasts.
    template <class Owner, class Function>
    Callback(const std::shared_ptr<Owner>& owner, Function function)
        : target(std::make_shared<Bound<Owner, Function>>(owner.get(), std::move(function))) {
        target->lifetime = owner;
    }

    /// A function that nothing owns, so it may always be called: capture no object that can go.
    template <class Function>
    requires(std::invocable<Function&, Args...> && !std::is_convertible_v<Function, void (*)(Args...)> &&
             !std::same_as<std::remove_cvref_t<Function>, Callback>) explicit Callback(Function function) {
        if constexpr (requires { function == nullptr; })
            if (function == nullptr)
                return;
        target = std::make_shared<Bound<void, Function>>(nullptr, std::move(function));
    }

    void operator()(Args... args) const {
        if (!target)
            return;
        auto keep = target;
        if (!keep->object)
            return keep->Call(args...);
        if (keep->mainThreadOnly)
            return CallOnMainThread(*keep, args...);
        if (auto owner = keep->lifetime.lock())
            keep->Call(args...);
    }

    explicit operator bool() const { return target != nullptr; }

    bool operator==(const Callback& other) const {
        return target == other.target || (target && other.target && target->Same(*other.target));
    }

    /// False once the owner is gone.
    bool IsAlive() const { return target && (!target->object || !target->lifetime.expired()); }

private:
    struct Target {
        const void* object = nullptr;
        std::weak_ptr<void> lifetime;
        bool mainThreadOnly = false;

        virtual ~Target() = default;
        virtual void Call(Args... args) = 0;
        virtual bool Same(const Target& other) const = 0;
        /// Its function, if it is of that type.
        virtual const void* FunctionOf(const std::type_info&) const { return nullptr; }
    };

    /// The owner isn't held, so that one which ends itself in the call is gone for everyone from there on.
    static void CallOnMainThread(Target& target, Args... args) {
        if (target.lifetime.expired())
            return;
        if (!OnMainThread())
            throw std::logic_error("a main-thread object was called from another thread: wrap its callback in OnMain");
        target.Call(args...);
    }

    template <class Owner, class Function>
    struct Bound final : Target {
        Owner* owner;
        Function function;

        Bound(Owner* owner, Function function) : owner(owner), function(std::move(function)) {
            if constexpr (std::is_polymorphic_v<Owner>)
                this->object = dynamic_cast<const void*>(owner);
            else
                this->object = owner;
        }

        void Call(Args... args) override {
            if constexpr (std::invocable<Function&, Args...>)
                std::invoke(function, args...);
            else
                std::invoke(function, owner, args...);
        }

        bool Same(const Target& other) const override {
            if constexpr (std::is_pointer_v<Function> || std::is_member_pointer_v<Function>) {
                auto* its = static_cast<const Function*>(other.FunctionOf(typeid(Function)));
                return its && *its == function && other.object == this->object;
            }
            return this == &other;
        }

        const void* FunctionOf(const std::type_info& type) const override {
            return type == typeid(Function) ? &function : nullptr;
        }
    };

    template <class... Others>
    friend Callback<Others...> OnMain(Callback<Others...> callback);

    std::shared_ptr<Target> target;
};

/// Lets a main-thread object hear an event that other threads raise: the call is posted, with copies of its arguments.
/// Two relays of equal callbacks are equal, so a relay can be made anew to remove it.
template <class... Args>
Callback<Args...> OnMain(Callback<Args...> callback) {
    struct Relay final : Callback<Args...>::Target {
        Callback<Args...> callback;

        void Call(Args... args) override {
            engine::Post([callback = callback, copies = std::tuple<std::decay_t<Args>...>(args...)]() mutable {
                std::apply([&](auto&... each) { callback(static_cast<Args>(each)...); }, copies);
            });
        }
        bool Same(const typename Callback<Args...>::Target& other) const override {
            auto* same = dynamic_cast<const Relay*>(&other);
            return same && same->callback == callback;
        }
    };
    auto relay = std::make_shared<Relay>();
    relay->callback = std::move(callback);
    Callback<Args...> result;
    result.target = std::move(relay);
    return result;
}

} // namespace engine
