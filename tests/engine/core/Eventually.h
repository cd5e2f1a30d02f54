#pragma once

#include <chrono>
#include <thread>

/// Whether something that other threads bring about comes to hold; `step` is done meanwhile, again and again. Waits
/// half a minute at most, so that a loaded machine makes a test slow, not wrong.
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
