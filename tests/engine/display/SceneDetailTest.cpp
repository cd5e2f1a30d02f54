#include "engine/display/SceneDetail.h"

#include <gtest/gtest.h>

using namespace engine;

/// Computers that need this many milliseconds for each frame, and for each 100,000 pixels of a scene.
struct Computer {
    const char* name;
    float perFrame, perPixels;
    int minPixels, maxPixels; ///< expected range of MaxPixels()
    int slowest; ///< expected maximum duration of a frame in milliseconds
};

TEST(SceneDetailTest, FindsADetailThatIsFastEnough) {
    const Computer computers[] = {
        {"quick", 4, 2, 400'000, 400'000, 12}, // a few quick cores
        {"medium", 8, 5, 190'000, 300'000, 23},
        {"slow", 10, 40, 100'000, 100'000, 50},
    };
    SceneDetail detail;
    for (const auto& computer : computers) {
        SCOPED_TRACE(computer.name);
        int changes = 0, time = 0;
        for (int frame = 0; frame < 2000; ++frame) {
            const int before = detail.MaxPixels();
            time = int(computer.perFrame + computer.perPixels * float(before) / 100'000);
            detail.AddFrame(frame % 50 == 0 ? 200 : time); // some frames are slow for other reasons
            changes += frame >= 1000 && detail.MaxPixels() != before;
        }
        EXPECT_GE(detail.MaxPixels(), computer.minPixels);
        EXPECT_LE(detail.MaxPixels(), computer.maxPixels);
        EXPECT_LE(time, computer.slowest);
        EXPECT_EQ(changes, 0) << "the picture must not keep changing";
    }
    for (int frame = 0; frame < 2000; ++frame)
        detail.AddFrame(5);
    EXPECT_EQ(detail.MaxPixels(), 400'000) << "another program no longer needs the processor";
}
