#pragma once

#include "devices/ProviderTempBase.h"

namespace devices {

/// Connects to the last used device automatically. Does this only once, after the application has started.
class LastDeviceConnector : public ProviderTempBase {
public:
    static constexpr float DefaultPreConnectWaitTime = 10;

    bool AllowPreConnect() const { return allowPreConnect; }
    void SetupPreConnect();
    void DisablePreConnect(); ///< turns the automatic connection off; it can't be turned on again

protected:
    void OnDeinit() override;
    void OnUpdate() override;

private:
    void StartPreConnectIfNeed();

    float preConnectWaitTime = DefaultPreConnectWaitTime;
    bool allowPreConnect = true;
};

} // namespace devices
