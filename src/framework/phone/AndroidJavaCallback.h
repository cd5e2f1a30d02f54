#pragma once

#include <functional>
#include <mutex>
#include <string>

namespace framework {

/// What the phone's radio services report to, on threads of their own.
class AndroidJavaCallback {
public:
    AndroidJavaCallback(std::function<void(int)> action, std::function<void(const std::string&)> error, bool logErrors)
        : action(std::move(action)), error(std::move(error)), logErrors(logErrors) {}

    void onInvoke(int code);
    void onLog(const std::string& message);
    void onError(const std::string& message);
    /// Nothing is called from here on.
    void Reset();

private:
    std::mutex mutex;
    std::function<void(int)> action;
    std::function<void(const std::string&)> error;
    const bool logErrors;
};

} // namespace framework
