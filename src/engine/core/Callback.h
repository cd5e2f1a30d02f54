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

/// Base class of main-thread objects that own callbacks. Once the object is destroyed, its callbacks do nothing.
class LifetimeTracked {
public:
    LifetimeTracked() = default;
    LifetimeTracked(const LifetimeTracked&) {}
    LifetimeTracked& operator=(const LifetimeTracked&) { return *this; }

    std::weak_ptr<void> Lifetime() const { return lifetime; }

protected:
    /// Disables the callbacks of this object, and makes every Ref to it null, as if it had been destroyed.
    void EndLifetime() { lifetime.reset(); }

private:
    std::shared_ptr<void> lifetime = std::make_shared<char>();
};

/// A function to call later. Does nothing once its owner is destroyed. Two callbacks are equal if they call the same
/// function of the same object. A callback made from a lambda equals only its own copies.
template <class... Args>
class Callback {
public:
    Callback() = default;
    Callback(std::nullptr_t) {}

    Callback(void (*function)(Args...)) {
        if (function)
            target = std::make_shared<BoundFunction<void, void (*)(Args...)>>(nullptr, function);
    }

    /// Creates a callback that calls a method of `owner`, or any function that must not run once `owner` is destroyed.
    /// Call the callback only on the main thread.
    template <std::derived_from<LifetimeTracked> Owner, class Function>
    Callback(Owner* owner, Function function)
        : target(std::make_shared<BoundFunction<Owner, Function>>(owner, std::move(function))) {
        target->lifetime = owner->Lifetime();
        target->mainThreadOnly = true;
    }

    /// Creates a callback that may be called on any thread. It calls a method of `owner`, or any function, and keeps
    /// `owner` alive during the call.
    template <class Owner, class Function>
    Callback(const std::shared_ptr<Owner>& owner, Function function)
        : target(std::make_shared<BoundFunction<Owner, Function>>(owner.get(), std::move(function))) {
        target->lifetime = owner;
    }

    /// Wraps a function without an owner. The function can be called at any later time, so it must not refer to objects
    /// that may be destroyed by then.
    template <class Function>
        requires(std::invocable<Function&, Args...> && !std::is_convertible_v<Function, void (*)(Args...)> &&
                 !std::same_as<std::remove_cvref_t<Function>, Callback>)
    explicit Callback(Function function) {
        if constexpr (requires { function == nullptr; })
            if (function == nullptr)
                return;
        target = std::make_shared<BoundFunction<void, Function>>(nullptr, std::move(function));
    }

    void operator()(Args... args) const {
        if (!target)
            return;
        auto keep = target;
        if (!keep->object)
            return keep->Call(args...);
        if (keep->mainThreadOnly)
            return CallRequiringMainThread(*keep, args...);
        if (auto owner = keep->lifetime.lock())
            keep->Call(args...);
    }

    explicit operator bool() const { return target != nullptr; }

    bool operator==(const Callback& other) const {
        return target == other.target || (target && other.target && target->Same(*other.target));
    }

    /// Returns false if the callback is empty or its owner has been destroyed.
    bool IsAlive() const { return target && target->IsAlive(); }

private:
    struct Target {
        const void* object = nullptr;
        std::weak_ptr<void> lifetime;
        bool mainThreadOnly = false;

        virtual ~Target() = default;
        virtual void Call(Args... args) = 0;
        virtual bool IsAlive() const { return !object || !lifetime.expired(); }
        virtual bool Same(const Target& other) const = 0;
        /// Returns the function if it has this type, otherwise null.
        virtual const void* FunctionAs(const std::type_info&) const { return nullptr; }
    };

    /// Calls the target if its owner still exists. Doesn't lock `lifetime`, because the call may destroy the owner, and
    /// `lifetime` must then expire at once.
    static void CallRequiringMainThread(Target& target, Args... args) {
        if (target.lifetime.expired())
            return;
        if (!IsMainThread())
            throw std::logic_error(
                "a main-thread object was called from another thread: wrap its callback in RelayToMainThread");
        target.Call(args...);
    }

    template <class Owner, class Function>
    struct BoundFunction final : Target {
        Owner* owner;
        Function function;

        BoundFunction(Owner* owner, Function function) : owner(owner), function(std::move(function)) {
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
                auto* its = static_cast<const Function*>(other.FunctionAs(typeid(Function)));
                return its && *its == function && other.object == this->object;
            }
            return this == &other;
        }

        const void* FunctionAs(const std::type_info& type) const override {
            return type == typeid(Function) ? &function : nullptr;
        }
    };

    template <class... Others>
    friend Callback<Others...> RelayToMainThread(Callback<Others...> callback);

    std::shared_ptr<Target> target;
};

/// Wraps a callback of a main-thread object, so that it can handle events that other threads raise. The wrapper posts
/// each call to the main thread, with copies of the arguments. Wrappers of equal callbacks are equal, so you can
/// unsubscribe with a new wrapper.
template <class... Args>
Callback<Args...> RelayToMainThread(Callback<Args...> callback) {
    struct Relay final : Callback<Args...>::Target {
        Callback<Args...> callback;

        void Call(Args... args) override {
            engine::Post([callback = callback, copies = std::tuple<std::decay_t<Args>...>(args...)]() mutable {
                std::apply([&](auto&... each) { callback(static_cast<Args>(each)...); }, copies);
            });
        }
        bool IsAlive() const override { return callback.IsAlive(); }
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
