#pragma once

#include "framework/states/ActionInvoker.h"

#include <memory>
#include <optional>
#include <vector>

namespace framework {

/// What makes a state machine move: a set of actions, none of them twice. It listens only while it is enabled; this
/// plain one has nothing to listen to and is invoked by hand.
class Event : public engine::Tracked {
public:
    virtual ~Event() = default;

    void AddAction(std::shared_ptr<IActionInvoker> invoker);
    template <class... Args>
    void AddAction(engine::Callback<Args...> action) {
        AddAction(std::make_shared<ActionInvoker<Args...>>(std::move(action)));
    }

    void RemoveAction(const IActionInvoker& invoker);
    template <class... Args>
    void RemoveAction(engine::Callback<Args...> action) {
        RemoveAction(ActionInvoker<Args...>(std::move(action)));
    }

    /// In order. An action that changes the set ends this with std::logic_error.
    void InvokeAction(std::span<const std::any> arguments = {});

    /// Nothing can be added or invoked afterwards.
    virtual void Shutdown();
    virtual void Enable() {}
    virtual void Disable() {}

private:
    std::optional<std::vector<std::shared_ptr<IActionInvoker>>> actions{std::in_place};
    unsigned changes = 0;
};

} // namespace framework
