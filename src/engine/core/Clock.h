#pragma once

#include <algorithm>
#include <condition_variable>
#include <cstdint>
#include <limits>
#include <mutex>
#include <stop_token>

namespace engine {

/// The one clock behind everything that measures or waits, on every thread. Times are nanoseconds since it started.
///
/// At speed 1 it is the system's clock. At another speed it advances with the frames, each by at most 1/30 s, and the
/// whole clock slows where the machine can't keep up. A manual clock, for tests, moves only by Advance.
class Clock {
public:
    static constexpr int64_t second = 1'000'000'000;
    static constexpr float fixedStep = 0.02f; ///< seconds of one physics step
    /// For what is stated a frame: it means one of 60 a second, however many a machine has.
    static constexpr float Frames(float seconds) { return seconds * 60; }

    static Clock& Get();

    int64_t Now() const;
    double Seconds() const { return double(Now()) / second; }
    int64_t UnixMilliseconds() const; ///< wall time, UTC
    void SetUnixMilliseconds(int64_t time); ///< it runs on from there

    /// Seconds that the machine has slept since it was switched on. This clock stands still meanwhile.
    static double MachineSlept();

    void SetSpeed(double factor);
    double Speed() const;
    void SetManual(bool on);
    void Advance(double seconds);

    /// Sleeps on this clock. False when `stop` was requested first.
    bool Sleep(double seconds, std::stop_token stop = {}) const {
        return SleepUntil(Now() + int64_t(seconds * second), stop);
    }
    bool SleepUntil(int64_t time, std::stop_token stop = {}) const;

    /// Waits until `ready` holds, at most to `time`; returns what `ready` says in the end. Also returns at a stop.
    template <class Ready>
    bool WaitUntil(std::condition_variable_any& signal, std::unique_lock<std::mutex>& lock, std::stop_token stop,
                   int64_t time, Ready ready) const;

    // For the frame loop, on the main thread.

    void BeginFrame();
    /// Sleeps until the next frame is due. At rest most frames are left out, until `isWanted` says that one is.
    void WaitForNextFrame(bool (*isWanted)() = nullptr) const;
    /// Frames a second at speed 1: 60 unless a game wants others. It stays so until it is set again.
    void SetFrameRate(int perSecond) { frameRate = std::max(perSecond, 1); }
    /// Something changes on the screen, or was touched: from half a second without it on, the clock is at rest.
    void StayAwake() { lastNews = frameTime; }
    void PassTime(); ///< a moment without a frame

    float Delta() const { return delta; } ///< seconds of this frame, 0.1 at most
    double Time() const { return frameTime; } ///< the sum of all frames
    uint64_t FrameCount() const { return frameCount; }

private:
    Clock();
    int64_t NowLocked() const;
    int64_t Running() const;
    int64_t GoOn(); ///< lets a fast clock run for another frame; gives its time
    /// How long to really wait before looking at the clock again.
    int64_t RealWait(int64_t until) const;

    mutable std::mutex mutex;
    int64_t anchorTime = 0; ///< this clock's time at `anchorReal`
    int64_t anchorReal = 0;
    int64_t limit = std::numeric_limits<int64_t>::max();
    double speed = 1;
    bool manual = false;
    int64_t wallShift = 0; ///< milliseconds from the system's wall time

    int64_t frameStart = 0;
    float delta = 0;
    double frameTime = 0;
    uint64_t frameCount = 0;
    int frameRate = 60;
    double lastNews = 0; ///< on `frameTime`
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
