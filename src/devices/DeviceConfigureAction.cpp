#include "devices/DeviceConfigureAction.h"

#include "devices/DeviceProvider.h"
#include "devices/MainLog.h"
#include "engine/core/Clock.h"
#include "engine/core/Worker.h"

namespace devices {

using device_sdk::IMiotraNextSensor;
using device_sdk::SensorExternalSwitchInput;
using engine::EnumName;
namespace Log = engine::Log;

DeviceConfigureAction::DeviceConfigureAction(EConfigureType type, DeviceProvider& provider, SensorPtr sensor)
    : configureType(type), deviceProvider(provider), target(std::move(sensor)) {}

DeviceConfigureAction::Ptr DeviceConfigureAction::CreateForVeltra(DeviceProvider& provider, SensorPtr sensor) {
    return Ptr(new DeviceConfigureAction(EConfigureType::VELTRA, provider, std::move(sensor)));
}

DeviceConfigureAction::Ptr DeviceConfigureAction::CreateForMiotra(DeviceProvider& provider, SensorPtr sensor,
                                                                  SensorExternalSwitchInput externalSwitchState,
                                                                  Filters hardwareFilters) {
    Ptr action(new DeviceConfigureAction(EConfigureType::MIOTRA, provider, std::move(sensor)));
    action->neededSwitchInput = externalSwitchState;
    action->neededFilters = std::move(hardwareFilters);
    return action;
}

DeviceConfigureAction::Ptr
DeviceConfigureAction::CreateForMiotraElectrodes(DeviceProvider& provider, SensorPtr sensor,
                                                 SensorExternalSwitchInput externalSwitchState) {
    Ptr action(new DeviceConfigureAction(EConfigureType::MIOTRA_ELECTRODES, provider, std::move(sensor)));
    action->neededSwitchInput = externalSwitchState;
    return action;
}

DeviceConfigureAction::Ptr DeviceConfigureAction::CreateForMiotraFilters(DeviceProvider& provider, SensorPtr sensor,
                                                                         Filters hardwareFilters) {
    Ptr action(new DeviceConfigureAction(EConfigureType::MIOTRA_FILTERS, provider, std::move(sensor)));
    action->neededFilters = std::move(hardwareFilters);
    return action;
}

DeviceConfigureAction::Ptr DeviceConfigureAction::CreateForMiotraStartSignal(DeviceProvider& provider,
                                                                             SensorPtr sensor) {
    return Ptr(new DeviceConfigureAction(EConfigureType::MIOTRA_START_SIGNAL, provider, std::move(sensor)));
}

DeviceConfigureAction::Ptr DeviceConfigureAction::CreateForMiotraStopSignal(DeviceProvider& provider,
                                                                            SensorPtr sensor) {
    return Ptr(new DeviceConfigureAction(EConfigureType::MIOTRA_STOP_SIGNAL, provider, std::move(sensor)));
}

void DeviceConfigureAction::StartCompute(OnResult onResult) {
    if (!target) {
        currentStatus = EStatus::Error;
        return Log::Error("[DeviceConfigureAction][StartCompute] device is null!");
    }
    if (std::exchange(started, true)) {
        Log::Error("[DeviceConfigureAction][StartCompute] already started, need recreate!");
        return Report(std::move(onResult), EResult::Failed);
    }
    needSleeps = SensorUtils::IsSupportedAmpMode(target);
    Log::Info("[DeviceConfigureAction][StartCompute] Allow worker thread sleeps: " + engine::BoolText(needSleeps));
    if (!TryAddSteps()) {
        currentStatus = EStatus::Error;
        return Log::Error("[DeviceConfigureAction][StartCompute] Configuration type not impl!");
    }
    resultCallback = std::move(onResult);
    Log::Info("[DeviceConfigureAction][StartQueueThread] For type: " + EnumName(configureType));
    engine::RunInBackground([self = shared_from_this(), running = deviceProvider.RegisterJob()] { self->RunSteps(); });
}

template <class T>
void DeviceConfigureAction::AddToQueueForSensorWithType(bool (DeviceConfigureAction::*step)(),
                                                        const std::string& text) {
    if (!SensorUtils::IsSensorOf<T>(target))
        return;
    Log::Info("[DeviceConfigureAction][AddToQueueForSensorWithType] " +
              (text.empty() ? "add for " + engine::ShortTypeName(typeid(T)) : text));
    Add(step);
}

void DeviceConfigureAction::Add(bool (DeviceConfigureAction::*step)()) {
    steps.push_back([this, step] { return (this->*step)(); });
}

bool DeviceConfigureAction::TryAddSteps() {
    using Self = DeviceConfigureAction;
    auto stopNextFirst = [&] {
        AddToQueueForSensorWithType<IMiotraNextSensor>(&Self::ExecuteStopSignal, "Add stop signal for setup mtNext");
    };
    switch (configureType) {
    case EConfigureType::VELTRA:
        AddToQueueForSensorWithType<device_sdk::IFourElectrodes>(&Self::SetupVeltraSensor);
        AddToQueueForSensorWithType<device_sdk::IVeltra2Sensor>(&Self::SetupVeltra2Sensor);
        return true;
    case EConfigureType::MIOTRA:
        Add(&Self::CheckFeatureSignal);
        stopNextFirst();
        Add(&Self::SetupConcreteMiotraSensor);
        Add(&Self::SetupBaseMiotraSensor);
        Add(&Self::SetupMiotraElectrodesSource);
        Add(&Self::SetupMiotraFilters);
        return true;
    case EConfigureType::MIOTRA_ELECTRODES:
        stopNextFirst();
        Add(&Self::SetupMiotraElectrodesSource);
        return true;
    case EConfigureType::MIOTRA_FILTERS:
        stopNextFirst();
        Add(&Self::SetupMiotraFilters);
        return true;
    case EConfigureType::MIOTRA_START_SIGNAL:
        Add(&Self::ExecuteStartSignal);
        return true;
    case EConfigureType::MIOTRA_STOP_SIGNAL:
        Add(&Self::ExecuteStopSignal);
        return true;
    default:
        return false;
    }
}

void DeviceConfigureAction::Cancel() {
    std::lock_guard lock(statusLock);
    currentStatus = EStatus::Canceled;
    cancelled.request_stop();
}

bool DeviceConfigureAction::IsNotInProgressOrCreated() const {
    std::lock_guard lock(statusLock);
    return currentStatus != EStatus::NotStarted && currentStatus != EStatus::Started;
}

void DeviceConfigureAction::RunSteps() {
    {
        std::lock_guard lock(statusLock);
        if (currentStatus == EStatus::NotStarted)
            currentStatus = EStatus::Started;
    }
    SleepBetweenSteps();
    if (!WaitUntilUsable())
        return InvokeEndOnMainThread(EStatus::Error);
    for (auto& step : steps) {
        if (CallCancelIfNeed())
            return;
        bool succeeded = InvokeStep(step);
        SleepBetweenSteps();
        if (!WaitUntilUsable())
            return InvokeEndOnMainThread(EStatus::Error);
        if (!succeeded) {
            MainLog::Error("[DeviceConfigureAction][InvokeNext] prev step cause error!");
            return InvokeEndOnMainThread(EStatus::Error);
        }
    }
    if (CallCancelIfNeed())
        return;
    MainLog::Info("[DeviceConfigureAction][InvokeNext] call end, queue length: " + std::to_string(steps.size()));
    InvokeEndOnMainThread(WaitUntilUsable() ? EStatus::Resulted : EStatus::Error);
}

bool DeviceConfigureAction::InvokeStep(const Step& step) {
    try {
        return step();
    } catch (...) {
        MainLog::Exception("[DeviceConfigureAction][InvokeNext] Error (full ex below): ");
        return false;
    }
}

void DeviceConfigureAction::SleepBetweenSteps() {
    if (needSleeps)
        engine::Clock::Get().Sleep(SLEEP_INTERVAL_MS / 1000.0, cancelled.get_token());
}

bool DeviceConfigureAction::CallCancelIfNeed() {
    if (!cancelled.stop_requested())
        return false;
    MainLog::Info("[DeviceConfigureAction][CallCancelIfNeed] call canceled, queue length: " +
                  std::to_string(steps.size()));
    InvokeEndOnMainThread(EStatus::Canceled);
    return true;
}

void DeviceConfigureAction::InvokeEndOnMainThread(EStatus status) {
    {
        std::lock_guard lock(statusLock);
        currentStatus = status;
    }
    auto result = status == EStatus::Resulted   ? EResult::Completed
                  : status == EStatus::Canceled ? EResult::Canceled
                                                : EResult::Failed;
    Report(std::move(resultCallback), result);
}

void DeviceConfigureAction::Report(OnResult onResult, EResult result) {
    engine::Post([onResult = std::move(onResult), result] {
        if (onResult)
            onResult(result);
    });
}

bool DeviceConfigureAction::WaitUntilUsable() {
    WaitSensorReadyForCommand();
    return EnableAndWaitDeviceExecuting();
}

void DeviceConfigureAction::WaitSensorReadyForCommand() {
    for (int attempt = 0; attempt <= DEFAULT_READY_FOR_COMMAND_ATTEMPTS; ++attempt) {
        if (deviceProvider.status().IsReadyForCommand() || cancelled.stop_requested())
            return;
        SleepBetweenSteps();
    }
    MainLog::Error("[DeviceConfigureAction][WaitSensorReadyForCommand] Attempts left and wait failed, ExecCommand may "
                   "cause errors!");
}

bool DeviceConfigureAction::EnableAndWaitDeviceExecuting() {
    auto& restrictions = deviceProvider.restrictions();
    auto attempts = std::make_shared<std::atomic<int>>(DEFAULT_ALLOW_EXECUTE_WAIT_ATTEMPTS);
    int lastRead = *attempts;
    while (!restrictions.IsBtExecuteAllowed() && !cancelled.stop_requested()) {
        if (*attempts == lastRead)
            PostBluetoothStatusUpdate(attempts);
        engine::Clock::Get().Sleep(SLEEP_INTERVAL_MS / 1000.0, cancelled.get_token());
        if (--*attempts < 0)
            break;
        lastRead = *attempts;
    }
    if (restrictions.IsBtExecuteAllowed() || cancelled.stop_requested())
        return true;
    MainLog::Error(
        "[DeviceConfigureAction][EnableAndWaitDeviceExecuting] Attempts left and wait failed, ExecCommand may "
        "cause errors!");
    return false;
}

void DeviceConfigureAction::PostBluetoothStatusUpdate(const std::shared_ptr<std::atomic<int>>& attempts) {
    engine::Post([restrictions = deviceProvider.restrictions().shared_from_this(), attempts] {
        if (!restrictions->isInited())
            return;
        Log::Info("EnableAndWaitDeviceExecuting, executeAllowed: " +
                  engine::BoolText(restrictions->IsBtExecuteAllowed()));
        --*attempts;
        restrictions->UpdateBtStatus(false);
    });
}

} // namespace devices
