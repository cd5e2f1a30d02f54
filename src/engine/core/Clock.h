#pragma once

#include <algorithm>
#include <condition_variable>
#include <cstdint>
#include <limits>
#include <mutex>
#include <stop_token>

namespace engine {

/// The clock for everything that measures time or waits, on any thread. Times are nanoseconds since the clock started.
///
/// At speed 1 it runs in real time. At any other speed it advances with the frames, by at most 1/30 s each, so it slows
/// down if the machine can't keep up. A manual clock, for tests, moves only by Advance().
class Clock {
public:
    static constexpr int64_t second = 1'000'000'000;
    static constexpr float fixedStep = 0.02f; ///< length of a physics step in seconds
    /// Converts seconds to frames of 1/60 s, for values that are defined per frame, whatever the actual frame rate is.
    static constexpr float Frames(float seconds) { return seconds * 60; }

    static Clock& Get();

    int64_t Now() const;
    double Seconds() const { return double(Now()) / second; }
    int64_t UnixMilliseconds() const; ///< the application's wall time, in milliseconds since 1970, UTC
    void SetUnixMilliseconds(int64_t time); ///< sets the wall time, which continues from there

    /// Returns the seconds that the machine has spent asleep since it was switched on. This clock stops during sleep.
    static double MachineSlept();

    void SetSpeed(double factor);
    double Speed() const;
    void SetManual(bool on);
    void Advance(double seconds);

    /// Sleeps on this clock. Returns false if `stop` was requested first.
    bool Sleep(double seconds, std::stop_token stop = {}) const {
        return SleepUntil(Now() + int64_t(seconds * second), stop);
    }
    bool SleepUntil(int64_t time, std::stop_token stop = {}) const;

    /// Waits until `ready` returns true, `time` is reached or a stop is requested. Returns the last result of `ready`.
    template <class Ready>
    bool WaitUntil(std::condition_variable_any& signal, std::unique_lock<std::mutex>& lock, std::stop_token stop,
                   int64_t time, Ready ready) const;

    // The frame loop calls these on the main thread.

    void BeginFrame();
    /// Sleeps until the next frame is due. While idle, halves the frame rate if `isWanted` returns true, otherwise
    /// quarters it.
    void WaitForNextFrame(bool (*isWanted)() = nullptr) const;
    /// Sets the frames per second at speed 1, 60 by default. Stays in effect until the next call.
    void SetFrameRate(int perSecond) { frameRate = std::max(perSecond, 1); }
    /// Reports a change on the screen or an input. Half a second after the last call, the clock is idle.
    void StayAwake() { lastNews = frameTime; }
    void PassTime(); ///< sleeps for 1/30 s without beginning a frame

    float Delta() const { return delta; } ///< seconds since the previous frame, at most 0.1
    double Time() const { return frameTime; } ///< the sum of all Delta() so far, in seconds
    uint64_t FrameCount() const { return frameCount; }

private:
    Clock();
    int64_t NowLocked() const;
    int64_t Running() const;
    int64_t GoOn(); ///< lets a fast clock advance by one more frame; returns the current time
    /// Returns how many real nanoseconds to wait before reading the clock again.
    int64_t RealWait(int64_t until) const;

    mutable std::mutex mutex;
    int64_t anchorTime = 0; ///< this clock's time at `anchorReal`
    int64_t anchorReal = 0;
    int64_t limit = std::numeric_limits<int64_t>::max();
    double speed = 1;
    bool manual = false;
    int64_t wallShift = 0; ///< milliseconds that SetUnixMilliseconds() added to the system's wall time

    int64_t frameStart = 0;
    float delta = 0;
    double frameTime = 0;
    uint64_t frameCount = 0;
    int frameRate = 60;
    double lastNews = 0; ///< the `frameTime` of the last StayAwake()
};

template <class Ready>
bool Clock::WaitUntil(std::condition_variable_any& signal, std::unique_lock<std::mutex>& lock, std::stop_token stop,
                      int64_t time, Ready ready) const {
    while (!ready()) {
        if (stop.stop_requested() || Now() >= time)
            return ready();
        signal.wait_for(lock, stop, std::chrono::nanoseconds(RealWait(time)), ready);
    }
    return true;
}

} // namespace engine
