#include "framework/states/StateMachine.h"

#include "engine/core/Log.h"

namespace framework {

void StateMachine::Start() {
    isRunning = true;
    SetState(InitilalState);
}

void StateMachine::Stop() {
    NextState = nullptr;
    try {
        if (CurrentState)
            CurrentState->DoExit();
        CurrentState = nullptr;
    } catch (...) {
        engine::Log::Error("[StateMachine][Stop] error, msg: " + engine::ErrorText() + " (see ful ex below)");
        engine::Log::Exception(std::current_exception());
    }
    isRunning = false;
}

void StateMachine::Shutdown() {
    for (auto& state : states)
        state->Shutdown();
    InitilalState = CurrentState = nullptr;
    states.clear();
    isRunning = false;
}

State* StateMachine::AddState() {
    return states.emplace_back(std::make_unique<State>()).get();
}

State* StateMachine::AddState(engine::Callback<> onEnter, engine::Callback<> onExit) {
    return AddState()->SetOnEnter(std::move(onEnter))->SetOnExit(std::move(onExit));
}

Transition* StateMachine::AddTransition(State* source, State* destination, std::shared_ptr<Event> event) {
    if (!source)
        return nullptr;
    return source->AddTransition(std::make_unique<Transition>(this, source, destination, std::move(event)));
}

void StateMachine::SetState(State* state) {
    if (CurrentState) {
        NextState = state;
        CurrentState->DoExit();
        NextState = nullptr;
    }
    CurrentState = state;
    if (state)
        state->DoEnter();
}

StateMachine* StateMachine::SetName(std::string value) {
    name = std::move(value);
    return this;
}

} // namespace framework
