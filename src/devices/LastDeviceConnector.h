#pragma once

#include "devices/ProviderTempBase.h"

namespace devices {

/// Automatically connects to the last used device, at most once per run of the application.
class LastDeviceConnector : public ProviderTempBase {
public:
    static constexpr float DefaultPreConnectWaitTime = 10;

    bool AllowPreConnect() const { return allowPreConnect; }
    void SetupPreConnect(); ///< starts to search for the last used device; call only if AllowPreConnect() is true
    void DisablePreConnect(); ///< turns the automatic connection off; AllowPreConnect() then always returns false

protected:
    void OnDeinit() override;
    void OnUpdate() override;

private:
    void StartPreConnectIfNeed();

    float preConnectWaitTime = DefaultPreConnectWaitTime;
    bool allowPreConnect = true;
};

} // namespace devices
