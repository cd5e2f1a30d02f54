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
    _needCheckBt = AndroidNativeManager::Instance().NeedBodySensors();
    UpdateBtStatus(true);
}

void DeviceRestrictions::SignCallbacks() {
    if (!_needCheckBt)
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
    if (!_needCheckBt) {
        _isBtExecuteAllowed = true;
        return;
    }
    bool wasAllowed = _isBtExecuteAllowed;
    _isBtExecuteAllowed = AndroidNativeManager::Instance().Bluetooth().IsBluetoothEnabled();
    if (!_isBtExecuteAllowed && wasAllowed && !skipIsChangedInvoke)
        PopulateDisabledBt();
}

bool DeviceRestrictions::ReadIsBtExecuteAllowed() {
    UpdateBtStatus(false);
    return _isBtExecuteAllowed;
}

void DeviceRestrictions::PopulateDisabledBt() {
    engine::Log::Info("[DeviceRestrictions][PopulateDisabledBt] ");
    if (_device->scanner().ScanInProgress())
        _device->scanner().ForceStop();
    if (_device->currentSensor())
        _device->ForceStopDeviceConnection();
}

void DeviceRestrictions::OnAppPauseChanged(framework::AppStatus status) {
    if (status != framework::AppStatus::RUNNING)
        return;
    _checkBtTimeout = CHECK_BT_TIMEOUT;
    UpdateBtStatus(false);
}

void DeviceRestrictions::OnUpdate() {
    if (!_needCheckBt)
        return;
    if (_checkBtTimeout > 0) {
        _checkBtTimeout -= engine::Clock::Get().UnscaledDelta();
        return;
    }
    _checkBtTimeout = CHECK_BT_TIMEOUT;
    if (!_isBtExecuteAllowed)
        AndroidNativeManager::Instance().EnableBluetooth();
    UpdateBtStatus(false);
}

} // namespace devices
