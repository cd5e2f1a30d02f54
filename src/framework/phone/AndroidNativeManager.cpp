#include "framework/phone/AndroidNativeManager.h"

#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "engine/host/Phone.h"
#include "framework/IUserDialogs.h"

namespace framework {

using Texts = AndroidPermissionManager;

int AndroidNativeManager::GetAPILevel() const {
    return engine::Phone::Get().androidApiLevel;
}

bool AndroidNativeManager::BluetoothEnabled() const {
    const bool enabled = bluetooth.IsBluetoothEnabled();
    engine::Log::Info("[AndroidNativeManager][BluetoothEnabled] bluetooth enabled: " + engine::BoolText(enabled));
    return enabled;
}

bool AndroidNativeManager::LocationEnabled() const {
    if (!NeedLocationForDevices())
        return true;
    const bool enabled = engine::Phone::Get().locationOn;
    engine::Log::Info("[AndroidNativeManager][LocationEnabled] location enabled: " + engine::BoolText(enabled));
    return enabled;
}

bool AndroidNativeManager::AllEnabledWithToast(const engine::Callback<>& onFalseCallback) const {
    if (AllEnabled())
        return true;
    IUserDialogs::Get().ShowToast(ToastMsgType::Error, Texts::txt_alert_enable_bluetooth_or_location(), 3);
    onFalseCallback();
    return false;
}

void AndroidNativeManager::EnableBluetooth() {
    if (!permission.HasBluetoothPermission()) {
        engine::Log::Info("[AndroidNativeManager][EnableBluetooth] Need Permissions");
        return;
    }
    const bool withIntent = GetAPILevel() > 32;
    engine::Log::Info("[AndroidNativeManager][EnableBluetooth] withIntent: " + engine::BoolText(withIntent));
    try {
        if (withIntent)
            bluetooth.EnableBluetoothViaIntent();
        else
            bluetooth.EnableBluetoothViaAdapter();
    } catch (...) {
        engine::Log::Error("Cann't enable bluetooth: " + engine::ErrorText());
    }
}

void AndroidNativeManager::EnableBluetoothWithDialog(engine::Callback<> onDialogApply,
                                                     engine::Callback<> onDialogCancel) {
    if (!permission.HasBluetoothPermission() || BluetoothEnabled())
        return onDialogApply();
    const engine::Callback<> apply([this, onDialogApply] {
        EnableBluetooth();
        onDialogApply();
    });
    IUserDialogs::Get().ShowYesNoDialog(&Texts::title_enable_bluetooth, &Texts::txt_enable_bluetooth, apply,
                                        onDialogCancel, true);
}

void AndroidNativeManager::EnableLocation() {
    if (!NeedLocationForDevices())
        return;
    if (!permission.HasLocationPermission()) {
        engine::Log::Info("[AndroidNativeManager][EnableLocation] no permission for location enable");
        return;
    }
    engine::Log::Info("Go to location settigs for enable by user...");
    auto& phone = engine::Phone::Get();
    phone.locationOn = phone.locationOn || phone.agreesToRequests;
}

void AndroidNativeManager::EnableLocationWithDialog(engine::Callback<> onDialogApply,
                                                    engine::Callback<> onDialogCancel) {
    if (!permission.HasLocationPermission() || LocationEnabled())
        return onDialogApply();
    const engine::Callback<> apply([this, onDialogApply] {
        EnableLocation();
        onDialogApply();
    });
    IUserDialogs::Get().ShowYesNoDialog(&Texts::title_enable_location, &Texts::txt_enable_location, apply,
                                        onDialogCancel, false);
}

} // namespace framework
