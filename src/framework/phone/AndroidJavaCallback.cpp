#include "framework/phone/AndroidJavaCallback.h"

#include "engine/core/Log.h"

namespace framework {

void AndroidJavaCallback::onInvoke(int code) {
    std::unique_lock lock(mutex);
    const auto call = action;
    lock.unlock();
    if (call)
        call(code);
}

void AndroidJavaCallback::onLog(const std::string& message) {
    engine::Log::Info(message);
}

void AndroidJavaCallback::onError(const std::string& message) {
    if (logErrors)
        engine::Log::Error(message);
    std::unique_lock lock(mutex);
    const auto call = error;
    lock.unlock();
    if (call)
        call(message);
}

void AndroidJavaCallback::Reset() {
    const std::lock_guard lock(mutex);
    action = nullptr;
    error = nullptr;
}

} // namespace framework
