#include "framework/states/Transition.h"

#include "framework/states/StateMachine.h"

#include <algorithm>

namespace framework {

Transition::Transition(StateMachine* machine, State* source, State* destination, std::shared_ptr<Event> event)
    : machine(machine), source(source), destination(destination), event(std::move(event)) {
    if (this->event)
        this->event->AddAction(engine::Callback<>(this, &Transition::Activate));
}

Transition* Transition::SetName(std::string value) {
    name = std::move(value);
    return this;
}

Transition* Transition::AddCondition(Condition condition) {
    if (condition)
        conditions.push_back(std::move(condition));
    return this;
}

bool Transition::CheckConditions() const {
    return std::ranges::all_of(conditions, [](const Condition& condition) { return condition(); });
}

void Transition::Activate() {
    if (machine && CheckConditions())
        machine->SetState(destination);
}

void Transition::Enable() {
    if (event)
        event->Enable();
}

void Transition::Disable() {
    if (event)
        event->Disable();
}

void Transition::Shutdown() {
    if (event) {
        event->RemoveAction(engine::Callback<>(this, &Transition::Activate));
        event->Shutdown();
    }
    conditions.clear();
    machine = nullptr;
    source = destination = nullptr;
    event = nullptr;
}

} // namespace framework
