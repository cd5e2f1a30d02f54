#include "ApplicationFixture.h"

#include "engine/core/Log.h"

#include <thread>

namespace training {

using device_sdk::SimulatedSensors;
using enum devices::EDeviceCalibrationState;
using enum records::EFrameZoneType;

class SignalPathTest : public ApplicationTest {
protected:
    void StartReady(const std::string& rest) {
        ASSERT_NO_FATAL_FAILURE(ConnectTo(records::EDeviceType::LEVeltra));
        Manager().GameStarted();
        SimulatedSensors::RunCommand(rest);
        Manager().StartCalibration();
        ASSERT_TRUE(Until([&] { return Manager().CalibrationState() == READY; }, 30));
    }

    /// Plays for this many seconds, and returns the average of the player's value.
    double AverageValue(double seconds) {
        double sum = 0;
        int count = 0;
        onFrame = [&] {
            sum += Manager().ReadValue();
            ++count;
        };
        Run(seconds);
        onFrame = nullptr;
        return sum / count;
    }
};

TEST_F(SignalPathTest, RelaxingRaisesTheValueAndConcentratingLowersIt) {
    engine::LogCapture log;
    ASSERT_NO_FATAL_FAILURE(StartReady("relax 0.35"));
    EXPECT_NEAR(AverageValue(10), 50, 10) << "the calibrated baseline is in the middle";

    SimulatedSensors::RunCommand("relax 0.8");
    double start = gameTime;
    EXPECT_TRUE(Until([&] { return Manager().ReadValue() > 60; }, 4)) << "the value follows the relaxation";
    EXPECT_GT(AverageValue(60 - (gameTime - start)), 70);
    SimulatedSensors::RunCommand("relax 0.2");
    SimulatedSensors::RunCommand("focus 0.8");
    Run(2);
    EXPECT_LT(AverageValue(58), 30);

    ASSERT_EQ(services.statistics.size(), 1u) << "the session is stored while it is running";
    EXPECT_NEAR(double(services.statistics[0].timeSession()), gameTime * 1000 - 15e3, 18e3);
    Manager().SetGameNeedSendStat(true);
    Manager().GameStopped();
    ASSERT_EQ(services.statistics.size(), 1u);
    ASSERT_EQ(services.savedScores.size(), 1u);
    auto& statistic = services.statistics[0];
    EXPECT_NEAR(double(statistic.timeGreen()), 60e3, 8e3);
    EXPECT_NEAR(double(statistic.timeSession()), gameTime * 1000, 40);
    EXPECT_NEAR(double(statistic.timeGreen() + statistic.timeOrange() + statistic.timeRed()),
                double(statistic.timeSession()), 2);
    EXPECT_EQ(services.savedScores[0].bestScore, statistic.scoreGreen());
    EXPECT_EQ(services.savedScores[0].gameTime, statistic.timeSession());
    EXPECT_EQ(log.Count(engine::LogLevel::Exception), 0u);
}

TEST_F(SignalPathTest, RelaxingAfterPuttingTheHeadbandBackOnKeepsTheBaseline) {
    SimulatedSensors::RunCommand("focus 0.25");
    ASSERT_NO_FATAL_FAILURE(StartReady("relax 0.35"));
    SimulatedSensors::RunCommand("contact all 0");
    Run(6);
    SimulatedSensors::RunCommand("contact all 1");
    SimulatedSensors::RunCommand("relax 0.8");
    SimulatedSensors::RunCommand("focus 0");
    Run(40);
    SimulatedSensors::RunCommand("relax 0.35");
    SimulatedSensors::RunCommand("focus 0.25");
    Run(5);
    EXPECT_NEAR(AverageValue(15), 50, 7);
}

TEST_F(SignalPathTest, RelaxingLowersTheValueOfConcentrationMethods) {
    services.methodology.methodTypes = {records::MethodType::EEG_BETA};
    ASSERT_NO_FATAL_FAILURE(StartReady("relax 0.35"));
    SimulatedSensors::RunCommand("relax 0.8");
    Run(2);
    EXPECT_LT(AverageValue(5), 30);
    SimulatedSensors::RunCommand("relax 0.1");
    Run(2);
    EXPECT_GT(AverageValue(5), 70);
}

TEST_F(SignalPathTest, CalibratesSecondGenerationHeadbandsAndBodySensors) {
    ASSERT_NO_FATAL_FAILURE(ConnectTo(records::EDeviceType::LEVeltra2));
    Manager().GameStarted();
    Manager().StartCalibration();
    EXPECT_TRUE(Until([&] { return Manager().CalibrationState() == READY; }, 30));
    Manager().GameStopped();
    bool disconnected = false;
    Manager().StartDisconnect([&] { disconnected = true; });
    ASSERT_TRUE(Until([&] { return disconnected; }, 20));

    services.methodology.methodTypes = {records::MethodType::EMG};
    services.methodology.devTypes = {records::EGameDeviceType::Miotra};
    SimulatedSensors::RunCommand("devices 1");
    ASSERT_NO_FATAL_FAILURE(ConnectTo(records::EDeviceType::LEMiotra));
    SimulatedSensors::RunCommand("tension 0.3");
    Manager().GameStarted();
    Manager().StartCalibration();
    ASSERT_TRUE(Until([&] { return Manager().CalibrationState() == READY; }, 60));
    Run(2);
    EXPECT_NEAR(AverageValue(5), 50, 8);
    SimulatedSensors::RunCommand("tension 0.5");
    Run(3);
    EXPECT_GT(AverageValue(5), 65);
    SimulatedSensors::RunCommand("tension 0");
    Run(3);
    EXPECT_LT(AverageValue(5), 2) << "the signal's offset at rest is subtracted";
    SimulatedSensors::RunCommand("contact body 0");
    ASSERT_TRUE(
        Until([&] { return Manager().ElectrodeState() == devices::EDeviceElectrodeState::ELECTRODE_LOST; }, 20));
    SimulatedSensors::RunCommand("tension 0.1");
    const float last = Manager().ReadValueF();
    Run(3);
    EXPECT_EQ(Manager().ReadValueF(), last) << "the value doesn't change without contact";
}

TEST_F(SignalPathTest, EveryHeadbandDeliversValuesAndElectrodeContacts) {
    using enum records::EDeviceType;
    using State = devices::EResistanceState;
    std::array<State, 4> contact;
    auto& signals = devices::DeviceSignals::Instance();
    signals.ResistanceStatesReceived.Add(engine::RelayToMainThread(engine::Callback<State, State, State, State>(
        [&](State o1, State o2, State t3, State t4) { contact = {o1, o2, t3, t4}; })));
    for (auto type : {LEVeltraBlack, LEHeadband, LEVeltra2, LEVeltraPro, LEVeltraSorel}) {
        SCOPED_TRACE(engine::EnumName(type));
        SimulatedSensors::RunCommand("devices " + std::to_string(int(type)));
        ASSERT_NO_FATAL_FAILURE(ConnectTo(type));
        SimulatedSensors::RunCommand("contact T3 0");
        SimulatedSensors::RunCommand("resist O1 2100000");
        contact = {};
        signals.ElectrodesStartReceive();
        const std::array expected{State::Warning, State::Normal, State::Lost, State::Normal};
        EXPECT_TRUE(Until([&] { return contact == expected; }, 20));
        signals.ElectrodesStopReceive();
        SimulatedSensors::RunCommand("contact all 1");
        std::atomic<int> values = 0;
        Manager().OnReceivedSignalChanged.Add(engine::Callback<double>([&](double) { ++values; }));
        Manager().GameStarted();
        EXPECT_TRUE(Until([&] { return values > 25; }, 20));
        Manager().GameStopped();
        bool disconnected = false;
        Manager().StartDisconnect([&] { disconnected = true; });
        ASSERT_TRUE(Until([&] { return disconnected; }, 20));
        Manager().OnReceivedSignalChanged.Clear();
    }
    signals.ResistanceStatesReceived.Clear();
}

TEST_F(SignalPathTest, SelectsTheSideWithBetterContact) {
    ASSERT_NO_FATAL_FAILURE(ConnectTo(records::EDeviceType::LEVeltra));
    SimulatedSensors::RunCommand("resist T3 2600000");
    std::atomic<bool> hasSettled = false;
    const engine::Callback<double, double, double, double> listener([&](double o1, double o2, double t3, double t4) {
        hasSettled = std::max({o1, o2, t4}) < 2e6 && std::isfinite(t3);
    });
    auto& signals = devices::DeviceSignals::Instance();
    signals.ResistanceReceived.Add(listener);
    signals.ElectrodesStartReceive();
    EXPECT_TRUE(Until([&] { return hasSettled.load(); }, 20));
    signals.ElectrodesStopReceive();
    signals.ResistanceReceived.Remove(listener);
    engine::LogCapture log;
    Manager().GameStarted();
    EXPECT_TRUE(log.Contains("side priority RIGHT"));
}

TEST_F(SignalPathTest, SessionContinuesAfterTheHeadbandReconnects) {
    auto loseAndRegain = [this] {
        SimulatedSensors::RunCommand("range 0");
        ASSERT_TRUE(Until([&] { return !Manager().IsConnected(); }, 20));
        const bool isReady = Manager().CalibrationState() == READY;
        EXPECT_EQ(Manager().CalibrationProgress(), isReady ? 100 : 0) << "an unfinished calibration is discarded";
        SimulatedSensors::RunCommand("range 1");
        ASSERT_TRUE(Until([&] { return Manager().IsConnected(); }, 60));
    };
    ASSERT_NO_FATAL_FAILURE(ConnectTo(records::EDeviceType::LEVeltra));
    SimulatedSensors::RunCommand("relax 0.35");
    Manager().GameStarted();
    Manager().StartCalibration();
    Run(6);
    ASSERT_NO_FATAL_FAILURE(loseAndRegain());
    EXPECT_LT(Manager().CalibrationProgress(), 16) << "the calibration starts again";
    ASSERT_TRUE(Until([&] { return Manager().CalibrationState() == READY; }, 30));
    ASSERT_NO_FATAL_FAILURE(loseAndRegain());
    EXPECT_EQ(Manager().CalibrationState(), READY);
    Run(6);
    EXPECT_NEAR(AverageValue(5), 50, 12) << "the user's baseline is kept";
    SimulatedSensors::RunCommand("relax 0.8");
    Run(3);
    EXPECT_GT(AverageValue(3), 65);
}

TEST_F(SignalPathTest, SensorThatStopsSendingReconnects) {
    ASSERT_NO_FATAL_FAILURE(StartReady("relax 0.35"));
    std::this_thread::sleep_for(std::chrono::seconds(4));
    Run(1);
    ASSERT_TRUE(Manager().IsConnected()) << "the application was frozen, not the sensor";
    SimulatedSensors::RunCommand("stall");
    ASSERT_TRUE(Until([&] { return !Manager().IsConnected(); }, 100));
    ASSERT_TRUE(Until([&] { return Manager().IsConnected(); }, 60));
    SimulatedSensors::RunCommand("relax 0.8");
    EXPECT_TRUE(Until([&] { return Manager().ReadValue() > 65; }, 20)) << "the game continues";
}

TEST_F(SignalPathTest, SignalDuringAPauseDoesNotChangeTheBaseline) {
    ASSERT_NO_FATAL_FAILURE(ConnectTo(records::EDeviceType::LEVeltra));
    SimulatedSensors::RunCommand("relax 0.35");
    Manager().GameStarted();
    Manager().StartCalibration();
    Run(11);
    Manager().SetCalibrationPaused(true);
    SimulatedSensors::RunCommand("relax 0.9");
    Run(4);
    SimulatedSensors::RunCommand("relax 0.35");
    Manager().SetCalibrationPaused(false);
    ASSERT_TRUE(Until([&] { return Manager().CalibrationState() == READY; }, 30));
    Run(3);
    EXPECT_NEAR(AverageValue(10), 50, 10);
}

TEST_F(SignalPathTest, CalibrationStartedWithoutConnectionBeginsAfterReconnecting) {
    ASSERT_NO_FATAL_FAILURE(ConnectTo(records::EDeviceType::LEVeltra));
    SimulatedSensors::RunCommand("range 0");
    ASSERT_TRUE(Until([&] { return !Manager().IsConnected(); }, 20));
    Manager().GameStarted();
    Manager().StartCalibration();
    Run(2);
    SimulatedSensors::RunCommand("range 1");
    EXPECT_TRUE(Until([&] { return Manager().CalibrationState() == READY; }, 90));
}

TEST_F(SignalPathTest, BodySensorSignalIsFilteredAtOnceAfterReconnectingInAGame) {
    services.methodology.methodTypes = {records::MethodType::EMG};
    services.methodology.devTypes = {records::EGameDeviceType::Miotra};
    SimulatedSensors::RunCommand("devices 1");
    ASSERT_NO_FATAL_FAILURE(ConnectTo(records::EDeviceType::LEMiotra));
    Manager().SetDeviceFilterType(records::EDeviceSignalFilterType::BS_HZ50);
    SimulatedSensors::RunCommand("range 0");
    ASSERT_TRUE(Until([&] { return !Manager().IsConnected(); }, 20));
    Manager().GameStarted();
    Manager().StartCalibration();
    Run(2);
    engine::LogCapture log;
    SimulatedSensors::RunCommand("range 1");
    ASSERT_TRUE(Until([&] { return Manager().IsConnected(); }, 60));
    Run(8);
    for (auto& entry : log.Entries())
        // These messages report missing filters, and packets that arrive before the math provider is initialised.
        for (auto failure : {"not found", "Not inited"})
            EXPECT_EQ(entry.text.find(failure), std::string::npos) << entry.text;
    EXPECT_TRUE(log.Contains("[CreateSignalFilter] filter type BS_HZ50"));
}

TEST_F(SignalPathTest, HeadbandThatIsNotWornDoesNotCalibrateAndReportsArtifacts) {
    ASSERT_NO_FATAL_FAILURE(ConnectTo(records::EDeviceType::LEVeltra));
    SimulatedSensors::RunCommand("contact all 0");
    Manager().GameStarted();
    Manager().StartCalibration();
    EXPECT_FALSE(Until([&] { return Manager().CalibrationState() == READY; }, 60));
    SimulatedSensors::RunCommand("contact all 1");
    ASSERT_TRUE(Until([&] { return Manager().CalibrationState() == READY; }, 30));
    SimulatedSensors::RunCommand("relax 0.9");
    Run(5);
    bool isReportedActive = false;
    auto& changes = devices::DeviceDataSignals::Instance().DeviceArtifactIsActiveChanged;
    const engine::Callback<bool> listener([&](bool isActive) { isReportedActive = isActive; });
    changes.Add(listener);
    SimulatedSensors::RunCommand("contact all 0");
    EXPECT_TRUE(Until([&] { return Manager().ArtifactIsActive(); }, 3.5));
    Run(1);
    EXPECT_NEAR(AverageValue(20), 50, 1);
    EXPECT_TRUE(Manager().ArtifactIsActive() && isReportedActive);
    EXPECT_FALSE(Manager().IsSignalNormal());
    EXPECT_EQ(Manager().ElectrodeState(), devices::EDeviceElectrodeState::ELECTRODE_LOST);
    SimulatedSensors::RunCommand("contact all 1");
    EXPECT_TRUE(Until([&] { return !Manager().ArtifactIsActive() && !isReportedActive; }, 5));
    changes.Remove(listener);
}

/// Device management relies on the order of the steps that run when a session starts and stops.
TEST_F(SignalPathTest, SessionStartAndStopRunTheirStepsInAFixedOrder) {
    ASSERT_NO_FATAL_FAILURE(ConnectTo(records::EDeviceType::LEVeltra));
    engine::LogCapture log;
    Manager().GameStarted();
    Manager().GameStopped();
    const std::vector<std::string> order{"[DeviceManager] GameStarted",
                                         "[ScoreController][GetScoreItemResult]",
                                         "[EmotionalMathProvider] Use mindSource",
                                         "Channels signed",
                                         "[DeviceProvider][StartSignal] Start",
                                         "[DeviceManager] GameStopped",
                                         "[DeviceProvider][StopSignal] Stop",
                                         "remove state NeedToStartSignal",
                                         "[EmotionalMathProvider][Deinit]",
                                         "[DataProvider] GameStopped()"};
    size_t step = 0;
    for (auto& entry : log.Entries())
        if (step < order.size() && entry.text.find(order[step]) != std::string::npos)
            ++step;
    EXPECT_EQ(step, order.size()) << "missing or too early: " << order[std::min(step, order.size() - 1)];
}

TEST_F(SignalPathTest, ManyQuickSessionsLeaveOneSignalStream) {
    ASSERT_NO_FATAL_FAILURE(ConnectTo(records::EDeviceType::LEVeltra));
    for (int i = 0; i < 500; ++i) {
        Manager().GameStarted();
        Frame();
        Manager().StartCalibration();
        Run(i % 10 ? 0.1 : 4);
        Manager().StartCalibration();
        Frame();
        Manager().SetGameNeedSendStat(i % 2);
        Manager().GameStopped();
        if (i % 3)
            Frame();
    }
    Manager().GameStarted();
    Manager().StartCalibration();
    ASSERT_TRUE(Until([&] { return Manager().CalibrationState() == READY; }, 30));
    std::atomic<int> values = 0;
    Manager().OnReceivedSignalChanged.Add(engine::Callback<double>([&](double) { ++values; }));
    Run(10);
    Manager().OnReceivedSignalChanged.Clear();
    EXPECT_NEAR(values, 250, 15) << "only one signal stream is active";
}

} // namespace training
