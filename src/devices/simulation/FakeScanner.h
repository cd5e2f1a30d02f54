#pragma once

#include "device_sdk/IScanner.h"
#include "devices/simulation/FakeObjectBase.h"
#include "devices/simulation/FakeSensorConnectContext.h"

#include <atomic>
#include <map>
#include <mutex>

namespace devices::simulation {

/// A simulated scanner. It finds the sensors that a developer has set.
class FakeScanner final : public FakeObjectBase,
                          public device_sdk::IScanner,
                          public std::enable_shared_from_this<FakeScanner> {
public:
    using Families = std::vector<device_sdk::SensorFamily>;

    FakeScanner(engine::Guid id, Families sensFilter) : FakeObjectBase(id), wantedFamilies(std::move(sensFilter)) {}

    void Update() override {}
    void Deinit() override { Dispose(); }
    std::vector<device_sdk::SensorInfo> Sensors() const override;
    device_sdk::SensorsChanged& EventSensorsChanged() override { return sensorsChanged; }
    void Start() override { scanEnabled = true; }
    void Stop() override { scanEnabled = false; }
    /// Creates a found sensor. Throws if no scanner has ever found this address, or if pairing fails.
    std::shared_ptr<device_sdk::ISensor> CreateSensor(const device_sdk::SensorInfo& sensorInfo) override;
    void Dispose() override;

    void SetSensorFilter(const Families& sensFilter);
    /// Makes the scanner find sensors of `types`. Skips families that this scanner doesn't search for.
    void FilterAndSetFoundedSensors(const Families& types, bool invokeFoundIfStarted);
    void SetFoundedSensors(const Families& types, bool invokeFoundIfStarted);
    void InitSensorInfos(const Families& types);
    static device_sdk::SensorInfo GetSensorInfoWithFamilyConds(device_sdk::SensorFamily family, EFakeVeltraType vlType,
                                                               EFakeVeltra2SorelType vl2SorelType,
                                                               EakeVeltraBlackType vlbType);
    /// Stores how a device behaves when it is connected. The behaviour applies until the process ends.
    static void AddConnectContextIfNeed(const device_sdk::SensorInfo& info);

private:
    static FakeSensorConnectContext Pair(const device_sdk::SensorInfo& sensorInfo);

    static inline std::mutex contextMutex;
    static inline std::map<std::string, FakeSensorConnectContext> fakeSensorConnectContexts;

    device_sdk::SensorsChanged sensorsChanged;
    std::atomic<bool> scanEnabled = false;
    mutable std::mutex mutex; ///< guards the next two fields
    Families wantedFamilies;
    std::vector<device_sdk::SensorInfo> sensorInfos;
};

} // namespace devices::simulation
