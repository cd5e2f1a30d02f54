#pragma once

#include "devices/ProviderTempBase.h"

namespace devices {

/// Connects the last device automatically, once after the start of the application.
class LastDeviceConnector : public ProviderTempBase {
public:
    static constexpr float DefaultPreConnectWaitTime = 10;

    bool AllowPreConnect() const { return allowPreConnect; }
    void SetupPreConnect();
    void DisablePreConnect(); ///< turns the automatic connection off permanently

protected:
    void OnDeinit() override;
    void OnUpdate() override;

private:
    void StartPreConnectIfNeed();

    float preConnectWaitTime = DefaultPreConnectWaitTime;
    bool allowPreConnect = true;
};

} // namespace devices
