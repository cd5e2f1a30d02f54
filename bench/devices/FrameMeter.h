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
        // If the thread never blocked, its CPU time is the most accurate measure. Otherwise, use `elapsed`, which also
        // includes waits for locks.
        bool blocked = end.blockCount != start.blockCount;
        longest = std::max(longest, blocked ? end.elapsed - start.elapsed : end.cpuTime - start.cpuTime);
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
        /// Real time in nanoseconds, including time spent blocked or asleep, but not time spent waiting for a
        /// processor.
        long long elapsed = 0;
        long long cpuTime = 0; ///< nanoseconds
        long blockCount = 0; ///< number of times that the thread blocked, for example to wait for a lock
    };

    static Times Look() {
        long long running = 0, queued = 0;
        std::ifstream("/proc/thread-self/schedstat") >> running >> queued;
        auto now = std::chrono::steady_clock::now().time_since_epoch();
        timespec cpuTime = {};
        clock_gettime(CLOCK_THREAD_CPUTIME_ID, &cpuTime);
        rusage usage = {};
        getrusage(RUSAGE_THREAD, &usage);
        return {std::chrono::duration_cast<std::chrono::nanoseconds>(now).count() - queued,
                cpuTime.tv_sec * 1'000'000'000LL + cpuTime.tv_nsec, usage.ru_nvcsw};
    }

    Times start;
    long long longest = 0;
};

} // namespace devices
