#include "DevicesFixture.h"

#include "device_sdk/SimulatedSensors.h"
#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "engine/core/Worker.h"

#include <chrono>
#include <fstream>

#ifndef __has_feature
#define __has_feature(feature) 0
#endif

namespace devices {

using device_sdk::SimulatedSensors;
using engine::OnMain;
using records::DeviceInfo;

/// With the sensor library, its threads and its sensors.
class Road : public DevicesFixture {
protected:
    struct Heard : engine::Tracked {
        int scans = 0;
        int connected = 0;
        int disconnected = 0;
        int failedTries = 0;
        int normalElectrodes = 0;

        void OnScan() { ++scans; }
        void OnConnected() { ++connected; }
        void OnDisconnected() { ++disconnected; }
        void OnFailedTry() { ++failedTries; }
        void OnStates(EResistanceState o1, EResistanceState o2, EResistanceState t3, EResistanceState t4) {
            normalElectrodes = 0;
            for (auto state : {o1, o2, t3, t4})
                normalElectrodes += state == EResistanceState::Normal;
        }
    };

    Road() {
        static bool follows = SimulatedSensors::FollowClock();
        EXPECT_TRUE(follows);
        SimulatedSensors::Steer("reset");
        auto& signals = DeviceSignals::Instance();
        signals.DeviceScanComplete.Add({&heard, &Heard::OnScan});
        signals.DeviceConnected.Add({&heard, &Heard::OnConnected});
        signals.DeviceDisconnected.Add({&heard, &Heard::OnDisconnected});
        signals.DeviceConnectionTryFailed.Add({&heard, &Heard::OnFailedTry});
        signals.ResistanceStatesReceived.Add(
            OnMain(engine::Callback<EResistanceState, EResistanceState, EResistanceState, EResistanceState>(
                &heard, &Heard::OnStates)));
        host.method = records::Methodology();
        host.method->devTypes = {records::EGameDeviceType::Veltra};
        host.method->methodTypes = {records::MethodType::EEG_ALPHA};
    }

    std::vector<DeviceInfo> Search() {
        int before = heard.scans;
        provider->StartScanWithTimeout(1.5f);
        EXPECT_TRUE(Until([&] { return heard.scans > before; }, 30));
        EXPECT_EQ(heard.scans, before + 1);
        return provider->FoundedDevicesInfo();
    }

    /// Tries as often as the search screen does.
    void Connect(const DeviceInfo& info) {
        for (int attempt = 0; attempt < 3 && !provider->IsConnected(); ++attempt) {
            int ends = 0;
            provider->StartConnecting(info, false, [&] { ++ends; });
            ASSERT_TRUE(Until([&] { return ends > 0; }, 30));
            Run(0.2);
            ASSERT_EQ(ends, 1);
        }
        ASSERT_TRUE(provider->IsConnected());
        DeviceListManager::SaveDevice(info);
    }

    void Disconnect() {
        bool ended = false;
        provider->StartDisconnecting([&] { ended = true; });
        ASSERT_TRUE(Until([&] { return ended; }, 10));
        EXPECT_FALSE(provider->SensorNotNull());
        EXPECT_EQ(provider->DeviceInfo(), DeviceInfo());
    }

    void CheckElectrodes() {
        heard.normalElectrodes = 0;
        DeviceSignals::Instance().ElectrodesStartReceive();
        EXPECT_TRUE(Until([&] { return heard.normalElectrodes == 4; }, 10));
        DeviceSignals::Instance().ElectrodesStopReceive();
    }

    void ExpectSignal() {
        counter->packets = 0;
        EXPECT_TRUE(Until([&] { return counter->packets > 10; }, 10));
    }

    void Travel(const DeviceInfo& info);

    Heard heard;
};

/// From a found device over a game and its interruption to the next start of the application.
void Road::Travel(const DeviceInfo& info) {
    int connected = heard.connected;
    ASSERT_NO_FATAL_FAILURE(Connect(info));
    EXPECT_EQ(heard.connected, connected + 1);
    EXPECT_GT(provider->BatteryValue(), 50);
    EXPECT_EQ(provider->DeviceFreq(), 250);
    CheckElectrodes();

    host.played = true;
    provider->InitChannels(host.method->methodTypes, 0);
    EXPECT_TRUE(provider->StartSignal(true));
    ExpectSignal();

    SimulatedSensors::Steer("range 0");
    ASSERT_TRUE(Until([&] { return !provider->IsConnected(); }, 2));
    SimulatedSensors::Steer("range 1");
    ASSERT_TRUE(Until([&] { return provider->IsConnected(); }, 60));
    EXPECT_EQ(heard.connected, connected + 2);
    ExpectSignal();
    host.played = false;

    SimulatedSensors::Steer("range 0");
    ASSERT_TRUE(Until([&] { return !provider->IsConnected(); }, 2));
    ASSERT_NO_FATAL_FAILURE(Disconnect());
    SimulatedSensors::Steer("range 1");

    StartApplication();
    ASSERT_TRUE(Until([&] { return provider->IsConnected(); }, 60));
    EXPECT_EQ(provider->DeviceInfo().Address, info.Address);
    ASSERT_NO_FATAL_FAILURE(Disconnect());
}

TEST_F(Road, FromTheFirstSearchToTheNextStart) {
    auto found = Search();
    ASSERT_EQ(found.size(), 2u);
    for (auto& info : found)
        ASSERT_NO_FATAL_FAILURE(Travel(info));
}

} // namespace devices
