#pragma once

namespace devices {

class DeviceProvider;

/// Base of the classes to which DeviceProvider delegates its work. DeviceProvider owns one object of each class, and
/// updates it once per frame.
class ProviderTempBase {
public:
    virtual ~ProviderTempBase() = default;

    void Init(DeviceProvider& provider) {
        this->provider = &provider;
        OnInit();
        inited = true;
    }
    void Deinit() {
        inited = false;
        OnDeinit();
        provider = nullptr;
    }
    void Update() { OnUpdate(); }
    bool isInited() const { return inited; }

protected:
    virtual void OnInit() {}
    virtual void OnDeinit() {}
    virtual void OnUpdate() {}

    DeviceProvider* provider = nullptr; ///< null before Init() and after Deinit()

private:
    bool inited = false;
};

} // namespace devices
