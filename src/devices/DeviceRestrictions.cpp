#include "devices/DeviceRestrictions.h"

#include "devices/DeviceProvider.h"
#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "framework/phone/AndroidNativeManager.h"

namespace devices {

using framework::AndroidNativeManager;
using framework::ApplicationSignals;

void DeviceRestrictions::OnInit() {
    ResetFlags();
    SignCallbacks();
}

void DeviceRestrictions::ResetFlags() {
    needCheckBt = AndroidNativeManager::Instance().NeedBodySensors();
    UpdateBtStatus(true);
}

void DeviceRestrictions::SignCallbacks() {
    if (!needCheckBt)
        return;
    ApplicationSignals::Instance().AppPause.Add({shared_from_this(), &DeviceRestrictions::OnAppPauseChanged});
    AndroidNativeManager::Instance().Bluetooth().OnBluetoothStatusChanged.Add(
        {shared_from_this(), &DeviceRestrictions::OnBluetoothStatusChanged});
}

void DeviceRestrictions::OnDeinit() {
    ApplicationSignals::Instance().AppPause.Remove({shared_from_this(), &DeviceRestrictions::OnAppPauseChanged});
    AndroidNativeManager::Instance().Bluetooth().OnBluetoothStatusChanged.Remove(
        {shared_from_this(), &DeviceRestrictions::OnBluetoothStatusChanged});
    ResetFlags();
}

void DeviceRestrictions::UpdateBtStatus(bool skipIsChangedInvoke) {
    if (!needCheckBt) {
        isBtExecuteAllowed = true;
        return;
    }
    bool wasAllowed = isBtExecuteAllowed;
    isBtExecuteAllowed = AndroidNativeManager::Instance().Bluetooth().IsBluetoothEnabled();
    if (!isBtExecuteAllowed && wasAllowed && !skipIsChangedInvoke)
        PopulateDisabledBt();
}

bool DeviceRestrictions::ReadIsBtExecuteAllowed() {
    UpdateBtStatus(false);
    return isBtExecuteAllowed;
}

void DeviceRestrictions::PopulateDisabledBt() {
    engine::Log::Info("[DeviceRestrictions][PopulateDisabledBt] ");
    if (provider->scanner().ScanInProgress())
        provider->scanner().ForceStop();
    if (provider->currentSensor())
        provider->ForceStopDeviceConnection();
}

void DeviceRestrictions::OnAppPauseChanged(framework::AppStatus status) {
    if (status != framework::AppStatus::RUNNING)
        return;
    checkBtTimeout = CHECK_BT_TIMEOUT;
    UpdateBtStatus(false);
}

void DeviceRestrictions::OnUpdate() {
    if (!needCheckBt)
        return;
    if (checkBtTimeout > 0) {
        checkBtTimeout -= engine::Clock::Get().Delta();
        return;
    }
    checkBtTimeout = CHECK_BT_TIMEOUT;
    if (!isBtExecuteAllowed)
        AndroidNativeManager::Instance().EnableBluetooth();
    UpdateBtStatus(false);
}

} // namespace devices
