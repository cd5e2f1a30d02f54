#pragma once

#include "devices/ProviderTempBase.h"
#include "framework/ApplicationSignals.h"
#include "framework/phone/AndroidBluetoothProvider.h"

#include <atomic>
#include <memory>

namespace devices {

/// Tracks whether Bluetooth can be used. From Android 13 on, checks the adapter every few seconds.
class DeviceRestrictions : public ProviderTempBase, public std::enable_shared_from_this<DeviceRestrictions> {
public:
    static constexpr double CHECK_BT_TIMEOUT = 7;

    bool IsBtExecuteAllowed() const { return isBtExecuteAllowed; } ///< callable from any thread
    /// Checks whether the Bluetooth adapter is on. If it was turned off, ends the search and the connection, unless
    /// `skipIsChangedInvoke` is true.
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
