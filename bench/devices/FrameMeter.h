#pragma once

#include <algorithm>
#include <chrono>
#include <fstream>
#include <string>
#include <thread>

#include <sys/resource.h>
#include <time.h>

namespace devices {

/// Measures the longest frame time of the calling thread, including its waits for locks. Ignores time in which the
/// machine was too busy to run the thread.
class FrameMeter {
public:
    void Begin() { start = Look(); }
    void End() {
        auto end = Look();
        if (IsMachineBusy())
            return;
        // If the thread never blocked, its CPU time is the most accurate measure. Otherwise, use `awake`, which also
        // includes waits for locks.
        bool waited = end.waits != start.waits;
        longest = std::max(longest, waited ? end.awake - start.awake : end.worked - start.worked);
    }
    double LongestSeconds() const { return double(longest) / 1e9; }

private:
    /// Returns true if there are more running threads than processors. A measured wait for a lock may then be too long,
    /// because the thread that holds the lock has to wait for a processor.
    static bool IsMachineBusy() {
        std::string average;
        unsigned running = 0;
        std::ifstream("/proc/loadavg") >> average >> average >> average >> running;
        return running > std::thread::hardware_concurrency();
    }

    struct Times {
        long long awake = 0; ///< elapsed nanoseconds, minus those spent waiting for a processor
        long long worked = 0; ///< CPU time in nanoseconds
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
