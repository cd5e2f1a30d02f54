#pragma once

#include "SessionFixture.h"

#include "device_sdk/SimulatedSensors.h"
#include "engine/scene/World.h"
#include "training/DeviceManager.h"

namespace training {

/// Fake settings that are kept in memory.
struct FakeSettings : devices::IDeviceSettings {
    std::atomic<records::EGameDeviceType> line = records::EGameDeviceType::Veltra;
    records::DevicesList remembered;

    std::vector<records::EGameDeviceType> AvailableDeviceTypes() const override {
        return {records::EGameDeviceType::Veltra, records::EGameDeviceType::Miotra};
    }
    records::EGameDeviceType SelectedDeviceType() const override { return line; }
    void SetSelectedDeviceType(records::EGameDeviceType type) override { line = type; }
    records::DevicesList RememberedDevices() const override { return remembered; }
    void SetRememberedDevices(const records::DevicesList& list) override { remembered = list; }
    records::EDeviceSignalFilterType SelectedDeviceSignalFilterType() const override {
        return records::EDeviceSignalFilterType::NONE;
    }
    void SetSelectedDeviceSignalFilterType(records::EDeviceSignalFilterType) override {}
    records::DeviceWhiteListSettings WhiteListSettings() const override { return {}; }
    records::SorelWhiteList SorelWhiteList() const override { return {}; }
    records::SearchBlockList SearchBlockList() const override { return {}; }
};

/// Runs the application without its screens: an accelerated frame loop, real threads, real libraries and a simulated
/// sensor. No game runs, so Frame() records the player's value, which is calculated from the sensor's signal.
class ApplicationTest : public testing::Test {
protected:
    void SetUp() override;
    void TearDown() override;

    void Frame();
    /// Runs frames until `holds` returns true. Fails if that takes more than `seconds` of application time.
    testing::AssertionResult Until(const std::function<bool()>& holds, double seconds);
    void Run(double seconds);

    void ConnectTo(records::EDeviceType type);

    DeviceManager& Manager() { return *DeviceManager::Instance(); }

    FakeServices services;
    FakeSettings settings;
    double gameTime = 0; ///< seconds of play; advances only after the calibration
    std::function<void()> onFrame;
};

} // namespace training
