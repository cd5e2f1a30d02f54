#pragma once

#include "engine/core/Event.h"

#include <boost/describe.hpp>

#include <cstdint>
#include <filesystem>
#include <string>
#include <vector>

namespace engine {

/// Codes of the phone's notification service.
enum class NotificationStatus { Unavailable = -1, Unknown = 0, Scheduled = 1, Delivered = 2 };

struct LocalNotification {
    int id = 0;
    std::string channel;
    std::string title;
    std::string text;
    int64_t fireTime = 0; ///< time of the first delivery, in milliseconds since 1970, UTC
    int64_t repeatInterval = 0; ///< milliseconds between repetitions, in local time; 0 if there are none
    BOOST_DESCRIBE_CLASS(LocalNotification, (), (id, channel, title, text, fireTime, repeatInterval), (), ())
};

struct NotificationChannel {
    std::string id;
    std::string name;
    std::string description;
    int importance = 3;
    BOOST_DESCRIBE_CLASS(NotificationChannel, (), (id, name, description, importance), (), ())
};

/// The phone's notification service. It stores its schedule in a file, and shows notifications that fall due while the
/// application runs, if it has the permission. Notifications that fell due while the application was closed count as
/// delivered.
class LocalNotifications {
public:
    static constexpr const char* permission = "android.permission.POST_NOTIFICATIONS";

    static LocalNotifications& Get(); ///< uses the data folder that is set at the first call

    explicit LocalNotifications(std::filesystem::path file);

    void RegisterChannel(const NotificationChannel& channel);
    /// Schedules the notification and returns its id, from 1 on. Ids are never reused.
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
    int64_t lastLook;
};

} // namespace engine
