#pragma once

#include <functional>
#include <mutex>
#include <vector>

namespace engine {

/// Actions for the main thread. Anyone may post; an action always runs later, never inside the call that posts it.
class MainQueue {
public:
    static MainQueue& Get();

    void Post(std::function<void()> action);

    /// Runs what was posted before this call, first in first out; what is posted meanwhile waits for the next call.
    /// An action that throws is logged, and the rest still run. The frame loop calls this once a frame.
    void Run();

    void Clear();

private:
    std::mutex mutex;
    std::vector<std::function<void()>> actions;
};

/// Short for MainQueue::Get().Post(action).
void Post(std::function<void()> action);

/// True on the thread that runs the scenes: the first one, unless another took over with BecomeMainThread.
bool OnMainThread();
void BecomeMainThread();

} // namespace engine
