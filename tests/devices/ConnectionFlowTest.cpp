#include "DevicesFixture.h"
#include "WatchedApi.h"

#include "device_sdk/SimulatedSensors.h"
#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "engine/host/Phone.h"

#include <cstdlib>
#include <thread>

namespace devices {

using device_sdk::SimulatedSensors;
using engine::RelayToMainThread;
using records::DeviceInfo;

/// Fixture for tests of device management with the sensor library, its threads and simulated sensors.
class ConnectionFlow : public DevicesFixture {
protected:
    struct Heard : engine::LifetimeTracked {
        int scans = 0;
        int connected = 0;
        int disconnected = 0;
        int failedTries = 0;
        int normalElectrodes = 0;
        std::atomic<int> charge = 0;
        EDeviceConnectionState state = EDeviceConnectionState::DEVICE_LOST;

        void OnScan() { ++scans; }
        void OnConnected() { ++connected; }
        void OnDisconnected() { ++disconnected; }
        void OnFailedTry() { ++failedTries; }
        void OnState(EDeviceConnectionState newState) { state = newState; }
        void OnCharge(int percent) { charge = percent; }
        void OnStates(EResistanceState o1, EResistanceState o2, EResistanceState t3, EResistanceState t4) {
            normalElectrodes = 0;
            for (auto state : {o1, o2, t3, t4})
                normalElectrodes += state == EResistanceState::Normal;
        }
    };

    ConnectionFlow() {
        static bool usesApplicationClock = SimulatedSensors::UseApplicationClock();
        EXPECT_TRUE(usesApplicationClock);
        SimulatedSensors::RunCommand("reset");
        api.callsOnMainThread = 0;
        auto& signals = DeviceSignals::Instance();
        signals.DeviceScanComplete.Add({&heard, &Heard::OnScan});
        signals.DeviceConnected.Add({&heard, &Heard::OnConnected});
        signals.DeviceDisconnected.Add({&heard, &Heard::OnDisconnected});
        signals.DeviceConnectionTryFailed.Add({&heard, &Heard::OnFailedTry});
        DeviceDataSignals::Instance().DeviceConnectionStateChanged.Add({&heard, &Heard::OnState});
        signals.DevicePowerValueChanged.Add({&heard, &Heard::OnCharge});
        signals.ResistanceStatesReceived.Add(
            RelayToMainThread(engine::Callback<EResistanceState, EResistanceState, EResistanceState, EResistanceState>(
                &heard, &Heard::OnStates)));
        host.method = records::Methodology();
        host.method->devTypes = {records::EGameDeviceType::Veltra};
        host.method->methodTypes = {records::MethodType::EEG_ALPHA};
    }

    /// Searches until this many sensors are found. The timeouts are long enough for a busy machine.
    std::vector<DeviceInfo> Search(size_t sensors = 2) {
        FailSometimes();
        int before = heard.scans;
        auto& scanner = provider->scanner();
        provider->StartScanWithTimeout(30);
        EXPECT_TRUE(Until(
            [&] {
                return scanner.ScanInProgress() && scanner.ScanTimerEnabled() &&
                       scanner.FoundedSensorInfos().size() == sensors;
            },
            20));
        scanner.CallResetTimeoutTimerIfCan();
        EXPECT_TRUE(Until([&] { return heard.scans > before; }, 30));
        EXPECT_EQ(heard.scans, before + 1);
        return provider->FoundedDevicesInfo();
    }

    ~ConnectionFlow() override {
        SimulatedSensors::RunCommand("reset");
        EXPECT_EQ(api.callsOnMainThread, 0);
    }

    /// If `withFailures` is true, makes the next N connection attempts fail, with a random N from 0 to 2.
    void FailSometimes() {
        if (withFailures)
            SimulatedSensors::RunCommand("fail " + std::to_string(random.Range(0, 3)));
    }

    void Connect(const DeviceInfo& info) {
        FailSometimes();
        for (int attempt = 0; attempt < 3 && !provider->IsConnected(); ++attempt) {
            int ends = 0;
            provider->StartConnecting(info, false, [&] { ++ends; });
            ASSERT_TRUE(Until([&] { return ends > 0; }, 30));
            Run(0.2);
            ASSERT_EQ(ends, 1);
        }
        ASSERT_TRUE(provider->IsConnected());
        EXPECT_GT(heard.charge, 50) << "the charge must be reported after each connection";
        EXPECT_EQ(heard.state, EDeviceConnectionState::DEVICE_CONNECTED);
        DeviceListManager::SaveDevice(info);
    }

    void Disconnect() {
        bool ended = false;
        provider->StartDisconnecting([&] { ended = true; });
        ASSERT_TRUE(Until([&] { return ended; }, 10));
        EXPECT_FALSE(provider->SensorNotNull());
        EXPECT_EQ(provider->DeviceInfo(), DeviceInfo());
        EXPECT_EQ(heard.charge, 0);
        EXPECT_EQ(heard.state, EDeviceConnectionState::DEVICE_LOST);
    }

    void CheckElectrodes() {
        heard.normalElectrodes = 0;
        DeviceSignals::Instance().ElectrodesStartReceive();
        EXPECT_TRUE(Until([&] { return heard.normalElectrodes == 4; }, 10));
        DeviceSignals::Instance().ElectrodesStopReceive();
        EXPECT_TRUE(Until([&] { return provider->status().IsReadyForCommand(); }, 10))
            << "the sensor is still measuring resistances";
    }

    void ExpectSignal() {
        counter->packets = 0;
        EXPECT_TRUE(Until([&] { return counter->packets > 10; }, 10));
    }

    void Travel(const DeviceInfo& info);

    WatchedApi& api = WatchedApi::Get();
    Heard heard;
    bool withFailures = false;
    engine::Random random{1};
};

/// Connects a device, receives its signal during a game, interrupts the connection, and restarts the application. The
/// device must reconnect automatically after both the interruption and the restart.
void ConnectionFlow::Travel(const DeviceInfo& info) {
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

    SimulatedSensors::RunCommand("range 0");
    ASSERT_TRUE(Until([&] { return !provider->IsConnected(); }, 2));
    FailSometimes();
    SimulatedSensors::RunCommand("range 1");
    ASSERT_TRUE(Until([&] { return provider->IsConnected(); }, 90));
    EXPECT_EQ(heard.connected, connected + 2);
    ExpectSignal();
    host.played = false;

    SimulatedSensors::RunCommand("range 0");
    ASSERT_TRUE(Until([&] { return !provider->IsConnected(); }, 2));
    ASSERT_NO_FATAL_FAILURE(Disconnect());
    SimulatedSensors::RunCommand("range 1");

    FailSometimes();
    StartApplication();
    ASSERT_TRUE(Until([&] { return provider->IsConnected(); }, 90));
    EXPECT_EQ(provider->DeviceInfo().Address, info.Address);
    ASSERT_NO_FATAL_FAILURE(Disconnect());
}

TEST_F(ConnectionFlow, ReconnectsAfterALossAndAfterTheNextStart) {
    auto found = Search();
    ASSERT_EQ(found.size(), 2u);
    for (auto& info : found)
        ASSERT_NO_FATAL_FAILURE(Travel(info));
}

/// Searches and connects 5 times, or as often as the environment variable DEVICE_ROUNDS says.
TEST_F(ConnectionFlow, RepeatedConnectionsSucceedDespiteFailedAttempts) {
    const char* wanted = std::getenv("DEVICE_ROUNDS");
    int rounds = wanted ? std::atoi(wanted) : 5;
    withFailures = true;
    for (int round = 1; round <= rounds; ++round) {
        SCOPED_TRACE("round " + std::to_string(round));
        SimulatedSensors::RunCommand("seed " + std::to_string(round));
        // In odd rounds, both sensors have the same name.
        SimulatedSensors::RunCommand(round % 2 ? "devices 18 18" : "devices 3 18");
        auto found = Search();
        ASSERT_EQ(found.size(), 2u);
        ASSERT_NO_FATAL_FAILURE(Travel(found[size_t(random.Range(0, 2))]));
    }
}

TEST_F(ConnectionFlow, ChoosingAnotherSensorReplacesAConnectionInProgress) {
    auto found = Search();
    ASSERT_EQ(found.size(), 2u);
    for (int round = 0; round < 10; ++round) {
        SCOPED_TRACE("round " + std::to_string(round));
        int connected = heard.connected, failed = heard.failedTries;
        int firstEnds = 0, secondEnds = 0;
        // Every third round connects the same sensor again.
        auto& second = found[size_t(round % 3 == 0 ? 0 : 1)];
        provider->StartConnecting(found[0], round % 2 == 0, [&] { ++firstEnds; });
        Run(random.NextDouble());
        provider->StartConnecting(second, false, [&] { ++secondEnds; });
        ASSERT_TRUE(Until([&] { return firstEnds && secondEnds; }, 10));
        Run(1);
        EXPECT_EQ(firstEnds, 1);
        EXPECT_EQ(secondEnds, 1);
        EXPECT_EQ(heard.failedTries, failed);
        ASSERT_TRUE(provider->IsConnected());
        EXPECT_EQ(provider->currentSensor()->Address(), second.Address);
        EXPECT_EQ(provider->DeviceInfo(), second);
        EXPECT_GE(heard.connected, connected + 1);
        ASSERT_NO_FATAL_FAILURE(Disconnect());
    }
}

TEST_F(ConnectionFlow, DisconnectingCancelsAConnectionInProgress) {
    auto found = Search();
    for (int round = 0; round < 10; ++round) {
        int ends = 0;
        provider->StartConnecting(found.at(0), true, [&] { ++ends; });
        Run(random.NextDouble() * 0.8);
        ASSERT_NO_FATAL_FAILURE(Disconnect());
        ASSERT_TRUE(Until([&] { return ends > 0; }, 10));
        Run(10); // long enough for an unwanted reconnection
        EXPECT_FALSE(provider->SensorNotNull());
        EXPECT_EQ(ends, 1);
    }
}

TEST_F(ConnectionFlow, LatestChoiceIsConnectedWhileThePreviousSensorStillDisconnects) {
    auto found = Search();
    for (int round = 0; round < 5; ++round) {
        SCOPED_TRACE("round " + std::to_string(round));
        ASSERT_NO_FATAL_FAILURE(Connect(found.at(0)));
        int ends = 0;
        for (auto& info : found)
            provider->StartDisconnecting([&] { provider->StartConnecting(info, false, [&] { ++ends; }); });
        ASSERT_TRUE(Until([&] { return ends == 2; }, 20));
        ASSERT_TRUE(provider->IsConnected());
        EXPECT_EQ(provider->currentSensor()->Address(), found.at(1).Address);
        ASSERT_NO_FATAL_FAILURE(Disconnect());
    }
}

TEST_F(ConnectionFlow, ConnectingWhileAnotherSensorStillDisconnectsReportsBoth) {
    auto found = Search();
    ASSERT_NO_FATAL_FAILURE(Connect(found.at(0)));
    for (int round = 0; round < 4; ++round) {
        SCOPED_TRACE("round " + std::to_string(round));
        auto& next = found.at(round % 2 ? 0 : 1);
        int connected = heard.connected, disconnected = heard.disconnected, ends = 0;
        provider->StartDisconnecting(nullptr);
        provider->StartConnecting(next, false, [&] { ++ends; });
        ASSERT_TRUE(Until([&] { return ends > 0; }, 30));
        EXPECT_TRUE(provider->IsConnected());
        EXPECT_EQ(provider->DeviceInfo(), next);
        EXPECT_EQ(heard.disconnected, disconnected + 1);
        EXPECT_EQ(heard.connected, connected + 1);
        EXPECT_GT(heard.charge, 50);
    }
}

TEST_F(ConnectionFlow, LostSensorReconnectsEvenIfConnectingIsSlow) {
    ASSERT_NO_FATAL_FAILURE(Connect(Search().at(0)));
    SimulatedSensors::RunCommand("range 0");
    ASSERT_TRUE(Until([&] { return !provider->IsConnected(); }, 2));
    api.secondsToConnect = 15;
    SimulatedSensors::RunCommand("range 1");
    EXPECT_TRUE(Until([&] { return provider->IsConnected(); }, 90));
    api.secondsToConnect = 0;
}

TEST_F(ConnectionFlow, SensorLostAgainBeforeItsSetupReconnects) {
    ASSERT_NO_FATAL_FAILURE(Connect(Search().at(0)));
    SimulatedSensors::RunCommand("range 0");
    ASSERT_TRUE(Until([&] { return !provider->IsConnected(); }, 2));
    SimulatedSensors::RunCommand("range 1");
    auto& pending = provider->deviceToAppStateList();
    ASSERT_TRUE(Until([&] { return !pending.Contains(DeviceToAppState::NeedReconnect); }, 60));
    // Simulate a nearly empty battery. Only worker threads may call Disconnect().
    std::thread([&] { provider->currentSensor()->Disconnect(); }).join();
    ASSERT_FALSE(provider->IsConnected()) << "the sensor wasn't lost before its setup";
    EXPECT_TRUE(Until([&] { return provider->IsConnected(); }, 60));
}

TEST_F(ConnectionFlow, DisconnectingALostSensorEndsTheSearchForIt) {
    ASSERT_NO_FATAL_FAILURE(Connect(Search().at(0)));
    SimulatedSensors::RunCommand("range 0");
    ASSERT_TRUE(Until([&] { return !provider->IsConnected(); }, 2));
    ASSERT_NO_FATAL_FAILURE(Disconnect());
    Run(8);
    EXPECT_FALSE(provider->scanner().ScanInProgress());
}

TEST_F(ConnectionFlow, ConnectionWithoutASensorIsReportedAsFailed) {
    auto found = Search();
    api.connectionsInVain = 1;
    provider->StartConnecting(found.at(0), false, nullptr);
    EXPECT_TRUE(Until([&] { return heard.failedTries == 1; }, 10));
}

TEST_F(ConnectionFlow, SensorLostDuringSetupReconnectsEvenIfTheUserDisconnectedItBefore) {
    auto found = Search();
    auto& second = found.at(1);
    ASSERT_NO_FATAL_FAILURE(Connect(second));
    ASSERT_NO_FATAL_FAILURE(Disconnect());
    api.setupBegan = false;
    api.blocksSetup = true;
    int ends = 0;
    provider->StartConnecting(second, false, [&] { ++ends; });
    ASSERT_TRUE(Until([&] { return api.setupBegan.load(); }, 30));
    provider->UnsignSensorStateChanged(); // so that the setup is the first to detect that the sensor is lost
    SimulatedSensors::RunCommand("range 0");
    ASSERT_TRUE(Until([&] { return ends > 0; }, 30));
    api.blocksSetup = false;
    ASSERT_FALSE(provider->IsConnected());
    SimulatedSensors::RunCommand("range 1");
    EXPECT_TRUE(Until([&] { return provider->IsConnected(); }, 60));
}

TEST_F(ConnectionFlow, SensorLostDuringSetupIsReportedAsFailedConnection) {
    auto found = Search();
    api.setupBegan = false;
    api.blocksSetup = true;
    provider->StartConnecting(found.at(1), false, nullptr);
    ASSERT_TRUE(Until([&] { return api.setupBegan.load(); }, 30));
    SimulatedSensors::RunCommand("range 0");
    EXPECT_TRUE(Until([&] { return heard.failedTries > 0; }, 30)) << "otherwise the user would wait forever";
    api.blocksSetup = false;
    Run(1);
    EXPECT_EQ(heard.failedTries, 1);
}

TEST_F(ConnectionFlow, SearchConnectsNoOtherSensorsWhileOneIsConnected) {
    ASSERT_NO_FATAL_FAILURE(Connect(Search().at(0)));
    api.connections = 0;
    EXPECT_EQ(Search().size(), 2u);
    EXPECT_EQ(api.connections, 0);
    EXPECT_TRUE(provider->IsConnected());
}

TEST_F(ConnectionFlow, SearchDoesNotConnectSensorsThatRequirePairing) {
    SimulatedSensors::RunCommand("pairing 1");
    api.connections = 0;
    EXPECT_EQ(Search().size(), 2u);
    EXPECT_EQ(api.connections, 0) << "the phone would ask the user to confirm each connection";
}

TEST_F(ConnectionFlow, OnlyTheLatestSearchReportsItsEnd) {
    provider->StartScanWithTimeout(1);
    ASSERT_TRUE(Until([&] { return !provider->scanner().FoundedSensorInfos().empty(); }, 5));
    ASSERT_TRUE(Until([&] { return !provider->scanner().ScanInProgress(); }, 5));
    Run(0.1); // so that the next search starts while the found sensors are being checked
    provider->StartScanWithTimeout(3);
    Run(2.5);
    EXPECT_EQ(heard.scans, 0);
    ASSERT_TRUE(Until([&] { return heard.scans > 0; }, 10));
    EXPECT_EQ(provider->FoundedDevicesInfo().size(), 2u);
}

TEST_F(ConnectionFlow, SensorIsReleasedEvenIfDisconnectingFails) {
    auto found = Search();
    ASSERT_NO_FATAL_FAILURE(Connect(found.at(0)));
    engine::LogCapture log;
    api.disconnectsToFail = 1;
    ASSERT_NO_FATAL_FAILURE(Disconnect());
    EXPECT_TRUE(log.Contains("[DeviceConnection] Disconnect error: "));
    EXPECT_NO_FATAL_FAILURE(Connect(found.at(0)));
}

TEST_F(ConnectionFlow, RejectedSensorsAreRemovedFromTheSearchResults) {
    SimulatedSensors::RunCommand("devices 3 18 1");
    host.method->devTypes = host.lines;
    host.whiteList.minVlFwVersion = "2.0.0";
    auto found = Search(3);
    ASSERT_EQ(found.size(), 2u) << "the firmware of the second-generation headband is too old";
    EXPECT_TRUE(provider->HasRejectedDevices());
    EXPECT_EQ(found[0].Type, records::EDeviceType::LEVeltra);
    EXPECT_EQ(found[1].SerialNumber, "110125") << "a body sensor reports its serial number only when connected";
    provider->StopScan();
    EXPECT_EQ(provider->FoundedDevicesInfo(), found) << "rejected sensors must not return to the list";
    host.whiteList.minVlFwVersion = "1.0.0";
    EXPECT_EQ(Search(3).size(), 3u);
    EXPECT_FALSE(provider->HasRejectedDevices());
}

TEST_F(ConnectionFlow, StimulatorsAreRemovedFromTheSearchResults) {
    SimulatedSensors::RunCommand("devices 1 1:4");
    host.method->devTypes = host.lines;
    auto found = Search(2);
    ASSERT_EQ(found.size(), 1u);
    EXPECT_EQ(found[0].Name, "Miotra_White");
}

TEST_F(ConnectionFlow, InvalidRulesRejectTheConnectedSensor) {
    auto found = Search();
    ASSERT_NO_FATAL_FAILURE(Connect(found.at(0)));
    EXPECT_TRUE(provider->VerifyDeviceByFwVerAndSn());
    host.whiteList.minFwVersion = "newest";
    EXPECT_FALSE(provider->VerifyDeviceByFwVerAndSn());
}

TEST_F(ConnectionFlow, RejectingTheSavedSensorShowsADialogAndDisconnectsIt) {
    auto found = Search();
    DeviceListManager::SaveDevice(found.at(0));
    host.blockList = {true, {found[0].SerialNumber}};
    StartApplication();
    ASSERT_TRUE(Until([&] { return host.popups == 1; }, 60));
    ASSERT_TRUE(Until([&] { return heard.disconnected == 1 && !provider->SensorNotNull(); }, 10));
}

TEST_F(ConnectionFlow, TurningBluetoothOffEndsTheSearchAndDisconnects) {
    auto& phone = engine::Phone::Get();
    provider->StartScanWithTimeout(100);
    ASSERT_TRUE(Until([&] { return provider->FoundedDevicesInfo().size() == 2; }, 5));
    phone.agreesToRequests = false;
    phone.SetBluetooth(false);
    ASSERT_TRUE(Until([&] { return heard.scans == 1; }, 10));
    phone.SetBluetooth(true);
    ASSERT_TRUE(Until([&] { return provider->restrictions().IsBtExecuteAllowed(); }, 10));

    ASSERT_NO_FATAL_FAILURE(Connect(provider->FoundedDevicesInfo().at(0)));
    phone.SetBluetooth(false);
    ASSERT_TRUE(Until([&] { return !provider->IsConnected(); }, 10));
    engine::LogCapture log;
    Run(15);
    EXPECT_FALSE(provider->SensorNotNull()) << "there must be no attempts to connect while Bluetooth is off";
    const auto entries = log.Entries();
    EXPECT_LE(std::ranges::count_if(entries,
                                    [](auto& each) { return each.text.find("[EnableBluetooth]") != each.text.npos; }),
              3)
        << "the user must not be asked to turn on Bluetooth all the time";
    phone.agreesToRequests = true; // the application asks again every 7 seconds
    ASSERT_TRUE(Until([&] { return provider->IsConnected(); }, 60));
}

TEST_F(ConnectionFlow, SensorReconnectsAfterBluetoothWasOffDuringSetup) {
    auto& phone = engine::Phone::Get();
    phone.agreesToRequests = false;
    auto found = Search();
    for (int round = 0; round < 8; ++round) {
        SCOPED_TRACE("round " + std::to_string(round));
        int ends = 0;
        provider->StartConnecting(found.at(1), true, [&] { ++ends; });
        Run(0.2 + random.NextDouble() * 0.8);
        phone.SetBluetooth(false);
        ASSERT_TRUE(Until([&] { return !provider->restrictions().IsBtExecuteAllowed(); }, 10));
        ASSERT_TRUE(Until([&] { return ends > 0; }, 30));
        Run(2);
        EXPECT_FALSE(provider->IsConnected());
        EXPECT_EQ(ends, 1);
        phone.SetBluetooth(true);
        ASSERT_TRUE(Until([&] { return provider->IsConnected(); }, 60));
        ASSERT_NO_FATAL_FAILURE(Disconnect());
    }
    phone.agreesToRequests = true;
}

} // namespace devices
