#include "framework/observable/RingBuffer.h"
#include "engine/core/Clock.h"
#include "engine/core/Eventually.h"
#include "framework/observable/RingBufferDouble.h"

#include <gtest/gtest.h>

#include <cmath>

using namespace framework;
using Values = std::vector<double>;

namespace {

Values Range(int from, int to) {
    Values values;
    for (int i = from; i <= to; ++i)
        values.push_back(i);
    return values;
}

TEST(RingBufferDouble, KeepsSumMinimumAndMaximumOfItsContent) {
    RingBufferDouble ring(3, true, true);
    EXPECT_EQ(ring.takeSliceCalc().avg, 0);
    EXPECT_EQ(ring.takeSliceCalc().max, std::numeric_limits<double>::lowest());
    struct Case {
        double added, min, max, sum;
    };
    for (const Case& each : {Case{2, 2, 2, 2}, Case{5, 2, 5, 7}, Case{1, 1, 5, 8}, Case{7, 1, 7, 13}, Case{9, 1, 9, 17},
                             Case{10, 7, 10, 26}}) {
        ring.add(each.added);
        const auto figures = ring.takeSliceCalc();
        EXPECT_EQ(figures.min, each.min) << each.added;
        EXPECT_EQ(figures.max, each.max) << each.added;
        EXPECT_EQ(figures.sum, each.sum) << each.added;
        EXPECT_EQ(ring.getTop(), each.added);
    }
    EXPECT_EQ(ring.totalLength(), 6);
    EXPECT_EQ(ring.takeSliceBuf().buf, (Values{7, 9, 10}));
}

TEST(RingBufferDouble, NanAndInfinityCountOnlyWhileTheyAreStored) {
    for (double bad : {std::nan(""), std::numeric_limits<double>::infinity()}) {
        RingBufferDouble ring(2, true, true);
        ring.add(bad);
        ring.add(1);
        ring.add(2);
        const auto figures = ring.takeSliceCalc();
        EXPECT_EQ(figures.sum, 3);
        EXPECT_EQ(figures.min, 1);
        EXPECT_EQ(figures.max, 2);
    }
}

TEST(RingBufferDouble, AddsAndReplacesSeveralValuesAtOnce) {
    struct Case {
        int capacity, before, added, total;
        Values left;
    };
    for (const Case& each : {Case{4, 0, 7, 4, {4, 5, 6, 7}}, Case{4, 1, 5, 8, {2, 3, 4, 5}},
                             Case{4, 3, 2, 5, {2, 3, 1, 2}}, Case{0, 2, 3, 3, {3}}}) {
        RingBufferDouble ring(each.capacity, true, true);
        for (double value : Range(1, each.before))
            ring.add(value);
        ring.add(Range(1, each.added));
        EXPECT_EQ(ring.totalLength(), each.total);
        EXPECT_EQ(ring.takeSliceBuf().buf, each.left);
        EXPECT_EQ(ring.takeSliceCalc().max, *std::ranges::max_element(each.left));
    }

    RingBufferDouble ring(10, false, true);
    ring.add(Range(1, 5));
    ring.replaceLast(Values{8, 9});
    EXPECT_EQ(ring.takeSliceBuf().buf, (Values{1, 2, 3, 8, 9}));
    EXPECT_EQ(ring.totalLength(), 5);
    EXPECT_EQ(ring.getAvg(), 2.3) << "missing values count as 0";
    ring.replaceLast(Range(1, 7));
    EXPECT_EQ(ring.takeSliceBuf().buf, Range(1, 7)) << "more values than were stored";
}

TEST(RingBuffer, KeepsTheNewestItemsInOrder) {
    RingBuffer<std::shared_ptr<int>> pointers(2);
    pointers.add(nullptr);
    EXPECT_FALSE(pointers.isEmpty());
    EXPECT_EQ(pointers.getTop(), nullptr);

    RingBuffer<int> ring(3);
    for (int i = 1; i <= 5; ++i)
        ring.add(i);
    EXPECT_EQ(ring.ReadBufFull(), (std::vector{3, 4, 5}));
    int length = 9;
    EXPECT_EQ(ring.ReadBuf(3, length), (std::vector{4, 5}));
    EXPECT_EQ(length, 2);
    length = 9;
    EXPECT_TRUE(ring.ReadBuf(1, length).empty()) << "these items are already overwritten";
    EXPECT_EQ(length, 0);
    ring.add(std::vector{1, 2, 3, 4});
    EXPECT_EQ(ring.ReadBufFull(), (std::vector{2, 3, 4}));
    EXPECT_EQ(ring.totalLength(), 9);
}

/// Records batches on the ring buffer's own thread, and lets the test wait for them.
struct Batches {
    std::mutex mutex;
    std::condition_variable changed;
    std::vector<std::vector<int>> all;

    void Hear(RingBuffer<int>&, const std::vector<int>& batch) {
        std::lock_guard lock(mutex);
        all.push_back(batch);
        changed.notify_all();
        if (batch.front() < 0)
            throw std::runtime_error("a listener's error");
    }
    /// Advances the clock until there are this many batches.
    std::vector<std::vector<int>> Wait(size_t count) {
        std::unique_lock lock(mutex);
        for (int i = 0; all.size() < count && i < 2000; ++i) {
            engine::Clock::Get().Advance(0.03);
            changed.wait_for(lock, std::chrono::milliseconds(10));
        }
        return all;
    }
};

/// Controls the clock, so that the test decides when the ring buffer sends its next notification.
struct RingNotices : testing::Test {
    RingNotices() { engine::Clock::Get().SetManual(true); }
    ~RingNotices() override { engine::Clock::Get().SetManual(false); }

    std::shared_ptr<Batches> batches = std::make_shared<Batches>();
    RingBuffer<int> ring{4};
};

TEST_F(RingNotices, RingBufferPassesEachItemToListenersOnceEvenAfterAnError) {
    ring.add(1);
    ring.dataChanged.Add({batches, &Batches::Hear});
    ring.add(2);
    EXPECT_EQ(batches->Wait(1), (std::vector<std::vector<int>>{{1, 2}}));

    auto next = [&](std::vector<int> items, size_t count) {
        for (int item : items)
            ring.add(item);
        return batches->Wait(count).back();
    };
    EXPECT_EQ(next({-3, 4, 5}, 2), (std::vector{-3, 4, 5}));
    EXPECT_EQ(next({6}, 3), std::vector{6}) << "notifications continue after the error";

    ring.clear();
    EXPECT_EQ(next({7, 8}, 4), (std::vector{7, 8}));
}

TEST(RingBuffer, PassesItemsToAnotherThreadInOrder) {
    struct Check {
        std::atomic<int> last = 0, errors = 0;
        void Hear(RingBuffer<int>&, const std::vector<int>& batch) {
            for (size_t i = 1; i < batch.size(); ++i)
                errors += batch[i] != batch[i - 1] + 1;
            errors += batch.front() != last + 1;
            last = batch.back();
            std::this_thread::sleep_for(std::chrono::milliseconds(5)); // more items arrive in the meantime
        }
    };
    auto check = std::make_shared<Check>();
    {
        RingBuffer<int> ring(20'000);
        for (int i = 1; i <= 20'000; ++i) {
            if (i % 1000 == 1)
                ring.dataChanged.Set({check, &Check::Hear});
            ring.add(i);
            if (i % 200 == 0)
                std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        Eventually([&] { return check->last == 20'000; });
    }
    EXPECT_EQ(check->last, 20'000);
    EXPECT_EQ(check->errors, 0);
}

} // namespace
