#include "ui/shell/sensors/preparation/DevicePreparationProviderBase.h"

#include "devices/DeviceSignals.h"
#include "engine/core/Log.h"
#include "framework/phone/AndroidNativeManager.h"
#include "training/DeviceManager.h"

namespace ui::shell {

using devices::DeviceDataSignals;
using devices::DeviceSignals;
using devices::EDeviceConnectionState;
using training::DeviceManager;

void DevicePreparationProviderBase::Setup(DevicePreparationViewBase& shownView, float readTime, float doneTime) {
    view = &shownView;
    waitBeforeElectrodesReadTime = readTime;
    waitBeforeElectrodesSetDone = doneTime;
    ResetElectrodesValue();
    wait.Stop();
    wait = StartRoutine(StartAfterDelay());
    isShowing = true;
}

engine::Routine DevicePreparationProviderBase::StartAfterDelay() {
    view->SwitchToSignalPreparing();
    co_await engine::RealSeconds(waitBeforeElectrodesReadTime);
    DeviceDataSignals::Instance().DeviceConnectionStateChanged.AddUnique(
        {this, &DevicePreparationProviderBase::OnDeviceStateChanged});
    SignElectrodesCallback();
    OnDeviceStateChanged(DeviceManager::Instance()->ConnectionState());
}

void DevicePreparationProviderBase::Reset(bool withStopElectrodes) {
    isShowing = false;
    needUpdateConnected = EConnectInUpdateState::NONE;
    wait.Stop();
    DeviceDataSignals::Instance().DeviceConnectionStateChanged.Remove(
        {this, &DevicePreparationProviderBase::OnDeviceStateChanged});
    UnSignElectrodesCallback();
    if (withStopElectrodes)
        StopElectrodes();
    ResetElectrodesValue();
}

void DevicePreparationProviderBase::OnDeviceStateChanged(EDeviceConnectionState) {
    needUpdateConnected = DeviceManager::Instance()->IsConnected() ? EConnectInUpdateState::CONNECTED
                                                                   : EConnectInUpdateState::DISCONNECTED;
}

void DevicePreparationProviderBase::OnFixedStep(float seconds) {
    if (!isShowing || wait.IsRunning())
        return;
    ApplyConnectionChange();
    if (!framework::AndroidNativeManager::Instance().BluetoothEnabled())
        view->SwitchToNoBluetooth();
    else if (!DeviceManager::Instance()->IsConnected())
        view->SwitchToDeviceDisconnect();
    else
        ShowContactStep(seconds);
    AdditionalUiUpdate(seconds);
}

void DevicePreparationProviderBase::ApplyConnectionChange() {
    const auto change = std::exchange(needUpdateConnected, EConnectInUpdateState::NONE);
    if (change == EConnectInUpdateState::DISCONNECTED) {
        engine::Log::Info("[DevicePreparationProvider] OnDeviceDisconnected");
        StopElectrodes();
        ResetElectrodesValue();
    } else if (change == EConnectInUpdateState::CONNECTED) {
        engine::Log::Info("[DevicePreparationProvider] OnDeviceConnected");
        ResetElectrodesValue();
        StartElectrodes();
        view->SwitchToWaitElConnection();
    }
}

void DevicePreparationProviderBase::ShowContactStep(float seconds) {
    if (!IsCanSetElectrodesDone()) {
        normalElectrodesConnectionTime = 0;
        view->SwitchToWaitElConnection();
    } else if (normalElectrodesConnectionTime < waitBeforeElectrodesSetDone) {
        view->SwitchToElPreparing();
        normalElectrodesConnectionTime += seconds;
    } else {
        view->SwitchToELDone();
    }
}

void DevicePreparationProviderBase::OnFrame(float) {
    if (isShowing && view->IsDeviceDebugVisible())
        view->SetDeviceDebugText(ElectrodesDebugText());
}

void DevicePreparationProviderBase::StartElectrodes() {
    DeviceSignals::Instance().ElectrodesStartReceive.Raise();
}

void DevicePreparationProviderBase::StopElectrodes() {
    DeviceSignals::Instance().ElectrodesStopReceive.Raise();
}

} // namespace ui::shell
