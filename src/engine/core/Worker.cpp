#include "engine/core/Worker.h"

#include "engine/core/Log.h"
#include "engine/core/MainQueue.h"

#include <chrono>
#include <condition_variable>
#include <cstdlib>
#include <deque>
#include <malloc.h>
#include <mutex>
#include <pthread.h>
#include <unistd.h>

namespace engine {

namespace {

/// Limits the memory allocator to two heaps, before any thread starts. By default, each thread would get its own heap,
/// which would keep the memory of large images after they are freed.
[[maybe_unused]] const int isHeapCountLimited = mallopt(M_ARENA_MAX, 2);

/// The thread pool of RunInBackground(). It is never destroyed, because one of its threads may still be in a blocking
/// call when the process ends.
class Pool {
public:
    static Pool& Get() {
        static auto* pool = new Pool;
        [[maybe_unused]] static const int isExitHandled = std::atexit(WaitAtExit);
        return *pool;
    }

    void Add(std::function<void()> work) {
        std::lock_guard lock(mutex);
        waiting.push_back(std::move(work));
        if (waiting.size() > idle)
            std::thread([this] { RunTasks(); }).detach();
        else
            added.notify_one();
    }

    bool WaitUntilIdle(double seconds) {
        std::unique_lock lock(mutex);
        return finished.wait_for(lock, std::chrono::duration<double>(seconds),
                                 [&] { return busy == 0 && waiting.empty(); });
    }

private:
    /// Waits for running tasks when exit() is called. Libraries then free their memory, so a task that still draws a
    /// picture would crash.
    static void WaitAtExit() {
        constexpr double limit = 10; // seconds; a task may be in a blocking call
        if (getpid() == Get().owner) // fork() copies no pool threads, and may copy a locked mutex
            Get().WaitUntilIdle(limit);
    }

    void RunTasks() {
        std::unique_lock lock(mutex);
        do {
            while (!waiting.empty()) {
                auto work = std::move(waiting.front());
                waiting.pop_front();
                ++busy;
                lock.unlock();
                RunGuarded("A background task failed", work);
                work = nullptr;
                lock.lock();
                --busy;
                finished.notify_all();
            }
            ++idle;
            added.wait_for(lock, std::chrono::seconds(10), [&] { return !waiting.empty(); });
            --idle;
        } while (!waiting.empty());
    }

    std::mutex mutex;
    std::condition_variable added;
    std::condition_variable finished;
    std::deque<std::function<void()>> waiting;
    size_t idle = 0;
    size_t busy = 0;
    const pid_t owner = getpid();
};

} // namespace

void RunInBackground(std::function<void()> work) {
    Pool::Get().Add(std::move(work));
}

bool WaitForBackgroundTasks(double realSeconds) {
    return Pool::Get().WaitUntilIdle(realSeconds);
}

void StartTask(std::stop_token cancel, std::function<void(std::stop_token)> body,
               std::function<void(const TaskResult&)> completion) {
    RunInBackground([cancel, body = std::move(body), completion = std::move(completion)]() mutable {
        TaskResult result;
        if (cancel.stop_requested()) {
            result.outcome = TaskOutcome::Cancelled;
        } else {
            try {
                body(cancel);
            } catch (...) {
                result = {TaskOutcome::Failed, std::current_exception()};
            }
        }
        body = nullptr;
        if (completion)
            Post([result, completion = std::move(completion)] { completion(result); });
    });
}

WorkerThread::WorkerThread(std::string name, std::function<void(std::stop_token)> work)
    : thread([name = std::move(name), work = std::move(work)](std::stop_token stop) {
          pthread_setname_np(pthread_self(), name.substr(0, 15).c_str());
          RunGuarded(name, [&] { work(stop); });
      }) {}

WorkerThread& WorkerThread::operator=(WorkerThread&& other) {
    if (this != &other) {
        Stop();
        thread = std::move(other.thread);
    }
    return *this;
}

void WorkerThread::Stop() {
    if (!thread.joinable())
        return;
    thread.request_stop();
    if (thread.get_id() == std::this_thread::get_id())
        thread.detach();
    else
        thread.join();
}

} // namespace engine
