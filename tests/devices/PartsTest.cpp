#include "DevicesFixture.h"

#include "devices/simulation/FakeMiotraSensorAll.h"
#include "devices/simulation/FakeSynaptaSDKController.h"
#include "engine/host/Phone.h"

#include <gmock/gmock.h>

namespace devices {

using Controller = simulation::FakeSynaptaSDKController;
using device_sdk::SensorExternalSwitchInput;
using device_sdk::SensorFamily;
using device_sdk::SensorFilter;
using testing::Each;
using testing::ElementsAre;
using testing::IsEmpty;

/// Fixture for device management tests with simulated sensors.
class Parts : public DevicesFixture {
protected:
    ~Parts() override {
        StopApplication();
        simulation::FakeSynaptaSDKInstance::DeinitAll();
    }

    void Connect(SensorFamily family) {
        std::shared_ptr<device_sdk::IScanner> made;
        provider->scanner().CreateScanner = [&](auto& families) { return made = Controller::CreateScanner(families); };
        provider->scanner().StartWithoutTimeout({family});
        ASSERT_TRUE(Until([&] { return made != nullptr; }, 1));
        Controller::SetScannerFoundResult(made, {family});
        bool ended = false;
        provider->StartConnecting(provider->FoundedDevicesInfo().at(0), false, [&] { ended = true; });
        ASSERT_TRUE(Until([&] { return ended; }, 10));
        ASSERT_TRUE(provider->IsConnected());
        sensor = provider->currentSensor();
    }

    template <class T>
    T& As() {
        return dynamic_cast<T&>(*sensor);
    }

    SensorPtr sensor;
};

TEST_F(Parts, BodySensorIsSetUpForTheMethod) {
    host.method = records::Methodology();
    host.method->devConfigureId = 0;
    ASSERT_NO_FATAL_FAILURE(Connect(SensorFamily::SensorLEMiotra));
    EXPECT_EQ(host.line, records::EGameDeviceType::Miotra);
    auto& body = As<device_sdk::IMiotraSensor>();
    EXPECT_EQ(provider->DeviceFreq(), 500);
    EXPECT_EQ(body.SignalTypeMiotra(), device_sdk::MiotraSignalType::EMG);
    EXPECT_EQ(body.Gain(), device_sdk::SensorGain::SensorGain6) << "the second model uses another gain";
    EXPECT_EQ(body.ExtSwInput(), SensorExternalSwitchInput::ExtSwInUSB);
    EXPECT_THAT(body.HardwareFilters(), ElementsAre(SensorFilter::FilterHPFBwhLvl1CutoffFreq1Hz));

    // The application must filter mains hum itself, unless the sensor already does.
    provider->SetSignalFilter(records::EDeviceSignalFilterType::BS_HZ50);
    EXPECT_EQ(provider->GetProgramSignalFilterType(), records::EDeviceSignalFilterType::BS_HZ50);
    body.SetHardwareFilters({SensorFilter::FilterBSFBwhLvl2CutoffFreq45_55Hz});
    EXPECT_EQ(provider->GetProgramSignalFilterType(), records::EDeviceSignalFilterType::NONE);
}

TEST_F(Parts, SetupReplacesAllAmplifierSettingsOfAHeadband) {
    ASSERT_NO_FATAL_FAILURE(Connect(SensorFamily::SensorLEVeltra2));
    auto& headband = As<device_sdk::IVeltra2Sensor>();
    auto amplifier = headband.AmplifierParamVeltra2();
    std::ranges::fill(amplifier.ChSignalMode, device_sdk::Veltra2ChannelMode::ChModeShort);
    std::ranges::fill(amplifier.ChGain, device_sdk::SensorGain::SensorGain12);
    amplifier.ChResistUse.assign(amplifier.ChResistUse.size(), false);
    amplifier.Current = device_sdk::GenCurrent::GenCurr0nA;
    headband.SetAmplifierParamVeltra2(amplifier);
    bool ended = false;
    provider->StartSetupDevice(sensor, [&](auto) { ended = true; });
    ASSERT_TRUE(Until([&] { return ended; }, 10));
    amplifier = headband.AmplifierParamVeltra2();
    EXPECT_THAT(amplifier.ChSignalMode, Each(device_sdk::Veltra2ChannelMode::ChModeNormal));
    EXPECT_THAT(amplifier.ChGain, Each(device_sdk::SensorGain::SensorGain3));
    EXPECT_THAT(amplifier.ChResistUse, Each(true)) << "otherwise the user doesn't see which electrode is loose";
    EXPECT_EQ(amplifier.Current, device_sdk::GenCurrent::GenCurr6nA);
}

TEST_F(Parts, ElectrodeStateOfABodySensorIsTracked) {
    host.method = records::Methodology();
    host.method->devConfigureId = 1;
    ASSERT_NO_FATAL_FAILURE(Connect(SensorFamily::SensorLEMiotraNext));
    provider->StartElectrodesConnectionIfCan();
    ASSERT_TRUE(Until(
        [&] {
            return provider->ElectrodeState() == EDeviceElectrodeState::ELECTRODE_LOST &&
                   !provider->deviceToAppStateList().Contains(DeviceToAppState::ElectrodesConnectionNeeded);
        },
        20));
    EXPECT_TRUE(provider->deviceToAppStateList().Contains(DeviceToAppState::NeedToStartSignal));
    Controller::SetMiotraElectrodeState(sensor, true);
    ASSERT_TRUE(Until([&] { return provider->IsElectrodeNormal(); }, 5));

    host.played = true;
    host.calibration = EDeviceCalibrationState::RUNNING;
    Controller::SetMiotraElectrodeState(sensor, false);
    ASSERT_TRUE(Until([&] { return host.calibrationRestarts == 1; }, 5));
    EXPECT_TRUE(provider->NeedReCalibration());
}

TEST_F(Parts, LongArtifactCountsAsLostElectrodes) {
    ASSERT_NO_FATAL_FAILURE(Connect(SensorFamily::SensorLEVeltra));
    auto& electrodes = provider->electrodes();
    electrodes.OnArtifactChangedReceived(true);
    Run(9);
    EXPECT_NE(electrodes.ElectrodeState(), EDeviceElectrodeState::ELECTRODE_LOST);
    electrodes.OnArtifactChangedReceived(false);
    Run(5);
    EXPECT_EQ(electrodes.ElectrodeState(), EDeviceElectrodeState::ELECTRODE_NORMAL);
    electrodes.OnArtifactChangedReceived(true);
    Run(9);
    EXPECT_EQ(electrodes.ElectrodeState(), EDeviceElectrodeState::ELECTRODE_NORMAL)
        << "the time starts again with each artifact";
    ASSERT_TRUE(Until([&] { return electrodes.ElectrodeState() == EDeviceElectrodeState::ELECTRODE_LOST; }, 11));
    electrodes.OnArtifactChangedReceived(false);
    EXPECT_TRUE(Until([&] { return electrodes.ElectrodeState() == EDeviceElectrodeState::ELECTRODE_NORMAL; }, 5))
        << "the electrodes have contact again";
}

TEST_F(Parts, ChargeAndPowerStateAreReported) {
    ASSERT_NO_FATAL_FAILURE(Connect(SensorFamily::SensorLEVeltra));
    struct Story : engine::LifetimeTracked {
        std::vector<std::string> lines;
        void OnState(EDevicePowerState state) { lines.push_back(engine::EnumName(state)); }
        void OnValue(int percent) { lines.push_back(std::to_string(percent)); }
    } story;
    DeviceDataSignals::Instance().DevicePowerStateChanged.Add({&story, &Story::OnState});
    DeviceSignals::Instance().DevicePowerValueChanged.Add({&story, &Story::OnValue});
    for (int percent : {80, 80, 16, 15, 6, 5, 90})
        Controller::SetPowerValue(sensor, percent);
    EXPECT_THAT(story.lines, ElementsAre("80", "16", "DEVICE_LOW_POWER", "15", "6", "DEVICE_CRITICALLY_POWER", "5",
                                         "DEVICE_POWER_NORMAL", "90"));
}

TEST_F(Parts, ConnectionLossWithoutAStateEventIsDetected) {
    ASSERT_NO_FATAL_FAILURE(Connect(SensorFamily::SensorLEVeltra));
    provider->UnsignSensorStateChanged();
    Controller::SetConnectionState(sensor, false);
    ASSERT_TRUE(Until([&] { return !provider->IsConnected(); }, 9));
    EXPECT_TRUE(provider->deviceToAppStateList().Contains(DeviceToAppState::NeedReconnect));
}

/// Each DeviceConfigureAction must report exactly one result, even if the sensor ignores the new setting.
TEST_F(Parts, ConfigurationReportsOneResult) {
    struct Stubborn : simulation::FakeMiotraSensorAll {
        Stubborn(engine::Guid id, const device_sdk::SensorInfo& info) : FakeMiotraSensorAll(id, info, true) {}
        SensorExternalSwitchInput ExtSwInput() const override { return SensorExternalSwitchInput::ExtSwInShort; }
    };
    using EResult = DeviceConfigureAction::EResult;
    auto stubborn = simulation::FakeSensorBase::Create<Stubborn>(
        engine::Guid::New(), {.SensFamily = SensorFamily::SensorLEMiotra, .Name = "stubborn"});
    std::vector<EResult> results;
    auto start = [&](const DeviceConfigureAction::Ptr& action) {
        action->StartCompute([&](EResult result) { results.push_back(result); });
    };
    constexpr auto wanted = SensorExternalSwitchInput::ExtSwInUSB;

    auto first = DeviceConfigureAction::CreateForMiotraElectrodes(*provider, stubborn, wanted);
    start(first);
    std::vector<EResult> again;
    first->StartCompute([&](EResult result) { again.push_back(result); });
    ASSERT_TRUE(Until([&] { return !results.empty() && !again.empty(); }, 5));
    start(DeviceConfigureAction::CreateForMiotraFilters(*provider, stubborn, {}));
    ASSERT_TRUE(Until([&] { return results.size() == 2; }, 5));
    auto cancelled = DeviceConfigureAction::CreateForMiotraFilters(*provider, stubborn, {});
    cancelled->Cancel();
    start(cancelled);
    ASSERT_TRUE(Until([&] { return results.size() == 3; }, 5));

    engine::Phone::Get().agreesToRequests = false;
    engine::Phone::Get().SetBluetooth(false);
    ASSERT_TRUE(Until([&] { return !provider->restrictions().IsBtExecuteAllowed(); }, 10));
    start(DeviceConfigureAction::CreateForMiotraFilters(*provider, stubborn, {}));
    ASSERT_TRUE(Until([&] { return results.size() == 4; }, 5));
    Run(1);
    engine::Phone::Get().SetBluetooth(true);
    engine::Phone::Get().agreesToRequests = true;
    EXPECT_THAT(results, ElementsAre(EResult::Failed, EResult::Completed, EResult::Canceled, EResult::Failed));
    EXPECT_THAT(again, ElementsAre(EResult::Failed));
}

/// DeviceProvider stores the current DeviceConfigureAction of each kind, so that DeviceProvider::Deinit() can cancel
/// the action instead of waiting for it. If a second action has replaced the first one, the end of the first action
/// must not remove the second.
TEST_F(Parts, ReplacedConfigurationDoesNotRemoveTheNewOneWhenItEnds) {
    ASSERT_NO_FATAL_FAILURE(Connect(SensorFamily::SensorLEMiotraNext));
    int ends = 0;
    for (int i = 0; i < 2; ++i)
        provider->SetMiotraElectrodesSource(sensor, SensorExternalSwitchInput::ExtSwInElectrodes,
                                            [&](DeviceConfigureAction::EResult) { ++ends; });
    ASSERT_TRUE(Until([&] { return ends == 1; }, 5));
    EXPECT_TRUE(provider->setupElectrodesInProcess());
    ASSERT_TRUE(Until([&] { return ends == 2; }, 20));
    EXPECT_FALSE(provider->setupElectrodesInProcess());
}

TEST_F(Parts, MethodDeterminesTheFamiliesToSearch) {
    host.lines = {records::EGameDeviceType::Veltra};
    EXPECT_EQ(provider->selectedDeviceFilter().size(), 6u);
    host.method = records::Methodology();
    host.method->devTypes = {records::EGameDeviceType::Avenor, records::EGameDeviceType::Veltra};
    EXPECT_THAT(provider->GetMethodDevices(), ElementsAre(records::EGameDeviceType::Veltra));
    host.method->devTypes = {records::EGameDeviceType::Avenor};
    EXPECT_THAT(provider->selectedDeviceFilter(), IsEmpty());
}

} // namespace devices
