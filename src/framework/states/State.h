#pragma once

#include "framework/states/SignalProxy.h"
#include "framework/states/StateAction.h"
#include "framework/states/Transition.h"

#include <concepts>

namespace framework {

/// A state of a StateMachine, with its enter and exit callbacks, its actions and its outgoing transitions.
class State {
public:
    State* SetName(std::string value);
    /// Adds a callback after the existing ones.
    State* SetOnEnter(engine::Callback<> callback);
    State* SetOnExit(engine::Callback<> callback);

    engine::Event<> OnEnter;
    engine::Event<> OnExit;
    const std::string& Name() const { return name; }
    bool IsNamed() const { return !name.empty(); }
    std::string ToString() const;

    Transition* AddTransition(std::unique_ptr<Transition> transition);

    /// Adds an action that runs if the event is triggered while this state is the current one.
    void AddAction(std::shared_ptr<Event> event, std::shared_ptr<IActionInvoker> invoker);
    template <class... Args>
    void AddAction(Signal<Args...>& signal, std::type_identity_t<engine::Callback<Args...>> callback) {
        AddAction(std::make_shared<SignalProxy<Args...>>(&signal),
                  std::make_shared<ActionInvoker<Args...>>(std::move(callback)));
    }
    /// Adds a callback that ignores the signal's arguments.
    template <class First, class... Args>
    void AddAction(Signal<First, Args...>& signal, engine::Callback<> callback) {
        AddAction(std::make_shared<SignalProxy<First, Args...>>(&signal),
                  std::make_shared<ActionInvoker<>>(std::move(callback)));
    }

    /// Calls the enter callbacks, then enables transitions and actions.
    void DoEnter();
    /// Disables actions and transitions, then calls the exit callbacks.
    void DoExit();
    void EnableTransitions();
    void DisableTransitions();
    void EnableActions();
    void DisableActions();

    void Shutdown();
    void ShutdownTransitions();
    void ShutdownActions();

private:
    std::vector<std::unique_ptr<Transition>> transitions;
    std::vector<StateAction> actions;
    std::string name;
};

} // namespace framework
