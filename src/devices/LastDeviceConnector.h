#pragma once

#include "devices/ProviderTempBase.h"

namespace devices {

/// Connects the user's last device automatically, once after the application's start.
class LastDeviceConnector : public ProviderTempBase {
public:
    static constexpr float DefaultPreConnectWaitTime = 10;

    bool AllowPreConnect() const { return allowPreConnect; }
    void SetupPreConnect();
    void DisablePreConnect(); ///< permanently

protected:
    void OnDeinit() override;
    void OnUpdate() override;

private:
    void StartPreConnectIfNeed();

    float preConnectWaitTime = DefaultPreConnectWaitTime;
    bool allowPreConnect = true;
};

} // namespace devices
