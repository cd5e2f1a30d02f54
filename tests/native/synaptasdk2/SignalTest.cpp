#include "Bench.h"

#include <cmath>
#include <mutex>
#include <set>

namespace synaptasdk2 {

using enum SensorCommand;

/// Collects the samples of the headband's four electrodes. Works with headbands of both generations.
struct Recording {
    struct Instant {
        uint32_t number;
        double o1, o2, t3, t4;
    };

    std::mutex mutex;
    std::vector<Instant> instants;
    std::set<std::thread::id> threads;

    void Add(Instant instant) {
        std::lock_guard lock(mutex);
        instants.push_back(instant);
        threads.insert(std::this_thread::get_id());
    }
    size_t Size() {
        std::lock_guard lock(mutex);
        return instants.size();
    }

    static void First(SdkHandle, const VeltraSignalData* data, int32_t count, void* user) {
        for (auto* each = data; each != data + count; ++each)
            static_cast<Recording*>(user)->Add({each->PackNum, each->O1, each->O2, each->T3, each->T4});
    }
    /// Receives samples of a second-generation headband, whose channels are in the order O2, T3, T4, O1.
    static void Second(SdkHandle, const SignalChannelsDataNative* data, int32_t count, void* user) {
        for (auto* each = data; each != data + count; ++each)
            static_cast<Recording*>(user)->Add(
                {each->PackNum, each->Samples[3], each->Samples[0], each->Samples[1], each->Samples[2]});
    }
};

/// Returns the mean amplitude in a frequency band.
static double Band(const std::vector<double>& signal, double low, double high, double rate) {
    double sum = 0;
    int count = 0;
    for (double frequency = low; frequency <= high; frequency += 0.1, ++count)
        sum += Strength(signal, frequency, rate);
    return sum / count;
}

class SignalTest : public SensorTest {
protected:
    std::vector<Recording::Instant> Record(SdkHandle sensor, size_t count) {
        Recording recording;
        SdkHandle first = 0, second = 0;
        EXPECT_TRUE(addSignalDataCallbackVeltra(sensor, Recording::First, &first, &recording, &status));
        EXPECT_TRUE(addSignalCallbackVeltra2(sensor, Recording::Second, &second, &recording, &status));
        EXPECT_TRUE(execCommandSensor(sensor, CommandStartSignal, &status));
        EXPECT_TRUE(Eventually([&] { return recording.Size() >= count; }));
        EXPECT_TRUE(execCommandSensor(sensor, CommandStopSignal, &status));
        removeSignalDataCallbackVeltra(first);
        removeSignalCallbackVeltra2(second);
        EXPECT_EQ(recording.threads.size(), 1);
        recording.instants.resize(count);
        return recording.instants;
    }

    static std::vector<double> Left(const std::vector<Recording::Instant>& instants) {
        std::vector<double> values;
        for (auto& instant : instants)
            values.push_back(instant.t3 - instant.o1);
        return values;
    }
};

TEST_F(SignalTest, SamplesArriveAtTheSamplingRate) {
    SdkHandle sensor = MakeConnected("3"), registration;
    Recording recording;
    clock.Stop();
    ASSERT_TRUE(addSignalDataCallbackVeltra(sensor, Recording::First, &registration, &recording, &status));
    ASSERT_TRUE(execCommandSensor(sensor, CommandStartSignal, &status));
    clock.Advance(10);
    EXPECT_TRUE(Eventually([&] { return recording.Size() >= 2490; }));
    std::this_thread::sleep_for(std::chrono::milliseconds(20));
    removeSignalDataCallbackVeltra(registration);
    EXPECT_NEAR(double(recording.Size()), 2500, 10);
    for (size_t i = 0; i < recording.instants.size(); ++i)
        ASSERT_EQ(recording.instants[i].number, i);
    EXPECT_EQ(recording.threads.size(), 1);
}

TEST_F(SignalTest, RelaxAndFocusCommandsChangeTheRhythms) {
    for (const char* device : {"3", "18"}) {
        SdkHandle sensor = MakeConnected(device);
        auto measure = [&](const char* relax, const char* focus) {
            runSimulationCommand(relax);
            runSimulationCommand(focus);
            auto left = Left(Record(sensor, 2500));
            return std::pair(Band(left, 8, 12, 250), Band(left, 14, 25, 250));
        };
        auto [tense, calmBeta] = measure("relax 0.1", "focus 0");
        auto [relaxed, sameBeta] = measure("relax 0.9", "focus 0");
        auto [distracted, busyBeta] = measure("relax 0.9", "focus 1");
        EXPECT_GT(relaxed, 2 * tense) << device;
        EXPECT_NEAR(sameBeta, calmBeta, 0.3 * calmBeta) << device;
        EXPECT_GT(busyBeta, 2 * calmBeta) << device;
        EXPECT_LT(distracted, relaxed) << device;
    }
}

TEST_F(SignalTest, SameSeedRepeatsTheSignal) {
    SdkHandle sensor = MakeConnected("3");
    auto first = Left(Record(sensor, 500)), again = Left(Record(sensor, 500));
    EXPECT_EQ(first, again);
    runSimulationCommand("seed 2");
    EXPECT_NE(Left(Record(sensor, 500)), first);
}

TEST_F(SignalTest, ArtifactsExceedTheAmplitudeOfACalmSignal) {
    SdkHandle sensor = MakeConnected("3");
    auto peak = [](const std::vector<double>& values) {
        double highest = 0;
        for (double value : values)
            highest = std::max(highest, std::abs(value));
        return highest;
    };
    double calm = peak(Left(Record(sensor, 15000)));
    EXPECT_GT(calm, 2e-5);
    EXPECT_LT(calm, 1.1e-4);

    Recording recording;
    SdkHandle registration;
    ASSERT_TRUE(addSignalDataCallbackVeltra(sensor, Recording::First, &registration, &recording, &status));
    ASSERT_TRUE(execCommandSensor(sensor, CommandStartSignal, &status));
    ASSERT_TRUE(runSimulationCommand("burst"));
    const size_t before = recording.Size();
    ASSERT_TRUE(Eventually([&] { return recording.Size() >= before + 500; }));
    removeSignalDataCallbackVeltra(registration);
    EXPECT_GT(peak(Left(recording.instants)), 2e-4);
}

TEST_F(SignalTest, ResistancesSettleWithinSecondsAndFollowCommands) {
    SdkHandle sensor = MakeConnected("3"), registration;
    struct Latest {
        std::mutex mutex;
        std::vector<VeltraResistData> all;
    } latest;
    auto note = [](SdkHandle, VeltraResistData data, void* user) {
        auto& target = *static_cast<Latest*>(user);
        std::lock_guard lock(target.mutex);
        target.all.push_back(data);
    };
    auto count = [&] {
        std::lock_guard lock(latest.mutex);
        return latest.all.size();
    };
    auto after = [&](size_t more) {
        const size_t expected = count() + more;
        EXPECT_TRUE(Eventually([&] { return count() >= expected; }));
        std::lock_guard lock(latest.mutex);
        return latest.all.empty() ? VeltraResistData() : latest.all.back();
    };
    ASSERT_TRUE(addResistCallbackVeltra(sensor, note, &registration, &latest, &status));
    ASSERT_TRUE(execCommandSensor(sensor, CommandStartResist, &status));
    auto settled = after(40);
    {
        std::lock_guard lock(latest.mutex);
        EXPECT_TRUE(std::isinf(latest.all[0].O1));
    }
    for (double ohm : {settled.O1, settled.O2, settled.T3, settled.T4}) {
        EXPECT_GT(ohm, 150e3);
        EXPECT_LT(ohm, 600e3);
    }
    runSimulationCommand("contact O1 0");
    auto off = after(5);
    EXPECT_TRUE(std::isinf(off.O1));
    EXPECT_FALSE(std::isinf(off.O2));
    runSimulationCommand("contact O1 1");
    EXPECT_LT(after(40).O1, 600e3);
    runSimulationCommand("resist T3 2500000");
    EXPECT_EQ(after(5).T3, 2.5e6);
    EXPECT_LT(after(5).T4, 600e3);
    removeResistCallbackVeltra(registration);
}

TEST_F(SignalTest, AmplifierModeChangesAreReported) {
    SdkHandle sensor = MakeConnected("18"), registration;
    std::vector<SensorAmpMode> reported;
    std::mutex mutex;
    std::pair note(&mutex, &reported);
    auto hear = [](SdkHandle, SensorAmpMode mode, void* user) {
        auto& [mutex, reported] = *static_cast<std::pair<std::mutex*, std::vector<SensorAmpMode>*>*>(user);
        std::lock_guard lock(*mutex);
        reported->push_back(mode);
    };
    ASSERT_TRUE(addAmpModeCallback(sensor, hear, &registration, &note, &status));
    for (auto command : {CommandStartResist, CommandStartSignal, CommandStopResist, CommandStopSignal})
        ASSERT_TRUE(execCommandSensor(sensor, command, &status));
    EXPECT_TRUE(Eventually([&] {
        std::lock_guard lock(mutex);
        return reported.size() == 3;
    }));
    removeAmpModeCallback(registration);
    EXPECT_EQ(reported, (std::vector{SensorAmpMode::Resist, SensorAmpMode::Signal, SensorAmpMode::Idle}));
}

TEST_F(SignalTest, BodySensorStoresSettingsAndMeasuresMuscles) {
    SdkHandle sensor = MakeConnected("1");
    ASSERT_TRUE(writeSamplingFrequencySensor(sensor, SensorSamplingFrequency::FrequencyHz500, &status));
    ASSERT_TRUE(writeExternalSwitchSensor(sensor, SensorExternalSwitchInput::ExtSwInUSB, &status));
    SensorExternalSwitchInput input;
    ASSERT_TRUE(readExternalSwitchSensor(sensor, &input, &status));
    EXPECT_EQ(input, SensorExternalSwitchInput::ExtSwInUSB);
    SensorFilter mains = SensorFilter::FilterBSFBwhLvl2CutoffFreq45_55Hz;
    EXPECT_FALSE(writeHardwareFiltersSensor(sensor, &mains, 1, &status));
    for (auto command : {CommandStartCurrentStimulation, CommandCalibrateStimulation, CommandStartPhotoStimulation,
                         CommandStartAcousticStimulation})
        EXPECT_EQ(isSupportedCommandSensor(sensor, command), 0);

    struct Recorded {
        std::mutex mutex;
        std::vector<double> samples;
        uint32_t packets = 0;
    } recorded;
    auto hear = [](SdkHandle, const MiotraSignalDataNative* data, int32_t count, void* user) {
        auto& target = *static_cast<Recorded*>(user);
        std::lock_guard lock(target.mutex);
        for (auto* each = data; each != data + count; ++each) {
            EXPECT_EQ(each->PackNum, target.packets++);
            target.samples.insert(target.samples.end(), each->Samples, each->Samples + each->SzSamples);
        }
    };
    auto strength = [&](const char* tension) {
        runSimulationCommand(tension);
        recorded.samples.clear();
        recorded.packets = 0;
        SdkHandle registration;
        EXPECT_TRUE(addSignalCallbackMiotra(sensor, hear, &registration, &recorded, &status));
        EXPECT_TRUE(execCommandSensor(sensor, CommandStartSignal, &status));
        EXPECT_TRUE(Eventually([&] {
            std::lock_guard lock(recorded.mutex);
            return recorded.samples.size() >= 1000;
        }));
        EXPECT_TRUE(execCommandSensor(sensor, CommandStopSignal, &status));
        removeSignalCallbackMiotra(registration);
        double sum = 0;
        for (double sample : recorded.samples)
            sum += sample * sample;
        return std::sqrt(sum / double(recorded.samples.size()));
    };
    EXPECT_NEAR(strength("tension 0"), 5e-6, 2e-6);
    EXPECT_NEAR(strength("tension 1"), 200e-6, 50e-6);
    MiotraElectrodeState state;
    ASSERT_TRUE(readElectrodeStateMiotra(sensor, &state, &status));
    EXPECT_EQ(state, MiotraElectrodeState::ElStNormal);
}

TEST_F(SignalTest, ChannelListContainsTheIndexOfEachChannelInASample) {
    for (auto [device, count] : {std::pair("18", 4), std::pair("19", 8), std::pair("20:3", 8)}) {
        SdkHandle sensor = MakeConnected(device);
        EXPECT_EQ(getChannelsCountSensor(sensor), count);
        EEGChannelInfo channels[8];
        int32_t filled = 8;
        ASSERT_TRUE(readSupportedChannelsVeltra2(sensor, channels, &filled, &status));
        EXPECT_EQ(filled, count);
        EXPECT_STREQ(channels[0].Name, "O1");
        EXPECT_EQ(channels[0].Num, 3);
    }
}

TEST_F(SignalTest, NamesAreStoredAndTruncatedToTheBuffer) {
    SdkHandle sensor = MakeConnected("3");
    char padded[16] = "Обруч";
    ASSERT_TRUE(writeNameSensor(sensor, padded, 16, &status));
    char name[SensorNameLen], few[5];
    ASSERT_TRUE(readNameSensor(sensor, name, sizeof name, &status));
    EXPECT_STREQ(name, "Обруч");
    ASSERT_TRUE(readAddressSensor(sensor, few, sizeof few, &status));
    EXPECT_EQ(std::strlen(few), 4);
}

TEST_F(SignalTest, SimulatedMoodDriftsAndFollowsLiveCommandsWithinSeconds) {
    clock.Stop();
    auto relaxAfter = [&](const char* line, double seconds) {
        EXPECT_TRUE(runSimulationCommand(line));
        clock.Advance(seconds);
        return readSimulation("relax");
    };
    runSimulationCommand("relax 1");
    double lowest = 1, highest = 0;
    for (int second = 0; second < 60; ++second) {
        double value = relaxAfter("live 0", 1);
        lowest = std::min(lowest, value);
        highest = std::max(highest, value);
    }
    EXPECT_GT(lowest, 0.15);
    EXPECT_LT(highest, 0.85);
    EXPECT_GT(highest - lowest, 0.1);
    EXPECT_LT(relaxAfter("live 1", 0.2), 0.85);
    EXPECT_GT(relaxAfter("live 1", 8), 0.8);
    EXPECT_LT(relaxAfter("live -1", 10), 0.2);
    EXPECT_EQ(relaxAfter("steady", 0), relaxAfter("steady", 5))
        << "the user's state must be the same at once, and stay so";
    EXPECT_FALSE(runSimulationCommand("live 2"));
}

TEST(SimulationCommands, InvalidCommandsFailAndChangeNothing) {
    runSimulationCommand("reset");
    ASSERT_TRUE(runSimulationCommand("relax 0.5"));
    for (const char* line : {"", "relax", "relax much", "relax 0.1 0.2", "contact X1 0", "contact O1 2", "devices 99",
                             "devices 3 x", "seed -1", "dance 1", "relax nan"})
        EXPECT_FALSE(runSimulationCommand(line)) << line;
    EXPECT_EQ(readSimulation("relax"), 0.5);
    EXPECT_TRUE(runSimulationCommand("relax +0.2"));
    EXPECT_NEAR(readSimulation("relax"), 0.7, 1e-9);
    EXPECT_TRUE(runSimulationCommand("relax -2"));
    EXPECT_EQ(readSimulation("relax"), 0);
    EXPECT_TRUE(std::isnan(readSimulation("dance")));
    runSimulationCommand("reset");
}

} // namespace synaptasdk2
