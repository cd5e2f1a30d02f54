#include "cloud/ConfigCacheData.h"
#include "cloud/DatabaseCacheData.h"
#include "cloud/RealtimeDatabaseLoadSequense.h"
#include "records/SorelWhiteList.h"
#include "records/StatisticChart.h"

#include <gtest/gtest.h>

using namespace cloud;

namespace {

TEST(CacheData, AddedRecordsReplaceTheirOlderCopy) {
    AddableDatabaseCacheData<records::StatisticChart> cache;
    int saves = 0;
    cache.OnReSave.Add(engine::Callback<>([&] { ++saves; }));
    EXPECT_TRUE(cache.IsDirty());
    cache.ReSave({{{.id = "a"}, {.id = "b"}}});
    EXPECT_FALSE(cache.IsDirty());

    cache.AddItem({.id = "a", .chart = {.normalizeValue = 2}});
    const auto data = cache.Data();
    ASSERT_EQ(data.size(), 2u);
    EXPECT_EQ(data[1].id, "a");
    EXPECT_EQ(data[1].chart.normalizeValue, 2);

    cache.Clear();
    EXPECT_TRUE(cache.IsDirty());
    cache.ReSave(std::nullopt);
    EXPECT_FALSE(cache.IsDirty());
    EXPECT_TRUE(cache.Data().empty());
    EXPECT_EQ(saves, 2);
}

TEST(CacheData, AClearedValueIsTheZeroValue) {
    ConfigCacheData<records::SorelWhiteList> cache;
    cache.ReSave({true, {"0"}});
    EXPECT_FALSE(cache.IsDirty());
    cache.Clear();
    EXPECT_TRUE(cache.IsDirty());
    EXPECT_FALSE(cache.Data().isEnabled);
    EXPECT_TRUE(cache.Data().snList.empty());
}

struct Loaded {
    std::vector<std::string> asked;
    std::vector<std::string> ids;
    int completed = 0, faulted = 0;
};

/// Three methods are asked for; the answer to `bad` is the given one.
Loaded Load(std::vector<records::Methodology> methods, const std::string& bad, const QueryAnswer& badAnswer) {
    Loaded result;
    RealtimeDatabaseLoadSequense<records::StatisticChart> loader(
        [&](const std::string& path, const std::string& key, const std::string& value, auto answer) {
            result.asked.push_back(path + "?" + key + "=" + value);
            answer(value == bad ? badAnswer : QueryAnswer{{"{\"id\":\"" + value + "\"}"}, ""});
        });
    loader.OnReadDataOnCompleted.Add(
        engine::Callback<const std::vector<records::StatisticChart>&>([&](const auto& charts) {
            ++result.completed;
            for (const auto& chart : charts)
                result.ids.push_back(chart.id);
        }));
    loader.OnReadDataOnFaulted.Add(engine::Callback<>([&] { ++result.faulted; }));
    loader.Start("Charts", "methodId", methods);
    return result;
}

TEST(LoadSequense, AsksForOneValueAfterTheOther) {
    const Loaded all = Load({{.id = 1}, {.id = 2}}, "", {});
    EXPECT_EQ(all.asked, (std::vector<std::string>{"Charts?methodId=1", "Charts?methodId=2"}));
    EXPECT_EQ(all.ids, (std::vector<std::string>{"1", "2"}));
    EXPECT_EQ(all.completed, 1);
    EXPECT_EQ(Load({}, "", {}).completed, 1);
}

TEST(LoadSequense, TheFirstFailureEndsIt) {
    for (const QueryAnswer& bad : {QueryAnswer{{}, "no connection"}, QueryAnswer{{"{\"id\":"}, ""}}) {
        const Loaded broken = Load({{.id = 1}, {.id = 2}, {.id = 3}}, "2", bad);
        EXPECT_EQ(broken.asked.size(), 2u);
        EXPECT_EQ(broken.completed, 0);
        EXPECT_EQ(broken.faulted, 1);
    }
}

} // namespace
