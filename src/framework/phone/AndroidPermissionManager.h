#pragma once

#include "engine/core/Callback.h"
#include "engine/host/LocalNotifications.h"

#include <string>
#include <vector>

namespace framework {

class AndroidNativeManager;

/// Checks permissions, and requests them from the user. The permissions that sensors need depend on the API level.
/// Requests don't report a result, so check again later.
class AndroidPermissionManager {
public:
    static constexpr const char* POST_NOTIFICATIONS = engine::LocalNotifications::permission;
    static constexpr const char* BLUETOOTH = "android.permission.BLUETOOTH";
    static constexpr const char* BLUETOOTH_ADMIN = "android.permission.BLUETOOTH_ADMIN";
    static constexpr const char* BLUETOOTH_ADVERTISE = "android.permission.BLUETOOTH_ADVERTISE";
    static constexpr int API_LEVEL_BLUETOOTH_NEW_PERMISSION = 31;
    static constexpr const char* BLUETOOTH_SCAN = "android.permission.BLUETOOTH_SCAN";
    static constexpr const char* BLUETOOTH_CONNECT = "android.permission.BLUETOOTH_CONNECT";
    static constexpr int API_LEVEL_LOCATION_NOT_NEED = 31;
    static constexpr const char* ACCESS_COARSE_LOCATION = "android.permission.ACCESS_COARSE_LOCATION";
    static constexpr const char* ACCESS_FINE_LOCATION = "android.permission.ACCESS_FINE_LOCATION";
    static constexpr const char* ACCESS_BACKGROUND_LOCATION = "android.permission.ACCESS_BACKGROUND_LOCATION";
    static constexpr int API_LEVEL_BS_NEW_PERMISSION = 33;
    static constexpr const char* BODY_SENSORS = "android.permission.BODY_SENSORS";
    static constexpr const char* BODY_SENSORS_BACKGROUND = "android.permission.BODY_SENSORS_BACKGROUND";
    static constexpr const char* ch_lang_name = "CH";

    explicit AndroidPermissionManager(const AndroidNativeManager& provider) : provider(provider) {}

    bool HasNotifyPermission() const;
    bool HasBluetoothPermission() const;
    bool HasLocationPermission() const;
    bool HasBodySensorsPermission() const;
    bool AllRequired() const;

    void RequireNotifyPermission() const;
    void RequireBluetoothPermission() const;

    /// Returns true if the permission is granted. Otherwise shows a message and calls `onFalseCallback`.
    bool HasBluetoothPermissionWithToast(const engine::Callback<>& onFalseCallback = {}) const;
    bool HasLocationPermissionWithToast(const engine::Callback<>& onFalseCallback = {}) const;
    /// Shows a dialog that explains why the permission is needed. If the user accepts, requests the permission, and
    /// calls `onDialogApply` without waiting for the result. If the permission is already granted, only calls
    /// `onDialogApply`.
    void RequireLocationPermissionWithDialog(engine::Callback<> onDialogApply, engine::Callback<> onDialogCancel) const;

    // These functions return texts in the user's language.

    static std::string title_enable_bluetooth();
    static std::string txt_enable_bluetooth();
    static std::string title_require_location();
    static std::string txt_require_location();
    static std::string title_enable_location();
    static std::string txt_enable_location();
    static std::string txt_alert_permission_bluetooth();
    static std::string txt_alert_permission_location();
    static std::string txt_alert_enable_bluetooth_or_location();

private:
    void RequireLocationPermission() const;
    void RequirePermissions(const std::vector<std::string>& permissions) const;
    bool HasAll(const std::vector<std::string>& permissions) const;

    const AndroidNativeManager& provider;
};

} // namespace framework
