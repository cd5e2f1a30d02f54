#include "GameFixture.h"

#include "game_host/scheduler/CoroutineManager.h"
#include "game_host/scheduler/ExecuteSequence.h"

namespace game_host {

using engine::NextFrame;

/// Runs coroutines that add their names to `trace`.
class SchedulerTest : public GameTest {
protected:
    void SetUp() override {
        GameTest::SetUp();
        frameTime = 0.0625; // seconds; must not exceed 0.1, because the clock counts longer frames as 0.1
        object = &engine::World::Get().ActiveScene().Add("driver");
        scheduler.emplace(CoroutineTimeProvider::CreateWithGO(*object));
        Frames();
    }

    GameRoutine Steps(std::string name, int count) {
        for (int i = 0; i < count; ++i) {
            trace += name;
            co_await NextFrame();
        }
        trace += name + ".";
    }
    GameRoutine Throws() {
        co_await NextFrame();
        throw std::runtime_error("broken");
    }
    GameRoutine After(GameRoutine first) {
        co_await std::move(first);
        trace += "!";
    }
    GameRoutine Waits(double seconds) {
        co_await CoroutineSystemWaitForSeconds(seconds);
        trace += "!";
    }
    GameRoutine StartsAnother() {
        trace += "a";
        scheduler->StartCoroutine(*object, Steps("b", 0));
        co_await NextFrame();
    }

    /// Runs frames, and returns what each one adds to `trace`, followed by "|".
    std::string Run(int frames) {
        std::string all;
        for (int i = 0; i < frames; ++i) {
            trace.clear();
            Frames();
            all += trace + "|";
        }
        return all;
    }

    engine::Object* object = nullptr;
    std::optional<CoroutineManager> scheduler;
    std::string trace;
};

TEST_F(SchedulerTest, CoroutinesStepOncePerFrameInOrder) {
    scheduler->StartCoroutine(*object, Steps("a", 2));
    auto b = scheduler->StartCoroutine(*object, Steps("b", 1));
    scheduler->StartCoroutineBefore(*object, Steps("c", 1), b);
    EXPECT_EQ(trace, "");
    EXPECT_EQ(Run(4), "acb|ac.b.|a.||");
    EXPECT_TRUE(b->IsCompleted());
    EXPECT_THROW(scheduler->StartCoroutineBefore(*object, Steps("d", 1), b), std::invalid_argument);
}

TEST_F(SchedulerTest, CoroutineStartedByACoroutineRunsInTheSameFrame) {
    scheduler->StartCoroutine(*object, StartsAnother());
    EXPECT_EQ(Run(2), "ab.||");
}

TEST_F(SchedulerTest, TimedWaitEndsInALaterFrameOnceItsTimeHasPassed) {
    scheduler->StartCoroutine(*object, Waits(frameTime * 3));
    EXPECT_EQ(Run(5), "|||!||") << "the wait starts in the first frame and lasts for three more";
    scheduler->StartCoroutine(*object, Waits(0));
    EXPECT_EQ(Run(3), "|!||");
    scheduler->StartCoroutine(*object, After(Steps("n", 1)));
    EXPECT_EQ(Run(4), "|n|n.!||");
}

TEST_F(SchedulerTest, PauseStopsNestedCoroutinesAndTimedWaits) {
    auto nested = scheduler->StartCoroutine(*object, After(Steps("n", 2)));
    auto timed = scheduler->StartCoroutine(*object, Waits(frameTime * 2));
    EXPECT_EQ(Run(2), "|n|");
    nested->Pause();
    timed->Pause();
    EXPECT_EQ(Run(3), "|||");
    nested->Resume();
    timed->Resume();
    EXPECT_EQ(Run(2), "n!|n.!|");
    EXPECT_THROW(nested->Pause(), CoroutineWrongStateException);
}

TEST_F(SchedulerTest, CoroutineEndsWhenItsTargetIsDestroyed) {
    auto& other = engine::World::Get().ActiveScene().Add("other");
    scheduler->StartCoroutine(other, Steps("a", 5));
    scheduler->StartCoroutine(*object, Steps("b", 5));
    EXPECT_EQ(Run(1), "ab|");
    other.Destroy();
    EXPECT_EQ(Run(1), "b|");
    scheduler->StopAllCoroutinesForTarget(*object);
    EXPECT_EQ(Run(1), "|");
}

TEST_F(SchedulerTest, UnhandledErrorEndsCoroutineAndSkipsLaterOnes) {
    engine::LogCapture log;
    std::string handled;
    scheduler->StartCoroutine(*object, Throws(), [&](auto error) { handled = engine::ErrorText(error); });
    scheduler->StartCoroutine(*object, Steps("a", 5));
    EXPECT_EQ(Run(3), "a||a|");
    EXPECT_EQ(handled, "broken");
    EXPECT_TRUE(log.Contains("broken"));

    scheduler->OnError.Add(engine::Callback<std::exception_ptr>([&](std::exception_ptr) { trace += "?"; }));
    scheduler->StartCoroutineBefore(*object, Throws(), scheduler->StartCoroutine(*object, Steps("b", 5)));
    EXPECT_EQ(Run(2), "ab|a?b|") << "with a handler, the other coroutines continue";
}

TEST_F(SchedulerTest, StartProcessorImmediateRunsTheWholeCoroutineAtOnce) {
    CoroutineManager::StartProcessorImmediate(CoroutineManager::CreateProcessor(After(Steps("a", 2))));
    EXPECT_EQ(trace, "aaa.!");
}

class SequenceTest : public SchedulerTest {
protected:
    engine::Routine TwoFrames() {
        trace += "r";
        co_await NextFrame();
        co_await NextFrame();
        trace += "R";
    }
    void Fill(auto& sequence, auto routine) {
        sequence.AddAction([this] { trace += "1"; });
        sequence.AddRoutine(routine);
        sequence.AddAction([this] { trace += "2"; });
        sequence.OnEnd.Add(engine::Callback<>([this] { trace += "."; }));
    }
};

TEST_F(SequenceTest, RunsStepsInOrderUntilStopped) {
    auto& runner = object->AddChild("runner").Add<CoroutineTimeProvider>();
    ExecuteSequenceMono sequence(runner), stopped(runner);
    sequence.StartExecute();
    EXPECT_EQ(trace, "") << "an empty sequence does nothing";
    const auto twoFrames = [this] { return TwoFrames(); };
    Fill(sequence, twoFrames);
    sequence.StartExecute();
    EXPECT_EQ(trace, "1r");
    EXPECT_EQ(Run(2), "|R2.|");

    Fill(stopped, twoFrames);
    stopped.StartExecute();
    stopped.SetNeedStop();
    EXPECT_EQ(Run(2), "|R.|") << "the running step is finished, but no further step starts";
}

TEST_F(SequenceTest, DestroyedSequenceStopsItsStepsOnTheScheduler) {
    std::optional<ExecuteSequenceCM> sequence(std::in_place, *scheduler);
    Fill(*sequence, [this] { return Steps("r", 1); });
    sequence->StartExecute();
    EXPECT_EQ(trace, "1");
    EXPECT_EQ(Run(4), "|r|r.2.||");
    sequence->StartExecute();
    EXPECT_EQ(Run(2), "|r|");
    sequence.reset();
    EXPECT_EQ(Run(2), "||");
}

} // namespace game_host
