#include "Session.h"

#include <gtest/gtest.h>

namespace {

constexpr int people = 12;

/// Seconds until the values have gone `share` of the way.
double SecondsTo(const std::vector<double>& values, double from, double to, double share) {
    double goal = from + share * (to - from);
    auto there = std::ranges::find_if(values, [&](double value) { return (to > from) == (value >= goal); });
    return double(there - values.begin() + 1) / Session::packetsPerSecond;
}

std::vector<double> Without(const std::vector<double>& values, double firstSeconds) {
    return {values.begin() + int(firstSeconds * Session::packetsPerSecond), values.end()};
}

} // namespace

TEST(Steering, FollowsAChangeOfMindAndIsCalmInBetween) {
    std::vector<double> half, most, back;
    for (int person = 1; person <= people; person++) {
        SCOPED_TRACE(person);
        Brain brain(person);
        Session session;
        ASSERT_TRUE(session.Calibrate(brain));
        auto rest = session.Run(brain, 40);
        brain.alpha *= 2.5;
        auto relaxed = session.Run(brain, 30);
        brain.alpha /= 2.5;
        auto restAgain = session.Run(brain, 30);

        double middle = Median(rest);
        double high = Median(Without(relaxed, 3));
        EXPECT_GT(middle, 40);
        EXPECT_LT(middle, 60);
        EXPECT_NEAR(Median(Without(restAgain, 3)), middle, 10);
        EXPECT_LT(Spread(rest), (high - middle) / 5);
        EXPECT_LT(Spread(Without(relaxed, 3)), (high - middle) / 5);
        half.push_back(SecondsTo(relaxed, middle, high, 0.5));
        most.push_back(SecondsTo(relaxed, middle, high, 0.9));
        back.push_back(SecondsTo(restAgain, high, middle, 0.5));
    }
    EXPECT_LE(Median(half), 1.0);
    EXPECT_LE(Median(most), 2.2);
    EXPECT_LE(Median(back), 1.5);
}

TEST(Steering, ConcentratingLowersTheValue) {
    Brain brain(3);
    Session session;
    ASSERT_TRUE(session.Calibrate(brain));
    session.Run(brain, 15);
    brain.alpha *= 0.5;
    brain.beta *= 1.5;
    EXPECT_LT(Median(Without(session.Run(brain, 20), 3)), 30);
}

TEST(Steering, ClosedAndOpenEyesReachBothEnds) {
    for (int person = 1; person <= people; person++) {
        SCOPED_TRACE(person);
        for (bool closing : {true, false}) {
            Brain brain(100 + person);
            brain.alpha = closing ? 7 : 20;
            Session session;
            ASSERT_TRUE(session.Calibrate(brain));
            session.Run(brain, 5);
            brain.alpha = closing ? 20 : 7;
            double value = Median(session.Run(brain, 30));
            EXPECT_TRUE(closing ? value > 85 : value < 15) << value;
        }
    }
}

TEST(Steering, ABlinkHardlyMovesTheValue) {
    for (int person = 1; person <= people; person++) {
        SCOPED_TRACE(person);
        Brain blinking(person), staring(person);
        Session first, second;
        ASSERT_TRUE(first.Calibrate(blinking) && second.Calibrate(staring));
        for (double microvolt : {80, 150, 250}) {
            blinking.Blink(microvolt);
            for (int i = 0; i < 3 * Session::packetsPerSecond; i++) {
                auto result = first.Packet(blinking);
                EXPECT_NEAR(result.relaxation, second.Packet(staring).relaxation, 3);
                EXPECT_FALSE(result.artifact);
            }
        }
    }
}

TEST(Steering, AToneIsSteeredByItsStrengthAlone) {
    Session session;
    int sample = 0;
    double microvolt = 50;
    auto tone = [&] {
        double value = microvolt * 1e-6 * std::sin(2 * std::numbers::pi * 10 * sample++ / Brain::rate);
        return Brain::Sample{value, value, 2 * value, 2 * value};
    };
    auto run = [&](int seconds) {
        Session::Result result;
        for (int i = 0; i < seconds * Session::packetsPerSecond; i++) {
            result = session.Packet(tone);
            EXPECT_FALSE(result.artifact);
        }
        return result.relaxation;
    };
    run(3);
    session.StartCalibration();
    run(10);
    ASSERT_TRUE(session.IsCalibrated());
    EXPECT_NEAR(run(5), 50, 5);
    microvolt = 90;
    EXPECT_GT(run(5), 70);
    microvolt = 28;
    EXPECT_LT(run(5), 30);
}
