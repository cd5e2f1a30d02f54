#pragma once

#include "engine/core/Callback.h"

#include <any>
#include <span>

namespace framework {

/// A callable whose argument types are only known at run time.
class IActionInvoker {
public:
    virtual ~IActionInvoker() = default;
    virtual void Invoke(std::span<const std::any> arguments) = 0;
    /// Releases the callable.
    virtual void Shutdown() = 0;
    virtual bool Equals(const IActionInvoker& other) const = 0;
};

/// Calls a callback if the arguments match its parameter types exactly, otherwise does nothing. A callback without
/// parameters is always called.
template <class... Args>
class ActionInvoker : public IActionInvoker {
public:
    explicit ActionInvoker(engine::Callback<Args...> action) : action(std::move(action)) {}

    void Invoke(std::span<const std::any> arguments) override {
        if constexpr (sizeof...(Args) == 0)
            action();
        else if (arguments.size() == sizeof...(Args))
            Invoke(arguments, std::index_sequence_for<Args...>());
    }

    void Shutdown() override { action = nullptr; }

    bool Equals(const IActionInvoker& other) const override {
        const auto* same = dynamic_cast<const ActionInvoker*>(&other);
        return same && same->action == action;
    }

private:
    template <size_t... I>
    void Invoke(std::span<const std::any> arguments, std::index_sequence<I...>) {
        if ((std::any_cast<std::decay_t<Args>>(&arguments[I]) && ...))
            action(*std::any_cast<std::decay_t<Args>>(&arguments[I])...);
    }

    engine::Callback<Args...> action;
};

} // namespace framework
