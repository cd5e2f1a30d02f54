#include "Bench.h"

#include <atomic>
#include <filesystem>
#include <future>
#include <malloc.h>

namespace synaptasdk2 {

using enum SensorFamily;
using enum SensorState;

TEST_F(SensorTest, ScanKeepsFoundSensorsOfTheGivenFamilies) {
    Scan({SensorLEVeltra, SensorLEVeltra2, SensorLEMiotra}, 2);
    EXPECT_EQ(Found().size(), 2);
    Scan({SensorLEVeltra2}, 1);
    EXPECT_EQ(Found()[0].SensFamily, SensorLEVeltra2);
    EXPECT_FALSE(Found()[0].PairingRequired);

    SdkHandle nothing = createScanner(nullptr, 0, &status);
    ASSERT_TRUE(startScanner(nothing, &status, 1));
    clock.Sleep(2);
    SensorInfo info;
    int32_t count = 1;
    EXPECT_TRUE(sensorsScanner(nothing, &info, &count, &status));
    EXPECT_EQ(count, 0);
    freeScanner(nothing);
}

TEST_F(SensorTest, ScanReportsFoundSensorsRepeatedlyUntilTheyAreLost) {
    std::vector<SensorFamily> families = {SensorLEVeltra};
    scanner = createScanner(families.data(), 1, &status);
    std::pair<std::atomic<int>, std::atomic<int>> reports;
    SdkHandle registration;
    auto count = [](SdkHandle, const SensorInfo*, intptr_t count, void* user) {
        auto& [full, empty] = *static_cast<decltype(reports)*>(user);
        ++(count ? full : empty);
    };
    ASSERT_TRUE(addSensorsCallbackScanner(scanner, count, &registration, &reports, &status));
    ASSERT_TRUE(startScanner(scanner, &status, 1));
    EXPECT_TRUE(Eventually([&] { return reports.first >= 3; }));
    runSimulationCommand("range 0");
    EXPECT_TRUE(Eventually([&] { return reports.second == 1; }));
}

TEST_F(SensorTest, ConnectionStateIsReportedOnceBeforeConnectAndDisconnectReturn) {
    SdkHandle sensor = Make("3"), registration;
    EXPECT_EQ(State(sensor), StateOutOfRange);
    std::vector<SensorState> reported;
    auto note = [](SdkHandle, SensorState state, void* user) {
        static_cast<std::vector<SensorState>*>(user)->push_back(state);
    };
    ASSERT_TRUE(addConnectionStateCallback(sensor, note, &registration, &reported, &status));
    ASSERT_TRUE(connectSensor(sensor, &status));
    EXPECT_EQ(reported, std::vector{StateInRange});
    ASSERT_TRUE(disconnectSensor(sensor, &status));
    EXPECT_EQ(reported, (std::vector{StateInRange, StateOutOfRange}));
}

TEST_F(SensorTest, FailedConnectionsAndSensorsOutOfRangeAreReported) {
    SdkHandle sensor = Make("18"), registration;
    runSimulationCommand("fail 2");
    EXPECT_FALSE(connectSensor(sensor, &status));
    EXPECT_NE(status.Error, 0);
    EXPECT_STRNE(status.ErrorMsg, "");
    EXPECT_FALSE(connectSensor(sensor, &status));
    EXPECT_TRUE(connectSensor(sensor, &status));

    std::atomic<int> lost = 0;
    auto note = [](SdkHandle, SensorState state, void* user) {
        *static_cast<std::atomic<int>*>(user) += state == StateOutOfRange;
    };
    ASSERT_TRUE(addConnectionStateCallback(sensor, note, &registration, &lost, &status));
    runSimulationCommand("range 0");
    EXPECT_TRUE(Eventually([&] { return lost == 1; }));
    EXPECT_EQ(State(sensor), StateOutOfRange);
    EXPECT_FALSE(execCommandSensor(sensor, SensorCommand::CommandStartSignal, &status));
    EXPECT_FALSE(connectSensor(sensor, &status));
    runSimulationCommand("range 1");
    EXPECT_TRUE(connectSensor(sensor, &status));
}

TEST_F(SensorTest, SecondHandleConnectsOnlyAfterTheFirstIsFreed) {
    SdkHandle first = MakeConnected("3");
    auto record = Found()[0];
    record.RSSI = 0;
    SdkHandle second = Make(record);
    EXPECT_FALSE(connectSensor(second, &status));
    freeSensor(first);
    EXPECT_TRUE(connectSensor(second, &status));
}

TEST_F(SensorTest, CallsWithInvalidHandlesFail) {
    SdkHandle stale = MakeConnected("3"), registration = 0;
    freeSensor(stale);
    int onStack;
    for (SdkHandle handle : {SdkHandle(0), stale, scanner, SdkHandle(&onStack)}) {
        int32_t percent;
        EXPECT_FALSE(readBattPowerSensor(handle, &percent, &status));
        EXPECT_FALSE(connectSensor(handle, &status));
        EXPECT_FALSE(status.Success);
        EXPECT_EQ(isSupportedFeatureSensor(handle, SensorFeature::FeatureSignal), 0);
        EXPECT_EQ(getParametersCountSensor(handle), 0);
        auto ignore = [](SdkHandle, int32_t, void*) {};
        EXPECT_FALSE(addBatteryCallback(handle, ignore, &registration, nullptr, &status));
        removeBatteryCallback(handle);
        freeSensor(handle);
    }
    EXPECT_FALSE(startScanner(stale, &status, 1));
}

TEST_F(SensorTest, RemovingACallbackWaitsForItUnlessItRemovesItself) {
    SdkHandle sensor = MakeConnected("3");
    struct Listener {
        SdkHandle registration = 0;
        std::atomic<int> calls = 0;
        std::atomic<bool> inside = false;
        std::atomic<bool> removesItself = false;
    } once, slow;
    once.removesItself = true;
    auto hear = [](SdkHandle, const VeltraSignalData*, int32_t, void* user) {
        auto& self = *static_cast<Listener*>(user);
        ++self.calls;
        if (self.removesItself)
            return removeSignalDataCallbackVeltra(self.registration);
        self.inside = true;
        std::this_thread::sleep_for(std::chrono::milliseconds(50));
        self.inside = false;
    };
    ASSERT_TRUE(addSignalDataCallbackVeltra(sensor, hear, &once.registration, &once, &status));
    ASSERT_TRUE(addSignalDataCallbackVeltra(sensor, hear, &slow.registration, &slow, &status));
    ASSERT_TRUE(execCommandSensor(sensor, SensorCommand::CommandStartSignal, &status));
    ASSERT_TRUE(Eventually([&] { return slow.inside.load(); }));
    removeSignalDataCallbackVeltra(slow.registration);
    EXPECT_FALSE(slow.inside);
    int calls = slow.calls;
    clock.Sleep(1);
    EXPECT_EQ(slow.calls, calls);
    EXPECT_EQ(once.calls, 1);
}

TEST_F(SensorTest, CallbackCanDisconnectAndFreeItsSensor) {
    SdkHandle sensor = Make("3"), registration;
    std::promise<int> percent;
    auto disconnect = [](SdkHandle self, int32_t, void* user) {
        OpStatus status;
        int32_t read = -1;
        readBattPowerSensor(self, &read, &status);
        disconnectSensor(self, &status);
        freeSensor(self);
        static_cast<std::promise<int>*>(user)->set_value(read);
    };
    ASSERT_TRUE(addBatteryCallback(sensor, disconnect, &registration, &percent, &status));
    ASSERT_TRUE(connectSensor(sensor, &status)); // reports the charge once
    auto reported = percent.get_future();
    ASSERT_EQ(reported.wait_for(std::chrono::seconds(10)), std::future_status::ready);
    EXPECT_EQ(reported.get(), 80);
    EXPECT_FALSE(connectSensor(sensor, &status));
}

/// Users can't charge a simulated sensor, so its charge must not fall during a long day.
TEST_F(SensorTest, OnlyCommandsChangeTheCharge) {
    SdkHandle sensor = MakeConnected("3"), registration;
    std::atomic<int> percent = -1;
    auto note = [](SdkHandle, int32_t charge, void* user) { *static_cast<std::atomic<int>*>(user) = charge; };
    ASSERT_TRUE(addBatteryCallback(sensor, note, &registration, &percent, &status));
    clock.Stop();
    clock.Advance(24 * 3600);
    ASSERT_TRUE(runSimulationCommand("battery -5"));
    EXPECT_TRUE(Eventually([&] { return percent == 75; })) << percent << " % after a day";
    removeBatteryCallback(registration);
}

class SensorCycles : public SensorTest {
protected:
    SensorCycles() : SensorTest(500) {}

    static size_t Threads() {
        return std::distance(std::filesystem::directory_iterator("/proc/self/task"),
                             std::filesystem::directory_iterator());
    }
};

TEST_F(SensorCycles, ConnectionsLeakNeitherMemoryNorThreads) {
    Make("3");
    auto record = Found()[0];
    std::atomic<int> records = 0;
    auto cycle = [&] {
        SdkHandle sensor = createSensor(scanner, record, &status), registration;
        auto count = [](SdkHandle, const VeltraSignalData*, int32_t count, void* user) {
            *static_cast<std::atomic<int>*>(user) += count;
        };
        ASSERT_TRUE(addSignalDataCallbackVeltra(sensor, count, &registration, &records, &status));
        ASSERT_TRUE(connectSensor(sensor, &status)) << status.ErrorMsg;
        ASSERT_TRUE(execCommandSensor(sensor, SensorCommand::CommandStartSignal, &status));
        ASSERT_TRUE(disconnectSensor(sensor, &status));
        freeSensor(sensor);
    };
    for (int i = 0; i < 100; ++i)
        cycle();
    size_t threads = Threads(), bytes = mallinfo2().uordblks;
    for (int i = 0; i < 1000; ++i)
        cycle();
    EXPECT_EQ(Threads(), threads);
    EXPECT_LT(mallinfo2().uordblks, bytes + 20'000);
}

} // namespace synaptasdk2
