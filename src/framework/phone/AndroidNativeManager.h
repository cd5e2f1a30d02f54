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
    /// If something is off, shows a message and calls `onFalseCallback`.
    bool AllEnabledWithToast(const engine::Callback<>& onFalseCallback = {}) const;

    void EnableBluetooth();
    /// Asks the user before enabling Bluetooth. If it is already on, or not permitted, calls `onDialogApply` at once.
    void EnableBluetoothWithDialog(engine::Callback<> onDialogApply, engine::Callback<> onDialogCancel);
    void EnableLocation(); ///< simulates the system settings, where the user can switch it on
    void EnableLocationWithDialog(engine::Callback<> onDialogApply, engine::Callback<> onDialogCancel);

private:
    AndroidBluetoothProvider bluetooth;
    AndroidPermissionManager permission{*this};
};

} // namespace framework
