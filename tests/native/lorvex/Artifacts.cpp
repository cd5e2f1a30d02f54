#include "Session.h"

#include <gtest/gtest.h>

namespace {

constexpr int perSecond = Session::packetsPerSecond;

int32_t Ask(Session& session, auto query) {
    int32_t result = -1;
    query(session.handle, &result, &session.status);
    EXPECT_TRUE(session.status.Success) << session.status.ErrorMsg;
    return result;
}

} // namespace

TEST(Artifacts, MuscleNoiseIsReportedAndFreezesTheValue) {
    for (double microvolt : {40, 60, 200}) {
        SCOPED_TRACE(microvolt);
        Brain brain(5);
        Session session;
        ASSERT_TRUE(session.Calibrate(brain));
        double before = session.Run(brain, 10).back();

        brain.muscle = microvolt;
        int reported = 0;
        double during = 0;
        for (int i = 0; i < 4 * perSecond; i++) {
            auto result = session.Packet(brain);
            reported += result.artifact;
            during = result.relaxation;
        }
        EXPECT_GT(reported, 3 * perSecond);
        EXPECT_NEAR(during, before, 10);

        brain.muscle = 0;
        session.Run(brain, 3);
        for (int i = 0; i < 20 * perSecond; i++)
            ASSERT_FALSE(session.Packet(brain).artifact);
    }
}

TEST(Artifacts, KnocksHardlyChangeTheValue) {
    Brain brain(3);
    Session session;
    ASSERT_TRUE(session.Calibrate(brain));
    double before = session.Run(brain, 10).back();
    int sample = 0;
    for (int i = 0; i < perSecond; i++) {
        auto result = session.Packet([&] {
            auto swung = brain.Next();
            double swing =
                sample++ < Brain::rate / 2 ? 450e-6 * std::sin(2 * std::numbers::pi * 6 * sample / Brain::rate) : 0;
            swung[2] += swing;
            swung[3] += swing;
            return swung;
        });
        EXPECT_NEAR(result.relaxation, before, 20);
    }
}

/// For a moment, a knock against one side looks like the mains hum of a lost electrode.
TEST(Artifacts, KnocksAgainstOneSideDoNotDistortLaterValues) {
    constexpr int people = 10, seconds = 60;
    double difference = 0;
    for (int person = 1; person <= people; person++) {
        const auto play = [&](double height) {
            Brain brain(person);
            Session session;
            EXPECT_TRUE(session.Calibrate(brain));
            const auto next = [&, time = 0, knock = 0.]() mutable {
                knock = time++ % (10 * Brain::rate) == 0 ? height : knock * 0.98;
                auto sample = brain.Next();
                sample[2] += knock;
                return sample;
            };
            return session.Run(next, seconds);
        };
        const auto undisturbed = play(0), knocked = play(3e-3);
        for (size_t i = 0; i < knocked.size(); i++)
            difference += std::abs(knocked[i] - undisturbed[i]) / double(people * knocked.size());
    }
    EXPECT_LT(difference, 0.8);
}

/// A loose plug makes single samples jump. A few jumps are ignored.
TEST(Artifacts, PermanentCracklingIsReported) {
    Brain brain(3);
    Session session;
    ASSERT_TRUE(session.Calibrate(brain));
    int sample = 0;
    const auto crackling = [&] {
        auto jumping = brain.Next();
        const double jump = sample++ % 50 == 0 ? 100e-6 : 0;
        jumping[2] += jump;
        jumping[3] += jump;
        return jumping;
    };
    EXPECT_FALSE(session.Packet(crackling).artifact);
    for (int i = 0; i < 5 * perSecond; i++)
        session.Packet(crackling);
    EXPECT_TRUE(session.Packet(crackling).artifact);
}

TEST(Artifacts, CleanSignalIsRarelyReportedAsAnArtifact) {
    int reported = 0;
    for (int person = 1; person <= 10; person++) {
        Brain brain(person);
        brain.alpha = 4 * person;
        brain.pink = 3 + person;
        Session session;
        ASSERT_TRUE(session.Calibrate(brain));
        for (int i = 0; i < 60 * perSecond; i++)
            reported += session.Packet(brain).artifact;
    }
    EXPECT_LT(reported, 10 * 60 * perSecond / 1000);
}

/// With closed eyes, the alpha rhythm of some people exceeds 300 microvolts. It must not be reported as an artifact.
TEST(Artifacts, StrongAlphaRhythmIsNotAnArtifact) {
    for (int person = 1; person <= 10; person++) {
        SCOPED_TRACE(person);
        Brain brain(person);
        brain.alpha = 25;
        Session session;
        ASSERT_TRUE(session.Calibrate(brain));
        brain.alpha = 100;
        std::vector<double> relaxed;
        for (int i = 0; i < 30 * perSecond; i++) {
            auto result = session.Packet(brain);
            ASSERT_FALSE(result.artifact);
            relaxed.push_back(result.relaxation);
        }
        EXPECT_GT(Median(relaxed), 85);
    }
}

TEST(Artifacts, AreDetectedSeparatelyForEachSide) {
    Brain brain(2);
    Session session;
    auto deadRight = [&] {
        auto sample = brain.Next();
        sample[1] = sample[3] = 0;
        return sample;
    };
    for (int i = 0; i < 10 * perSecond; i++)
        EXPECT_FALSE(session.Packet(deadRight).artifact);
    session.StartCalibration();
    for (int i = 0; i < 15 * perSecond; i++)
        session.Packet(deadRight);
    EXPECT_TRUE(session.IsCalibrated()) << "one side without artifacts is enough";
    EXPECT_FALSE(Ask(session, lorvex::MathLibIsArtifactedSequence));

    lorvex::MathLibSetPrioritySide(session.handle, lorvex::SideType::RIGHT, &session.status);
    EXPECT_FALSE(Ask(session, lorvex::MathLibIsArtifactedSequence)) << "the other side replaces the priority side";
    EXPECT_FALSE(Ask(session, lorvex::MathLibIsBothSidesArtifacted));

    brain.muscle = 80;
    for (int i = 0; i < 2 * perSecond; i++)
        session.Packet(deadRight);
    EXPECT_TRUE(Ask(session, lorvex::MathLibIsBothSidesArtifacted));
}

TEST(Artifacts, DelayACalibrationWithoutRestartingIt) {
    Brain brain(4);
    Session session;
    session.Run(brain, 6);
    EXPECT_FALSE(session.IsCalibrated());
    for (int round = 0; round < 2; round++) {
        session.StartCalibration();
        EXPECT_FALSE(session.IsCalibrated());
        EXPECT_EQ(session.CalibrationPercent(), 0);
        int percent = 0;
        int packets = 0;
        while (!session.IsCalibrated() && packets < 60 * perSecond) {
            brain.muscle = packets / perSecond % 4 == 1 ? 80 : 0;
            session.Packet(brain);
            EXPECT_GE(session.CalibrationPercent(), percent);
            percent = session.CalibrationPercent();
            packets++;
        }
        EXPECT_GT(packets, 8 * perSecond);
        EXPECT_LT(packets, 40 * perSecond);
        EXPECT_EQ(percent, 100);
        brain.muscle = 0;
        session.Run(brain, 3);
    }
}
