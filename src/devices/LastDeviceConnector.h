#pragma once

#include "devices/ProviderTempBase.h"

namespace devices {

/// Connects the user's last device by itself, once, when the application has just started.
class LastDeviceConnector : public ProviderTempBase {
public:
    static constexpr float DefaultPreConnectWaitTime = 10;

    bool AllowPreConnect() const { return allowPreConnect; }
    void SetupPreConnect();
    void DisablePreConnect(); ///< for good

protected:
    void OnDeinit() override;
    void OnUpdate() override;

private:
    void StartPreConnectIfNeed();

    float preConnectWaitTime = DefaultPreConnectWaitTime;
    bool allowPreConnect = true;
};

} // namespace devices
