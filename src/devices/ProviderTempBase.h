#pragma once

namespace devices {

class DeviceProvider;

/// One of the parts that device management is made of. The provider owns it and drives it once a frame.
class ProviderTempBase {
public:
    virtual ~ProviderTempBase() = default;

    void Init(DeviceProvider& provider) {
        _device = &provider;
        OnInit();
        _isInited = true;
    }
    void Deinit() {
        _isInited = false;
        OnDeinit();
        _device = nullptr;
    }
    void Update() { OnUpdate(); }
    bool isInited() const { return _isInited; }

protected:
    virtual void OnInit() {}
    virtual void OnDeinit() {}
    virtual void OnUpdate() {}

    DeviceProvider* _device = nullptr; ///< none outside Init and Deinit

private:
    bool _isInited = false;
};

} // namespace devices
