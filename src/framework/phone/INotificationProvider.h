#pragma once

#include "records/NotificationData.h"

#include <memory>
#include <span>
#include <string>
#include <vector>

namespace framework {

/// The user's training reminders. Main thread only.
class INotificationProvider {
public:
    virtual ~INotificationProvider() = default;

    virtual std::vector<records::NotificationData> GetNotifications() const = 0;
    /// One reminder in a minute.
    virtual bool TestScheduled(const std::string& titleKey, const std::string& textKey) = 0;
    /// Replaces all reminders by one a day of `days` (0 is Sunday), at that time of the phone's clock.
    virtual bool SetScheduledWeek(const std::string& title, const std::string& text, int hour, int minute,
                                  std::span<const int> days, bool isRepeated) = 0;
    virtual bool SetScheduledDayOnWeek(const std::string& titleKey, const std::string& textKey, int weekDay, int hours,
                                       int minutes, bool isRepeated) = 0;
    virtual bool SetScheduleDayOnWeek(const records::NotificationData& data) = 0;
    virtual void RemoveAll() = 0;
    /// A reminder that isn't there changes nothing.
    virtual void RemoveAt(const records::NotificationData& data) = 0;
    /// True when the user had to be asked.
    virtual bool RequirePermissionIfNeed() = 0;
    virtual std::vector<records::NotificationCacheData> Serialize() const = 0;
    /// Takes reminders back in; those that the phone no longer holds are scheduled anew.
    virtual void Deserialize(std::span<const records::NotificationCacheData> items) = 0;

    static std::unique_ptr<INotificationProvider> InstantiateForPlatform();

    /// The application's one, made at start-up; none before.
    static inline std::unique_ptr<INotificationProvider> Current;
};

} // namespace framework
