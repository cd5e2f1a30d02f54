#include "device_sdk/CallbackTargetId.h"

#include <map>
#include <mutex>
#include <utility>

namespace device_sdk {

namespace {
struct CallbackTargets {
    std::mutex mutex;
    std::map<uintptr_t, std::weak_ptr<IDisposable>> objects;
    uintptr_t lastId = 0;
};
} // namespace

/// The targets are never destroyed, because the library's threads may still call Find() while the program ends.
static CallbackTargets& All() {
    static auto* targets = new CallbackTargets;
    return *targets;
}

void CallbackTargetId::Register(std::weak_ptr<IDisposable> object) {
    std::lock_guard lock(All().mutex);
    value = ++All().lastId;
    All().objects[value] = std::move(object);
}

void CallbackTargetId::Unregister() {
    std::lock_guard lock(All().mutex);
    All().objects.erase(std::exchange(value, 0));
}

std::shared_ptr<IDisposable> CallbackTargetId::Find(uintptr_t value) {
    std::lock_guard lock(All().mutex);
    auto found = All().objects.find(value);
    return found == All().objects.end() ? nullptr : found->second.lock();
}

} // namespace device_sdk
