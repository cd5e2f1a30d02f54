#include "Room.h"
#include "Session.h"

#include <gtest/gtest.h>

namespace {

constexpr int perSecond = Session::packetsPerSecond;
constexpr int rooms = 30;

using Next = std::function<Brain::Sample()>;

/// Runs the session for this many seconds. Returns the number of packets with artifacts after the first `without`
/// seconds.
int Reported(Session& session, const Next& next, int seconds, int without = 0) {
    int reported = 0;
    for (int i = 0; i < seconds * perSecond; i++)
        reported += session.Packet(next).artifact && i >= without * perSecond;
    return reported;
}

/// Adds the hum and the drift of dry electrodes to a sample.
Brain::Sample Electrify(Brain::Sample sample, int64_t time, double hum, double drift) {
    double seconds = double(time) / Brain::rate;
    for (int i = 0; i < 4; i++)
        sample[i] += 1e-6 * (i - 1) *
                     (hum * std::sin(2 * std::numbers::pi * 50 * seconds) +
                      drift * std::sin(2 * std::numbers::pi * 0.1 * seconds)) /
                     2;
    return sample;
}

} // namespace

TEST(Wearing, UnwornHeadbandNeverCalibrates) {
    std::vector<std::pair<std::string, Next>> signals;
    for (int i = 1; i <= rooms; i++)
        signals.emplace_back("room " + std::to_string(i), [room = Room(i)]() mutable { return room.Next(); });
    for (int i = 1; i <= 10; i++) {
        Brain towel(i);
        towel.alpha = towel.beta = 0;
        towel.pink = 1.5;
        signals.emplace_back("wet towel " + std::to_string(i), [towel]() mutable { return towel.Next(); });
    }
    signals.emplace_back("all channels alike", [brain = Brain(1)]() mutable {
        double value = brain.Next()[0];
        return Brain::Sample{value, value, value, value};
    });
    signals.emplace_back("exactly constant", [] { return Brain::Sample{1e-3, -2e-3, 5e-4, 0}; });
    for (auto& [name, next] : signals) {
        SCOPED_TRACE(name);
        Session session;
        Reported(session, next, 5);
        session.StartCalibration();
        EXPECT_EQ(Reported(session, next, 60), 60 * perSecond);
        EXPECT_FALSE(session.IsCalibrated());
    }
}

TEST(Wearing, TakingTheHeadbandOffIsReportedUntilItIsPutBack) {
    for (int i = 1; i <= rooms; i++) {
        SCOPED_TRACE(i);
        Brain brain(i);
        brain.alpha = 5 * (1 + i % 4);
        Room room(i);
        Session session;
        ASSERT_TRUE(session.Calibrate(brain));
        double knock = 0;
        auto withKnock = [&](Brain::Sample sample) {
            sample[2] += knock;
            sample[3] -= knock;
            knock *= 0.985;
            return sample;
        };
        knock = 3e-3;
        auto off = [&] { return withKnock(room.Next()); };
        EXPECT_EQ(Reported(session, off, 20, 3), 17 * perSecond);
        EXPECT_EQ(session.Packet(off).relaxation, 50) << "without a user, the value is neutral";
        knock = 3e-3;
        auto on = [&] { return withKnock(brain.Next()); };
        EXPECT_EQ(Reported(session, on, 20, 5), 0);
        EXPECT_NEAR(Median(session.Run(brain, 20)), 50, 12) << "the user's baseline is kept";
    }
}

TEST(Wearing, CalibrationPausesWhileTheHeadbandIsOff) {
    for (int i = 1; i <= 10; i++) {
        SCOPED_TRACE(i);
        Brain brain(i);
        Room room(i);
        Session session;
        session.Run(brain, 5);
        session.StartCalibration();
        session.Run(brain, 4);
        Reported(session, [&] { return room.Next(); }, 30);
        EXPECT_FALSE(session.IsCalibrated());
        session.Run(brain, 18);
        EXPECT_TRUE(session.IsCalibrated());
        EXPECT_NEAR(Median(session.Run(brain, 30)), 50, 12);
    }
}

TEST(Wearing, ContactOnOneSideIsEnoughToTrain) {
    for (int i = 1; i <= 10; i++)
        for (int bad : {0, 1})
            for (double noise : {0., 200e-6}) {
                SCOPED_TRACE(testing::Message() << "person " << i << " side " << bad << " noise " << noise);
                Brain brain(i);
                Room room(i);
                std::mt19937 random(i);
                std::normal_distribution<> normal(0, noise);
                auto next = [&] {
                    auto sample = brain.Next();
                    auto hanging = room.Next();
                    for (int electrode : {bad, bad + 2})
                        sample[electrode] = noise > 0 ? sample[electrode] + normal(random) : hanging[electrode];
                    return sample;
                };
                Session session;
                if (i % 2) // the side had good contact when the application selected it
                    lorvex::MathLibSetPrioritySide(session.handle, lorvex::SideType(bad), &session.status);
                Reported(session, next, 3);
                session.StartCalibration();
                EXPECT_EQ(Reported(session, next, 20), 0);
                EXPECT_TRUE(session.IsCalibrated());
                brain.alpha *= 2.5;
                EXPECT_EQ(Reported(session, next, 5), 0);
                EXPECT_GT(session.Packet(next).relaxation, 70);
                for (int side : {0, 1}) {
                    int32_t artifact = -1;
                    lorvex::MathLibIsArtifactedWin(session.handle, lorvex::SideType(side), 0, &artifact,
                                                   &session.status);
                    EXPECT_EQ(artifact, side == bad) << side;
                }
            }
}

/// Hair often takes away the contact of a single electrode. The signal of its side is then wrong, but has no artifacts.
TEST(Wearing, SideWithASingleLostElectrodeIsIgnored) {
    for (bool isLostFromTheStart : {true, false})
        for (int electrode = 0; electrode < 4; electrode++)
            for (int i = 1; i <= 5; i++) {
                SCOPED_TRACE(testing::Message() << "electrode " << electrode << ", lost from the start "
                                                << isLostFromTheStart << ", person " << i);
                Brain brain(i);
                Room room(i);
                bool isLost = isLostFromTheStart;
                const Next next = [&] {
                    auto sample = brain.Next();
                    if (isLost)
                        sample[electrode] = room.Next()[electrode];
                    return sample;
                };
                Session session;
                if (i % 2)
                    lorvex::MathLibSetPrioritySide(session.handle, lorvex::SideType(electrode % 2), &session.status);
                Reported(session, next, 3);
                session.StartCalibration();
                Reported(session, next, 20);
                ASSERT_TRUE(session.IsCalibrated());
                isLost = true;
                EXPECT_NEAR(Median(session.Run(next, 30)), 50, 10);
                isLost = false;
                EXPECT_NEAR(Median(session.Run(next, 30)), 50, 10) << "the electrode has contact again";
            }
}

/// A charger can cause as much hum as a lost electrode.
TEST(Wearing, HumOnTheOnlySideInUseDoesNotStopTheGame) {
    for (bool hasOtherSideContact : {true, false})
        for (int i = 1; i <= 5; i++) {
            SCOPED_TRACE(testing::Message() << "contact on the other side " << hasOtherSideContact << ", person " << i);
            Brain brain(i);
            double hum = 0;
            const Next next = [&, time = int64_t(0)]() mutable {
                auto sample = brain.Next();
                sample[0] += hum * std::sin(2 * std::numbers::pi * 50 * double(time++) / Brain::rate);
                if (!hasOtherSideContact)
                    sample[1] = sample[3] = 0;
                return sample;
            };
            Session session;
            if (hasOtherSideContact)
                lorvex::MathLibSetPrioritySide(session.handle, lorvex::SideType::LEFT, &session.status);
            Reported(session, next, 3);
            session.StartCalibration();
            Reported(session, next, 20);
            ASSERT_TRUE(session.IsCalibrated());
            hum = 300e-6;
            brain.alpha *= 2.5;
            EXPECT_EQ(Reported(session, next, 5), 0);
            EXPECT_GT(Median(session.Run(next, 5)), 70);
        }
}

/// After electrodes are put back on the head, their signal can be stronger or weaker than before.
TEST(Wearing, AmplitudeChangeAfterPuttingElectrodesBackIsCompensated) {
    constexpr int gameStart = 23; ///< seconds after the first sample
    struct Hanging {
        const char* name;
        std::vector<int> electrodes;
        int from; ///< second in which the electrodes lose contact
        double seconds = 5; ///< time without contact after `gameStart`
    };
    for (auto& [name, electrodes, from, seconds] :
         {Hanging{"a side from the beginning", {0, 2}, 0}, Hanging{"a side during the calibration", {0, 2}, 9},
          Hanging{"a side during the game", {0, 2}, gameStart}, Hanging{"an electrode during the game", {0}, gameStart},
          Hanging{"an electrode for a moment", {0}, gameStart, 0.7},
          Hanging{"all during the game", {0, 1, 2, 3}, gameStart}})
        for (double loudness : {0.5, 0.7, 1.4, 2.})
            for (int i = 1; i <= 4; i++) {
                SCOPED_TRACE(testing::Message() << name << ", loudness " << loudness << ", person " << i);
                Brain brain(i);
                Room room(i);
                bool hangs = false;
                double heard = 1;
                auto next = [&] {
                    auto sample = brain.Next();
                    auto hanging = room.Next();
                    for (int electrode : electrodes)
                        sample[electrode] = hangs ? hanging[electrode] : heard * sample[electrode];
                    return sample;
                };
                Session session;
                auto medianRelaxation = [&](double seconds) { return Median(session.Run(next, seconds)); };
                for (int second = 0; second < gameStart; second++) {
                    if (second == 3)
                        session.StartCalibration();
                    hangs = second >= from;
                    medianRelaxation(1);
                }
                ASSERT_TRUE(session.IsCalibrated());
                hangs = true;
                medianRelaxation(seconds);
                hangs = false;
                heard = loudness;
                brain.alpha *= 2.5;
                EXPECT_GT(medianRelaxation(15), 70) << "the value must show that the user has relaxed in the meantime";
                brain.alpha /= 2.5;
                medianRelaxation(5);
                EXPECT_NEAR(medianRelaxation(30), 50, 12);
            }
}

TEST(Wearing, MomentsWithoutContactDoNotAffectTheBaseline) {
    struct Loss {
        /// Seconds from the first sample until the electrodes lose contact. The calibration starts after 3 seconds.
        double from;
        double seconds;
    };
    struct Story {
        const char* name;
        std::vector<Loss> losses;
        double muscle = 0;
    };
    for (auto& [name, losses, muscle] :
         {Story{"during the calibration and the game", {{8, 0.8}, {30, 3}}},
          Story{"again after they were put back", {{30, 3}, {37, 0.8}}},
          Story{"when the calibration ends", {{14.3, 5}}}, Story{"beside a tense jaw", {{30, 3}}, 20}})
        for (int i = 1; i <= 10; i++) {
            SCOPED_TRACE(testing::Message() << name << ", person " << i);
            Brain brain(i);
            brain.muscle = muscle;
            Room room(i);
            Session session;
            std::vector<double> rest;
            for (int packet = 0; packet < 70 * perSecond; packet++) {
                double second = double(packet) / perSecond;
                if (second == 3)
                    session.StartCalibration();
                bool hangs = std::ranges::any_of(
                    losses, [&](auto& loss) { return second >= loss.from && second < loss.from + loss.seconds; });
                auto result = session.Packet([&] { return hangs ? room.Next() : brain.Next(); });
                if (second >= 45)
                    rest.push_back(result.relaxation);
            }
            EXPECT_NEAR(Median(rest), 50, 12);
        }
}

TEST(Wearing, UsersWithAWeakSignalAndSlightMuscleNoiseCanTrain) {
    for (double loudness : {0.25, 0.35, 0.5})
        for (int i = 1; i <= 10; i++) {
            SCOPED_TRACE(testing::Message() << "loudness " << loudness << ", person " << i);
            Brain brain(i);
            brain.alpha *= loudness;
            brain.beta *= loudness;
            brain.pink *= loudness;
            brain.muscle = 6;
            Session session;
            ASSERT_TRUE(session.Calibrate(brain, 25));
            EXPECT_NEAR(Median(session.Run(brain, 30)), 50, 12);
            brain.alpha *= 2.5;
            session.Run(brain, 3);
            EXPECT_GT(Median(session.Run(brain, 10)), 75);
        }
}

/// The library averages spectra to detect users with a weak signal. This average must not delay the detection of a
/// headband that was taken off.
TEST(Wearing, TakingTheHeadbandOffIsReportedQuicklyEvenAfterAWeakSignal) {
    struct Removal {
        const char* name;
        double knock; ///< height of the signal's jump while the headband is taken off, in volts
        int seconds; ///< time from taking off the headband until every packet must be reported as an artifact
    };
    for (auto& [name, knock, seconds] : {Removal{"as usual", 3e-3, 3}, Removal{"without a knock", 0, 12}})
        for (double loudness : {0.25, 0.35, 0.5})
            for (int i = 1; i <= rooms; i++) {
                SCOPED_TRACE(testing::Message() << name << ", loudness " << loudness << ", person " << i);
                Brain brain(i);
                brain.alpha *= loudness;
                brain.beta *= loudness;
                brain.pink *= loudness;
                brain.muscle = 6;
                Session session;
                ASSERT_TRUE(session.Calibrate(brain, 25));
                session.Run(brain, 15);
                auto takenOff = [room = Room(i), jump = knock]() mutable {
                    auto sample = room.Next();
                    sample[2] += jump;
                    sample[3] -= jump;
                    jump *= 0.985;
                    return sample;
                };
                EXPECT_EQ(Reported(session, takenOff, 20, seconds), (20 - seconds) * perSecond);
            }
}

TEST(Wearing, UsersWithStrongSignalsMuscleNoiseHumOrDriftCanTrain) {
    struct Condition {
        const char* name;
        double loudness = 1;
        double muscle = 0;
        double hum = 0;
        double drift = 0;
    };
    for (auto& [name, loudness, muscle, hum, drift] :
         {Condition{"twice as loud", 2}, Condition{"a tense jaw", 1, 12}, Condition{"hum", 1, 0, 200},
          Condition{"drift", 1, 0, 0, 3000}, Condition{"all of it", 2, 12, 200, 3000}}) {
        int reported = 0;
        constexpr int people = 20, seconds = 30;
        for (int person = 1; person <= people; person++) {
            SCOPED_TRACE(testing::Message() << name << ", person " << person);
            Brain brain(person);
            brain.alpha *= loudness;
            brain.beta *= loudness;
            brain.pink *= loudness;
            brain.muscle = muscle;
            int64_t time = 0;
            auto next = [&] { return Electrify(brain.Next(), time++, hum, drift); };
            Session session;
            Reported(session, next, 3);
            session.StartCalibration();
            Reported(session, next, 15);
            EXPECT_TRUE(session.IsCalibrated());
            reported += Reported(session, next, seconds);
            brain.alpha *= 2.5;
            Reported(session, next, 3);
            EXPECT_GT(Median(session.Run(next, 10)), 75);
        }
        EXPECT_LT(reported, people * seconds * perSecond / 100) << name;
    }
}
