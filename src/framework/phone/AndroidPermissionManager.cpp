#include "framework/phone/AndroidPermissionManager.h"

#include "engine/core/EnumNames.h"
#include "engine/core/Log.h"
#include "engine/host/Phone.h"
#include "framework/IUserDialogs.h"
#include "framework/phone/AndroidNativeManager.h"
#include "framework/texts/SLocalizationManager.h"
#include "records/EGameDeviceType.h"

#include <algorithm>

namespace framework {

namespace {

constexpr float toastSeconds = 3;

std::string GetTextForLang(const std::string& en, const std::string& ru, const std::string& ch) {
    using records::LocalizationLanguage;
    const auto& texts = SLocalizationManager::Instance();
    const auto language = texts.CurrentLocalizationLanguage();
    if (language == LocalizationLanguage::OTHER &&
        texts.CurrentLocalizationLanguageName() == AndroidPermissionManager::ch_lang_name)
        return ch;
    return language == LocalizationLanguage::RU ? ru : en;
}

const std::string& ProductName() {
    static const std::string name = engine::Phone::Get().productName;
    return name;
}

const std::string& DeviceName() {
    static const std::string name = engine::EnumName(records::EGameDeviceType::Veltra);
    return name;
}

bool ShowToastIfMissing(bool present, const std::string& text, const engine::Callback<>& onFalseCallback) {
    if (present)
        return true;
    IUserDialogs::Get().ShowToast(ToastMsgType::Error, text, toastSeconds);
    onFalseCallback();
    return false;
}

} // namespace

bool AndroidPermissionManager::HasNotifyPermission() const {
    return HasAll({POST_NOTIFICATIONS});
}

bool AndroidPermissionManager::HasBluetoothPermission() const {
    if (provider.GetAPILevel() >= API_LEVEL_BLUETOOTH_NEW_PERMISSION)
        return HasAll({BLUETOOTH_CONNECT, BLUETOOTH_SCAN, BLUETOOTH_ADVERTISE});
    return HasAll({BLUETOOTH, BLUETOOTH_ADMIN});
}

bool AndroidPermissionManager::HasLocationPermission() const {
    return provider.GetAPILevel() >= API_LEVEL_LOCATION_NOT_NEED || HasAll({ACCESS_FINE_LOCATION});
}

bool AndroidPermissionManager::HasBodySensorsPermission() const {
    return provider.GetAPILevel() < API_LEVEL_BS_NEW_PERMISSION || HasAll({BODY_SENSORS, BODY_SENSORS_BACKGROUND});
}

bool AndroidPermissionManager::AllRequired() const {
    return HasBluetoothPermission() && HasLocationPermission() && HasBodySensorsPermission() && HasNotifyPermission();
}

void AndroidPermissionManager::RequireNotifyPermission() const {
    if (!HasNotifyPermission())
        RequirePermissions({POST_NOTIFICATIONS});
}

void AndroidPermissionManager::RequireBluetoothPermission() const {
    if (HasBluetoothPermission())
        return;
    const std::string tag = "[AndroidPermissionManager][RequireBluetoothPermission] require ";
    const std::string level = std::to_string(API_LEVEL_BLUETOOTH_NEW_PERMISSION);
    engine::Log::Info(tag + "permissions...");
    if (provider.GetAPILevel() >= API_LEVEL_BLUETOOTH_NEW_PERMISSION) {
        engine::Log::Info(tag + "api " + level + "+ permissions...");
        RequirePermissions({BLUETOOTH_SCAN, BLUETOOTH_ADVERTISE, BLUETOOTH_CONNECT});
    } else {
        engine::Log::Info(tag + "api " + level + "- permissions...");
        RequirePermissions({BLUETOOTH, BLUETOOTH_ADMIN});
    }
}

void AndroidPermissionManager::RequireLocationPermission() const {
    if (provider.GetAPILevel() >= API_LEVEL_LOCATION_NOT_NEED)
        return;
    engine::Log::Info("[AndroidPermissionManager][RequireLocationPermission] require permissions...");
    RequirePermissions({ACCESS_FINE_LOCATION, ACCESS_COARSE_LOCATION, ACCESS_BACKGROUND_LOCATION});
}

void AndroidPermissionManager::RequirePermissions(const std::vector<std::string>& permissions) const {
    auto& phone = engine::Phone::Get();
    if (provider.GetAPILevel() >= API_LEVEL_BLUETOOTH_NEW_PERMISSION)
        return phone.RequestPermissions(permissions);
    for (const auto& permission : permissions)
        phone.RequestPermissions({permission});
}

bool AndroidPermissionManager::HasAll(const std::vector<std::string>& permissions) const {
    return std::ranges::all_of(permissions,
                               [](const auto& permission) { return engine::Phone::Get().HasPermission(permission); });
}

bool AndroidPermissionManager::HasBluetoothPermissionWithToast(const engine::Callback<>& onFalseCallback) const {
    return ShowToastIfMissing(HasBluetoothPermission(), txt_alert_permission_bluetooth(), onFalseCallback);
}

bool AndroidPermissionManager::HasLocationPermissionWithToast(const engine::Callback<>& onFalseCallback) const {
    return ShowToastIfMissing(HasLocationPermission(), txt_alert_permission_location(), onFalseCallback);
}

void AndroidPermissionManager::RequireLocationPermissionWithDialog(engine::Callback<> onDialogApply,
                                                                   engine::Callback<> onDialogCancel) const {
    if (HasLocationPermission())
        return onDialogApply();
    const engine::Callback<> apply([this, onDialogApply] {
        RequireLocationPermission();
        onDialogApply();
    });
    IUserDialogs::Get().ShowYesNoDialog(&title_require_location, &txt_require_location, apply, onDialogCancel, true);
}

std::string AndroidPermissionManager::title_enable_bluetooth() {
    return GetTextForLang("Bluetooth", "Bluetooth", "藍牙");
}

std::string AndroidPermissionManager::txt_enable_bluetooth() {
    return GetTextForLang(
        "For the «" + ProductName() + "» application to work correctly via the BLE protocol with the " + DeviceName() +
            " device, need enable bluetooth.",
        "Для корректной работы приложения «" + ProductName() + "» по протоколу BLE с устройством " + DeviceName() +
            " требуется включить bluetooth.",
        "對於 «" + ProductName() + "» 應用程序通過" + DeviceName() + "設備通過BLE協議正常工作，需要啟用bluetooth。");
}

std::string AndroidPermissionManager::title_require_location() {
    return GetTextForLang("Geolocation services access", "Сервисы геолокации, доступ", "地理位置服務訪問");
}

std::string AndroidPermissionManager::txt_require_location() {
    return GetTextForLang(
        "For the «" + ProductName() + "» application to work correctly via the BLE protocol with the " + DeviceName() +
            " device, access to collect location data is required, even when the application is closed or not in use. "
            "Grant access?",
        "Для корректной работы приложения «" + ProductName() + "» по протоколу BLE с устройством " + DeviceName() +
            " требуется доступ на сбор данных о локации, даже когда приложение закрыто или не используется. "
            "Предоставить доступ?",
        "對於«" + ProductName() + "»應用程序通過" + DeviceName() +
            "設備通過BLE協議正確工作，即使應用程序已關閉或不使用該應用程序，也需要收集位置數據的訪問。");
}

std::string AndroidPermissionManager::title_enable_location() {
    return GetTextForLang("Geolocation services enabling", "Сервисы геолокации, включение", "啟用地理位置服務");
}

std::string AndroidPermissionManager::txt_enable_location() {
    return GetTextForLang(
        "It is required to enable geolocation services in the settings of your mobile device. Go to settings?",
        "Требуется включить сервисы геолокации в настройках вашего мобильного устройства. Перейти в настройки?",
        "需要在移動設備的設置中啟用地理位置服務。轉到設置？");
}

std::string AndroidPermissionManager::txt_alert_permission_bluetooth() {
    return GetTextForLang("To connect external devices, you need to allow the use of bluetooth permission",
                          "Для подключения внешних устройств требуется разрешить использование bluetooth",
                          "要連接外部設備，您需要允許使用藍牙許可");
}

std::string AndroidPermissionManager::txt_alert_permission_location() {
    return GetTextForLang("To connect external devices, you need to allow the use of geolocation services",
                          "Для подключения внешних устройств требуется разрешить использование сервисов геолокации",
                          "要連接外部設備，您需要允許使用地理位置服務");
}

std::string AndroidPermissionManager::txt_alert_enable_bluetooth_or_location() {
    return GetTextForLang("To connect external devices, you need to enable bluetooth and geolocation services",
                          "Для подключения внешних устройств требуется включить bluetooth и сервисы геолокации",
                          "要連接外部設備，您需要啟用藍牙和地理位置服務");
}

} // namespace framework
