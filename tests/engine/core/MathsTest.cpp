#include "engine/core/Maths.h"

#include <gtest/gtest.h>

using namespace engine;

TEST(Maths, SmoothDampDoesNotOvershoot) {
    float velocity = 0;
    // The damping rate is 2 / 0.5 s = 4 per second. After 0.25 s, the exact value is 10 * (1 + 1) / exp(1).
    // SmoothDamp() approximates exp(1) as 2.715.
    float first = SmoothDamp(10, 0, velocity, 0.5f, 0.25f);
    EXPECT_NEAR(first, 20 / 2.715f, 1e-4f);
    EXPECT_NEAR(velocity, -40 / 2.715f, 1e-4f);

    float value = 10;
    velocity = 0;
    for (int i = 0; i < 100; ++i) {
        float next = SmoothDamp(value, 0, velocity, 0.5f, 0.02f);
        EXPECT_TRUE(next >= 0 && next < value);
        value = next;
    }
    EXPECT_LT(value, 0.05f);

    velocity = -1000;
    EXPECT_EQ(SmoothDamp(1, 0, velocity, 0.5f, 0.02f), 0) << "a value that is too fast stops at the target";
    EXPECT_EQ(velocity, 0);
    EXPECT_EQ(SmoothDamp(3, 5, velocity, 1, 0), 3);
}

TEST(Maths, CurvesAndRotationsAreInterpolated) {
    Curve standard;
    EXPECT_EQ(standard.At(-1), 0);
    EXPECT_NEAR(standard.At(0.25f), 0.15625f, 1e-6f) << "the default curve is flat at both ends";
    EXPECT_EQ(Curve::FromText("0 2 1, 2 4 1").At(0.5f), 2.5f);
    EXPECT_FLOAT_EQ(PingPong(50, 20), 10);
    EXPECT_FLOAT_EQ(PingPong(-5, 20), 5);

    glm::quat from = FromEuler({0, 350, 0}), to = FromEuler({0, 90, 0});
    EXPECT_NEAR(ToEuler(Slerp(from, to, 0.2f)).y, 10, 0.01f) << "rotates the shorter way";
    EXPECT_NEAR(ToEuler(Lerp(from, to, 0.5f)).y, 40, 0.01f);
    EXPECT_NEAR(ToEuler(Lerp(from, to, 2)).y, 90, 0.01f);
    EXPECT_EQ(ToEuler(FromEuler({-1e-6f, 0, 0})).x, 0) << "a tiny negative angle must not become 360";
}
