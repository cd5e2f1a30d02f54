#include "engine/host/Input.h"

#include <gtest/gtest.h>

using namespace engine;

TEST(Input, TapWithinOneFrameEndsInALaterFrame) {
    Input input;
    input.Press(0, {10, 20});
    input.Move(0, {12, 20});
    input.Release(0, {14, 20});
    input.Press(0, {50, 50});

    std::vector<std::pair<TouchPhase, float>> seen;
    for (int frame = 0; frame < 5; ++frame) {
        input.BeginFrame();
        ASSERT_EQ(input.Touches().size(), 1u) << frame;
        seen.emplace_back(input.Touches()[0].phase, input.Touches()[0].position.x);
    }
    EXPECT_EQ(seen, (std::vector<std::pair<TouchPhase, float>>{{TouchPhase::Began, 10},
                                                               {TouchPhase::Ended, 14},
                                                               {TouchPhase::Began, 50},
                                                               {TouchPhase::Stationary, 50},
                                                               {TouchPhase::Stationary, 50}}));
}

TEST(Input, KeysAndTextOfOneFrameKeepTheirOrder) {
    Input input;
    input.SetKey(Key::Control, true);
    input.BeginFrame();
    input.SetKey(Key::V, true);
    input.SetKey(Key::Control, false);
    input.BeginFrame();
    EXPECT_TRUE(input.Typed(Key::V) && input.IsDown(Key::Control));
    input.BeginFrame();
    EXPECT_FALSE(input.IsDown(Key::Control));

    input.Type("a");
    input.Type("b");
    input.SetKey(Key::Enter, true);
    input.BeginFrame();
    EXPECT_EQ(input.Text(), "ab");
    EXPECT_FALSE(input.Typed(Key::Enter));
    input.BeginFrame();
    EXPECT_EQ(input.Text(), "");
    EXPECT_TRUE(input.Typed(Key::Enter));

    for (int i = 0; i < 3; ++i) {
        input.SetKey(Key::A, true);
        input.Type("a");
    }
    input.BeginFrame();
    EXPECT_EQ(input.Text(), "aaa") << "repeated text must not continue after the key is released";
}

TEST(Input, HeldKeyGoesDownOnceButIsTypedRepeatedly) {
    Input input;
    input.SetKey(Key::Back, true);
    input.BeginFrame();
    EXPECT_TRUE(input.WentDown(Key::Back) && input.IsDown(Key::Back));
    input.SetKey(Key::Back, true);
    input.BeginFrame();
    EXPECT_FALSE(input.WentDown(Key::Back));
    EXPECT_TRUE(input.Typed(Key::Back));
    input.SetKey(Key::Back, false);
    input.BeginFrame();
    EXPECT_TRUE(input.WentUp(Key::Back));
    EXPECT_FALSE(input.IsDown(Key::Back));
    input.SetKey(Key::Up, true);
    input.BeginFrame();
    input.ReleaseAll();
    input.BeginFrame();
    EXPECT_FALSE(input.IsDown(Key::Up));
}

TEST(Input, WheelPointerAndTouchesAreUpdatedEachFrame) {
    Input input;
    input.TurnWheel({0, 1});
    input.TurnWheel({0, 1});
    input.Move(0, {5, 6});
    input.BeginFrame();
    EXPECT_EQ(input.Scroll().y, 2);
    EXPECT_EQ(input.PointerPosition(), glm::vec2(5, 6));
    EXPECT_TRUE(input.IsMouseHovering());
    EXPECT_TRUE(input.Touches().empty());
    input.Press(0, {7, 8});
    input.Press(1, {9, 9});
    input.BeginFrame();
    EXPECT_EQ(input.Scroll().y, 0);
    EXPECT_FALSE(input.IsMouseHovering());
    EXPECT_EQ(input.Touches().size(), 2u);
    input.ReleaseAll();
    input.BeginFrame();
    for (const Touch& touch : input.Touches())
        EXPECT_EQ(touch.phase, TouchPhase::Cancelled);
    input.BeginFrame();
    EXPECT_TRUE(input.Touches().empty());
}
