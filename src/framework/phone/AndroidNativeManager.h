#pragma once

#include "framework/phone/AndroidBluetoothProvider.h"
#include "framework/phone/AndroidPermissionManager.h"
#include "framework/Singleton.h"

namespace framework {

/// Checks and enables what a sensor needs: Bluetooth and, at older API levels, location.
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
    /// Asks the user before turning on Bluetooth. If Bluetooth is already on, or the permission is missing, calls
    /// `onDialogApply` at once.
    void EnableBluetoothWithDialog(engine::Callback<> onDialogApply, engine::Callback<> onDialogCancel);
    void EnableLocation(); ///< simulates the system settings, in which the user can turn on location
    void EnableLocationWithDialog(engine::Callback<> onDialogApply, engine::Callback<> onDialogCancel);

private:
    AndroidBluetoothProvider bluetooth;
    AndroidPermissionManager permission{*this};
};

} // namespace framework
