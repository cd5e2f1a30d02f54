#include "engine/core/Text.h"

#include "engine/core/EnumNames.h"
#include "engine/core/Guid.h"
#include "engine/core/Version.h"

#include <gtest/gtest.h>

using namespace engine;

TEST(Text, CountsAndCutsInUtf16Units) {
    const std::string text = "aя😀b"; // 1 + 1 + 2 + 1 code units
    EXPECT_EQ(Utf16Length(text), 5u);
    EXPECT_EQ(Utf16Prefix(text, 3), "aя");
    EXPECT_EQ(Utf16Prefix(text, 4), "aя😀");
    EXPECT_EQ(ToUtf16(text), u"aя😀b");
    EXPECT_EQ(FromUtf16(u"aя😀b"), text);
    EXPECT_EQ(FromUtf16(std::u16string{u'a', 0xD83D}), "a\uFFFD");
}

TEST(Text, RepairsInvalidUtf8) {
    const std::pair<const char*, const char*> cases[] = {
        {"ok я", "ok я"},
        {"\x80", "\uFFFD"},
        {"\xC0\xAF", "\uFFFD\uFFFD"}, // overlong encoding
        {"\xED\xA0\x80", "\uFFFD\uFFFD\uFFFD"}, // surrogate code point
        {"\xE2\x82", "\uFFFD"}, // truncated character
        {"\xF0\x9F\x98z", "\uFFFDz"}, // interrupted by another character
        {"\xF4\x90\x80\x80", "\uFFFD\uFFFD\uFFFD\uFFFD"}, // beyond the last code point
    };
    for (const auto& [broken, repaired] : cases)
        EXPECT_EQ(RepairUtf8(broken), repaired);
}

TEST(Text, ChangesCaseLetterByLetter) {
    EXPECT_EQ(ToUpper("Straße ёлка é1"), "STRAßE ЁЛКА É1");
    EXPECT_EQ(ToLower("ПРИВЕТ Ё World"), "привет ё world");
    EXPECT_TRUE(StartsWithNoCase("ChineseSimplified", "chinese"));
    EXPECT_FALSE(StartsWithNoCase("Ch", "chinese"));
}

TEST(Text, SplitsAndReplaces) {
    EXPECT_EQ(Split("a;;b;", ";"), (std::vector<std::string>{"a", "", "b", ""}));
    EXPECT_EQ(Split("", ";"), std::vector<std::string>{""});
    EXPECT_EQ(Replace("a\\nb\\n", "\\n", "\n"), "a\nb\n");
    EXPECT_EQ(Trim(" \t a b\r\n"), "a b");
    EXPECT_EQ(Trim("  "), "");
}

TEST(Text, Base64FollowsTheStandard) {
    const std::pair<const char*, const char*> cases[] = {
        {"", ""}, {"f", "Zg=="}, {"fo", "Zm8="}, {"foobar", "Zm9vYmFy"}};
    for (const auto& [plain, coded] : cases) {
        EXPECT_EQ(ToBase64(plain), coded);
        const auto bytes = FromBase64(coded);
        ASSERT_TRUE(bytes);
        EXPECT_EQ(std::string(bytes->begin(), bytes->end()), plain);
    }
    for (const char* bad : {"Zg", "Z===", "====", "Zg=a", "Zm9v\n", "Zm9*"})
        EXPECT_FALSE(FromBase64(bad)) << bad;
}

namespace {
enum class Phase { None, Ready = 5 };
BOOST_DESCRIBE_ENUM(Phase, None, Ready)
} // namespace

TEST(EnumNames, ConvertToValuesAndBack) {
    EXPECT_EQ(EnumName(Phase::Ready), "Ready");
    EXPECT_EQ(EnumName(static_cast<Phase>(3)), "3");
    EXPECT_EQ(ParseEnum<Phase>("Ready"), Phase::Ready);
    EXPECT_FALSE(ParseEnum<Phase>("ready"));
}

TEST(Guid, IsRandomAndHasTheUsualText) {
    EXPECT_NE(Guid::New(), Guid::New());
    const Guid guid{{0x0f, 0x8f, 0xad, 0x5b, 0xd9, 0xcb, 0x46, 0x9f, 0xa1, 0x65, 0x70, 0x86, 0x77, 0x28, 0x95, 0x0e}};
    EXPECT_EQ(guid.Text(), "0f8fad5b-d9cb-469f-a165-70867728950e");
}

TEST(Version, IsComparedNumberByNumber) {
    EXPECT_LT(Version::Parse("1.2"), Version::Parse("1.2.0"));
    EXPECT_LT(Version::Parse("1.9.3"), Version::Parse("1.10"));
    EXPECT_EQ(Version::Parse("1.2.3")->revision, -1);
    EXPECT_EQ(Version::Parse("1.2.3.4")->Text(), "1.2.3.4");
    for (const char* bad : {"", "1", "1.", "1.2.3.4.5", "1.-2", "1.2a", "1.99999999999"})
        EXPECT_FALSE(Version::Parse(bad)) << bad;
}
