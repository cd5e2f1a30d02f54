#pragma once

#include "framework/states/ActionInvoker.h"

#include <memory>
#include <optional>
#include <vector>

namespace framework {

/// An event that triggers actions in a state machine. Equal actions are added only once.
///
/// Subclasses are triggered by a source, such as a signal, while they are enabled. This base class is only triggered by
/// calls to InvokeAction().
class Event : public engine::LifetimeTracked {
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

    /// Calls the actions in order. Throws std::logic_error if an action adds or removes actions.
    void InvokeAction(std::span<const std::any> arguments = {});

    /// Removes all actions. No action can be added or invoked afterwards.
    virtual void Shutdown();
    virtual void Enable() {}
    virtual void Disable() {}

private:
    std::optional<std::vector<std::shared_ptr<IActionInvoker>>> actions{std::in_place};
    unsigned actionsVersion = 0;
};

} // namespace framework
