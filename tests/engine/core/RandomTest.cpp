#include "engine/core/Random.h"

#include <gtest/gtest.h>

#include <limits>
#include <map>
#include <set>

using namespace engine;

TEST(Random, SameSeedGivesTheSameNumbers) {
    EXPECT_EQ(Random(5).NextDouble(), Random(5).NextDouble());
    EXPECT_NE(Random(5).NextDouble(), Random(6).NextDouble());
}

TEST(Random, StaysWithinItsRange) {
    Random random(1);
    std::set<int> seen;
    for (int i = 0; i < 1000; ++i) {
        seen.insert(random.Range(-1, 2));
        const float value = random.Range(0.1f, 0.3f);
        EXPECT_TRUE(value >= 0.1f && value <= 0.3f);
        const glm::vec3 point = random.InsideUnitSphere();
        EXPECT_LE(point.x * point.x + point.y * point.y + point.z * point.z, 1.0f);
    }
    EXPECT_EQ(seen, (std::set<int>{-1, 0, 1}));
    EXPECT_EQ(random.Range(3, 3), 3);
    EXPECT_LT(random.Range(std::numeric_limits<int>::min(), std::numeric_limits<int>::max()),
              std::numeric_limits<int>::max());
}

TEST(Random, ShuffleGivesAllOrdersEquallyOften) {
    Random random(1);
    std::map<std::vector<int>, int> orders;
    for (int i = 0; i < 6000; ++i) {
        std::vector<int> list{1, 2, 3};
        random.Shuffle(list);
        ++orders[list];
    }
    EXPECT_EQ(orders.size(), 6u);
    for (auto& [order, count] : orders)
        EXPECT_NEAR(count, 1000, 150);
}
