#include "filters.h"

#include <algorithm>
#include <cmath>
#include <gtest/gtest.h>
#include <limits>
#include <numbers>
#include <thread>
#include <vector>

using namespace filters;

namespace {

/// A filter list with a single filter.
struct Chain {
    explicit Chain(const FilterParam& param) {
        filter = create_TFilter_by_param(param, &status);
        list = create_TFilterList(&status);
        TFilterList_AddFilter(list, filter, &status);
        EXPECT_EQ(status, 0);
    }
    ~Chain() { delete_TFilterList(list, &status); }

    double Run(double value) { return TFilterList_Filter(list, value, &status); }

    /// Filters a tone with amplitude 1, and returns the output amplitude.
    double Gain(double hertz, int rate) {
        TFilterList_Reset(list, &status);
        double highest = 0;
        for (int i = 0; i < 4 * rate; i++) {
            double value = Run(std::sin(2 * std::numbers::pi * hertz * i / rate + 0.1));
            if (i >= 3 * rate)
                highest = std::max(highest, std::abs(value));
        }
        return highest;
    }

    uint8_t status = 0;
    void* filter = nullptr;
    void* list = nullptr;
};

} // namespace

TEST(Filters, PassTheirBandAndBlockTheRest) {
    for (int rate : {125, 250, 500, 1000, 2000}) {
        auto check = [&](FilterType type, double cutoff, std::vector<double> kept, std::vector<double> stopped) {
            if (cutoff >= rate / 2.0)
                return;
            SCOPED_TRACE(testing::Message() << "type " << int(type) << ", " << cutoff << " of " << rate);
            Chain chain({type, rate, cutoff});
            // Add 0.03 Hz, so that the frequency isn't a simple fraction of the sampling rate. Otherwise, the samples
            // could miss the peaks of the tone.
            for (double hertz : kept) {
                if (hertz < rate * 0.45) {
                    EXPECT_NEAR(chain.Gain(hertz + 0.03, rate), 1, 0.05) << hertz;
                }
            }
            for (double hertz : stopped) {
                if (hertz < rate * 0.48) {
                    EXPECT_LT(chain.Gain(hertz, rate), 0.01) << hertz;
                }
            }
        };
        check(FilterType::FtBandStop, 50, {1, 10, 40, 61, 100}, {50, 49.9, 50.1});
        check(FilterType::FtBandStop, 60, {1, 10, 50, 71, 100}, {60, 59.95, 60.05});
        for (double cutoff : {4, 10, 30})
            check(FilterType::FtHP, cutoff, {cutoff * 1.3, cutoff * 2, 50, 101}, {0.2, cutoff / 4, cutoff / 2});
        for (double cutoff : {30, 40, 100, 200, 400})
            check(FilterType::FtLP, cutoff, {1, cutoff / 3, cutoff / 1.3}, {cutoff * 2, cutoff * 3});
    }
}

TEST(Filters, HighPassOutputNeitherJumpsAtTheStartNorDrifts) {
    Chain chain({FilterType::FtHP, 250, 4});
    constexpr double offset = 0.3;
    EXPECT_NEAR(chain.Run(offset), 0, 1e-12);
    double highest = 0;
    for (int i = 1; i < 1000000; i++)
        highest = std::max(highest, std::abs(chain.Run(offset + 1e-5 * std::sin(2 * std::numbers::pi * 11 * i / 250))));
    EXPECT_LT(highest, 1.2e-5);
}

TEST(Filters, GiveTheSameResultForAnyPacketSize) {
    Chain whole({FilterType::FtLP, 250, 30}), parts({FilterType::FtLP, 250, 30});
    std::vector<double> first(1000), second;
    for (int i = 0; i < 1000; i++)
        first[i] = std::sin(0.3 * i) + (i % 7);
    second = first;
    TFilterList_Filter_array(whole.list, first.data(), 1000, &whole.status);
    for (int i = 0; i < 1000; i += 40)
        TFilterList_Filter_array(parts.list, &second[i], 40, &parts.status);
    EXPECT_EQ(first, second);
}

TEST(Filters, ReplaceInvalidSamples) {
    Chain chain({FilterType::FtBandStop, 250, 50});
    for (double bad : {std::numeric_limits<double>::quiet_NaN(), std::numeric_limits<double>::infinity()}) {
        for (int i = 0; i < 500; i++)
            chain.Run(1);
        EXPECT_NEAR(chain.Run(bad), 1, 1e-9);
        EXPECT_NEAR(chain.Run(1), 1, 1e-9);
    }
}

TEST(Filters, EveryListedPreinstalledFilterCanBeCreated) {
    uint8_t status = 0;
    int32_t count = 0;
    get_preinstalled_filter_count(&count, &status);
    std::vector<FilterParam> table(count + 1, {FilterType::FtNone, -1, -1});
    get_preinstalled_filter_list(table.data(), &status);
    EXPECT_EQ(table.back().samplingFreq, -1) << "nothing is written beyond the count";
    table.pop_back();
    for (auto& param : table) {
        EXPECT_LT(param.cutoffFreq, param.samplingFreq / 2.0);
        EXPECT_NE(create_TFilter_by_param(param, &status), nullptr);
    }
    EXPECT_NE(std::ranges::find(table, FilterParam{FilterType::FtLP, 500, 200}), table.end());
    EXPECT_EQ(status, 0);
    EXPECT_EQ(create_TFilter_by_param({FilterType::FtHP, 250, 5}, &status), nullptr);
    EXPECT_EQ(status, 1);
}

TEST(Filters, DeletedFilterKeepsWorkingInItsChainAndInvalidCallsFail) {
    uint8_t status = 0;
    void* list = create_TFilterList(&status);
    EXPECT_EQ(TFilterList_Filter(list, 0.25, &status), 0.25);
    void* filter = create_custom_TFilter("HP;250;4", &status);
    TFilterList_AddFilter(list, filter, &status);
    int32_t id = getID_TFilter(filter, &status);
    delete_TFilter(filter, &status);
    EXPECT_NEAR(TFilterList_Filter(list, 0.25, &status), 0, 1e-12);
    TFilterList_Delete_TFilter(list, id, &status);
    EXPECT_EQ(TFilterList_Filter(list, 0.25, &status), 0.25);
    EXPECT_EQ(status, 0);

    auto fails = [&](auto call) {
        status = 0;
        call();
        return status == 1;
    };
    EXPECT_TRUE(fails([&] { delete_TFilter(filter, &status); }));
    EXPECT_TRUE(fails([&] { TFilterList_AddFilter(list, filter, &status); }));
    EXPECT_TRUE(fails([&] { TFilterList_Filter(nullptr, 1, &status); }));
    for (const char* words : {"", "HP", "HP;250", "HP;250;x", "XX;250;4", "HP;250;125", "LP;0;0", "HP;250;nan"})
        EXPECT_TRUE(fails([&] { create_custom_TFilter(words, &status); })) << words;
    delete_TFilterList(list, &status);
    EXPECT_TRUE(fails([&] { delete_TFilterList(list, &status); }));
}

TEST(Filters, FilterMayBeResetWhileItsChainRuns) {
    Chain chain({FilterType::FtHP, 250, 4});
    std::thread sensor([&] {
        for (int i = 0; i < 10000; i++)
            chain.Run(1);
    });
    uint8_t status = 0;
    for (int i = 0; i < 1000; i++)
        TFilter_Reset(chain.filter, &status);
    sensor.join();
    EXPECT_EQ(status, 0);
}
