#include "device_sdk/IHeadbandSensor.h"
#include "device_sdk/IVeltraBlackSensor.h"
#include "devices/simulation/FakeExceptions.h"
#include "devices/simulation/FakeMiotraNextSensor.h"
#include "devices/simulation/FakeScanner.h"
#include "devices/simulation/FakeSynaptaSDKController.h"
#include "devices/simulation/FakeVeltra2Sensor.h"
#include "engine/core/Clock.h"
#include "engine/core/MainQueue.h"
#include "engine/core/Worker.h"

#include <gmock/gmock.h>

#include <cmath>

namespace devices::simulation {

using namespace device_sdk;
using Controller = FakeSynaptaSDKController;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::SizeIs;
using testing::ThrowsMessage;

class SimulatedKit : public testing::Test {
protected:
    /// Records the events of a sensor.
    struct Listener {
        std::vector<SensorState> states;
        std::vector<int> battery;
        std::vector<VeltraResistData> resist;
        std::vector<std::vector<double>> resist2;
        std::vector<VeltraSignalData> signal;
        std::vector<SensorAmpMode> modes;

        void OnState(const std::shared_ptr<ISensor>&, SensorState state) { states.push_back(state); }
        void OnBattery(const std::shared_ptr<ISensor>&, int32_t percent) { battery.push_back(percent); }
        void OnResist(const std::shared_ptr<ISensor>&, const VeltraResistData& data) { resist.push_back(data); }
        void OnResist2(const std::shared_ptr<ISensor>&, const std::vector<ResistRefChannelsData>& data) {
            resist2.push_back(data.back().Samples);
        }
        void OnSignal(const std::shared_ptr<ISensor>&, const std::vector<VeltraSignalData>& data) {
            signal.insert(signal.end(), data.begin(), data.end());
        }
        void OnMode(const std::shared_ptr<ISensor>&, SensorAmpMode mode) { modes.push_back(mode); }
    };

    ~SimulatedKit() override {
        FakeSynaptaSDKInstance::DeinitAll();
        EXPECT_TRUE(engine::WaitForBackgroundTasks(10));
        engine::MainQueue::Get().Run();
    }

    /// Runs the main thread's queue until `holds` returns true, for at most two seconds.
    static bool Until(const std::function<bool()>& holds) {
        for (int i = 0; i < 2000 && !holds(); ++i) {
            engine::Clock::Get().Sleep(0.001);
            engine::MainQueue::Get().Run();
        }
        return holds();
    }

    std::vector<SensorInfo> Find(const std::vector<SensorFamily>& families) {
        scanner = Controller::CreateScanner(families);
        Controller::SetScannerFoundResult(scanner, families);
        return scanner->Sensors();
    }

    /// Creates a sensor of the family's standard model, which the scanner lists last.
    std::shared_ptr<ISensor> Make(SensorFamily family) {
        auto infos = Find({family});
        return scanner->CreateSensor(infos.back());
    }

    std::shared_ptr<IScanner> scanner;
    std::shared_ptr<Listener> listener = std::make_shared<Listener>();
};

TEST_F(SimulatedKit, ScannerFindsOnlySimulatedSensorsOfItsFamilies) {
    auto scanner = Controller::CreateScanner({SensorFamily::SensorLEVeltra, SensorFamily::SensorLEMiotra});
    struct Found {
        std::vector<size_t> counts;
        void On(const std::shared_ptr<IScanner>&, const std::vector<SensorInfo>& infos) {
            counts.push_back(infos.size());
        }
    };
    auto found = std::make_shared<Found>();
    scanner->EventSensorsChanged().Add({found, &Found::On});

    Controller::SetScannerFoundResult(scanner, {SensorFamily::SensorLEVeltra});
    EXPECT_THAT(scanner->Sensors(), SizeIs(2));
    EXPECT_TRUE(found->counts.empty()) << "the scanner wasn't started yet";
    scanner->Start();
    Controller::SetScannerFoundResult(scanner, {SensorFamily::SensorLEMiotra, SensorFamily::SensorLEVeltra2});
    EXPECT_THAT(found->counts, ElementsAre(1));
    EXPECT_EQ(scanner->Sensors()[0].SerialNumber, "");
    EXPECT_EQ(scanner->CreateSensor(scanner->Sensors()[0])->SerialNumber(), "11012D");
    Controller::SetScannerFoundResult(scanner, {SensorFamily::SensorLEVeltra2});
    EXPECT_THAT(found->counts, SizeIs(1));
    EXPECT_TRUE(scanner->Sensors().empty());
}

TEST_F(SimulatedKit, BlackHeadbandPairsAtTheThirdAttempt) {
    auto infos = Find({SensorFamily::SensorLEVeltraBlack});
    EXPECT_NO_THROW(scanner->CreateSensor(infos[0]));
    for (int attempt = 0; attempt < 2; ++attempt)
        EXPECT_THAT([&] { scanner->CreateSensor(infos[1]); },
                    ThrowsMessage<FakeSensorNotImplException>("PairingRequired"));
    EXPECT_NO_THROW(scanner->CreateSensor(infos[1]));
}

TEST_F(SimulatedKit, ChannelIndicesShiftWhenASensorIsRemoved) {
    auto first = std::dynamic_pointer_cast<FakeSensorBase>(Make(SensorFamily::SensorLEVeltra));
    auto second = std::dynamic_pointer_cast<FakeSensorBase>(Make(SensorFamily::SensorLEMiotra));
    EXPECT_EQ(FakeSynaptaSDKInstance::FindSensorChannelIndex(*second), 1);
    first->Dispose();
    EXPECT_EQ(FakeSynaptaSDKInstance::FindSensorChannelIndex(*first), -1);
    EXPECT_EQ(FakeSynaptaSDKInstance::GetSensorAtChannel(0), second);
    EXPECT_THAT([] { FakeSynaptaSDKInstance::GetSensorAtChannel(1); },
                ThrowsMessage<FakeSynaptaSDKException>("No fake sensors for channel 1"));
}

TEST_F(SimulatedKit, ChangesOfStateAndChargeRaiseEvents) {
    auto sensor = Make(SensorFamily::SensorLEVeltra);
    EXPECT_EQ(sensor->State(), SensorState::StateInRange);
    EXPECT_EQ(sensor->BattPower(), 75);
    sensor->EventSensorStateChanged().Add({listener, &Listener::OnState});
    sensor->EventBatteryChanged().Add({listener, &Listener::OnBattery});
    Controller::SetPowerValue(sensor, 150);
    Controller::SetPowerValue(sensor, -5);
    Controller::SetPowerValue(sensor, 0);
    EXPECT_THAT(listener->battery, ElementsAre(100, 0, 0));

    Controller::SetConnectionState(sensor, false);
    EXPECT_TRUE(listener->states.empty()) << "the state changes after a delay";
    EXPECT_TRUE(Until([&] { return !listener->states.empty(); }));
    EXPECT_EQ(sensor->State(), SensorState::StateOutOfRange);
    Controller::SetConnectionState(sensor, true);
    EXPECT_TRUE(Until([&] { return listener->states.size() == 2; }));
    EXPECT_EQ(sensor->State(), SensorState::StateInRange);
}

TEST_F(SimulatedKit, ResistancesHaveTheChannelOrderOfEachGeneration) {
    constexpr double none = std::numeric_limits<double>::infinity();
    auto first = Make(SensorFamily::SensorLEVeltra);
    dynamic_cast<IVeltraSensor&>(*first).EventVeltraResistDataRecived().Add({listener, &Listener::OnResist});
    first->ExecCommand(SensorCommand::CommandStartResist);
    ASSERT_THAT(listener->resist, SizeIs(1));
    EXPECT_EQ(listener->resist[0].T4, none);
    Controller::SetVeltraElectrodeState(first, true, true, false, true);
    ASSERT_TRUE(Until([&] { return listener->resist.size() == 2; }));
    EXPECT_EQ(listener->resist[1].O1, 500000);
    EXPECT_EQ(listener->resist[1].T3, none);

    auto second = Make(SensorFamily::SensorLEVeltra2);
    auto& headband = dynamic_cast<IVeltra2Sensor&>(*second);
    headband.EventVeltra2ResistDataRecived().Add({listener, &Listener::OnResist2});
    Controller::SetVeltraElectrodeStateValues(second, 1, 2, 3, 4);
    second->ExecCommand(SensorCommand::CommandStartResist);
    auto places = SensorUtils::ParseVl2EEGChannelInfo(headband.SupportedChannelsVeltra2());
    auto& samples = listener->resist2.at(0);
    EXPECT_EQ(samples[size_t(places.O1)], 1);
    EXPECT_EQ(samples[size_t(places.O2)], 2);
    EXPECT_EQ(samples[size_t(places.T3)], 3);
    EXPECT_EQ(samples[size_t(places.T4)], 4);
}

TEST_F(SimulatedKit, SignalRunsAtAConstantRateUntilStopped) {
    auto sensor = Make(SensorFamily::SensorLEVeltra);
    dynamic_cast<IVeltraSensor&>(*sensor).EventVeltraSignalDataRecived().Add({listener, &Listener::OnSignal});
    const double start = engine::Clock::Get().Seconds();
    sensor->ExecCommand(SensorCommand::CommandStartSignal);
    ASSERT_THAT(listener->signal, SizeIs(1));
    EXPECT_EQ(listener->signal[0].T3, 0);
    // After a quick restart of the signal, the sensor must not send samples twice as often.
    sensor->ExecCommand(SensorCommand::CommandStopSignal);
    sensor->ExecCommand(SensorCommand::CommandStartSignal);
    sensor->ExecCommand(SensorCommand::CommandStartSignal);
    ASSERT_TRUE(Until([&] { return listener->signal.size() > 40; }));
    EXPECT_GE(engine::Clock::Get().Seconds() - start, 0.25) << "one record every 8 ms at most";
    // The number of records before the restart depends on the machine's load, so look for the start of a sine wave.
    const auto first = std::find_if(listener->signal.rbegin() + 2, listener->signal.rend(),
                                    [](const VeltraSignalData& data) { return data.O1 == 0; });
    ASSERT_NE(first, listener->signal.rend());
    const auto& third = *(first - 2);
    EXPECT_NEAR(third.O1, 0.00005 * std::sin(2 * M_PI * 10 * 2 / 250), 1e-9);
    EXPECT_DOUBLE_EQ(third.T4, 2 * third.O1);

    sensor->ExecCommand(SensorCommand::CommandStopSignal);
    engine::MainQueue::Get().Run();
    auto count = listener->signal.size();
    EXPECT_FALSE(Until([&] { return listener->signal.size() > count; }));
}

TEST_F(SimulatedKit, SeveralThreadsCanStartAndStopASignal) {
    auto sensor = Make(SensorFamily::SensorLEVeltra);
    std::vector<std::thread> threads;
    for (int i = 0; i < 3; ++i)
        threads.emplace_back([&] {
            for (int round = 0; round < 200; ++round)
                sensor->ExecCommand(round % 2 ? SensorCommand::CommandStopSignal : SensorCommand::CommandStartSignal);
        });
    for (auto& thread : threads)
        thread.join();
}

TEST_F(SimulatedKit, BodySensorPacketsRepeatTheWaveform) {
    FakeMiotraDataSignal signal(10);
    auto table = SignalSample::SineWave(10, 10, 0.00005);
    for (uint32_t packet = 0; packet < 3; ++packet) {
        auto data = signal.GetDataValue();
        EXPECT_EQ(data.PackNum, packet);
        EXPECT_EQ(data.Samples, table->GetSignalArr(packet == 1 ? 8 : 0, 8));
    }
}

TEST_F(SimulatedKit, SorelHeadbandSendsEegAndEmg) {
    FakeVeltraSorelDataSignal signal(250);
    auto peak = [&](double VeltraSignalData::* electrode) {
        double highest = 0;
        for (int i = 0; i < 250; ++i)
            highest = std::max(highest, std::abs(signal.GetDataValue().*electrode));
        return highest;
    };
    EXPECT_NEAR(peak(&VeltraSignalData::O2), 0.001, 1e-5);
    signal.SetEmgValueState(false);
    EXPECT_NEAR(peak(&VeltraSignalData::O2), 0.02, 1e-3);
    double closed = peak(&VeltraSignalData::O1);
    signal.SetSignalPreset(ECalibrationStagePreset::Open);
    EXPECT_LT(peak(&VeltraSignalData::O1), closed / 5);
}

TEST_F(SimulatedKit, ModelsDifferInCommandsModesAndParameters) {
    auto first = Make(SensorFamily::SensorLEVeltra);
    EXPECT_THAT(
        [&] { first->ExecCommand(SensorCommand::CommandStartFPG); },
        ThrowsMessage<FakeSensorNotSupportedException>("SensFamily SensorLEVeltra, SensorCommand CommandStartFPG"));
    dynamic_cast<ISettableGain&>(*first).SetGain(SensorGain::SensorGain1);
    EXPECT_EQ(first->Gain(), SensorGain::SensorGain6);

    auto headband = Make(SensorFamily::SensorLEHeadband);
    EXPECT_FALSE(dynamic_cast<IHeadbandSensor*>(headband.get()));
    EXPECT_EQ(dynamic_cast<IVeltraBlackSensor&>(*headband).AmpMode(), SensorAmpMode::PowerDown);
    EXPECT_THAT([&] { headband->ExecCommand(SensorCommand::CommandStartFPG); },
                ThrowsMessage<FakeSensorNotImplException>("SensorCommand CommandStartFPG"));

    auto next = Make(SensorFamily::SensorLEMiotraNext);
    dynamic_cast<IAmpMode&>(*next).EventSensorAmpModeChanged().Add({listener, &Listener::OnMode});
    next->ExecCommand(SensorCommand::CommandStartSignal);
    next->ExecCommand(SensorCommand::CommandStopSignal);
    EXPECT_THAT(listener->modes, ElementsAre(SensorAmpMode::Signal, SensorAmpMode::Idle));
    EXPECT_THAT([&] { Controller::SetVeltraElectrodeState(next, true, true, true, true); },
                ThrowsMessage<FakeSensorNotImplException>(HasSubstr("Cant convert ISensor->FakeVeltraSensorBase")));

    auto body = Make(SensorFamily::SensorLEMiotra);
    auto parameters = body->Parameters();
    ASSERT_THAT(parameters, SizeIs(14));
    EXPECT_EQ(parameters[8].Param, SensorParameter::ParameterGain);
    EXPECT_EQ(parameters[8].ParamAccess, SensorParamAccess::ParamAccessReadWrite);
}

} // namespace devices::simulation
