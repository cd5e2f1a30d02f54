#pragma once

#include "engine/core/DateTime.h"

#include <boost/describe.hpp>

#include <cstdint>
#include <string>
#include <utility>

namespace records {

/// Determines how often a reminder is repeated.
enum class ENotificationType : int32_t {
    ONCE = 0,
    REPEAT_DAY = 1,
    REPEAT_WEEK = 2,
    REPEAT_MONTH = 3,
    REPEAT_YEAR = 4,
};
BOOST_DESCRIBE_ENUM(ENotificationType, ONCE, REPEAT_DAY, REPEAT_WEEK, REPEAT_MONTH, REPEAT_YEAR)

/// A reminder that is shown at a certain time.
struct NotificationData {
    std::string nameKey; ///< title as shown, not a text key
    std::string textKey; ///< text as shown, not a text key
    ENotificationType type = ENotificationType::ONCE;
    int64_t dateTime = 0; ///< time of the first reminder, UTC, in ticks of 100 ns since 0001-01-01

    NotificationData() = default;
    NotificationData(std::string name, std::string text, engine::DateTime utc)
        : NotificationData(std::move(name), std::move(text), ENotificationType::ONCE, utc) {}
    NotificationData(std::string name, std::string text, ENotificationType type, engine::DateTime utc)
        : nameKey(std::move(name)), textKey(std::move(text)), type(type), dateTime(utc.Ticks()) {}

    engine::DateTime Utc() const { return engine::DateTime(dateTime); }
    bool isRepeated() const { return type >= ENotificationType::REPEAT_DAY && type <= ENotificationType::REPEAT_YEAR; }

    bool operator==(const NotificationData&) const = default;
};
BOOST_DESCRIBE_STRUCT(NotificationData, (), (nameKey, textKey, type, dateTime))

/// A scheduled reminder with its id in the simulated phone's notification service. Ids start at 1.
struct NotificationCacheData {
    int32_t id = 0;
    NotificationData data;

    bool operator==(const NotificationCacheData&) const = default;
};
BOOST_DESCRIBE_STRUCT(NotificationCacheData, (), (id, data))

} // namespace records
