#include "training/FrameController.h"
#include "training/FrameStages.h"

#include <gtest/gtest.h>

namespace training {

using records::FramePhase;
using records::FrameStage;

static const FramePhase a{1, 10, 5, 100, 60}, b{2, 10, 5, 80, 40}, endless{3, 0, 5, 90, 30};

TEST(FrameController, TargetFrameMovesThroughStagesAndPhases) {
    const std::vector<FrameStage> both{{1, 1, {a, b}}}, twoStages{{2, 1, {b}}, {1, 1, {a}}},
        repeated{{1, 3, {a}}, {2, 1, {b}}}, stops{{1, 1, {a}}, {2, 1, {b, endless, a}}},
        forever{{1, -1, {a, b}}, {2, 1, {endless}}};
    struct Case {
        const std::vector<FrameStage>& stages;
        double time;
        Frame frame;
    } cases[] = {
        {both, 5, {60, 100}},        {both, 12.5, {50, 90}},
        {both, 20, {40, 80}},        {both, 27.5, {50, 90}}, // halfway back to the first phase
        {both, 30, {60, 100}},       {both, 305, {60, 100}},
        {twoStages, 5, {60, 100}}, // the stage with id 1 comes first, although it is second in the list
        {twoStages, 12.5, {50, 90}}, {repeated, 20, {60, 100}},
        {repeated, 42.5, {50, 90}}, // only the last repetition moves gradually to the next stage
        {repeated, 50, {40, 80}},    {stops, 29.9, {30, 90}},
        {stops, 1000, {30, 90}},     {forever, 42.5, {50, 90}},
        {forever, 57.5, {50, 90}},   {{}, 5, {0, 100}},
    };
    for (auto& [stages, time, frame] : cases) {
        auto found = FrameController(stages).CalcFrame(time);
        EXPECT_EQ(found.bottom, frame.bottom) << time;
        EXPECT_EQ(found.top, frame.top) << time;
    }
    FrameController pinned(both);
    pinned.SetFrame({45, 100});
    EXPECT_EQ(pinned.CalcFrame(20), (Frame{45, 100}));
}

TEST(FrameController, MultiplierScalesTheTargetFrameAroundItsMiddle) {
    FrameController controller({{1, 1, {b}}});
    controller.SetFrameMultiplier(0.5f);
    EXPECT_EQ(controller.ReadFrame(5), (Frame{40, 80}));
    controller.SetFrameMultiplierEnabled(true);
    EXPECT_EQ(controller.ReadFrame(5), (Frame{50, 70}));
    controller.SetFrameMultiplier(-1);
    EXPECT_EQ(controller.ReadFrame(5), (Frame{50, 70}));
    controller.SetFrameMultiplier(3);
    EXPECT_EQ(controller.ReadFrame(5), (Frame{0, 100}));
    controller.ResetFrameMultiplier();
    EXPECT_EQ(controller.ReadFrame(5), (Frame{40, 80}));
}

TEST(FrameStages, DifficultyExtendsOnlyTheHarderPhases) {
    std::vector<FrameStage> stages{{1, 1, {{1, 10, 4, 60, 40}, {2, 10, 4, 80, 60}}}};
    records::GameDesc game;
    game.frameStageChangeMultiplier = 0.5f;
    game.frameStageDurationMultiplier = 3;
    auto result = GetFrameStages(stages, game, 2);
    EXPECT_EQ(result[0].phases[0].duration, 30);
    EXPECT_EQ(result[0].phases[1].duration, 60);
    EXPECT_EQ(result[0].phases[1].changeTime, 2);
}

} // namespace training
