#pragma once

#include <algorithm>
#include <condition_variable>
#include <cstdint>
#include <limits>
#include <mutex>
#include <stop_token>

namespace engine {

/// The application's clock. Any thread can use it to read the time or to wait. Times are nanoseconds since the clock
/// started.
///
/// While Speed() is 1, the clock runs in real time. At any other speed, it advances by at most 1/30 s per frame, so it
/// slows down if the machine can't keep up. For tests, SetManual() stops the clock, and only Advance() moves it.
class Clock {
public:
    static constexpr int64_t second = 1'000'000'000;
    static constexpr float fixedStep = 0.02f; ///< length of a physics step in seconds
    /// Converts seconds to a number of frames at 60 frames per second. Use this for quantities that are defined per
    /// frame, so that they don't depend on the actual frame rate.
    static constexpr float Frames(float seconds) { return seconds * 60; }

    static Clock& Get();

    int64_t Now() const;
    double Seconds() const { return double(Now()) / second; }
    int64_t UnixMilliseconds() const; ///< the application's wall time, in milliseconds since 1970, UTC
    void SetUnixMilliseconds(int64_t time); ///< sets the wall time, which continues from there

    /// Returns how many seconds the machine has been asleep since it was switched on. Now() doesn't include this time.
    static double TotalMachineSleepSeconds();

    void SetSpeed(double factor);
    double Speed() const;
    void SetManual(bool on);
    void Advance(double seconds);

    /// Waits until `seconds` have passed on this clock. Returns false if `stop` was requested first.
    bool Sleep(double seconds, std::stop_token stop = {}) const {
        return SleepUntil(Now() + int64_t(seconds * second), stop);
    }
    bool SleepUntil(int64_t time, std::stop_token stop = {}) const;

    /// Waits until `ready` returns true, `time` is reached or a stop is requested. Returns the last result of `ready`.
    template <class Ready>
    bool WaitUntil(std::condition_variable_any& signal, std::unique_lock<std::mutex>& lock, std::stop_token stop,
                   int64_t time, Ready ready) const;

    // The frame loop calls the following functions on the main thread.

    void BeginFrame();
    /// Sleeps until the next frame is due. Half a second after the last RequestFullFrameRate() call, waits four times
    /// as long, but calls `isFrameWanted` halfway through and stops waiting if it returns true, for example because
    /// there is new input.
    void WaitForNextFrame(bool (*isFrameWanted)() = nullptr) const;
    /// Sets the number of frames per second. The default is 60. Has no effect while Speed() isn't 1.
    void SetFrameRate(int perSecond) { frameRate = std::max(perSecond, 1); }
    /// Keeps the full frame rate for half a second. Call this after each input and each change on the screen.
    void RequestFullFrameRate() { lastFullRateRequest = totalDelta; }
    void SleepPausedFrame(); ///< sleeps for 1/30 s; doesn't call BeginFrame()

    float Delta() const { return std::min(unlimitedDelta, 0.1f); } ///< seconds since the previous frame, at most 0.1
    float UnlimitedDelta() const { return unlimitedDelta; } ///< seconds since the previous frame
    double Time() const { return totalDelta; } ///< the sum of all Delta() values so far, in seconds
    uint64_t FrameCount() const { return frameCount; }

private:
    Clock();
    int64_t NowLocked() const;
    int64_t NowIgnoringLimit() const;
    /// If Speed() isn't 1, lets the clock advance by at most 1/30 s until the next call, so that animations don't jump
    /// after a slow frame.
    int64_t NowAndExtendLimit();
    /// Returns how many nanoseconds of real time a thread waiting for the time `until` should sleep before it reads the
    /// clock again.
    int64_t RealSleepTime(int64_t until) const;

    mutable std::mutex mutex;
    int64_t anchorTime = 0; ///< this clock's time when the system's steady clock showed `anchorRealTime`
    int64_t anchorRealTime = 0;
    int64_t limit = std::numeric_limits<int64_t>::max();
    double speed = 1;
    bool manual = false;
    int64_t wallTimeOffset = 0; ///< milliseconds that SetUnixMilliseconds() added to the system's wall time

    int64_t frameStart = 0;
    float unlimitedDelta = 0;
    double totalDelta = 0;
    uint64_t frameCount = 0;
    int frameRate = 60;
    double lastFullRateRequest = 0; ///< Time() of the last RequestFullFrameRate() call
};

template <class Ready>
bool Clock::WaitUntil(std::condition_variable_any& signal, std::unique_lock<std::mutex>& lock, std::stop_token stop,
                      int64_t time, Ready ready) const {
    while (!ready()) {
        if (stop.stop_requested() || Now() >= time)
            return ready();
        signal.wait_for(lock, stop, std::chrono::nanoseconds(RealSleepTime(time)), ready);
    }
    return true;
}

} // namespace engine
