#include "native_math/FilterList.h"

#include "native_math/PreinstalledFilters.h"

#include <algorithm>
#include <cmath>
#include <gtest/gtest.h>

using namespace native_math;

TEST(FilterList, RunsPreinstalledFilters) {
    auto table = PreinstalledFilters::List();
    FilterParam wanted{FilterType::FtHP, 250, 4};
    ASSERT_NE(std::ranges::find(table, wanted), table.end());

    FilterList list;
    EXPECT_EQ(list.Filter(3), 3);
    int id = 0;
    {
        Filter filter(wanted);
        EXPECT_EQ(filter.FilterParam(), wanted);
        id = filter.GetGUID();
        list.AddFilter(filter);
    }
    EXPECT_NEAR(list.Filter(3), 0, 1e-9) << "the list keeps the filter after its object was destroyed";
    std::vector<double> values(10, 3);
    list.FilterArray(values);
    EXPECT_NEAR(values.back(), 0, 1e-9);
    list.DeleteFilter(id);
    EXPECT_EQ(list.Filter(3), 3);
    list.Dispose();
    list.Dispose();
    EXPECT_TRUE(list.IsDisposed());
}

TEST(FilterList, ThrowsIfTheLibraryReportsAFailure) {
    try {
        Filter({FilterType::FtHP, -1, 4});
        FAIL();
    } catch (const std::runtime_error& error) {
        EXPECT_STREQ(error.what(), "Someting went wrong!");
    }
    Filter filter("LP;250;30");
    SDKApiFactory::Inst().DeleteFilter(filter.FPtr());
    EXPECT_THROW(filter.FilterValue(1), std::runtime_error);
    EXPECT_NO_THROW(filter.Dispose());
}
