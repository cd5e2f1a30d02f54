#pragma once

#include <functional>
#include <mutex>
#include <vector>

namespace engine {

/// A queue of actions to run on the main thread. Any thread may call Post(), which never runs the action itself.
class MainQueue {
public:
    static MainQueue& Get();

    void Post(std::function<void()> action);

    /// Runs the actions that were posted before this call, in order. Later ones wait for the next call. If an action
    /// throws, the error is logged and the remaining actions still run. The frame loop calls this once per frame, but
    /// not while the application is paused.
    void Run();

    void Clear();

private:
    std::mutex mutex;
    std::vector<std::function<void()>> actions;
};

/// Short for MainQueue::Get().Post(action).
void Post(std::function<void()> action);

/// Returns true if called on the thread that runs the scenes. This is the program's first thread, or the last one that
/// called BecomeMainThread().
bool IsMainThread();
void BecomeMainThread();

} // namespace engine
