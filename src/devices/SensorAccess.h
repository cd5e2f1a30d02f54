#pragma once

#include "devices/SensorUtils.h"

#include <condition_variable>
#include <exception>
#include <mutex>
#include <stop_token>

namespace devices {

/// Runs blocking calls to the sensor library on worker threads. Allows only one attempt to connect at a time, and none
/// while a released sensor is still disconnecting. Callable from any thread.
class SensorAccess : public std::enable_shared_from_this<SensorAccess> {
public:
    /// Waits until the caller may connect a sensor. Other callers then have to wait until the returned pointer is
    /// released. Returns null if a stop is requested. Call on a worker thread.
    std::shared_ptr<void> AcquireConnectLock(std::stop_token stop);

    enum class After { Dispose, Keep };
    /// Disconnects a sensor in the background, and then disposes of it unless `after` is Keep. Finally calls `done` on
    /// the main thread, with the exception if disconnecting failed, otherwise null.
    void Disconnect(SensorPtr sensor, After after, std::function<void(std::exception_ptr)> done);
    /// Runs `work` on a worker thread. Use this for calls to the sensor library that may block.
    void RunInBackground(std::function<void()> work);

    /// Waits until all background work is done. Returns false if that takes longer than `realSeconds`.
    bool WaitUntilIdle(double realSeconds);

private:
    void ReleaseConnectLock();

    std::mutex mutex;
    std::condition_variable_any changed;
    bool isConnectLocked = false;
    int backgroundTaskCount = 0;
};

} // namespace devices
