#include "engine/core/Clock.h"

#include <algorithm>
#include <chrono>
#include <cmath>
#include <ctime>
#include <thread>

namespace engine {

static constexpr int64_t maxAdvancePerFrame = Clock::second / 30;
static constexpr int64_t maxFramesBehind = 10;

static int64_t RealNow() {
    return std::chrono::duration_cast<std::chrono::nanoseconds>(std::chrono::steady_clock::now().time_since_epoch())
        .count();
}

Clock& Clock::Get() {
    static auto* clock = new Clock;
    return *clock;
}

Clock::Clock() : anchorRealTime(RealNow()) {}

int64_t Clock::NowIgnoringLimit() const {
    return anchorTime + int64_t(double(RealNow() - anchorRealTime) * speed);
}

int64_t Clock::NowLocked() const {
    if (manual)
        return anchorTime;
    if (speed == 1)
        return anchorTime + RealNow() - anchorRealTime;
    return std::min(NowIgnoringLimit(), limit);
}

int64_t Clock::Now() const {
    std::lock_guard lock(mutex);
    return NowLocked();
}

int64_t Clock::UnixMilliseconds() const {
    std::lock_guard lock(mutex);
    static const int64_t startReal = RealNow() - NowLocked();
    int64_t ahead = NowLocked() - (RealNow() - startReal);
    auto system = std::chrono::system_clock::now().time_since_epoch();
    auto wall = std::chrono::duration_cast<std::chrono::nanoseconds>(system).count() + ahead;
    return wall / 1'000'000 + wallTimeOffset;
}

void Clock::SetUnixMilliseconds(int64_t time) {
    int64_t change = time - UnixMilliseconds();
    std::lock_guard lock(mutex);
    wallTimeOffset += change;
}

/// Returns how many seconds the machine has been asleep since it was switched on. This is the difference between two
/// system clocks, of which only one continues during sleep. If the thread is interrupted after reading the first clock,
/// the result is slightly too small, but never too large.
double Clock::TotalMachineSleepSeconds() {
    const auto read = [](clockid_t clock) {
        timespec time{};
        clock_gettime(clock, &time);
        return double(time.tv_sec) + double(time.tv_nsec) / second;
    };
    const double withSleep = read(CLOCK_BOOTTIME);
    return withSleep - read(CLOCK_MONOTONIC);
}

void Clock::SetSpeed(double factor) {
    std::lock_guard lock(mutex);
    anchorTime = NowLocked();
    anchorRealTime = RealNow();
    limit = std::numeric_limits<int64_t>::max();
    speed = factor;
}

double Clock::Speed() const {
    std::lock_guard lock(mutex);
    return speed;
}

void Clock::SetManual(bool on) {
    std::lock_guard lock(mutex);
    anchorTime = NowLocked();
    anchorRealTime = RealNow();
    manual = on;
}

void Clock::Advance(double seconds) {
    std::lock_guard lock(mutex);
    anchorTime += std::llround(seconds * second);
}

int64_t Clock::RealSleepTime(int64_t until) const {
    std::lock_guard lock(mutex);
    // Limit the wait, because the clock's speed may change in the meantime.
    constexpr int64_t minWait = 20'000, pollInterval = 500'000, maxWait = second / 10;
    if (manual)
        return pollInterval;
    int64_t left = until - NowLocked();
    if (speed == 1)
        return std::clamp(left, minWait, maxWait);
    return std::clamp(int64_t(double(left) / speed), minWait, pollInterval);
}

bool Clock::SleepUntil(int64_t time, std::stop_token stop) const {
    // The frame loop calls this without `stop`. In that case, don't use a condition variable, because creating one
    // would allocate memory in each frame.
    if (!stop.stop_possible()) {
        while (Now() < time)
            std::this_thread::sleep_for(std::chrono::nanoseconds(RealSleepTime(time)));
        return true;
    }
    std::mutex own;
    std::condition_variable_any signal;
    std::unique_lock lock(own);
    WaitUntil(signal, lock, stop, time, [] { return false; });
    return !stop.stop_requested();
}

int64_t Clock::NowAndExtendLimit() {
    int64_t now = NowLocked();
    if (speed == 1 || manual)
        return now;
    if (NowIgnoringLimit() - now > maxFramesBehind * maxAdvancePerFrame) {
        anchorTime = now;
        anchorRealTime = RealNow();
    }
    limit = now + maxAdvancePerFrame;
    return now;
}

void Clock::BeginFrame() {
    std::lock_guard lock(mutex);
    int64_t now = NowAndExtendLimit();
    unlimitedDelta = frameCount == 0 ? 0.f : float(double(now - frameStart) / second);
    frameStart = now;
    ++frameCount;
    totalDelta += Delta();
}

void Clock::WaitForNextFrame(bool (*isFrameWanted)()) const {
    bool fast;
    {
        std::lock_guard lock(mutex);
        if (manual)
            return;
        fast = speed != 1;
    }
    if (fast)
        return void(SleepUntil(frameStart + maxAdvancePerFrame));
    // Keep the full frame rate for this many seconds after the last input or change on the screen, so that animations
    // start smoothly.
    constexpr double fullRateSeconds = 0.5;
    const bool isIdle = totalDelta - lastFullRateRequest > fullRateSeconds;
    const int64_t wait = second / frameRate * (isIdle ? 2 : 1);
    SleepUntil(frameStart + wait);
    if (isIdle && !(isFrameWanted && isFrameWanted()))
        SleepUntil(frameStart + 2 * wait);
}

void Clock::SleepPausedFrame() {
    int64_t now;
    {
        std::lock_guard lock(mutex);
        now = NowAndExtendLimit();
        if (manual)
            return;
    }
    SleepUntil(now + maxAdvancePerFrame);
}

} // namespace engine
