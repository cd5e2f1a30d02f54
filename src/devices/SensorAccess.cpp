#include "devices/SensorAccess.h"

#include "engine/core/Log.h"
#include "engine/core/MainQueue.h"
#include "engine/core/Worker.h"

namespace devices {

std::shared_ptr<void> SensorAccess::AcquireConnectLock(std::stop_token stop) {
    std::unique_lock lock(mutex);
    if (!changed.wait(lock, stop, [&] { return !isConnectLocked && backgroundTaskCount == 0; }) ||
        stop.stop_requested())
        return nullptr;
    isConnectLocked = true;
    return {this, [self = shared_from_this()](void*) { self->ReleaseConnectLock(); }};
}

void SensorAccess::ReleaseConnectLock() {
    std::lock_guard lock(mutex);
    isConnectLocked = false;
    changed.notify_all();
}

void SensorAccess::Disconnect(SensorPtr sensor, After after, std::function<void(std::exception_ptr)> done) {
    RunInBackground([sensor = std::move(sensor), after, done = std::move(done)]() mutable {
        std::exception_ptr error;
        try {
            sensor->Disconnect();
        } catch (...) {
            error = std::current_exception();
        }
        // Dispose of the sensor on this worker thread, because disposing may block. Otherwise, the thread that releases
        // the last reference would do it, which may be the main thread.
        if (after == After::Dispose)
            sensor->Dispose();
        sensor.reset();
        engine::Post([error, done = std::move(done)] { done(error); });
    });
}

void SensorAccess::RunInBackground(std::function<void()> work) {
    {
        std::lock_guard lock(mutex);
        ++backgroundTaskCount;
    }
    engine::RunInBackground([self = shared_from_this(), work = std::move(work)]() mutable {
        engine::RunGuarded("[SensorAccess] A background call of the sensor library failed", work);
        work = nullptr;
        std::lock_guard lock(self->mutex);
        --self->backgroundTaskCount;
        self->changed.notify_all();
    });
}

bool SensorAccess::WaitUntilIdle(double realSeconds) {
    std::unique_lock lock(mutex);
    return changed.wait_for(lock, std::chrono::duration<double>(realSeconds), [&] { return backgroundTaskCount == 0; });
}

} // namespace devices
