#include "engine/core/Clock.h"
#include "engine/core/Eventually.h"
#include "engine/core/Worker.h"

#include <chrono>
#include <gtest/gtest.h>

using namespace engine;

namespace {

double RealSeconds() {
    return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count();
}

TEST(Clock, SpeedAppliesToFramesWallTimeAndThreads) {
    auto& clock = Clock::Get();
    clock.SetSpeed(20);
    clock.BeginFrame();
    double start = clock.Seconds(), frames = clock.Time(), real = RealSeconds();
    int64_t wall = clock.UnixMilliseconds();
    std::atomic<int> ticks = 0;
    WorkerThread worker("ticks", [&](std::stop_token stop) {
        while (clock.Sleep(0.1, stop))
            ++ticks;
    });

    while (clock.Seconds() - start < 20) {
        clock.WaitForNextFrame();
        clock.BeginFrame();
        ASSERT_LE(clock.Delta(), 1 / 30.f + 1e-6f);
    }
    worker.Stop();
    EXPECT_GT(RealSeconds() - real, 0.95);
    EXPECT_LT(RealSeconds() - real, 10) << "the clock is too slow, or frames take longer than 17 ms on average";
    EXPECT_NEAR(clock.Time() - frames, 20, 0.1);
    EXPECT_NEAR(double(clock.UnixMilliseconds() - wall), 20000, 100);
    EXPECT_GT(ticks, 100);
    EXPECT_LE(ticks, 200);
    clock.SetSpeed(1);
}

TEST(Clock, ManualClockWakesSleepingThreadsOnTime) {
    auto& clock = Clock::Get();
    clock.SetManual(true);
    const int64_t start = clock.Now();
    std::atomic<bool> awake = false;
    WorkerThread sleeper("sleeper", [&](std::stop_token stop) { awake = clock.Sleep(100, stop); });
    std::this_thread::sleep_for(std::chrono::milliseconds(20));
    EXPECT_FALSE(awake);
    EXPECT_TRUE(Eventually([&] { return awake.load(); }, [&] { clock.Advance(1); }));
    EXPECT_GE(clock.Now() - start, 100 * Clock::second);
    sleeper.Stop();

    clock.BeginFrame();
    clock.Advance(5);
    clock.BeginFrame();
    EXPECT_FLOAT_EQ(clock.Delta(), 0.1f) << "a long frame counts as 0.1 s";
    clock.SetManual(false);
}

TEST(Clock, SetFrameRateChangesTheFrameRate) {
    auto& clock = Clock::Get();
    clock.SetFrameRate(10);
    const auto frame = [&] {
        clock.BeginFrame();
        clock.RequestFullFrameRate();
        const double start = RealSeconds();
        clock.WaitForNextFrame();
        return RealSeconds() - start;
    };
    EXPECT_GT(frame(), 0.09);
    EXPECT_TRUE(Eventually([&] { return frame() < 0.35; })) << "the clock stays idle, where a frame takes 0.4 s";
    clock.SetFrameRate(60);
}

} // namespace
