#include "engine/core/Json.h"

#include <gtest/gtest.h>

#include <map>

using namespace engine;

namespace {

enum class Kind : uint8_t { First, Second };

struct Base {
    std::string id;
    int64_t time = 0;
};
BOOST_DESCRIBE_STRUCT(Base, (), (id, time))

struct Group : Base {
    int repeatCount = 1;
    float share = 0.1f;
    Kind kind = Kind::Second;
    std::optional<std::vector<Group>> child;
    std::vector<Kind> kinds;
    std::map<std::string, double> limits;
    std::shared_ptr<Base> link;
    std::optional<std::string> note;
    int secret = 7;
};
BOOST_DESCRIBE_STRUCT(Group, (Base), (repeatCount, share, kind, child, kinds, limits, link, note))

std::string ErrorOf(std::string_view text) {
    try {
        ParseJson<Group>(text);
    } catch (const JsonError& error) {
        return error.what();
    }
    return "";
}

} // namespace

TEST(Json, WritesMembersInOrderInheritedFirst) {
    Group group;
    group.time = 638'000'000'000'000'001;
    group.kinds = {Kind::First, Kind::Second};
    EXPECT_EQ(ToJson(group), R"({"id":"","time":638000000000000001,"repeatCount":1,"share":0.1,"kind":1,"child":[],)"
                             R"("kinds":[0,1],"limits":{},"link":null,"note":""})");
}

TEST(Json, ReadsBackWhatItWrote) {
    Group group;
    group.id = "тест \"1\"\n";
    group.time = std::numeric_limits<int64_t>::min();
    group.share = 16777.217f;
    group.child.emplace(2);
    (*group.child)[1].limits = {{"a b", 0.1}};
    group.link = std::make_shared<Base>(Base{"x", 5});
    const auto copy = ParseJson<Group>(ToJson(group));
    EXPECT_EQ(ToJson(copy), ToJson(group));
    EXPECT_EQ(copy.share, group.share);
    EXPECT_EQ(copy.time, group.time);
}

TEST(Json, KeepsDefaultsAndDistinguishesAbsentFromEmpty) {
    const auto missing = ParseJson<Group>(R"({"repeatCount":null,"other":{"x":[1]},"secret":1})");
    EXPECT_EQ(missing.repeatCount, 1);
    EXPECT_EQ(missing.secret, 7);
    EXPECT_FALSE(missing.child);
    const auto empty = ParseJson<Group>(R"({"child":[]})");
    ASSERT_TRUE(empty.child);
    EXPECT_TRUE(empty.child->empty());
}

TEST(Json, WholeNumbersMayHaveADecimalPoint) {
    EXPECT_EQ(ParseJson<Group>(R"({"repeatCount":3.0})").repeatCount, 3);
}

TEST(Json, ErrorsNameTheKeyAndLeaveTheRecordUnchanged) {
    const struct {
        const char* text;
        const char* message;
    } cases[] = {
        {R"({"child":[{},{},{"time":"5"}]})", "child[2].time: expected a number"},
        {R"({"id":5})", "id: expected a string"},
        {R"({"limits":{"low":true}})", "limits.low: expected a number"},
        {R"({"repeatCount":3000000000})", "repeatCount: number out of range"},
        {R"({"repeatCount":1.5})", "repeatCount: expected a whole number"},
        {R"({"kinds":[0,300]})", "kinds[1]: number out of range"},
        {R"({"kind":-1})", "kind: number out of range"},
        {R"({"time":9223372036854775808})", "time: number out of range"},
        {R"([])", "expected an object"},
    };
    for (const auto& [text, message] : cases)
        EXPECT_EQ(ErrorOf(text), message) << text;
    EXPECT_NE(ErrorOf(R"({"id":)"), "");
    EXPECT_NE(ErrorOf(""), "");
    EXPECT_EQ(ErrorOf(R"({"id":"ann@example.org)").find("ann"), std::string::npos)
        << "errors are logged, and must not contain personal data";

    Group group;
    EXPECT_THROW(FromJson(R"({"id":"new","time":"x"})", group), JsonError);
    EXPECT_EQ(group.id, "");
}

TEST(Json, SurvivesDeepNestingAndBrokenUtf8) {
    EXPECT_NE(ErrorOf(std::string(1'000'000, '[')), "");
    EXPECT_EQ(ParseJson<Group>("{\"id\":\"a\xFF\"}").id, "a\uFFFD");
    Group group;
    group.id = "a\xC3";
    EXPECT_NE(ToJson(group).find("a\uFFFD"), std::string::npos);
}
