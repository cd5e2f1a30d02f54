#pragma once

#include <functional>
#include <mutex>
#include <string>

namespace framework {

/// Passes results from the system's Bluetooth services to callbacks, on the threads of these services.
class AndroidJavaCallback {
public:
    AndroidJavaCallback(std::function<void(int)> action, std::function<void(const std::string&)> error, bool logErrors)
        : action(std::move(action)), error(std::move(error)), logErrors(logErrors) {}

    void onInvoke(int code);
    void onLog(const std::string& message);
    void onError(const std::string& message);
    /// Clears the callbacks. A call that is already running may still complete.
    void Reset();

private:
    std::mutex mutex;
    std::function<void(int)> action;
    std::function<void(const std::string&)> error;
    const bool logErrors;
};

} // namespace framework
