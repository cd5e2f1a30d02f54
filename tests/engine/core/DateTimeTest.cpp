#include "engine/core/DateTime.h"

#include "engine/core/TimeZone.h"

#include <gtest/gtest.h>

using namespace engine;

TEST(DateTime, ConvertsBetweenItsEpochs) {
    const DateTime time(2026, 12, 18, 3, 30, 15, 250);
    EXPECT_EQ(time.Ticks(), 639'331'614'152'500'000);
    EXPECT_EQ(time.ToUnixMs(), 1'797'564'615'250);
    EXPECT_EQ(DateTime::FromUnixMs(time.ToUnixMs()), time);
    EXPECT_EQ(DateTime(1601, 1, 2).ToWindowsFileTime(), DateTime::ticksPerDay);
    EXPECT_EQ(DateTime::FromUnixMs(std::numeric_limits<int64_t>::max()).Year(), 9999);
}

TEST(DateTime, FollowsTheSystemsTimeZone) {
    {
        const TimeZone before("JST-9");
        EXPECT_EQ(DateTime(2026, 1, 1).ToLocal(), DateTime(2026, 1, 1, 9));
    }
    const TimeZone zone(TimeZone::berlin);
    EXPECT_EQ(DateTime(2026, 1, 1).ToLocal(), DateTime(2026, 1, 1, 1));
    EXPECT_EQ(DateTime(2026, 7, 1).ToLocal(), DateTime(2026, 7, 1, 2));
    EXPECT_EQ(DateTime(2026, 7, 1, 2).ToUtc(), DateTime(2026, 7, 1));
}

TEST(DateTime, AddsAcrossMonthsAndYears) {
    EXPECT_EQ(DateTime(2024, 12, 31, 23, 59).AddMinutes(1.5), DateTime(2025, 1, 1, 0, 0, 30));
    EXPECT_EQ(DateTime(0).AddDays(-1), DateTime(0));
    EXPECT_EQ(DateTime(2026, 12, 18).DayOfWeek(), 5);
    EXPECT_THROW(DateTime(2025, 2, 29), std::out_of_range);
    EXPECT_THROW(DateTime(2025, 1, 1, 24), std::out_of_range);
}

TEST(DateTime, FormatsByPatternAndCulture) {
    const DateTime time(2026, 3, 5, 15, 7, 9, 40);
    const struct {
        const char* culture;
        const char* pattern;
        const char* text;
    } cases[] = {
        {"", "HH:mm:ss.fff", "15:07:09.040"},
        {"", "m:ss", "7:09"},
        {"", "h:mm tt", "3:07 PM"},
        {"en-US", "dd MMM yyyy", "05 Mar 2026"},
        {"ru-RU", "d MMMM yy", "5 марта 26"},
        {"de-DE", "g", "05.03.2026 15:07"},
        {"en-US", "g", "3/5/2026 3:07 PM"},
        {"zh-TW", "g", "2026/3/5 下午3:07"},
        {"", "d'd' \\m dddd", "5d m Thursday"},
        {"", "dd 'open", "05 open"},
    };
    for (const auto& [culture, pattern, text] : cases)
        EXPECT_EQ(time.Format(pattern, Culture::Get(culture)), text) << pattern;
    EXPECT_EQ(DateTime(2026, 1, 1).Format("h", Culture::Invariant()), "12");
}
