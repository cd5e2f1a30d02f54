#include "framework/states/Event.h"

#include <algorithm>
#include <stdexcept>

namespace framework {

void Event::AddAction(std::shared_ptr<IActionInvoker> invoker) {
    if (!actions || std::ranges::any_of(*actions, [&](auto& each) { return each->Equals(*invoker); }))
        return;
    actions->push_back(std::move(invoker));
    ++actionsVersion;
}

void Event::RemoveAction(const IActionInvoker& invoker) {
    if (actions && std::erase_if(*actions, [&](auto& each) { return each->Equals(invoker); }))
        ++actionsVersion;
}

void Event::InvokeAction(std::span<const std::any> arguments) {
    const unsigned before = actionsVersion;
    for (size_t i = 0; actions && i < actions->size(); ++i) {
        const auto action = (*actions)[i];
        action->Invoke(arguments);
        if (actions && actionsVersion != before)
            throw std::logic_error("an action has changed the list of actions of its event");
    }
}

void Event::Shutdown() {
    if (!actions)
        return;
    for (auto& action : *actions)
        action->Shutdown();
    actions.reset();
}

} // namespace framework
