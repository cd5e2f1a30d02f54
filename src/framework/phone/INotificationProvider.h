#pragma once

#include "records/NotificationData.h"

#include <memory>
#include <span>
#include <string>
#include <vector>

namespace framework {

/// Schedules the user's training reminders. Main thread only.
class INotificationProvider {
public:
    virtual ~INotificationProvider() = default;

    virtual std::vector<records::NotificationData> GetNotifications() const = 0;
    /// Schedules a test reminder, which appears after one minute.
    virtual bool TestScheduled(const std::string& titleKey, const std::string& textKey) = 0;
    /// Replaces all reminders with one on each of `days` (0 is Sunday), at this local time.
    virtual bool SetScheduledWeek(const std::string& title, const std::string& text, int hour, int minute,
                                  std::span<const int> days, bool isRepeated) = 0;
    virtual bool SetScheduledDayOnWeek(const std::string& titleKey, const std::string& textKey, int weekDay, int hours,
                                       int minutes, bool isRepeated) = 0;
    virtual bool SetScheduleDayOnWeek(const records::NotificationData& data) = 0;
    virtual void RemoveAll() = 0;
    /// Removes the reminder if it exists.
    virtual void RemoveAt(const records::NotificationData& data) = 0;
    /// If the permission to show notifications is missing, requests it and returns true.
    virtual bool RequirePermissionIfNeed() = 0;
    virtual std::vector<records::NotificationCacheData> Serialize() const = 0;
    /// Restores saved reminders, and reschedules those that the system has lost.
    virtual void Deserialize(std::span<const records::NotificationCacheData> items) = 0;

    static std::unique_ptr<INotificationProvider> InstantiateForPlatform();

    /// The provider that the application uses. Null until it is set at start-up.
    static inline std::unique_ptr<INotificationProvider> Current;
};

} // namespace framework
