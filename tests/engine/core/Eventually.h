#pragma once

#include <chrono>
#include <thread>

/// Calls `step` until `holds` returns true. Returns false after 30 seconds, which is long enough for a loaded machine.
template <class Condition, class Step>
bool Eventually(Condition holds, Step step) {
    const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(30);
    while (!holds()) {
        if (std::chrono::steady_clock::now() > end)
            return false;
        step();
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    return true;
}
template <class Condition>
bool Eventually(Condition holds) {
    return Eventually(holds, [] {});
}
