#pragma once

#include "devices/SensorUtils.h"

#include <condition_variable>
#include <exception>
#include <mutex>
#include <stop_token>

namespace devices {

/// Keeps what blocks on a sensor away from the main thread, and in order: one connection is made at a time, and none
/// while a sensor that was given up is still being let go. From any thread.
class SensorAccess : public std::enable_shared_from_this<SensorAccess> {
public:
    /// Waits for the right to connect, on a worker. It lasts as long as the result is held; none when stopped first.
    std::shared_ptr<void> TakeTurn(std::stop_token stop);

    enum class After { Dispose, Keep };
    /// Disconnects a sensor in the background; `done` then runs on the main thread, with what went wrong, if anything.
    void Disconnect(SensorPtr sensor, After after, std::function<void(std::exception_ptr)> done);
    /// Other work on the library that may have to wait for it.
    void InBackground(std::function<void()> work);

    /// Waits for all of that, at most so long. False when something was still going on.
    bool WaitUntilLetGo(double realSeconds);

private:
    void EndTurn();

    std::mutex mutex;
    std::condition_variable_any changed;
    bool taken = false;
    int leaving = 0;
};

} // namespace devices
