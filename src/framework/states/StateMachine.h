#pragma once

#include "framework/states/State.h"

namespace framework {

/// A state machine whose transitions are triggered by signals. Only transitions from the current state are active.
///
/// A subclass adds its states and transitions in Init() and sets `InitilalState`; its owner calls Init(), then Start().
/// In exit callbacks, `CurrentState` is still the old state and `NextState` the new one. In enter callbacks, the new
/// state is current, but its transitions aren't enabled yet. Not thread-safe.
class StateMachine {
public:
    virtual ~StateMachine() = default;

    virtual void Init() {}
    virtual void Start();
    /// Leaves the current state. If an exit callback throws, logs the error and stays in that state.
    virtual void Stop();
    /// Deletes all states and transitions without calling exit callbacks.
    virtual void Shutdown();

    State* AddState();
    State* AddState(engine::Callback<> onEnter, engine::Callback<> onExit);

    /// Adds a transition. Returns null if `source` is null. If `event` is null, the transition is never triggered. If
    /// `destination` is null, the transition leaves the machine without a current state.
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
