#include "cloud/ConfigCacheData.h"
#include "cloud/DatabaseCacheData.h"
#include "records/SorelWhiteList.h"
#include "records/StatisticChart.h"

#include <gtest/gtest.h>

using namespace cloud;

namespace {

TEST(CacheData, AddedRecordReplacesAnEqualOne) {
    AddableDatabaseCacheData<records::StatisticChart> cache;
    int saves = 0;
    cache.OnReSave.Add(engine::Callback<>([&] { ++saves; }));
    EXPECT_TRUE(cache.IsDirty());
    cache.ReSave({{.id = "a"}, {.id = "b"}});
    EXPECT_FALSE(cache.IsDirty());

    cache.AddItem({.id = "a", .chart = {.normalizeValue = 2}});
    const auto data = cache.Data();
    ASSERT_EQ(data.size(), 2u);
    EXPECT_EQ(data[1].id, "a");
    EXPECT_EQ(data[1].chart.normalizeValue, 2);

    cache.Clear();
    EXPECT_TRUE(cache.IsDirty());
    cache.ReSave({});
    EXPECT_FALSE(cache.IsDirty());
    EXPECT_TRUE(cache.Data().empty());
    EXPECT_EQ(saves, 2);
}

TEST(CacheData, ClearResetsTheValue) {
    ConfigCacheData<records::SorelWhiteList> cache;
    cache.ReSave({true, {"0"}});
    EXPECT_FALSE(cache.IsDirty());
    cache.Clear();
    EXPECT_TRUE(cache.IsDirty());
    EXPECT_FALSE(cache.Data().isEnabled);
    EXPECT_TRUE(cache.Data().snList.empty());
}

} // namespace
