#pragma once

#include <algorithm>
#include <chrono>
#include <cstdlib>
#include <fstream>
#include <thread>

namespace devices {

/// How long the calling thread is kept from going on: by its own work, by locks and by waits, but not by a machine
/// that is too busy to run it.
class FrameMeter {
public:
    void Begin() { start = Look(); }
    void End() { longest = std::max(longest, Look() - start); }
    double LongestSeconds() const { return double(longest) / 1e9; }

    /// On a machine with more to do than it can, whoever holds a lock may be kept from giving it back.
    static bool CanMeasure() {
        double load = 0;
        return getloadavg(&load, 1) == 1 && load < std::thread::hardware_concurrency() / 2.0;
    }

private:
    static long long Look() {
        long long running = 0, queued = 0;
        std::ifstream("/proc/thread-self/schedstat") >> running >> queued;
        auto now = std::chrono::steady_clock::now().time_since_epoch();
        return std::chrono::duration_cast<std::chrono::nanoseconds>(now).count() - queued;
    }

    long long start = 0;
    long long longest = 0;
};

} // namespace devices
