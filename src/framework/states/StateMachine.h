#pragma once

#include "framework/states/State.h"

namespace framework {

/// Named states, and transitions that signals fire while their source is the current state.
///
/// A subclass adds its states and transitions in Init and sets `InitilalState`; its owner calls Init, then Start.
/// Inside exit callbacks `CurrentState` is still the old state and `NextState` the one to come; inside enter callbacks
/// the new state is current, and nothing listens yet. One thread uses it.
class StateMachine {
public:
    virtual ~StateMachine() = default;

    virtual void Init() {}
    virtual void Start();
    /// Leaves the current state. An error on the way out is logged, and that state stays the current one.
    virtual void Stop();
    /// Takes everything apart, without exit callbacks.
    virtual void Shutdown();

    State* AddState();
    State* AddState(engine::Callback<> onEnter, engine::Callback<> onExit);

    /// None without a source. Without an event it never fires; without a destination it leaves no state.
    Transition* AddTransition(State* source, State* destination, std::shared_ptr<Event> event);
    template <class... Args>
    Transition* AddTransition(State* source, State* destination, Signal<Args...>& signal) {
        return AddTransition(source, destination, std::make_shared<SignalProxy<Args...>>(&signal));
    }

    void SetState(State* state);

    std::string Name() const { return name.empty() ? "State machine" : name; }
    bool IsNamed() const { return !name.empty(); }
    StateMachine* SetName(std::string value);
    bool IsRunning() const { return isRunning; }
    const std::vector<std::unique_ptr<State>>& States() const { return states; }

    State* InitilalState = nullptr;
    State* CurrentState = nullptr;
    State* NextState = nullptr;
    bool DebugOuput = false;

protected:
    StateMachine() = default;

private:
    std::vector<std::unique_ptr<State>> states;
    bool isRunning = false;
    std::string name;
};

} // namespace framework
