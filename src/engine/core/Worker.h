#pragma once

#include <exception>
#include <functional>
#include <stop_token>
#include <string>
#include <thread>

namespace engine {

/// Runs `work` on a pool thread. The pool grows on demand, so work may block for seconds. Use a WorkerThread for work
/// that lasts as long as its owner.
void RunInBackground(std::function<void()> work);

enum class TaskOutcome {
    Finished,
    Failed,
    /// Cancelled before the work began. A task that was cancelled later, and returned early, counts as Finished.
    Cancelled,
};

struct TaskResult {
    TaskOutcome outcome = TaskOutcome::Finished;
    std::exception_ptr error;
};

/// Runs `body` on a pool thread, then always calls `completion` once on the main thread, even after a failure.
void StartTask(std::stop_token cancel, std::function<void(std::stop_token)> body,
               std::function<void(const TaskResult&)> completion);

/// Waits up to `realSeconds` for the pool to become idle. Returns false if work is still running.
bool WaitForBackgroundTasks(double realSeconds);

/// A thread for long-running work. Stop() asks the work to end and waits for it, but returns at once if called by the
/// work itself.
class WorkerThread {
public:
    WorkerThread() = default;
    WorkerThread(std::string name, std::function<void(std::stop_token)> work);
    WorkerThread(WorkerThread&&) = default;
    WorkerThread& operator=(WorkerThread&& other);
    ~WorkerThread() { Stop(); }

    void Stop();
    bool IsStarted() const { return thread.joinable(); } ///< also true if the work has ended, until Stop() is called

private:
    std::jthread thread;
};

} // namespace engine
