#include "engine/host/LocalNotifications.h"

#include "engine/core/Clock.h"
#include "engine/core/DateTime.h"
#include "engine/core/Files.h"
#include "engine/core/Json.h"
#include "engine/core/Log.h"
#include "engine/host/Desktop.h"
#include "engine/host/Phone.h"
#include "engine/host/RetryingFileWriter.h"

#include <algorithm>

namespace engine {

LocalNotifications& LocalNotifications::Get() {
    static auto* notifications = new LocalNotifications(DataFolder() / "notifications.json");
    return *notifications;
}

LocalNotifications::LocalNotifications(std::filesystem::path file)
    : file(std::move(file)), lastUpdateTime(Clock::Get().UnixMilliseconds()) {
    if (auto text = TryReadText(this->file))
        RunGuarded(this->file.string(), [&] { FromJson(*text, schedule); });
}

void LocalNotifications::RegisterChannel(const NotificationChannel& channel) {
    std::erase_if(schedule.channels, [&](auto& each) { return each.id == channel.id; });
    schedule.channels.push_back(channel);
}

int LocalNotifications::Send(LocalNotification notification) {
    notification.id = ++schedule.lastId;
    schedule.notifications.push_back(std::move(notification));
    Save();
    return schedule.lastId;
}

void LocalNotifications::Cancel(int id) {
    if (std::erase_if(schedule.notifications, [&](auto& each) { return each.id == id; }))
        Save();
}

void LocalNotifications::CancelAll() {
    schedule.notifications.clear();
    Save();
}

NotificationStatus LocalNotifications::StatusOf(int id) const {
    auto found = std::ranges::find(schedule.notifications, id, &LocalNotification::id);
    if (found == schedule.notifications.end())
        return NotificationStatus::Unknown;
    bool isOver = found->repeatInterval <= 0 && found->fireTime <= Clock::Get().UnixMilliseconds();
    return isOver ? NotificationStatus::Delivered : NotificationStatus::Scheduled;
}

/// Repetitions are calculated in local time, so that daylight saving time doesn't shift them by an hour.
static int64_t UtcToLocalMilliseconds(int64_t time) {
    return DateTime::FromUnixMs(time).ToLocal().ToUnixMs();
}

/// Returns how many times the notification has fired by `time`.
static int64_t DeliveryCount(const LocalNotification& notification, int64_t time) {
    if (time < notification.fireTime)
        return 0;
    if (notification.repeatInterval <= 0)
        return 1;
    const int64_t first = UtcToLocalMilliseconds(notification.fireTime);
    const int64_t times = 1 + (UtcToLocalMilliseconds(time) - first) / notification.repeatInterval;
    // When daylight saving time ends, clocks go back by one hour, for example from 3:00 to 2:00. A notification that
    // has already fired at 2:30 must not fire again when clocks show 2:30 for the second time. Between the change and
    // that moment, `times` is too small by 1.
    const int64_t next = first + times * notification.repeatInterval;
    const int64_t hourAgo = time - 3'600'000;
    const int64_t nextUtc = next - (UtcToLocalMilliseconds(hourAgo) - hourAgo);
    return nextUtc <= time && UtcToLocalMilliseconds(nextUtc) == next ? times + 1 : times;
}

void LocalNotifications::Update() {
    const int64_t now = Clock::Get().UnixMilliseconds();
    // Once per second is enough. Each conversion to local time reads the attributes of the system's time zone file.
    if (now / 1000 == lastUpdateTime / 1000)
        return;
    const int64_t before = std::exchange(lastUpdateTime, now);
    std::vector<LocalNotification> due;
    for (auto& each : schedule.notifications)
        if (DeliveryCount(each, now) > DeliveryCount(each, before))
            due.push_back(each);
    if (!Phone::Get().HasPermission(permission))
        return;
    for (auto& each : due) {
        ShowDesktopNotification(each.title, each.text);
        onShown.Raise(each);
    }
}

void LocalNotifications::Save() const {
    RunGuarded("[LocalNotifications] schedule not saved",
               [&] { RetryingFileWriter::Get().Write(file, ToJson(schedule)); });
}

} // namespace engine
