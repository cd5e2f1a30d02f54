#pragma once

#include "framework/phone/AndroidBluetoothProvider.h"
#include "framework/phone/AndroidPermissionManager.h"
#include "framework/Singleton.h"

namespace framework {

/// What a sensor needs of the phone: Bluetooth and, on older phones, location, both switched on.
class AndroidNativeManager : public Singleton<AndroidNativeManager> {
public:
    AndroidPermissionManager& Permission() { return permission; }
    AndroidBluetoothProvider& Bluetooth() { return bluetooth; }

    int GetAPILevel() const;
    bool NeedLocationForDevices() const { return GetAPILevel() <= 30; }
    bool NeedBodySensors() const { return GetAPILevel() > 32; }

    bool BluetoothEnabled() const;
    bool LocationEnabled() const;
    bool AllEnabled() const { return BluetoothEnabled() && LocationEnabled(); }
    /// When something is off the user is told so, then the callback runs.
    bool AllEnabledWithToast(const engine::Callback<>& onFalseCallback = {}) const;

    void EnableBluetooth();
    /// Without a need for the question, `onDialogApply` runs at once.
    void EnableBluetoothWithDialog(engine::Callback<> onDialogApply, engine::Callback<> onDialogCancel);
    void EnableLocation(); ///< shows the phone's settings, where the user can switch it on
    void EnableLocationWithDialog(engine::Callback<> onDialogApply, engine::Callback<> onDialogCancel);

private:
    AndroidBluetoothProvider bluetooth;
    AndroidPermissionManager permission{*this};
};

} // namespace framework
