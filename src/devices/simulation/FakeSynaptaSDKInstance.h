#pragma once

#include "device_sdk/SDKRecords.h"
#include "devices/simulation/FakeObjectBase.h"
#include "devices/simulation/FakeSensorConnectContext.h"

#include <functional>
#include <memory>
#include <vector>

namespace devices::simulation {

class FakeScanner;
class FakeSensorBase;

/// Owns all simulated scanners and sensors, and runs their delayed tasks. Can be used on any thread.
class FakeSynaptaSDKInstance {
public:
    static void Init() { StartUpdate(); }
    static void StartUpdate(); ///< calls Update() of all objects every half second, until DeinitAll() is called
    static void UpdateAllFakeObjects();
    static void DeinitAll();

    static std::shared_ptr<FakeScanner> CreateScanner(const std::vector<device_sdk::SensorFamily>& sensFilter);
    static std::shared_ptr<FakeSensorBase> CreateSensor(device_sdk::SensorInfo info,
                                                        const FakeSensorConnectContext& connectContext);
    static void RemoveFakeObject(const FakeObjectBase& fakeObj);

    // A sensor's channel is its index among the existing sensors, in the order of their creation.

    static int FindSensorChannelIndex(const FakeSensorBase& sensor); ///< returns -1 if the sensor isn't found
    static bool HasSensorAtChannel(int channelId);
    static std::shared_ptr<FakeSensorBase> GetSensorAtChannel(int channelId);

    /// Runs `act` on the main thread after `delayMs`.
    static void StartTaskIfDelay(std::function<void()> act, int delayMs);
    static void RunAsync(std::function<void()> act);
    static void RunInMain(std::function<void()> act);

private:
    struct Registry;
    static Registry& Get();
    static constexpr int updateDelayMs = 500;
};

} // namespace devices::simulation
