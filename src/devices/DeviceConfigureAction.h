#pragma once

#include "devices/SensorUtils.h"

#include <atomic>
#include <mutex>
#include <stop_token>

namespace devices {

class DeviceProvider;

/// A job that writes settings to a sensor in several steps, on a worker thread.
class DeviceConfigureAction : public std::enable_shared_from_this<DeviceConfigureAction> {
public:
    static constexpr int SLEEP_INTERVAL_MS = 75;
    static constexpr int DEFAULT_READY_FOR_COMMAND_ATTEMPTS = 15;
    static constexpr int DEFAULT_ALLOW_EXECUTE_WAIT_ATTEMPTS = 3;

    enum class EResult { Completed = 0, Failed = 1, Canceled = 2 };
    BOOST_DESCRIBE_NESTED_ENUM(EResult, Completed, Failed, Canceled)
    enum class EStatus { NotStarted = 0, Started = 1, Resulted = 2, Canceled = 3, Error = 4 };
    BOOST_DESCRIBE_NESTED_ENUM(EStatus, NotStarted, Started, Resulted, Canceled, Error)
    enum class EConfigureType {
        NONE = 0,
        VELTRA = 1,
        MIOTRA = 2,
        MIOTRA_ELECTRODES = 3,
        MIOTRA_FILTERS = 4,
        MIOTRA_START_SIGNAL = 5,
        MIOTRA_STOP_SIGNAL = 6,
    };
    BOOST_DESCRIBE_NESTED_ENUM(EConfigureType, NONE, VELTRA, MIOTRA, MIOTRA_ELECTRODES, MIOTRA_FILTERS,
                               MIOTRA_START_SIGNAL, MIOTRA_STOP_SIGNAL)

    using Ptr = std::shared_ptr<DeviceConfigureAction>;
    using Filters = std::vector<device_sdk::SensorFilter>;
    using OnResult = std::function<void(EResult)>;

    static Ptr CreateForVeltra(DeviceProvider& provider, SensorPtr sensor);
    static Ptr CreateForMiotra(DeviceProvider& provider, SensorPtr sensor,
                               device_sdk::SensorExternalSwitchInput externalSwitchState, Filters hardwareFilters);
    static Ptr CreateForMiotraElectrodes(DeviceProvider& provider, SensorPtr sensor,
                                         device_sdk::SensorExternalSwitchInput externalSwitchState);
    static Ptr CreateForMiotraFilters(DeviceProvider& provider, SensorPtr sensor, Filters hardwareFilters);
    static Ptr CreateForMiotraStartSignal(DeviceProvider& provider, SensorPtr sensor);
    static Ptr CreateForMiotraStopSignal(DeviceProvider& provider, SensorPtr sensor);

    /// Runs the action, and then calls `onResult` on the main thread. If there is no sensor, logs an error and never
    /// calls `onResult`. An action can run only once: further calls report Failed, and don't affect the first run.
    void StartCompute(OnResult onResult);
    void Cancel(); ///< cancels the action before its next step
    bool IsNotInProgressOrCreated() const;

private:
    using Step = std::function<bool()>;

    DeviceConfigureAction(EConfigureType type, DeviceProvider& provider, SensorPtr sensor);

    bool TryAddSteps();
    void Add(bool (DeviceConfigureAction::*step)());
    template <class T>
    void AddToQueueForSensorWithType(bool (DeviceConfigureAction::*step)(), const std::string& text = {});

    // These functions run on the worker thread.

    void RunSteps();
    bool InvokeStep(const Step& step);
    /// Waits until the sensor accepts commands and Bluetooth is available, with a timeout for each. Returns false if
    /// Bluetooth is still not available. After Cancel(), returns true at once.
    bool WaitUntilUsable();
    void WaitSensorReadyForCommand();
    bool EnableAndWaitDeviceExecuting();
    void PostBluetoothStatusUpdate(const std::shared_ptr<std::atomic<int>>& attempts);
    bool CallCancelIfNeed();
    void InvokeEndOnMainThread(EStatus status);
    static void Report(OnResult onResult, EResult result);
    void SleepBetweenSteps();

    template <class T>
    T* CheckSensorType();
    bool CheckFeatureSignal();
    bool ExecuteStartSignal();
    bool ExecuteStopSignal();
    bool SetupConcreteMiotraSensor();
    void ConfigNormalMiotra(device_sdk::IMiotraSensor& sensor);
    bool SetupBaseMiotraSensor();
    bool SetupMiotraElectrodesSource();
    bool SetupMiotraFilters();
    bool SetupVeltraSensor();
    bool SetupVeltra2Sensor();

    const EConfigureType configureType;
    DeviceProvider& deviceProvider; ///< outlives the worker thread, because its Deinit() waits for the thread
    const SensorPtr target;
    device_sdk::SensorExternalSwitchInput neededSwitchInput = device_sdk::SensorExternalSwitchInput::ExtSwInUnknown;
    Filters neededFilters;
    bool needSleeps = true;
    std::vector<Step> steps;
    OnResult resultCallback;

    mutable std::mutex statusLock;
    EStatus currentStatus = EStatus::NotStarted;
    bool started = false;
    std::stop_source cancelled;
};

} // namespace devices
