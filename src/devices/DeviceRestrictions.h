#pragma once

#include "devices/ProviderTempBase.h"
#include "framework/ApplicationSignals.h"
#include "framework/phone/AndroidBluetoothProvider.h"

#include <atomic>
#include <memory>

namespace devices {

/// Whether the phone lets the application use Bluetooth now. Newer phones have to be asked again and again.
class DeviceRestrictions : public ProviderTempBase, public std::enable_shared_from_this<DeviceRestrictions> {
public:
    static constexpr double CHECK_BT_TIMEOUT = 7;

    bool IsBtExecuteAllowed() const { return isBtExecuteAllowed; } ///< any thread
    /// Looks at the adapter. When it has been switched off, a scan and a connection end, unless the change is skipped.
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
