#pragma once

#include "engine/core/Culture.h"

#include <compare>
#include <cstdint>
#include <string>
#include <string_view>

namespace engine {

/// A date and time from year 1 to 9999, with a resolution of 100 ns. Doesn't store a time zone, so the caller must know
/// whether it is local or UTC. Results outside the range are clamped.
class DateTime {
public:
    static constexpr int64_t ticksPerMillisecond = 10'000;
    static constexpr int64_t ticksPerSecond = 10'000'000;
    static constexpr int64_t ticksPerDay = 864'000'000'000;

    DateTime() = default;
    /// Takes the number of 100 ns ticks since 0001-01-01.
    explicit DateTime(int64_t ticks);
    /// Throws std::out_of_range if there is no such date or time.
    DateTime(int year, int month, int day, int hour = 0, int minute = 0, int second = 0, int millisecond = 0);

    /// Converts a Unix time in milliseconds to a UTC time.
    static DateTime FromUnixMs(int64_t milliseconds);
    /// Returns the current time of engine::Clock, in the system's time zone.
    static DateTime LocalNow();

    int64_t Ticks() const { return ticks; }
    int64_t ToUnixMs() const;
    int64_t ToWindowsFileTime() const; ///< 100 ns ticks since 1601-01-01
    /// Convert between UTC and the system's time zone.
    DateTime ToLocal() const;
    DateTime ToUtc() const;

    int Year() const;
    int Month() const;
    int Day() const;
    int Hour() const;
    int Minute() const;
    int Second() const;
    /// Returns the day of the week, from 0 (Sunday) to 6 (Saturday).
    int DayOfWeek() const;
    /// Returns midnight at the start of this day.
    DateTime Date() const;

    DateTime AddTicks(int64_t count) const;
    DateTime AddSeconds(double count) const;
    DateTime AddMinutes(double count) const;
    DateTime AddHours(double count) const;
    DateTime AddDays(double count) const;

    /// Formats the date and time using a pattern such as "dd.MM.yyyy HH:mm". These letters are replaced:
    /// - yyyy, yy: year
    /// - MMMM, MMM: name of the month; MM, M: its number
    /// - dddd, ddd: name of the weekday; dd, d: day of the month
    /// - HH, H: hour from 0 to 23; hh, h: hour from 1 to 12; tt: AM or PM
    /// - mm, m: minute; ss, s: second; f to fffffff: decimal places of the second
    ///
    /// Text in quotes, a character after a backslash, and all other characters are copied. The pattern "d" alone stands
    /// for the culture's short date, "t" for its short time, and "g" for both.
    std::string Format(std::string_view pattern, const Culture& culture = Culture::Current()) const;

    auto operator<=>(const DateTime&) const = default;

private:
    int64_t ticks = 0;
};

} // namespace engine
