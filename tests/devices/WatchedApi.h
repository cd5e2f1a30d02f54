#pragma once

#include "device_sdk/SDKApi.h"
#include "device_sdk/SDKApiFactory.h"
#include "engine/core/Clock.h"
#include "engine/core/MainQueue.h"

#include <atomic>

namespace devices {

/// Wraps the sensor library. Counts the blocking calls that are made on the main thread, so that tests can check that
/// there are none. Can also delay calls and make them fail.
class WatchedApi : public device_sdk::SDKApi {
public:
    using SdkHandle = device_sdk::SdkHandle;
    using OpStatus = device_sdk::OpStatus;

    std::atomic<int> callsOnMainThread = 0;
    std::atomic<int> connections = 0;
    std::atomic<int> disconnectsToFail = 0;
    /// Number of upcoming ConnectSensor() calls that report success without connecting the sensor.
    std::atomic<int> connectionsInVain = 0;
    std::atomic<int> secondsToConnect = 0; ///< seconds added to the time that the library needs to connect
    /// While true, blocks the setup of second-generation sensors that are in range.
    std::atomic<bool> blocksSetup = false;
    std::atomic<bool> setupBegan = false;

    /// Returns the only instance. The first call installs it in place of the sensor library.
    static WatchedApi& Get() {
        static auto* api = [] {
            auto* made = new WatchedApi;
            device_sdk::SDKApiFactory::Replace(made);
            return made;
        }();
        return *api;
    }

    uint8_t ConnectSensor(SdkHandle sensor, OpStatus& status) override {
        callsOnMainThread += engine::IsMainThread();
        ++connections;
        engine::Clock::Get().Sleep(secondsToConnect);
        if (connectionsInVain > 0 && connectionsInVain-- > 0)
            return status.Success = true;
        return SDKApi::ConnectSensor(sensor, status);
    }
    uint8_t WriteAmplifierParamVeltra2(SdkHandle sensor, device_sdk::Veltra2AmplifierParamNative amplifier,
                                       OpStatus& status) override {
        setupBegan = true;
        auto state = device_sdk::SensorState::StateInRange;
        while (blocksSetup && state == device_sdk::SensorState::StateInRange && ReadStateSensor(sensor, state, status))
            engine::Clock::Get().Sleep(0.01);
        return SDKApi::WriteAmplifierParamVeltra2(sensor, amplifier, status);
    }
    uint8_t DisconnectSensor(SdkHandle sensor, OpStatus& status) override {
        callsOnMainThread += engine::IsMainThread();
        if (disconnectsToFail > 0 && disconnectsToFail-- > 0)
            return status.Success = false;
        return SDKApi::DisconnectSensor(sensor, status);
    }
    void FreeSensor(SdkHandle sensor) override {
        callsOnMainThread += sensor && engine::IsMainThread();
        SDKApi::FreeSensor(sensor);
    }
    void FreeScanner(SdkHandle scanner) override {
        callsOnMainThread += scanner && engine::IsMainThread();
        SDKApi::FreeScanner(scanner);
    }

private:
    WatchedApi() : SDKApi(device_sdk::SDKApiFactory::LibraryName(engine::Platform::Type())) {}
};

} // namespace devices
