#pragma once

#include "records/IPersistentData.h"
#include "records/NotificationData.h"
#include "records/User.h"

#include <boost/describe.hpp>

#include <utility>
#include <vector>

namespace records {

/// The signed-in user's data, which persists between runs. Never store passwords or tokens here, because the file isn't
/// encrypted.
class UserPersistentData : public IPersistentData {
public:
    bool IsBase64Encoded() const override { return true; }

    records::User User() const { return user; }
    void SetUser(records::User value) {
        user = std::move(value);
        OnSave();
    }

    const std::vector<NotificationCacheData>& ScheduledNotifications() const { return scheduledNotifications; }
    void SetScheduledNotifications(std::vector<NotificationCacheData> value) {
        scheduledNotifications = std::move(value);
        OnSave();
    }

private:
    records::User user;
    std::vector<NotificationCacheData> scheduledNotifications;

    BOOST_DESCRIBE_CLASS(UserPersistentData, (), (), (), (user, scheduledNotifications))
};

} // namespace records
