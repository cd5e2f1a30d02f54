#include "Session.h"

#include <gtest/gtest.h>
#include <limits>
#include <thread>

using namespace lorvex;

TEST(Interface, PacketSizeMakesNoDifference) {
    std::vector<MindData> reference;
    for (int packet : {10, 1, 7, 640}) {
        SCOPED_TRACE(packet);
        Brain brain(9);
        Session session;
        std::vector<MindData> all;
        for (int sent = 0; sent < 20 * 640; sent += packet) {
            std::vector<RawChannels> samples(std::min(packet, 20 * 640 - sent));
            for (auto& sample : samples) {
                auto places = brain.Next();
                sample = {places[2] - places[0], places[3] - places[1]};
            }
            MathLibPushData(session.handle, samples.data(), int32_t(samples.size()), &session.status);
            MathLibProcessDataArr(session.handle, &session.status);
            int32_t count = 0;
            MathLibReadMentalDataArrSize(session.handle, &count, &session.status);
            std::vector<MindData> records(count);
            MathLibReadMentalDataArr(session.handle, records.data(), &count, &session.status);
            all.insert(all.end(), records.begin(), records.end());
        }
        if (reference.empty())
            reference = all;
        ASSERT_EQ(all.size(), size_t(20 * 640 / 10 - 99))
            << "25 records per second, starting with the first full window";
        for (size_t i = 0; i < all.size(); i++)
            ASSERT_DOUBLE_EQ(all[i].RelRelaxation, reference[i].RelRelaxation);
    }
}

TEST(Interface, InvalidSettingsFailWithAReason) {
    for (auto spoil : std::vector<void (*)(MathLibSetting&)>{
             [](auto& lib) { lib.sampling_rate = 0; }, [](auto& lib) { lib.process_win_freq = -1; },
             [](auto& lib) { lib.fft_window = 0; }, [](auto& lib) { lib.channel_for_analysis = 4; }}) {
        auto lib = Session::Lib();
        spoil(lib);
        OpStatus status;
        EXPECT_EQ(createMathLib(lib, Session::artifacts, Session::shortArtifacts, Session::mental, &status), nullptr);
        EXPECT_FALSE(status.Success);
        EXPECT_STRNE(status.ErrorMsg, "");
    }
}

TEST(Interface, CallsWithInvalidHandlesFail) {
    OpStatus status;
    void* freed = createMathLib(Session::Lib(), Session::artifacts, Session::shortArtifacts, Session::mental, &status);
    ASSERT_TRUE(freeMathLib(freed, &status));
    for (void* handle : {static_cast<void*>(nullptr), freed, reinterpret_cast<void*>(0x1234567)}) {
        status.Success = 1;
        EXPECT_FALSE(MathLibProcessDataArr(handle, &status));
        EXPECT_FALSE(status.Success);
        status.Success = 1;
        EXPECT_FALSE(freeMathLib(handle, &status));
        EXPECT_FALSE(status.Success);
    }
}

TEST(Interface, ResultsArePercentagesEvenForInvalidSamples) {
    constexpr double infinite = std::numeric_limits<double>::infinity();
    for (double bad : {std::numeric_limits<double>::quiet_NaN(), infinite, -infinite, 1e308, 1e-320, 0.0}) {
        SCOPED_TRACE(bad);
        Brain brain(1);
        Session session;
        session.StartCalibration();
        int packet = 0;
        for (int i = 0; i < 20 * Session::packetsPerSecond; i++) {
            double value = session
                               .Packet([&] {
                                   auto sample = brain.Next();
                                   sample[packet++ % 4] = bad;
                                   return sample;
                               })
                               .relaxation;
            ASSERT_TRUE(value >= 0 && value <= 100);
            for (auto& bands : session.percents) {
                double sum = bands.Theta + bands.Alpha + bands.Beta;
                ASSERT_TRUE(std::abs(sum - 100) < 1e-6 || sum == 0);
            }
        }
    }
}

TEST(Interface, SeparateChannelsGiveTheSameResultAsBipolarPairs) {
    OpStatus status;
    Brain brain(1), same(1);
    Session pairs;
    void* channels =
        createMathLib(Session::Lib(), Session::artifacts, Session::shortArtifacts, Session::mental, &status);
    MindData first, second;
    for (int i = 0; i < 10 * Brain::rate; i++) {
        auto sample = brain.Next();
        const double* table = sample.data();
        MathLibPushDataArr(channels, &table, 1, &status);
        MathLibProcessDataArr(channels, &status);
        MathLibReadAverageMentalData(channels, 3, &first, &status);
    }
    for (int i = 0; i < 10 * Session::packetsPerSecond; i++)
        second.RelRelaxation = pairs.Packet(same).relaxation;
    EXPECT_GT(first.RelRelaxation, 0);
    EXPECT_DOUBLE_EQ(first.RelRelaxation, second.RelRelaxation);
    freeMathLib(channels, &status);
}

TEST(Interface, CanBeCalibratedAndFreedWhileAnotherThreadComputes) {
    OpStatus status;
    void* handle = createMathLib(Session::Lib(), Session::artifacts, Session::shortArtifacts, Session::mental, &status);
    std::thread sensor([&] {
        OpStatus status;
        std::vector<RawChannels> samples(10, {1e-5, 2e-5});
        do
            MathLibPushData(handle, samples.data(), 10, &status);
        while (MathLibProcessDataArr(handle, &status));
    });
    for (int i = 0; i < 200; i++)
        MathLibStartCalibration(handle, &status);
    EXPECT_TRUE(freeMathLib(handle, &status));
    sensor.join();
}
