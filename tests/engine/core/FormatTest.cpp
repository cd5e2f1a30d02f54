#include "engine/core/Format.h"

#include "engine/core/Rounding.h"

#include <gtest/gtest.h>

#include <limits>

using namespace engine;

TEST(Format, ReplacesPlaceholders) {
    const Culture& en = Culture::Get("en-US");
    EXPECT_EQ(Format(en, "{0:D2}:{1:D2}:{2:D2}", 1, 2, 123), "01:02:123");
    EXPECT_EQ(Format(en, "{1} {0} {0}", std::string("a"), "б"), "б a a");
    EXPECT_EQ(Format(en, "{0} {1} {2}", true, 0.1f, 0.1), "True 0.1 0.1");
    EXPECT_EQ(Format(Culture::Get("ru-RU"), "{0:0.00} {1}", 1.5, 2.25f), "1,50 2,25");
}

TEST(Format, ReturnsMalformedTextUnchanged) {
    for (const char* text : {"{", "}", "{0", "{0:", "{}", "{a}", "{-1}", "{1}", "{99999999999}", "{0,8}", "{{0}}",
                             "{0:D2", "{0:{0}}", "{0} {", "a } {0}", "0} {0}", "%s %n"})
        EXPECT_EQ(Format(text, 1), text);
}

TEST(NumberText, FormatsByFormatString) {
    const struct {
        FormatArgument value;
        const char* spec;
        const char* text;
    } cases[] = {
        {0.0, "", "0"},
        {-0.0, "", "0"},
        {100000.0, "", "100000"},
        {1234567.125, "", "1234567.125"},
        {0.00001, "", "0.00001"},
        {16777216.0f, "", "16777216"},
        {std::numeric_limits<int64_t>::min(), "", "-9223372036854775808"},
        {1.5, "0.##", "1.5"},
        {100.0, "0.##", "100"},
        {0.005, "0.##", "0.01"},
        {0.004, "0.##", "0"},
        {9.999, "0.00", "10.00"},
        {-0.001, "0.00", "0.00"},
        {-1.25, "F1", "-1.3"},
        {0.35f, "F1", "0.4"},
        {1.0 / 3, "F", "0.33"},
        {2, "F6", "2.000000"},
        {42.5f, "0", "43"},
        {1.5, "Q7", "1.5"},
        {1.5, "D2", "1.5"},
        {0.5, "F999999999", "0.500000000000000"},
        {7, "D999999999", "00000000000000000007"},
    };
    for (const auto& [value, spec, text] : cases)
        EXPECT_EQ(NumberText(value, spec, Culture::Invariant()), text) << spec;
}

TEST(NumberText, ParsesByCulture) {
    const Culture& ru = Culture::Get("ru-RU");
    EXPECT_EQ(ParseDouble(" 1,5 ", ru), 1.5);
    EXPECT_FALSE(ParseDouble("1.5", ru));
    EXPECT_EQ(ParseFloat("-1.5", Culture::Invariant()), -1.5f);
    for (const char* bad : {"", "-", "12a", "1 2", "1e999"})
        EXPECT_FALSE(ParseDouble(bad, ru)) << bad;
}

TEST(Culture, IsFoundByNameOrLanguage) {
    EXPECT_EQ(Culture::Get("ru-RU").name, "ru-RU");
    EXPECT_EQ(Culture::Get("de-AT").monthNames[0], "Jänner");
    EXPECT_EQ(Culture::Get("de-XX").monthNames[0], "Januar");
    EXPECT_EQ(Culture::Get("xx-XX").name, "");
    EXPECT_EQ(Culture::Get("").name, "");
}

TEST(Rounding, RoundsHalvesToEvenOrAwayFromZeroAndTruncates) {
    EXPECT_EQ(RoundHalfEven(2.5), 2);
    EXPECT_EQ(RoundHalfEven(-3.5), -4);
    EXPECT_EQ(RoundHalfAway(2.5), 3);
    EXPECT_EQ(RoundHalfAway(-2.5), -3);
    EXPECT_EQ(Truncate(-2.9), -2);
    EXPECT_EQ(Truncate(1e30), std::numeric_limits<int>::max());
    EXPECT_EQ(RoundHalfEven<int64_t>(-1e300), std::numeric_limits<int64_t>::min());
    EXPECT_EQ(Truncate<int64_t>(9.3e18), std::numeric_limits<int64_t>::max());
    EXPECT_EQ(RoundHalfAway(std::numeric_limits<double>::quiet_NaN()), 0);
}
