#pragma once

#include "engine/core/Event.h"

#include <boost/describe.hpp>

#include <cstdint>
#include <filesystem>
#include <string>
#include <vector>

namespace engine {

/// States of a notification. Unknown means that no notification has the given id.
enum class NotificationStatus { Unavailable = -1, Unknown = 0, Scheduled = 1, Delivered = 2 };

struct LocalNotification {
    int id = 0;
    std::string channel;
    std::string title;
    std::string text;
    int64_t fireTime = 0; ///< time of the first delivery, in milliseconds since 1970, UTC
    /// Milliseconds between repetitions; 0 if there are none. Counted in local time, so that a daily notification is
    /// always shown at the same time of day, even after a change to daylight saving time.
    int64_t repeatInterval = 0;
    BOOST_DESCRIBE_CLASS(LocalNotification, (), (id, channel, title, text, fireTime, repeatInterval), (), ())
};

struct NotificationChannel {
    std::string id;
    std::string name;
    std::string description;
    int importance = 3;
    BOOST_DESCRIBE_CLASS(NotificationChannel, (), (id, name, description, importance), (), ())
};

/// Simulates a phone's notification service. Stores the schedule in a file. While the application runs and has the
/// permission, shows each notification when it is due. Notifications that were due while the application was closed
/// aren't shown, but count as delivered.
class LocalNotifications {
public:
    static constexpr const char* permission = "android.permission.POST_NOTIFICATIONS";

    /// Returns the only instance. The first call loads the schedule from the data folder, so call SetDataFolder()
    /// before it.
    static LocalNotifications& Get();

    explicit LocalNotifications(std::filesystem::path file);

    /// Doesn't save the channel, because the application registers it at each start. On a busy disk, the first window
    /// would otherwise stay black for half a minute.
    void RegisterChannel(const NotificationChannel& channel);
    /// Schedules the notification and returns its id. Ids start at 1 and are never reused.
    int Send(LocalNotification notification);
    void Cancel(int id);
    void CancelAll();
    NotificationStatus StatusOf(int id) const;

    void Update(); ///< call once per frame
    Event<const LocalNotification&> onShown;

private:
    struct Schedule {
        int lastId = 0;
        std::vector<NotificationChannel> channels;
        std::vector<LocalNotification> notifications;
        BOOST_DESCRIBE_CLASS(Schedule, (), (lastId, channels, notifications), (), ())
    };
    void Save() const;

    std::filesystem::path file;
    Schedule schedule;
    int64_t lastUpdateTime;
};

} // namespace engine
