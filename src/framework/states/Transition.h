#pragma once

#include "framework/states/Event.h"

#include <functional>
#include <string>

namespace framework {

class State;
class StateMachine;

/// A transition from one state to another. It happens when its event is triggered, if all conditions are true.
class Transition final : public engine::LifetimeTracked {
public:
    using Condition = std::function<bool()>;

    Transition(StateMachine* machine, State* source, State* destination, std::shared_ptr<Event> event);

    State* Source() const { return source; }
    State* Destination() const { return destination; }
    const std::shared_ptr<Event>& TransitionEvent() const { return event; }

    Transition* SetName(std::string value);
    Transition* AddCondition(Condition condition);

    /// Returns true if all conditions are true. Stops at the first that is false.
    bool CheckConditions() const;
    /// Changes the machine's state to the destination if all conditions are true, even if the transition's source isn't
    /// the current state.
    void Activate();

    void Enable();
    void Disable();
    void Shutdown();

private:
    StateMachine* machine;
    State* source;
    State* destination;
    std::shared_ptr<Event> event;
    std::vector<Condition> conditions;
    std::string name;
};

} // namespace framework
