#include "devices/simulation/FakeScanner.h"

#include "devices/simulation/FakeExceptions.h"
#include "devices/simulation/FakeSensorBase.h"
#include "devices/simulation/FakeSensorSettingsUtils.h"
#include "devices/simulation/FakeSynaptaSDKInstance.h"

#include <algorithm>

namespace devices::simulation {

using device_sdk::SensorFamily;
using device_sdk::SensorInfo;

std::vector<SensorInfo> FakeScanner::Sensors() const {
    std::lock_guard lock(mutex);
    return sensorInfos;
}

void FakeScanner::Dispose() {
    scanEnabled = false;
    FakeSynaptaSDKInstance::RemoveFakeObject(*this);
}

void FakeScanner::SetSensorFilter(const Families& sensFilter) {
    std::lock_guard lock(mutex);
    wantedFamilies = sensFilter;
}

void FakeScanner::FilterAndSetFoundedSensors(const Families& types, bool invokeFoundIfStarted) {
    Families kept;
    {
        std::lock_guard lock(mutex);
        std::ranges::copy_if(types, std::back_inserter(kept),
                             [&](SensorFamily family) { return std::ranges::count(wantedFamilies, family) > 0; });
    }
    SetFoundedSensors(kept, invokeFoundIfStarted);
}

void FakeScanner::SetFoundedSensors(const Families& types, bool invokeFoundIfStarted) {
    InitSensorInfos(types);
    if (!types.empty() && invokeFoundIfStarted && scanEnabled)
        sensorsChanged(shared_from_this(), Sensors());
}

void FakeScanner::InitSensorInfos(const Families& types) {
    std::vector<SensorInfo> infos;
    for (auto family : types) {
        auto add = [&](EFakeVeltraType vl, EFakeVeltra2SorelType vl2, EakeVeltraBlackType vlb) {
            infos.push_back(GetSensorInfoWithFamilyConds(family, vl, vl2, vlb));
        };
        if (family == SensorFamily::SensorUnknown)
            continue;
        if (family == SensorFamily::SensorLEVeltra)
            add(EFakeVeltraType::Sorel, EFakeVeltra2SorelType::Sorel4, EakeVeltraBlackType::Normal);
        if (family == SensorFamily::SensorLEVeltraBlack)
            add(EFakeVeltraType::Normal, EFakeVeltra2SorelType::Sorel4, EakeVeltraBlackType::VLB2);
        if (family == SensorFamily::SensorLEVeltraSorel)
            add(EFakeVeltraType::Normal, EFakeVeltra2SorelType::Sorel8, EakeVeltraBlackType::Normal);
        add(EFakeVeltraType::Normal, EFakeVeltra2SorelType::Sorel4, EakeVeltraBlackType::Normal);
    }
    std::lock_guard lock(mutex);
    sensorInfos = std::move(infos);
}

SensorInfo FakeScanner::GetSensorInfoWithFamilyConds(SensorFamily family, EFakeVeltraType vlType,
                                                     EFakeVeltra2SorelType vl2SorelType, EakeVeltraBlackType vlbType) {
    auto info = FakeSensorSettingsUtils::GetSensorInfo(family, {vlType, vl2SorelType, vlbType});
    if (family == SensorFamily::SensorLEMiotra || family == SensorFamily::SensorLEPinnet)
        info.SerialNumber.clear();
    AddConnectContextIfNeed(info);
    return info;
}

void FakeScanner::AddConnectContextIfNeed(const SensorInfo& info) {
    auto context = FakeSensorSettingsUtils::GetDefaultSensorConnectContext(info);
    std::lock_guard lock(contextMutex);
    fakeSensorConnectContexts.emplace(info.Address, context);
}

FakeSensorConnectContext FakeScanner::Pair(const SensorInfo& sensorInfo) {
    std::lock_guard lock(contextMutex);
    auto& context = fakeSensorConnectContexts.at(sensorInfo.Address);
    if (!sensorInfo.PairingRequired || context.isCanPair)
        return context;
    --context.neededConnectFailCount;
    context.isCanPair = context.neededConnectFailCount < 0;
    throw FakeSensorNotImplException("PairingRequired");
}

std::shared_ptr<device_sdk::ISensor> FakeScanner::CreateSensor(const SensorInfo& sensorInfo) {
    return FakeSynaptaSDKInstance::CreateSensor(sensorInfo, Pair(sensorInfo));
}

} // namespace devices::simulation
