#include "engine/core/Format.h"

#include "engine/core/Rounding.h"

#include <gtest/gtest.h>

#include <limits>

using namespace engine;

TEST(Format, ReplacesPlaceholders) {
    const Culture& en = Culture::Get("en-US");
    EXPECT_EQ(Format(en, "{0:D2}:{1:D2}:{2:D2}", 1, 2, 123), "01:02:123");
    EXPECT_EQ(Format(en, "{1} {0} {0}", std::string("a"), "б"), "б a a");
    EXPECT_EQ(Format(en, "{{{0}}} {1} {2}", true, 0.1f, 0.1), "{True} 0.1 0.1");
    EXPECT_EQ(Format(en, "[{0,5}|{0,-5}]", "я"), "[    я|я    ]");
    EXPECT_EQ(Format(en, "{0:#0} %", 42.5f), "43 %");
    EXPECT_EQ(Format(en, "{0:MMM dd, yyyy}", DateTime(2026, 3, 5)), "Mar 05, 2026");
    EXPECT_EQ(Format(Culture::Get("ru-RU"), "{0:0.00} {1}", 1.5, 2.25f), "1,50 2,25");
}

TEST(Format, ReturnsMalformedTextUnchanged) {
    for (const char* text : {"{", "}", "{0", "{0:", "{}", "{a}", "{-1}", "{1}", "{99999999999}", "{0,99999999}",
                             "{0:Q7}", "{0:D2", "{0:F999}", "a } b", "{0:{0}}", "%s %n", "{0:D-1}"})
        EXPECT_EQ(Format(text, 1), text);
    EXPECT_EQ(Format("{0:D2}", 1.5), "{0:D2}");
}

TEST(NumberText, FormatsByFormatString) {
    const struct {
        double value;
        const char* spec;
        const char* text;
    } cases[] = {
        {0, "", "0"},
        {-0.0, "", "0"},
        {100000, "", "100000"},
        {1234567.125, "", "1234567.125"},
        {1e20, "", "1E+20"},
        {1.5e-7, "", "1.5E-07"},
        {0.0001, "", "0.0001"},
        {1.5, "0.##", "1.5"},
        {1536, "0.##", "1536"},
        {0.005, "0.##", "0.01"},
        {0.004, "0.##", "0"},
        {2.675, "0.00", "2.68"},
        {9.999, "0.00", "10.00"},
        {-0.001, "0.00", "0.00"},
        {-1.25, "0.0", "-1.3"},
        {7, "000", "007"},
        {0.5, "#.##", ".5"},
        {0, "#.##", ""},
        {1234567, "#,##0", "1,234,567"},
        {0.256, "0%", "26%"},
        {1.0 / 3, "F", "0.33"},
        {2, "F6", "2.000000"},
        {1234.5, "N1", "1,234.5"},
        {12, "0 pts", "12 pts"},
    };
    for (const auto& [value, spec, text] : cases)
        EXPECT_EQ(NumberText(value, spec, Culture::Invariant()), text) << value << " " << spec;
    EXPECT_EQ(NumberText(-5, "D3"), "-005");
    EXPECT_EQ(NumberText(std::numeric_limits<int64_t>::min()), "-9223372036854775808");
    EXPECT_EQ(NumberText(std::numeric_limits<double>::quiet_NaN(), "0.00"), "NaN");
    EXPECT_EQ(NumberText(16777216.0f), "16777216");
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
