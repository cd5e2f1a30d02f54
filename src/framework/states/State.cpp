#include "framework/states/State.h"

namespace framework {

State* State::SetName(std::string value) {
    name = std::move(value);
    return this;
}

State* State::SetOnEnter(engine::Callback<> callback) {
    OnEnter.Add(std::move(callback));
    return this;
}

State* State::SetOnExit(engine::Callback<> callback) {
    OnExit.Add(std::move(callback));
    return this;
}

std::string State::ToString() const {
    return "State " + name + ".OnEnter/" + name + ".OnExit";
}

Transition* State::AddTransition(std::unique_ptr<Transition> transition) {
    return transitions.emplace_back(std::move(transition)).get();
}

void State::AddAction(std::shared_ptr<Event> event, std::shared_ptr<IActionInvoker> invoker) {
    if (event)
        actions.emplace_back(std::move(event), std::move(invoker));
}

void State::DoEnter() {
    OnEnter.Raise();
    EnableTransitions();
    EnableActions();
}

void State::DoExit() {
    DisableActions();
    DisableTransitions();
    OnExit.Raise();
}

void State::EnableTransitions() {
    for (auto& transition : transitions)
        transition->Enable();
}

void State::DisableTransitions() {
    for (auto& transition : transitions)
        transition->Disable();
}

void State::EnableActions() {
    for (auto& action : actions)
        action.Enable();
}

void State::DisableActions() {
    for (auto& action : actions)
        action.Disable();
}

void State::Shutdown() {
    ShutdownTransitions();
    ShutdownActions();
    OnEnter.Clear();
    OnExit.Clear();
}

void State::ShutdownTransitions() {
    for (auto& transition : transitions)
        transition->Shutdown();
    transitions.clear();
}

void State::ShutdownActions() {
    for (auto& action : actions)
        action.Shutdown();
    actions.clear();
}

} // namespace framework
