#include "engine/core/Event.h"

#include "engine/core/Eventually.h"
#include "engine/core/Worker.h"

#include <gtest/gtest.h>

#include <latch>

using namespace engine;

namespace {

struct Listener : LifetimeTracked {
    std::vector<int> heard;
    void Hear(int value) { heard.push_back(value); }
    void End() { EndLifetime(); }
};

TEST(Event, RemovesTheLastEqualHandlerAndCallsDuplicatesTwice) {
    Event<int> event;
    Listener first, second;
    event.Add({&first, &Listener::Hear});
    event.Add({&second, [&](int) { second.Hear(int(first.heard.size())); }});
    event.Add({&first, &Listener::Hear});
    event.Raise(1);
    EXPECT_EQ(first.heard, (std::vector{1, 1}));

    event.Remove({&first, &Listener::Hear});
    std::vector<int> order;
    event.Add({&first, [&](int) { order.push_back(int(second.heard.size())); }});
    event.Raise(2);
    EXPECT_EQ(first.heard, (std::vector{1, 1, 2}));
    EXPECT_EQ(order, (std::vector{2})) << "handlers run in order";
    EXPECT_EQ(second.heard, (std::vector{1, 3})) << "the first of the equal handlers is still called first";
}

TEST(Event, RaiseCallsTheHandlersPresentAtItsStart) {
    Event<> event;
    Listener owner, leaving, gone;
    int removed = 0, added = 0, dead = 0;
    Callback<> late(&owner, [&] { ++added; });
    Callback<> last(&leaving, [&] { ++removed; });
    event.Add({&owner, [&] {
                   event.Remove(last);
                   event.Add(late);
                   gone.End();
               }});
    event.Add(last);
    event.Add({&gone, [&] { ++dead; }});

    event.Raise();
    EXPECT_EQ(removed, 1);
    EXPECT_EQ(added, 0);
    EXPECT_EQ(dead, 0);
    event.Raise();
    EXPECT_EQ(removed, 1);
    EXPECT_EQ(added, 1);
}

TEST(Event, HandlerOfADerivedOwnerIsRemovedThroughItsBaseClass) {
    struct Louder : Listener {
    } louder;
    Event<int> event;
    event.Add({&louder, &Louder::Hear});
    event.Remove({static_cast<Listener*>(&louder), &Listener::Hear});
    EXPECT_FALSE(event.HasHandlers());
}

TEST(Event, OwnerCanEndItsLifetimeInAHandler) {
    Listener owner;
    Event<int> event;
    event.Add({&owner, [&](int value) {
                   if (value == 0)
                       return;
                   owner.End();
                   event.Raise(0);
                   EXPECT_TRUE(owner.Lifetime().expired());
               }});
    event.Raise(1);
}

TEST(Event, ExceptionSkipsLaterHandlersAndReachesTheCaller) {
    Event<> event;
    int after = 0;
    event.Add(Callback<>([] { throw std::runtime_error("no"); }));
    event.Add(Callback<>([&after] { ++after; }));
    EXPECT_THROW(event.Raise(), std::runtime_error);
    EXPECT_EQ(after, 0);
}

TEST(Event, RelayToMainPostsCallsToTheMainThread) {
    Event<const std::string&> event;
    struct Label : LifetimeTracked {
        std::string text;
        void Set(const std::string& value) { text = value; }
    } label;
    Callback<const std::string&> direct(&label, &Label::Set);
    event.Add(direct);
    std::thread([&] { EXPECT_THROW(event.Raise("wrong"), std::logic_error); }).join();
    event.Set(RelayToMainThread(direct));
    std::thread([&] { event.Raise("found"); }).join();
    EXPECT_EQ(label.text, "");
    MainQueue::Get().Run();
    EXPECT_EQ(label.text, "found");
    event.Remove(RelayToMainThread(direct));
    EXPECT_FALSE(event.HasHandlers());

    auto closed = std::make_unique<Label>();
    event.Add(RelayToMainThread(Callback<const std::string&>(closed.get(), &Label::Set)));
    EXPECT_TRUE(event.HasHandlers());
    closed.reset();
    EXPECT_FALSE(event.HasHandlers()) << "the label was destroyed";
}

TEST(Event, SharedOwnerStaysAliveDuringTheCall) {
    struct Counter {
        std::atomic<int>& count;
        std::atomic<bool> alive = true;
        explicit Counter(std::atomic<int>& count) : count(count) {}
        ~Counter() { alive = false; }
        void Add() {
            EXPECT_TRUE(alive);
            ++count;
        }
    };
    std::atomic<int> count = 0;
    Event<> event;
    std::jthread raiser([&](std::stop_token stop) {
        while (!stop.stop_requested())
            event.Raise();
    });
    for (int i = 0; i < 2000; ++i) {
        auto counter = std::make_shared<Counter>(count);
        event.Add({counter, &Counter::Add});
        if (i % 2)
            event.Remove({counter, &Counter::Add});
    }
    EXPECT_TRUE(
        Eventually([&] { return count > 0; }, [&] { event.Add({std::make_shared<Counter>(count), &Counter::Add}); }));
}

TEST(MainQueue, RunsActionsLaterAndContinuesAfterAnException) {
    auto& queue = MainQueue::Get();
    std::string order;
    queue.Post([&] {
        order += 'a';
        queue.Post([&] { order += 'd'; });
    });
    queue.Post([] { throw std::runtime_error("broken"); });
    queue.Post([&] { order += 'b'; });
    EXPECT_EQ(order, "");
    queue.Run();
    EXPECT_EQ(order, "ab");
    queue.Run();
    EXPECT_EQ(order, "abd");
}

TEST(Worker, EveryTaskCompletesOnceWithItsOutcome) {
    std::vector<TaskOutcome> outcomes;
    auto note = [&](const TaskResult& result) { outcomes.push_back(result.outcome); };
    std::stop_source cancelled;
    cancelled.request_stop();
    StartTask({}, [](auto) {}, note);
    WaitForBackgroundTasks(5);
    StartTask({}, [](auto) { throw std::runtime_error("failed"); }, note);
    WaitForBackgroundTasks(5);
    StartTask(cancelled.get_token(), [](auto) { FAIL(); }, note);
    WaitForBackgroundTasks(5);
    EXPECT_TRUE(outcomes.empty());
    MainQueue::Get().Run();
    EXPECT_EQ(outcomes, (std::vector{TaskOutcome::Finished, TaskOutcome::Failed, TaskOutcome::Cancelled}));
}

TEST(Worker, BlockedWorkDoesNotDelayOtherWork) {
    std::atomic<int> waiting = 0;
    constexpr int many = 40;
    for (int i = 0; i < many; ++i)
        RunInBackground([&] {
            ++waiting;
            Eventually([&] { return waiting == many; });
        });
    EXPECT_TRUE(WaitForBackgroundTasks(20));
}

/// A task may use a library, which frees its memory when the process ends.
TEST(Worker, ExitWaitsForRunningTasks) {
    const auto exitDuringTask = [] {
        std::latch running(1);
        RunInBackground([&] {
            running.count_down();
            std::this_thread::sleep_for(std::chrono::milliseconds(200));
            std::fputs("finished", stderr);
        });
        running.wait();
        std::exit(0);
    };
    testing::FLAGS_gtest_death_test_style = "threadsafe";
    EXPECT_EXIT(exitDuringTask(), testing::ExitedWithCode(0), "finished");
}

TEST(Worker, ExitOfAForkedProcessIgnoresTheTasksOfItsParent) {
#ifdef __SANITIZE_ADDRESS__
    GTEST_SKIP() << "at exit, the search for leaks waits for threads that fork() hasn't copied";
#endif
    std::latch end(1);
    RunInBackground([&] { end.wait(); });
    const auto begin = std::chrono::steady_clock::now();
    EXPECT_EXIT(std::exit(0), testing::ExitedWithCode(0), "");
    EXPECT_LT(std::chrono::steady_clock::now() - begin, std::chrono::seconds(5));
    end.count_down();
    EXPECT_TRUE(WaitForBackgroundTasks(20));
}

} // namespace
