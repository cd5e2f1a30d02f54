#include "framework/states/StateMachine.h"
#include "engine/core/Log.h"

#include <gtest/gtest.h>

using engine::Callback;
using namespace framework;

namespace {

/// A state machine with three states. Records every enter and exit callback, with the machine's current and next state.
struct Machine : StateMachine {
    Signal<> next, other;
    std::vector<std::string> steps;
    State *a = Add("A"), *b = Add("B"), *c = Add("C");

    Machine() { InitilalState = a; }

    State* Add(std::string name) {
        auto note = [this, name](std::string step) {
            steps.push_back(step + name + ":" + (CurrentState ? CurrentState->Name() : "-") + ">" +
                            (NextState ? NextState->Name() : "-"));
        };
        return AddState(Callback<>([note] { note("+"); }), Callback<>([note] { note("-"); }))->SetName(name);
    }
    std::vector<std::string> TakeSteps() { return std::exchange(steps, {}); }
};

using Steps = std::vector<std::string>;

TEST(StateMachine, SignalsChangeTheStateAndCallbacksSeeTheNextOne) {
    Machine machine;
    machine.AddTransition(machine.a, machine.b, machine.next);
    machine.AddTransition(machine.b, machine.c, machine.next);
    machine.next.Raise();
    EXPECT_EQ(machine.TakeSteps(), Steps{}) << "the machine hasn't started yet";

    machine.Start();
    machine.other.Raise();
    EXPECT_EQ(machine.TakeSteps(), Steps{"+A:A>-"});
    machine.next.Raise();
    EXPECT_EQ(machine.TakeSteps(), (Steps{"-A:A>B", "+B:B>-"}));
    machine.next.Raise();
    EXPECT_EQ(machine.CurrentState, machine.c);
    machine.next.Raise();
    EXPECT_EQ(machine.CurrentState, machine.c);

    machine.TakeSteps();
    machine.Stop();
    EXPECT_EQ(machine.TakeSteps(), Steps{"-C:C>-"});
    EXPECT_EQ(machine.CurrentState, nullptr);
    machine.next.Raise();
    EXPECT_EQ(machine.TakeSteps(), Steps{});
    machine.Start();
    EXPECT_EQ(machine.CurrentState, machine.a);
}

TEST(StateMachine, TwoTransitionsOnOneSignalRunOneAfterTheOther) {
    Machine machine;
    machine.AddTransition(machine.a, machine.b, machine.next);
    machine.AddTransition(machine.a, machine.c, machine.next);
    machine.Start();
    machine.TakeSteps();
    machine.next.Raise();
    EXPECT_EQ(machine.TakeSteps(), (Steps{"-A:A>B", "+B:B>-", "-B:B>C", "+C:C>-"}));
}

TEST(StateMachine, SignalRaisedInAnEnterCallbackDoesNotLeaveTheNewState) {
    Machine machine;
    machine.AddTransition(machine.a, machine.b, machine.next);
    machine.AddTransition(machine.b, machine.c, machine.other);
    machine.b->SetOnEnter(Callback<>([&] { machine.other.Raise(); }));
    machine.Start();
    machine.next.Raise();
    EXPECT_EQ(machine.CurrentState, machine.b);
}

TEST(StateMachine, TransitionToTheSameStateRunsOncePerSignal) {
    Machine machine;
    int asked = 0;
    bool open = true;
    machine.AddTransition(machine.a, machine.a, machine.next)->AddCondition([&] { return open; })->AddCondition([&] {
        return ++asked > 0;
    });
    machine.Start();
    machine.next.Raise();
    machine.next.Raise();
    EXPECT_EQ(machine.TakeSteps(), (Steps{"+A:A>-", "-A:A>A", "+A:A>-", "-A:A>A", "+A:A>-"}));
    open = false;
    machine.next.Raise();
    EXPECT_EQ(asked, 2);
    EXPECT_EQ(machine.TakeSteps(), Steps{});
}

TEST(StateMachine, ErrorAtStopIsLoggedAndKeepsTheState) {
    Machine machine;
    machine.a->SetOnExit(Callback<>([] { throw std::runtime_error("broken"); }));
    machine.Start();
    engine::LogCapture log;
    machine.Stop();
    EXPECT_TRUE(log.Contains("[StateMachine][Stop] error, msg: broken (see ful ex below)"));
    EXPECT_FALSE(machine.IsRunning());
    EXPECT_EQ(machine.CurrentState, machine.a);
}

TEST(StateMachine, ActionsReceiveSignalsOnlyInTheirState) {
    Machine machine;
    Signal<int, std::string> news;
    std::vector<std::string> heard;
    machine.a->AddAction(news, Callback<int, std::string>([&](int number, std::string text) {
                             heard.push_back(text + std::to_string(number));
                         }));
    machine.a->AddAction(news, Callback<>([&] { heard.push_back("plain"); }));
    machine.AddTransition(machine.a, machine.b, machine.next);
    machine.Start();
    news.Raise(1, "x");
    machine.next.Raise();
    news.Raise(2, "y");
    EXPECT_EQ(heard, (std::vector<std::string>{"x1", "plain"}));

    machine.Shutdown();
    EXPECT_FALSE(machine.next.HasHandlers());
    EXPECT_FALSE(news.HasHandlers());
}

TEST(StateMachineEvent, AddsEqualActionsOnceAndChecksArgumentTypes) {
    int calls = 0;
    Callback<int> typed([&](int) { ++calls; });
    Event event;
    event.AddAction(typed);
    event.AddAction(typed);

    const std::any number = 1, text = std::string("1"), nothing;
    event.InvokeAction(std::array{number});
    EXPECT_EQ(calls, 1);
    event.InvokeAction({});
    event.InvokeAction(std::array{number, number});
    event.InvokeAction(std::array{text});
    event.InvokeAction(std::array{nothing});
    EXPECT_EQ(calls, 1);

    event.RemoveAction(typed);
    event.InvokeAction(std::array{number});
    EXPECT_EQ(calls, 1);
}

} // namespace
