#pragma once

#include "device_sdk/IScanner.h"
#include "devices/simulation/FakeObjectBase.h"
#include "devices/simulation/FakeSensorConnectContext.h"

#include <atomic>
#include <map>
#include <mutex>

namespace devices::simulation {

/// Simulates the search for sensors. FakeSynaptaSDKController::SetScannerFoundResult() sets which sensors are found.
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
    /// Creates the simulated sensor for a search result. Throws if no scanner has ever found a sensor with this
    /// address, or if pairing fails.
    std::shared_ptr<device_sdk::ISensor> CreateSensor(const device_sdk::SensorInfo& sensorInfo) override;
    void Dispose() override;

    void SetSensorFilter(const Families& sensFilter);
    /// Simulates finding sensors of the families in `types`, except those that the sensor filter excludes.
    void FilterAndSetFoundedSensors(const Families& types, bool invokeFoundIfStarted);
    void SetFoundedSensors(const Families& types, bool invokeFoundIfStarted);
    void InitSensorInfos(const Families& types);
    static device_sdk::SensorInfo GetSensorInfoWithFamilyConds(device_sdk::SensorFamily family, EFakeVeltraType vlType,
                                                               EFakeVeltra2SorelType vl2SorelType,
                                                               EakeVeltraBlackType vlbType);
    /// Stores the model variant of a simulated sensor, and whether pairing with it fails at first. Does nothing if they
    /// are already stored for the sensor's address.
    static void AddConnectContextIfNeed(const device_sdk::SensorInfo& info);

private:
    static FakeSensorConnectContext Pair(const device_sdk::SensorInfo& sensorInfo);

    static inline std::mutex contextMutex;
    static inline std::map<std::string, FakeSensorConnectContext> fakeSensorConnectContexts;

    device_sdk::SensorsChanged sensorsChanged;
    std::atomic<bool> scanEnabled = false;
    mutable std::mutex mutex; ///< guards wantedFamilies and sensorInfos
    Families wantedFamilies;
    std::vector<device_sdk::SensorInfo> sensorInfos;
};

} // namespace devices::simulation
