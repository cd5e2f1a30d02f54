#pragma once

namespace devices {

class DeviceProvider;

/// One of the parts that device management is made of. The provider owns it and drives it once a frame.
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

    DeviceProvider* provider = nullptr; ///< none outside Init and Deinit

private:
    bool inited = false;
};

} // namespace devices
