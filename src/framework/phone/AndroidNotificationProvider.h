#pragma once

#include "framework/phone/AndroidPermissionManager.h"
#include "framework/phone/NotificationProviderBase.h"

namespace framework {

/// Schedules reminders through the system's notification service.
class AndroidNotificationProvider : public NotificationProviderBase<int> {
public:
    static constexpr const char* NOTIFY_CHANNEL_ID = "QRN_TEST_NOTIFY";
    static constexpr const char* NOTIFY_PERMISSION = AndroidPermissionManager::POST_NOTIFICATIONS;

    AndroidNotificationProvider();

    bool RequirePermissionIfNeed() override;

protected:
    void Register() override;
    int ScheduleSimple(const std::string& title, const std::string& text, int seconds) override;
    int ScheduleFromData(const Data& data) override;
    void RemoveScheduled(int id) override;
    void RemoveAllScheduled() override;
    bool IsIdScheduled(int id) override;
};

} // namespace framework
