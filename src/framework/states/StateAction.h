#pragma once

#include "framework/states/Event.h"

namespace framework {

/// An action that runs when an event is triggered, without leaving the current state.
class StateAction {
public:
    StateAction(std::shared_ptr<Event> event, std::shared_ptr<IActionInvoker> invoker) : event(std::move(event)) {
        if (this->event)
            this->event->AddAction(std::move(invoker));
    }

    void Enable() {
        if (event)
            event->Enable();
    }
    void Disable() {
        if (event)
            event->Disable();
    }
    void Shutdown() {
        if (!event)
            return;
        event->Disable();
        event->Shutdown();
        event = nullptr;
    }

private:
    std::shared_ptr<Event> event;
};

} // namespace framework
