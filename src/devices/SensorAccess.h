#pragma once

#include "devices/SensorUtils.h"

#include <condition_variable>
#include <exception>
#include <mutex>
#include <stop_token>

namespace devices {

/// Keeps blocking calls of the sensor library off the main thread and in order: allows one connection at a time, and
/// none while a released sensor is still disconnecting. Callable from any thread.
class SensorAccess : public std::enable_shared_from_this<SensorAccess> {
public:
    /// Waits for permission to connect, which lasts until the returned pointer is released. Returns null if stopped.
    /// Call on a worker thread.
    std::shared_ptr<void> AcquireConnectLock(std::stop_token stop);

    enum class After { Dispose, Keep };
    /// Disconnects a sensor in the background. Then calls `done` on the main thread with the exception, or null.
    void Disconnect(SensorPtr sensor, After after, std::function<void(std::exception_ptr)> done);
    /// Runs other calls of the sensor library that may block.
    void InBackground(std::function<void()> work);

    /// Waits for all background work. Returns false if it isn't done in time.
    bool WaitUntilLetGo(double realSeconds);

private:
    void EndTurn();

    std::mutex mutex;
    std::condition_variable_any changed;
    bool taken = false;
    int leaving = 0;
};

} // namespace devices
