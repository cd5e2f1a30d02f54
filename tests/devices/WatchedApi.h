#pragma once

#include "device_sdk/SDKApi.h"
#include "device_sdk/SDKApiFactory.h"
#include "engine/core/Clock.h"
#include "engine/core/MainQueue.h"

#include <atomic>

namespace devices {

/// The sensor library, with a count of the slow calls that are made on the main thread. There must be none.
class WatchedApi : public device_sdk::SDKApi {
public:
    using SdkHandle = device_sdk::SdkHandle;
    using OpStatus = device_sdk::OpStatus;

    std::atomic<int> callsOnMainThread = 0;
    std::atomic<int> connections = 0;
    std::atomic<int> disconnectsToFail = 0;
    std::atomic<int> connectionsInVain = 0; ///< how many connections succeed without a sensor
    std::atomic<int> secondsToConnect = 0; ///< added to the time that the library needs
    std::atomic<bool> holdsSetUp = false; ///< blocks the set-up of second-generation sensors in range
    std::atomic<bool> setUpBegan = false;

    /// Replaces the library on the first call.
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
        setUpBegan = true;
        auto state = device_sdk::SensorState::StateInRange;
        while (holdsSetUp && state == device_sdk::SensorState::StateInRange && ReadStateSensor(sensor, state, status))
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
