#include "games/relax/pictures/ImageGameLevel.h"

#include <gtest/gtest.h>

namespace games::relax {

TEST(ImageGameLevel, SkippedPicturesComeAgainAtTheEnd) {
    ImageGameLevel<int> level;
    int firstSkips = 0;
    level.OnNotSkippedLeft.Add(engine::Callback<>([&] { ++firstSkips; }));
    level.ChangeImagesList({1, 2, 3}, false);
    EXPECT_TRUE(level.SkipCurrentItem());
    EXPECT_TRUE(level.SkipCurrentItem());
    EXPECT_EQ(firstSkips, 1);
    EXPECT_EQ(level.CurrentItem().Value, 3);
    EXPECT_TRUE(level.EndCurrentItem(true));
    EXPECT_EQ(level.CurrentItem().Value, 1);
    EXPECT_TRUE(level.EndCurrentItem(false));
    EXPECT_FALSE(level.SkipCurrentItem()); // the last remaining picture can't be skipped
    EXPECT_EQ(level.CurrentItem().Value, 2);
    EXPECT_TRUE(level.EndCurrentItem(true));
    EXPECT_FALSE(level.EndCurrentItem(true));
    EXPECT_EQ(level.CountDone(), 2);
    EXPECT_EQ(level.CountSkip(), 2);
    EXPECT_EQ(level.CountFail(), 1);

    level.ResetLevel();
    EXPECT_EQ(level.CountInGame(), 3);
    EXPECT_EQ(level.CountDone(), 0);
}

TEST(ImageGameLevel, ShufflingKeepsAllPictures) {
    ImageGameLevel<int> level;
    level.ChangeImagesList({1, 2, 3, 4, 5}, true);
    int sum = 0;
    for (; level.CountInGame() > 0; level.EndCurrentItem(true))
        sum += level.CurrentItem().Value;
    EXPECT_EQ(sum, 15);
}

} // namespace games::relax
