#include "engine/core/MainQueue.h"

#include "engine/core/Log.h"

#include <atomic>
#include <thread>

namespace engine {

static std::atomic<std::thread::id> mainThread = std::this_thread::get_id();

bool IsMainThread() {
    return std::this_thread::get_id() == mainThread;
}
void BecomeMainThread() {
    mainThread = std::this_thread::get_id();
}

/// Returns the only queue. It is never destroyed, because worker threads may still post actions while the process ends.
MainQueue& MainQueue::Get() {
    static auto* queue = new MainQueue;
    return *queue;
}

void MainQueue::Post(std::function<void()> action) {
    std::lock_guard lock(mutex);
    actions.push_back(std::move(action));
}

void MainQueue::Run() {
    std::vector<std::function<void()>> batch;
    {
        std::lock_guard lock(mutex);
        batch.swap(actions);
    }
    for (auto& action : batch) {
        RunGuarded("A callback on the main thread failed", action);
        action = nullptr;
    }
}

void MainQueue::Clear() {
    std::vector<std::function<void()>> dropped;
    std::lock_guard lock(mutex);
    dropped.swap(actions);
}

void Post(std::function<void()> action) {
    MainQueue::Get().Post(std::move(action));
}

} // namespace engine
