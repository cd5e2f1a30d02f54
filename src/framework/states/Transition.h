#pragma once

#include "framework/states/Event.h"

#include <functional>
#include <string>

namespace framework {

class State;
class StateMachine;

/// A transition from one state to another, taken when its event comes and all conditions hold.
class Transition final : public engine::Tracked {
public:
    using Condition = std::function<bool()>;

    Transition(StateMachine* machine, State* source, State* destination, std::shared_ptr<Event> event);

    State* Source() const { return source; }
    State* Destination() const { return destination; }
    const std::shared_ptr<Event>& TransitionEvent() const { return event; }

    Transition* SetName(std::string value);
    Transition* AddCondition(Condition condition);

    /// Checks the conditions in order, up to the first that fails.
    bool CheckConditions() const;
    /// Moves the machine to the destination if the conditions hold, whatever its current state is.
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
