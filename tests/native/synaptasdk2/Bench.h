#pragma once

#include "engine/core/Eventually.h"
#include "synaptasdk2_control.h"

#include <atomic>
#include <chrono>
#include <cmath>
#include <cstring>
#include <functional>
#include <gtest/gtest.h>
#include <numbers>
#include <string>
#include <thread>
#include <vector>

namespace synaptasdk2 {

/// A clock that runs several times faster than the system's clock. It can also be stopped and advanced manually.
class FastClock {
public:
    explicit FastClock(int speed) : speed(speed) {
        SimulationClock clock = {this, Now, WaitUntil};
        EXPECT_TRUE(setSimulationClock(&clock));
    }
    ~FastClock() {
        // Restores the system's clock. This fails while a sensor exists. A running callback may keep its sensor alive
        // for a moment, so retry.
        EXPECT_TRUE(Eventually([] { return setSimulationClock(nullptr); }));
    }

    void Sleep(double seconds) {
        int64_t end = Now(this) + int64_t(seconds * 1e9);
        while (Now(this) < end)
            WaitUntil(this, end);
    }

    void Stop() { stoppedAt = Now(this); }
    void Advance(double seconds) { stoppedAt += int64_t(seconds * 1e9); }

private:
    static int64_t Now(void* user) {
        auto& self = *static_cast<FastClock*>(user);
        if (int64_t time = self.stoppedAt)
            return time;
        return std::chrono::steady_clock::now().time_since_epoch().count() * self.speed;
    }
    static void WaitUntil(void* user, int64_t time) {
        auto& self = *static_cast<FastClock*>(user);
        auto real = self.stoppedAt ? 100'000 : (time - Now(user)) / self.speed;
        std::this_thread::sleep_for(std::chrono::nanoseconds(real));
    }

    int speed;
    std::atomic<int64_t> stoppedAt = 0;
};

/// Returns the amplitude of one frequency in the signal.
inline double Strength(const std::vector<double>& signal, double frequency, double rate) {
    double real = 0, imaginary = 0;
    for (size_t i = 0; i < signal.size(); ++i) {
        double angle = 2 * std::numbers::pi * frequency * double(i) / rate;
        real += signal[i] * std::cos(angle);
        imaginary += signal[i] * std::sin(angle);
    }
    return 2 * std::hypot(real, imaginary) / double(signal.size());
}

/// Fixture for tests of a scanner and the sensors that it finds. Its clock runs faster than real time.
class SensorTest : public testing::Test {
protected:
    explicit SensorTest(int speed = 20) : clock(speed) { runSimulationCommand("reset"); }
    ~SensorTest() override {
        for (SdkHandle sensor : sensors)
            freeSensor(sensor);
        freeScanner(scanner);
        runSimulationCommand("reset");
    }

    void Scan(std::vector<SensorFamily> families, size_t expected) {
        freeScanner(scanner);
        scanner = createScanner(families.data(), int32_t(families.size()), &status);
        ASSERT_TRUE(startScanner(scanner, &status, 1));
        ASSERT_TRUE(Eventually([&] { return Found().size() == expected; }));
        ASSERT_TRUE(stopScanner(scanner, &status));
    }

    std::vector<SensorInfo> Found() {
        std::vector<SensorInfo> infos(64);
        int32_t count = 64;
        EXPECT_TRUE(sensorsScanner(scanner, infos.data(), &count, &status));
        infos.resize(count);
        return infos;
    }

    /// Simulates a single sensor of the type `device`, scans for it, and returns its handle without connecting to it.
    SdkHandle Make(const std::string& device) {
        EXPECT_TRUE(runSimulationCommand(("devices " + device).c_str()));
        Scan({SensorFamily(std::stoi(device))}, 1);
        auto found = Found();
        return found.size() == 1 ? Make(found[0]) : 0;
    }
    SdkHandle Make(const SensorInfo& info) { return sensors.emplace_back(createSensor(scanner, info, &status)); }

    SdkHandle MakeConnected(const std::string& device) {
        SdkHandle sensor = Make(device);
        EXPECT_TRUE(connectSensor(sensor, &status)) << status.ErrorMsg;
        return sensor;
    }

    SensorState State(SdkHandle sensor) {
        SensorState state = SensorState::StateOutOfRange;
        EXPECT_TRUE(readStateSensor(sensor, &state, &status));
        return state;
    }

    FastClock clock;
    OpStatus status = {};
    SdkHandle scanner = 0;
    std::vector<SdkHandle> sensors;
};

} // namespace synaptasdk2
