#pragma once

namespace devices {

class DeviceProvider;

/// Base class of the objects to which DeviceProvider delegates its work. DeviceProvider owns one object of each derived
/// class, and updates all of them except DeviceParameterChangedAction once per frame.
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
