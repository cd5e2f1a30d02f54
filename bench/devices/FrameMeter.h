#pragma once

#include <algorithm>
#include <chrono>
#include <fstream>
#include <string>
#include <thread>

#include <sys/resource.h>
#include <time.h>

namespace devices {

/// Measures how long the calling thread is held up by its own work, by locks and by waits. A machine that is too busy
/// to run the thread, or that pauses itself, doesn't count.
class FrameMeter {
public:
    void Begin() { start = Look(); }
    void End() {
        auto end = Look();
        if (IsMachineBusy())
            return;
        // A thread that hasn't waited was only working, so its CPU time counts, however much time has passed.
        bool waited = end.waits != start.waits;
        longest = std::max(longest, waited ? end.awake - start.awake : end.worked - start.worked);
    }
    double LongestSeconds() const { return double(longest) / 1e9; }

private:
    /// With more running threads than processors, a thread that holds a lock may not get to release it.
    static bool IsMachineBusy() {
        std::string average;
        unsigned running = 0;
        std::ifstream("/proc/loadavg") >> average >> average >> average >> running;
        return running > std::thread::hardware_concurrency();
    }

    struct Times {
        long long awake = 0; ///< nanoseconds, without those spent waiting for a processor
        long long worked = 0; ///< nanoseconds on a processor
        long waits = 0;
    };

    static Times Look() {
        long long running = 0, queued = 0;
        std::ifstream("/proc/thread-self/schedstat") >> running >> queued;
        auto now = std::chrono::steady_clock::now().time_since_epoch();
        timespec worked = {};
        clock_gettime(CLOCK_THREAD_CPUTIME_ID, &worked);
        rusage usage = {};
        getrusage(RUSAGE_THREAD, &usage);
        return {std::chrono::duration_cast<std::chrono::nanoseconds>(now).count() - queued,
                worked.tv_sec * 1'000'000'000LL + worked.tv_nsec, usage.ru_nvcsw};
    }

    Times start;
    long long longest = 0;
};

} // namespace devices
