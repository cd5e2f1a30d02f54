#include "Session.h"

#include <gtest/gtest.h>

namespace {

using lorvex::MindData;

constexpr int people = 12;

/// Returns the time in seconds until the values have covered the fraction `share` of the distance from `from` to `to`.
double SecondsTo(const std::vector<double>& values, double from, double to, double share) {
    double goal = from + share * (to - from);
    auto there = std::ranges::find_if(values, [&](double value) { return (to > from) == (value >= goal); });
    return double(there - values.begin() + 1) / Session::packetsPerSecond;
}

std::vector<double> Without(const std::vector<double>& values, double firstSeconds) {
    return {values.begin() + int(firstSeconds * Session::packetsPerSecond), values.end()};
}

} // namespace

TEST(Steering, FollowsChangesQuicklyAndIsSteadyOtherwise) {
    struct Change {
        /// The alpha rhythm becomes `factor` times as strong, and later returns to normal. The measured relaxation must
        /// rise and fall with it. The other fields are upper limits:
        ///
        /// - `half`, `most`: seconds until the relaxation has completed 50% and 90% of its rise;
        /// - `back`: seconds until the relaxation has completed 50% of its fall;
        /// - `spread`: fluctuations of the relaxation while the rhythm is steady, as a fraction of the rise.
        double factor, half, most, back, spread;
    };
    for (auto& change : {Change{2.5, 0.55, 1.2, 1, 0.2}, Change{1.6, 0.9, 2, 1.5, 0.4}}) {
        std::vector<double> half, most, back, spread;
        for (int person = 1; person <= 2 * people; person++) {
            SCOPED_TRACE(testing::Message() << change.factor << " times, person " << person);
            Brain brain(person);
            Session session;
            ASSERT_TRUE(session.Calibrate(brain));
            auto rest = session.Run(brain, 40);
            brain.alpha *= change.factor;
            auto relaxed = session.Run(brain, 30);
            brain.alpha /= change.factor;
            auto restAgain = session.Run(brain, 30);

            double middle = Median(rest);
            double high = Median(Without(relaxed, 3));
            EXPECT_GT(middle, 40);
            EXPECT_LT(middle, 60);
            EXPECT_NEAR(Median(Without(restAgain, 3)), middle, 10);
            half.push_back(SecondsTo(relaxed, middle, high, 0.5));
            most.push_back(SecondsTo(relaxed, middle, high, 0.9));
            back.push_back(SecondsTo(restAgain, high, middle, 0.5));
            spread.push_back(std::max(Spread(rest), Spread(Without(relaxed, 3))) / (high - middle));
        }
        EXPECT_LE(Median(half), change.half);
        EXPECT_LE(Median(most), change.most);
        EXPECT_LE(Median(back), change.back);
        EXPECT_LT(*std::ranges::max_element(spread), change.factor > 2 ? 0.2 : 1) << "this limit applies to every user";
        EXPECT_LT(Median(spread), change.spread);
    }
}

/// The calibration measures the user's baseline, for which relaxation and attention are 50. Brain waves vary at random,
/// so a short calibration may measure a baseline that is too high or too low. Even so, if the user's state doesn't
/// change, the averages of the following minutes must not be far below 50. If relaxation or attention declines, its
/// average must drop.
TEST(Steering, ValueStaysAtTheBaselineUnlessRelaxationOrAttentionDeclines) {
    for (int person = 1; person <= 2 * people; person++) {
        SCOPED_TRACE(person);
        Brain brain(person);
        Session session;
        ASSERT_TRUE(session.Calibrate(brain));
        auto average = [&](double MindData::* level) {
            constexpr int seconds = 60;
            session.Run(brain, 30);
            double sum = 0;
            for (int i = 0; i < seconds * Session::packetsPerSecond; i++) {
                session.Packet(brain);
                MindData mind;
                lorvex::MathLibReadAverageMentalData(session.handle, 1, &mind, &session.status);
                sum += mind.*level;
            }
            return sum / (seconds * Session::packetsPerSecond);
        };
        EXPECT_GT(average(&MindData::RelRelaxation), 45);
        EXPECT_GT(average(&MindData::RelAttention), 45);
        brain.alpha *= 0.75;
        EXPECT_LT(average(&MindData::RelRelaxation), 48);
        brain.alpha /= 0.75 * 0.75;
        EXPECT_LT(average(&MindData::RelAttention), 48);
    }
}

TEST(Steering, CalibrationUsesTheStateInWhichTheUserSettles) {
    for (double before : {1.5, 1 / 1.5}) {
        double sum = 0;
        for (int person = 1; person <= people; person++) {
            Brain brain(person);
            brain.alpha *= before;
            Session session;
            session.Run(brain, 3);
            session.StartCalibration();
            session.Run(brain, 8);
            brain.alpha /= before;
            session.Run(brain, 12);
            ASSERT_TRUE(session.IsCalibrated());
            sum += Median(session.Run(brain, 60));
        }
        EXPECT_NEAR(sum / people, 51, 3) << before;
    }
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

TEST(Steering, ClosingAndOpeningTheEyesReachesBothEndsOfTheScale) {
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

TEST(Steering, BlinksHardlyChangeTheValue) {
    for (int person = 1; person <= people; person++) {
        SCOPED_TRACE(person);
        Brain blinking(person), staring(person);
        Session first, second;
        ASSERT_TRUE(first.Calibrate(blinking) && second.Calibrate(staring));
        for (double microvolt : {80, 150, 250}) {
            blinking.Blink(microvolt);
            for (int i = 0; i < 3 * Session::packetsPerSecond; i++) {
                auto result = first.Packet(blinking);
                EXPECT_NEAR(result.relaxation, second.Packet(staring).relaxation, 5);
                EXPECT_FALSE(result.artifact);
            }
        }
    }
}

TEST(Steering, ValueFollowsTheAmplitudeOfASineWave) {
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
    run(15);
    ASSERT_TRUE(session.IsCalibrated());
    EXPECT_NEAR(run(5), 50, 5);
    microvolt = 90;
    EXPECT_GT(run(5), 70);
    microvolt = 28;
    EXPECT_LT(run(5), 30);
}
