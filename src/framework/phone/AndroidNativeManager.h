#pragma once

#include "framework/phone/AndroidBluetoothProvider.h"
#include "framework/phone/AndroidPermissionManager.h"
#include "framework/Singleton.h"

namespace framework {

/// Checks whether the simulated phone's Bluetooth and location are on, and can turn them on. Sensors need location only
/// up to Android API level 30.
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
    /// Returns true if Bluetooth and location are on. Otherwise shows a message and calls `onFalseCallback`.
    bool AllEnabledWithToast(const engine::Callback<>& onFalseCallback = {}) const;

    void EnableBluetooth();
    /// Asks the user before turning on Bluetooth. If Bluetooth is already on, or if the application lacks the Bluetooth
    /// permission, calls `onDialogApply` without asking. So Bluetooth may still be off when `onDialogApply` is called.
    void EnableBluetoothWithDialog(engine::Callback<> onDialogApply, engine::Callback<> onDialogCancel);
    void EnableLocation(); ///< turns on location if Phone::agreesToRequests is true
    void EnableLocationWithDialog(engine::Callback<> onDialogApply, engine::Callback<> onDialogCancel);

private:
    AndroidBluetoothProvider bluetooth;
    AndroidPermissionManager permission{*this};
};

} // namespace framework
