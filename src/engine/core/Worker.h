#pragma once

#include <exception>
#include <functional>
#include <stop_token>
#include <string>
#include <thread>

namespace engine {

/// Runs `work` on a pool thread. The pool grows as it needs, so work may block for seconds; what runs for as long as
/// its owner lives belongs on a Loop.
void RunInBackground(std::function<void()> work);

enum class TaskOutcome {
    Finished,
    Failed,
    Cancelled, ///< before it began; a body that returns early by itself has finished
};

struct TaskEnd {
    TaskOutcome outcome = TaskOutcome::Finished;
    std::exception_ptr error;
};

/// Runs `body` on a pool thread, then `completion` on the main thread, always exactly once.
void StartTask(std::stop_token cancel, std::function<void(std::stop_token)> body,
               std::function<void(const TaskEnd&)> completion);

/// Waits until the pool is idle, at most so long. False when work was still running.
bool WaitForBackground(double realSeconds);

/// A thread of its own for work that lasts. Stopping it asks the work to end and waits for it; from inside the work
/// it only asks.
class Loop {
public:
    Loop() = default;
    Loop(std::string name, std::function<void(std::stop_token)> work);
    Loop(Loop&&) = default;
    Loop& operator=(Loop&& other);
    ~Loop() { Stop(); }

    void Stop();
    bool IsRunning() const { return thread.joinable(); }

private:
    std::jthread thread;
};

} // namespace engine
