#include "engine/core/DateTime.h"

#include "engine/core/Clock.h"
#include "engine/core/Format.h"
#include "engine/core/Rounding.h"

#include <algorithm>
#include <chrono>
#include <ctime>
#include <stdexcept>

namespace engine {

namespace {

using std::chrono::days;
using std::chrono::sys_days;
using std::chrono::year_month_day;

constexpr int64_t lastTick = 3'155'378'975'999'999'999; // the end of year 9999
constexpr int64_t unixStart = 621'355'968'000'000'000; // 1970-01-01
constexpr int64_t fileTimeStart = 504'911'232'000'000'000; // 1601-01-01
constexpr int64_t unixStartDay = unixStart / DateTime::ticksPerDay;

year_month_day DateOf(int64_t ticks) {
    return sys_days(days(ticks / DateTime::ticksPerDay - unixStartDay));
}

int64_t TicksOf(year_month_day date) {
    return (sys_days(date).time_since_epoch().count() + unixStartDay) * DateTime::ticksPerDay;
}

std::string FormatField(const DateTime& time, char letter, size_t count, const Culture& culture) {
    switch (letter) {
    case 'y':
        return count <= 2 ? PadWithZeros(time.Year() % 100, count) : PadWithZeros(time.Year(), count);
    case 'M':
        if (count >= 3)
            return (count == 3 ? culture.shortMonthNames : culture.monthNames)[time.Month() - 1];
        return PadWithZeros(time.Month(), count);
    case 'd':
        if (count >= 3)
            return (count == 3 ? culture.shortDayNames : culture.dayNames)[time.DayOfWeek()];
        return PadWithZeros(time.Day(), count);
    case 'H':
        return PadWithZeros(time.Hour(), std::min<size_t>(count, 2));
    case 'h':
        return PadWithZeros((time.Hour() + 11) % 12 + 1, std::min<size_t>(count, 2));
    case 'm':
        return PadWithZeros(time.Minute(), std::min<size_t>(count, 2));
    case 's':
        return PadWithZeros(time.Second(), std::min<size_t>(count, 2));
    case 'f':
        return PadWithZeros(time.Ticks() % DateTime::ticksPerSecond, 7).substr(0, count);
    default:
        return culture.amPmNames[time.Hour() / 12];
    }
}

std::string ExpandStandardPattern(std::string_view pattern, const Culture& culture) {
    if (pattern == "d")
        return culture.shortDatePattern;
    if (pattern == "t")
        return culture.shortTimePattern;
    if (pattern == "g")
        return culture.shortDatePattern + " " + culture.shortTimePattern;
    return std::string(pattern);
}

} // namespace

DateTime::DateTime(int64_t ticks) : ticks(std::clamp<int64_t>(ticks, 0, lastTick)) {}

DateTime::DateTime(int year, int month, int day, int hour, int minute, int second, int millisecond) {
    const year_month_day date{std::chrono::year(year), std::chrono::month(unsigned(month)),
                              std::chrono::day(unsigned(day))};
    const bool inDay = hour >= 0 && hour < 24 && minute >= 0 && minute < 60 && second >= 0 && second < 60 &&
                       millisecond >= 0 && millisecond < 1000;
    if (year < 1 || year > 9999 || month < 1 || month > 12 || day < 1 || day > 31 || !date.ok() || !inDay)
        throw std::out_of_range("no such date or time");
    ticks = TicksOf(date) + ((hour * 60 + minute) * 60 + second) * ticksPerSecond + millisecond * ticksPerMillisecond;
}

DateTime DateTime::FromUnixMs(int64_t milliseconds) {
    const int64_t max = (lastTick - unixStart) / ticksPerMillisecond;
    return DateTime(unixStart + std::clamp(milliseconds, -unixStart / ticksPerMillisecond, max) * ticksPerMillisecond);
}

DateTime DateTime::LocalNow() {
    return FromUnixMs(Clock::Get().UnixMilliseconds()).ToLocal();
}

int64_t DateTime::ToUnixMs() const {
    // Divide before subtracting. Otherwise, times before 1970 would be rounded up, because integer division rounds
    // towards zero.
    return ticks / ticksPerMillisecond - unixStart / ticksPerMillisecond;
}

int64_t DateTime::ToWindowsFileTime() const {
    return ticks - fileTimeStart;
}

DateTime DateTime::ToLocal() const {
    const std::time_t seconds = ticks / ticksPerSecond - unixStart / ticksPerSecond;
    std::tm local{};
    tzset(); // the system's time zone may have changed
    localtime_r(&seconds, &local);
    return AddTicks(local.tm_gmtoff * ticksPerSecond);
}

DateTime DateTime::ToUtc() const {
    std::tm local{};
    local.tm_year = Year() - 1900;
    local.tm_mon = Month() - 1;
    local.tm_mday = Day();
    local.tm_hour = Hour();
    local.tm_min = Minute();
    local.tm_sec = Second();
    local.tm_isdst = -1;
    const int64_t seconds = std::mktime(&local);
    return DateTime(unixStart + seconds * ticksPerSecond + ticks % ticksPerSecond);
}

int DateTime::Year() const {
    return int(DateOf(ticks).year());
}

int DateTime::Month() const {
    return int(unsigned(DateOf(ticks).month()));
}

int DateTime::Day() const {
    return int(unsigned(DateOf(ticks).day()));
}

int DateTime::Hour() const {
    return int(ticks / (ticksPerSecond * 3600) % 24);
}

int DateTime::Minute() const {
    return int(ticks / (ticksPerSecond * 60) % 60);
}

int DateTime::Second() const {
    return int(ticks / ticksPerSecond % 60);
}

int DateTime::DayOfWeek() const {
    // Add 1, because day 0 (the first day of year 1) was a Monday, and Sunday is 0.
    return int((ticks / ticksPerDay + 1) % 7);
}

DateTime DateTime::Date() const {
    return DateTime(ticks - ticks % ticksPerDay);
}

DateTime DateTime::AddTicks(int64_t count) const {
    int64_t sum = 0;
    if (__builtin_add_overflow(ticks, count, &sum))
        return DateTime(count < 0 ? 0 : lastTick);
    return DateTime(sum);
}

DateTime DateTime::AddSeconds(double count) const {
    return AddTicks(RoundHalfAway<int64_t>(count * ticksPerSecond));
}

DateTime DateTime::AddMinutes(double count) const {
    return AddSeconds(count * 60);
}

DateTime DateTime::AddHours(double count) const {
    return AddSeconds(count * 3600);
}

DateTime DateTime::AddDays(double count) const {
    return AddSeconds(count * 86400);
}

std::string DateTime::Format(std::string_view given, const Culture& culture) const {
    const std::string pattern = ExpandStandardPattern(given, culture);
    std::string text;
    for (size_t i = 0; i < pattern.size();) {
        const char letter = pattern[i];
        if (letter == '\\' && i + 1 < pattern.size()) {
            text += pattern[i + 1];
            i += 2;
        } else if (letter == '\'' || letter == '"') {
            const size_t end = std::min(pattern.find(letter, i + 1), pattern.size());
            text += pattern.substr(i + 1, end - i - 1);
            i = end + 1;
        } else if (std::string_view("yMdHhmsft").find(letter) != std::string_view::npos) {
            const size_t end = std::min(pattern.find_first_not_of(letter, i), pattern.size());
            text += FormatField(*this, letter, end - i, culture);
            i = end;
        } else {
            text += letter;
            ++i;
        }
    }
    return text;
}

} // namespace engine
