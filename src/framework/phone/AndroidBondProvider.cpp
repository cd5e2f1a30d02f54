#include "framework/phone/AndroidBondProvider.h"

#include "engine/core/Log.h"
#include "engine/core/Worker.h"

#include <set>

namespace framework {

namespace {

constexpr int bondNone = 10;
constexpr int bonded = 12;

class InMemoryBondService : public IBondService, public std::enable_shared_from_this<InMemoryBondService> {
public:
    bool CheckBond(const std::string& address) override { return GetBondStatus(address) == bonded; }

    int GetBondStatus(const std::string& address) override {
        const std::lock_guard lock(mutex);
        return addresses.contains(address) ? bonded : bondNone;
    }

    bool CreateBond(const std::string& address, std::shared_ptr<AndroidJavaCallback> callback) override {
        engine::RunInBackground([self = shared_from_this(), address, callback] {
            {
                const std::lock_guard lock(self->mutex);
                self->addresses.insert(address);
            }
            callback->onInvoke(bonded);
        });
        return true;
    }

private:
    std::mutex mutex;
    std::set<std::string> addresses;
};

} // namespace

AndroidBondProvider::AndroidBondProvider(std::shared_ptr<IBondService> service)
    : service(service ? std::move(service) : std::make_shared<InMemoryBondService>()) {}

bool AndroidBondProvider::CreateBond(const std::string& address, std::function<void()> onDone,
                                     std::function<void(const std::string&)> onError) {
    const auto end = [onDone, onError, success = BOUND_BOUNDED](int code) {
        engine::Log::Info("Bond is " + std::to_string(code));
        if (code == success)
            onDone();
        else
            onError("returned wrong bond state = " + std::to_string(code));
    };
    return service->CreateBond(address, std::make_shared<AndroidJavaCallback>(end, onError, false));
}

} // namespace framework
