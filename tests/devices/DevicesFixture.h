#pragma once

#include "devices/DeviceListManager.h"
#include "devices/DeviceProvider.h"
#include "devices/DeviceSignals.h"
#include "engine/scene/World.h"

#include <gtest/gtest.h>

#include <atomic>

namespace devices {

/// Runs the coroutines of device management.
struct RoutineHost : engine::Component {
    BOOST_DESCRIBE_CLASS(RoutineHost, (Component), (), (), ())
};

/// A fake application. Tests set its state.
struct Host : IDeviceHost, IDeviceSettings, IPlayerValueCalibration, IEegCalibration {
    std::atomic<bool> played = false;
    std::vector<records::EGameDeviceType> lines{records::EGameDeviceType::Veltra, records::EGameDeviceType::Miotra};
    std::atomic<records::EGameDeviceType> line = records::EGameDeviceType::Veltra;
    records::DevicesList remembered;
    std::optional<records::Methodology> method;
    records::DeviceWhiteListSettings whiteList{.enabled = true,
                                               .minFwVersion = "1.0.0",
                                               .minMtFwVersion = "1.0.0",
                                               .minVlFwVersion = "1.0.0",
                                               .excludeFwVersions = {},
                                               .sorelFwVersions = {"138.0.0"}};
    records::SorelWhiteList sorelWhiteList;
    records::SearchBlockList blockList;
    EDeviceCalibrationState calibration = EDeviceCalibrationState::NO_STARTED;
    int calibrationRestarts = 0;
    int popups = 0;
    engine::Component* component = nullptr;

    bool GameIsPlayed() const override { return played; }
    engine::RoutineHandle StartRoutine(engine::Routine routine) override {
        return component->StartRoutine(std::move(routine));
    }
    void ShowVerifyDevicePopup(std::function<void()> onDone) override {
        ++popups;
        onDone();
    }
    IDeviceSettings& Settings() override { return *this; }
    std::vector<records::EGameDeviceType> AvailableDeviceTypes() const override { return lines; }
    records::EGameDeviceType SelectedDeviceType() const override { return line; }
    void SetSelectedDeviceType(records::EGameDeviceType type) override { line = type; }
    records::DevicesList RememberedDevices() const override { return remembered; }
    void SetRememberedDevices(const records::DevicesList& list) override { remembered = list; }
    std::string UserId() const override { return "user"; }
    std::optional<records::Methodology> SelectedMethodology() const override { return method; }
    records::DeviceWhiteListSettings WhiteListSettings() const override { return whiteList; }
    records::SorelWhiteList SorelWhiteList() const override { return sorelWhiteList; }
    records::SearchBlockList SearchBlockList() const override { return blockList; }
    records::EDeviceSignalFilterType SelectedDeviceSignalFilterType() const override { return {}; }
    void SetSelectedDeviceSignalFilterType(records::EDeviceSignalFilterType) override {}

    std::optional<records::Methodology> ActiveMethodology() const override { return method; }
    EDeviceCalibrationState CalibrationState() const override { return calibration; }
    int CalibrationProgress() const override { return 0; }
    bool StartCalibration(std::function<void()>) override { return true; }
    bool RestartCalibration(std::function<void()>) override { return ++calibrationRestarts > 0; }
    bool CleanCalibration() override { return true; }

    bool IsComplete() const override { return false; }
    bool HasResult() const override { return false; }
    double UsedEmgTrigger() const override { return 0; }
    double GetSelectedEmgTriggerValue() const override { return 0.05; }
    void ClearCalibration() override {}
};

/// Counts the packets received from headbands.
struct PacketCounter {
    std::atomic<int> packets = 0;
    void OnFirst(const SensorPtr&, const std::vector<device_sdk::VeltraSignalData>&) { ++packets; }
    void OnSecond(const SensorPtr&, const std::vector<device_sdk::SignalChannelsData>&) { ++packets; }
};

class Channels : public IDeviceChannels {
public:
    explicit Channels(std::shared_ptr<PacketCounter> counter) : counter(std::move(counter)) {}

    void InitChannelsMath(const std::vector<records::MethodType>&, int) override { math = true; }
    void SignChannelsSignal(const std::vector<records::MethodType>&) override {
        UnsignAll();
        sensor = provider->currentSensor();
        if (auto* first = dynamic_cast<device_sdk::IVeltraSensor*>(sensor.get()))
            first->EventVeltraSignalDataRecived().Add({counter, &PacketCounter::OnFirst});
        if (auto* second = dynamic_cast<device_sdk::IVeltra2Sensor*>(sensor.get()))
            second->EventVeltra2SignalDataRecived().Add({counter, &PacketCounter::OnSecond});
    }
    void SignChannelsMath(const std::vector<records::MethodType>&) override {}
    void UnsignAll() override {
        if (auto* first = dynamic_cast<device_sdk::IVeltraSensor*>(sensor.get()))
            first->EventVeltraSignalDataRecived().Remove({counter, &PacketCounter::OnFirst});
        if (auto* second = dynamic_cast<device_sdk::IVeltra2Sensor*>(sensor.get()))
            second->EventVeltra2SignalDataRecived().Remove({counter, &PacketCounter::OnSecond});
        sensor = nullptr;
    }
    void DeinitAll() override {
        UnsignAll();
        math = false;
    }
    void UpdateProgramSignalFilterType(bool) override {}
    void UpdateVl2ChannelsInfo(Vl2EegChannelsInfo) override {}
    void SetSignalDataSkipCount(EDeviceConnectionState) override {}
    void ServerCalibrationAction() override {}
    int ChannelsFreq() const override { return 0; }
    bool GetSignalWindowFilled() const override { return false; }
    bool AnySignalInited() const override { return sensor != nullptr; }
    bool AnyMathSigned() const override { return math; }

private:
    std::shared_ptr<PacketCounter> counter;
    SensorPtr sensor;
    bool math = false;
};

/// Fixture for tests of device management with a frame loop and real threads.
class DevicesFixture : public testing::Test {
protected:
    DevicesFixture();
    ~DevicesFixture() override;

    void StartApplication(); ///< restarts the application if it is running
    void StopApplication() { provider.reset(); }

    void Frame();
    /// Runs frames until `holds` returns true, for at most `seconds` of application time.
    testing::AssertionResult Until(const std::function<bool()>& holds, double seconds);
    void Run(double seconds);

    Host host;
    std::shared_ptr<PacketCounter> counter = std::make_shared<PacketCounter>();
    std::unique_ptr<DeviceProvider> provider;
};

} // namespace devices
