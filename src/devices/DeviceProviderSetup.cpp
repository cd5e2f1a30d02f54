#include "devices/DeviceProvider.h"
#include "engine/core/Format.h"
#include "engine/core/Log.h"

#include <algorithm>

// The part of DeviceProvider that sets up sensors and selects the mains filter.
namespace devices {

using device_sdk::IMiotraSensorBase;
using device_sdk::SensorExternalSwitchInput;
using device_sdk::SensorFilter;
using engine::EnumName;
using records::EDeviceSignalFilterType;
using records::EGameDeviceType;
using EResult = DeviceConfigureAction::EResult;
namespace Log = engine::Log;

bool DeviceProvider::CheckConfiguratorBusy(const DeviceConfigureAction::Ptr& actor) {
    return actor && !actor->IsNotInProgressOrCreated();
}

void DeviceProvider::CancelIfRunning(const DeviceConfigureAction::Ptr& slot, const std::string& sender) {
    if (!CheckConfiguratorBusy(slot))
        return;
    Log::Error("[DeviceProvider][" + sender + "] configurator in progress!");
    slot->Cancel();
}

/// Starts an action, and stores it in `slot` until it ends, so that it can be cancelled. When it ends, `slot` may
/// already contain a newer action, which is kept.
void DeviceProvider::StartAction(DeviceConfigureAction::Ptr& slot, DeviceConfigureAction::Ptr action,
                                 std::function<void(EResult)> onResult) {
    slot = action;
    action->StartCompute(
        [&slot, own = std::weak_ptr(action), lifetime = Lifetime(), onResult = std::move(onResult)](EResult result) {
            if (lifetime.expired())
                return;
            if (slot == own.lock())
                slot = nullptr;
            if (onResult)
                onResult(result);
        });
}

void DeviceProvider::StartSetupDevice(const SensorPtr& sensor, OnConfigured onResult) {
    auto line =
        sensor ? SensorUtils::GetEDeviceSelectionFromDevType(sensor->SensFamily()) : EGameDeviceType::NotSelected;
    CheckSignalStartedLogs(sensor, "SetupDevice");
    CancelIfRunning(setupDeviceAction, "SetupDevice");
    if (line == EGameDeviceType::Miotra)
        StartAction(setupDeviceAction,
                    DeviceConfigureAction::CreateForMiotra(*this, sensor, GetNeededMiotraElectrodesSource(),
                                                           GetMiotraFilters(sensor)),
                    std::move(onResult));
    else if (line == EGameDeviceType::Veltra)
        StartAction(setupDeviceAction, DeviceConfigureAction::CreateForVeltra(*this, sensor), std::move(onResult));
    else
        Log::Error("[DeviceProvider][SetupDevice] Not impl for devGroupType " + EnumName(line));
}

void DeviceProvider::SetMiotraElectrodesSource(const SensorPtr& sensor, SensorExternalSwitchInput value,
                                               OnConfigured onDone) {
    CheckSignalStartedLogs(sensor, "SetMiotraElectrodesSource");
    CancelIfRunning(setupElectrodesAction, "SetMiotraElectrodesSource");
    StartAction(setupElectrodesAction, DeviceConfigureAction::CreateForMiotraElectrodes(*this, sensor, value),
                std::move(onDone));
}

void DeviceProvider::CancelSetupActions() {
    for (auto* slot : {&setupDeviceAction, &setupElectrodesAction, &setupFiltersAction}) {
        if (*slot)
            (*slot)->Cancel();
        *slot = nullptr;
    }
}

std::shared_ptr<void> DeviceProvider::RegisterJob() {
    ++*runningJobCount;
    return {runningJobCount.get(), [jobs = runningJobCount](void*) {
                --*jobs;
                jobs->notify_all();
            }};
}

void DeviceProvider::WaitForJobs() {
    while (int running = *runningJobCount)
        runningJobCount->wait(running);
}

SensorExternalSwitchInput DeviceProvider::GetExtSwitchInput(int devConfigurateId) {
    return devConfigurateId == 1 ? SensorExternalSwitchInput::ExtSwInElectrodes : SensorExternalSwitchInput::ExtSwInUSB;
}

SensorExternalSwitchInput DeviceProvider::GetNeededMiotraElectrodesSource() const {
    auto method = session.ActiveMethodology();
    return GetExtSwitchInput(method ? method->devConfigureId : 0);
}

void DeviceProvider::SetSignalFilter(EDeviceSignalFilterType type) {
    if (signalFilterType.exchange(type) == type)
        return;
    auto sensor = currentSensor();
    if (SensorUtils::IsSensorOf<IMiotraSensorBase>(sensor) && SensorUtils::CheckSensorInRange(sensor)) {
        auto filters = GetMiotraFilters(sensor);
        CancelIfRunning(setupFiltersAction, "SetSignalFilter");
        StartAction(setupFiltersAction, DeviceConfigureAction::CreateForMiotraFilters(*this, sensor, filters),
                    [](EResult result) {
                        Log::Info("[DeviceProvider][SetSignalFilter] result for hardware: " + EnumName(result));
                    });
    }
    parts.channels->UpdateProgramSignalFilterType(false);
}

DeviceConfigureAction::Filters DeviceProvider::GetMiotraFilters(const SensorPtr& sensor) {
    DeviceConfigureAction::Filters filters;
    AddFilterIfCan(SensorUtils::ConvertSensor<IMiotraSensorBase>(sensor), filters,
                   SensorFilter::FilterHPFBwhLvl1CutoffFreq1Hz);
    for (auto filter : filters)
        Log::Info("[DeviceProvider][GetMiotraFilters] Add hardware filter " + EnumName(filter));
    return filters;
}

void DeviceProvider::AddFilterIfCan(const IMiotraSensorBase& sensor, DeviceConfigureAction::Filters& filters,
                                    SensorFilter filter) {
    if (sensor.IsSupportedFilter(filter))
        return filters.push_back(filter);
    Log::Info("[DeviceProvider][AddFilterIfCan] Hardware filter " + EnumName(filter) +
              " is not supported and will be removed");
}

EDeviceSignalFilterType DeviceProvider::GetProgramSignalFilterType() const {
    return IsCurrentSensorNeedProgramFilter() ? signalFilterType.load() : EDeviceSignalFilterType::NONE;
}

bool DeviceProvider::IsCurrentSensorNeedProgramFilter() const {
    auto sensor = currentSensor();
    if (!SensorUtils::CheckSensorInRange(sensor)) {
        Log::Error("[DeviceProvider][IsCurrentSensorNeedProgramFilter] Sensor is not connected");
        return false;
    }
    auto* body = dynamic_cast<IMiotraSensorBase*>(sensor.get());
    if (!body) {
        Log::Info(engine::Format("[DeviceProvider][IsCurrentSensorNeedProgramFilter] Sensor {0} is not {1} (use only "
                                 "program filters), return true",
                                 EnumName(sensor->SensFamily()), "IMiotraSensorBase"));
        return true;
    }
    EDeviceSignalFilterType type = signalFilterType;
    if (type == EDeviceSignalFilterType::NONE) {
        Log::Info(engine::Format(
            "[DeviceProvider][IsCurrentSensorNeedProgramFilter] EDeviceSignalFilterType {0} is not supported",
            EnumName(type)));
        return false;
    }
    auto needed = type == EDeviceSignalFilterType::BS_HZ50 ? SensorFilter::FilterBSFBwhLvl2CutoffFreq45_55Hz
                                                           : SensorFilter::FilterBSFBwhLvl2CutoffFreq55_65Hz;
    return std::ranges::count(body->HardwareFilters(), needed) == 0;
}

} // namespace devices
