#pragma once

#include "framework/states/Event.h"

#include <functional>
#include <string>

namespace framework {

class State;
class StateMachine;

/// The way from one state to another, taken when its event comes and all its conditions hold.
class Transition final : public engine::Tracked {
public:
    using Condition = std::function<bool()>;

    Transition(StateMachine* machine, State* source, State* destination, std::shared_ptr<Event> event);

    State* Source() const { return source; }
    State* Destination() const { return destination; }
    const std::shared_ptr<Event>& TransitionEvent() const { return event; }

    Transition* SetName(std::string value);
    Transition* AddCondition(Condition condition);

    /// In order, up to the first that does not hold.
    bool CheckConditions() const;
    /// Moves the machine, whatever its state, if the conditions hold.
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
