#include "Callbacks.h"

#include <algorithm>
#include <atomic>

namespace synaptasdk2 {

SdkHandle NewHandle() {
    static std::atomic<SdkHandle> last = 0;
    return ++last;
}

Callbacks::Callbacks() {
    std::thread worker([this] { RunQueue(); });
    std::lock_guard lock(mutex);
    callbackThreadId = worker.get_id();
    worker.detach();
}

SdkHandle Callbacks::Add(SdkHandle owner, Topic topic, Function function, void* user) {
    std::lock_guard lock(mutex);
    SdkHandle id = NewHandle();
    registrations[id] = {owner, topic, function, user};
    return id;
}

void Callbacks::Remove(SdkHandle registration) {
    std::unique_lock lock(mutex);
    registrations.erase(registration);
    if (std::this_thread::get_id() == callbackThreadId)
        return;
    callbackReturned.wait(lock, [&] { return !std::ranges::count(runningCallbacks, registration); });
}

void Callbacks::RemoveAll(SdkHandle owner) {
    std::vector<SdkHandle> own;
    {
        std::lock_guard lock(mutex);
        for (auto& [id, registration] : registrations)
            if (registration.owner == owner)
                own.push_back(id);
    }
    for (SdkHandle id : own)
        Remove(id);
}

void Callbacks::Post(std::function<void()> work) {
    {
        std::lock_guard lock(mutex);
        queue.push_back(std::move(work));
    }
    workAdded.notify_one();
}

void Callbacks::Run(std::function<void()> work) {
    std::unique_lock lock(mutex);
    bool isInside = std::this_thread::get_id() == callbackThreadId;
    lock.unlock();
    if (isInside)
        return work();
    bool done = false;
    Post([&, this] {
        work();
        {
            std::lock_guard finish(mutex);
            done = true;
        }
        workFinished.notify_all(); // Run() may have returned by now, so this line uses none of its local variables
    });
    lock.lock();
    workFinished.wait(lock, [&] { return done; });
}

std::vector<SdkHandle> Callbacks::Listeners(SdkHandle owner, Topic topic) const {
    std::vector<SdkHandle> ids;
    for (auto& [id, registration] : registrations)
        if (registration.owner == owner && registration.topic == topic)
            ids.push_back(id);
    return ids;
}

void Callbacks::RunQueue() {
    std::unique_lock lock(mutex);
    while (true) {
        workAdded.wait(lock, [&] { return !queue.empty(); });
        auto work = std::move(queue.front());
        queue.pop_front();
        lock.unlock();
        work();
        work = nullptr;
        lock.lock();
    }
}

} // namespace synaptasdk2
