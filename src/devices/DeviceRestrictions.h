#pragma once

#include "devices/ProviderTempBase.h"
#include "framework/ApplicationSignals.h"
#include "framework/phone/AndroidBluetoothProvider.h"

#include <atomic>
#include <memory>

namespace devices {

/// Tracks whether sensors can use Bluetooth. If the simulated phone runs Android 13 or later, checks every few seconds
/// whether Bluetooth is on, and requests to turn it on if it is off. On older versions, always allows Bluetooth.
class DeviceRestrictions : public ProviderTempBase, public std::enable_shared_from_this<DeviceRestrictions> {
public:
    static constexpr double CHECK_BT_TIMEOUT = 7;

    bool IsBtExecuteAllowed() const { return isBtExecuteAllowed; } ///< callable from any thread
    /// Checks whether Bluetooth is on. If it was turned off and `skipIsChangedInvoke` is false, stops the search for
    /// sensors and disconnects the current sensor.
    void UpdateBtStatus(bool skipIsChangedInvoke);
    bool ReadIsBtExecuteAllowed();

protected:
    void OnInit() override;
    void OnDeinit() override;
    void OnUpdate() override;

private:
    using EBluetoothStatus = framework::AndroidBluetoothProvider::EBluetoothStatus;

    void ResetFlags();
    void SignCallbacks();
    void PopulateDisabledBt();
    void OnBluetoothStatusChanged(EBluetoothStatus) { UpdateBtStatus(false); }
    void OnAppPauseChanged(framework::AppStatus status);

    std::atomic<bool> isBtExecuteAllowed = false;
    bool needCheckBt = false;
    double checkBtTimeout = CHECK_BT_TIMEOUT;
};

} // namespace devices
