#include "framework/phone/AndroidNotificationProvider.h"

#include "engine/host/LocalNotifications.h"
#include "framework/phone/AndroidNativeManager.h"

namespace framework {

using engine::LocalNotifications;

namespace {

constexpr int64_t weekMs = 7LL * 24 * 60 * 60 * 1000;

} // namespace

std::unique_ptr<INotificationProvider> INotificationProvider::InstantiateForPlatform() {
    return std::make_unique<AndroidNotificationProvider>();
}

AndroidNotificationProvider::AndroidNotificationProvider() {
    AndroidNotificationProvider::Register();
}

bool AndroidNotificationProvider::RequirePermissionIfNeed() {
    const auto& permission = AndroidNativeManager::Instance().Permission();
    if (permission.HasNotifyPermission())
        return false;
    permission.RequireNotifyPermission();
    return true;
}

void AndroidNotificationProvider::Register() {
    LocalNotifications::Get().RegisterChannel({.id = NOTIFY_CHANNEL_ID,
                                               .name = "QRN schedule channel",
                                               .description = "Generic notifications",
                                               .importance = 3});
}

int AndroidNotificationProvider::ScheduleSimple(const std::string& title, const std::string& text, int seconds) {
    return LocalNotifications::Get().Send({.channel = NOTIFY_CHANNEL_ID,
                                           .title = title,
                                           .text = text,
                                           .fireTime = UtcNow().AddSeconds(seconds).ToUnixMs()});
}

int AndroidNotificationProvider::ScheduleFromData(const Data& data) {
    const bool weekly = data.type == records::ENotificationType::REPEAT_WEEK;
    return LocalNotifications::Get().Send({.channel = NOTIFY_CHANNEL_ID,
                                           .title = data.nameKey,
                                           .text = data.textKey,
                                           .fireTime = data.Utc().ToUnixMs(),
                                           .repeatInterval = weekly ? weekMs : 0});
}

void AndroidNotificationProvider::RemoveScheduled(int id) {
    LocalNotifications::Get().Cancel(id);
}

void AndroidNotificationProvider::RemoveAllScheduled() {
    LocalNotifications::Get().CancelAll();
}

bool AndroidNotificationProvider::IsIdScheduled(int id) {
    const auto status = LocalNotifications::Get().StatusOf(id);
    return status == engine::NotificationStatus::Scheduled || status == engine::NotificationStatus::Delivered;
}

} // namespace framework
