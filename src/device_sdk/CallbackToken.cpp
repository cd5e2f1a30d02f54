#include "device_sdk/CallbackToken.h"

#include <map>
#include <mutex>
#include <utility>

namespace device_sdk {

namespace {
struct Tokens {
    std::mutex mutex;
    std::map<uintptr_t, std::weak_ptr<IDisposable>> objects;
    uintptr_t last = 0;
};
} // namespace

/// The tokens are never destroyed, because the library's threads may still call Find() while the program ends.
static Tokens& All() {
    static auto* tokens = new Tokens;
    return *tokens;
}

void CallbackToken::Open(std::weak_ptr<IDisposable> object) {
    std::lock_guard lock(All().mutex);
    value = ++All().last;
    All().objects[value] = std::move(object);
}

void CallbackToken::Close() {
    std::lock_guard lock(All().mutex);
    All().objects.erase(std::exchange(value, 0));
}

std::shared_ptr<IDisposable> CallbackToken::Find(uintptr_t value) {
    std::lock_guard lock(All().mutex);
    auto found = All().objects.find(value);
    return found == All().objects.end() ? nullptr : found->second.lock();
}

} // namespace device_sdk
