#include "devices/simulation/FakeSynaptaSDKInstance.h"

#include "devices/simulation/FakeExceptions.h"
#include "devices/simulation/FakeHeadbandSensor.h"
#include "devices/simulation/FakeMiotraNextSensor.h"
#include "devices/simulation/FakeMiotraSensor.h"
#include "devices/simulation/FakeScanner.h"
#include "devices/simulation/FakeSensorSettingsUtils.h"
#include "devices/simulation/FakeVeltra2Sensor.h"
#include "devices/simulation/FakeVeltraSorelSensor.h"
#include "engine/core/Clock.h"
#include "engine/core/EnumNames.h"
#include "engine/core/MainQueue.h"
#include "engine/core/Worker.h"

#include <algorithm>
#include <map>
#include <mutex>

namespace devices::simulation {

using device_sdk::SensorFamily;
using device_sdk::SensorInfo;
using engine::Guid;

struct FakeSynaptaSDKInstance::Registry {
    std::mutex mutex;
    std::map<Guid, std::shared_ptr<FakeObjectBase>> fakeObjects;
    std::vector<std::shared_ptr<FakeSensorBase>> fakeSensorChannels;
    engine::WorkerThread update;

    std::vector<std::shared_ptr<FakeObjectBase>> Snapshot() {
        std::lock_guard lock(mutex);
        std::vector<std::shared_ptr<FakeObjectBase>> objects;
        for (auto& [id, object] : fakeObjects)
            objects.push_back(object);
        return objects;
    }
};

FakeSynaptaSDKInstance::Registry& FakeSynaptaSDKInstance::Get() {
    static auto* registry = new Registry;
    return *registry;
}

void FakeSynaptaSDKInstance::StartUpdate() {
    Get().update = engine::WorkerThread("fake sensors", [](std::stop_token stop) {
        while (engine::Clock::Get().Sleep(updateDelayMs / 1000.0, stop))
            UpdateAllFakeObjects();
    });
}

void FakeSynaptaSDKInstance::UpdateAllFakeObjects() {
    for (auto& object : Get().Snapshot())
        object->Update();
}

void FakeSynaptaSDKInstance::DeinitAll() {
    Get().update.Stop();
    for (auto& object : Get().Snapshot())
        object->Deinit();
    std::lock_guard lock(Get().mutex);
    Get().fakeObjects.clear();
    Get().fakeSensorChannels.clear();
}

std::shared_ptr<FakeScanner> FakeSynaptaSDKInstance::CreateScanner(const std::vector<SensorFamily>& sensFilter) {
    auto scanner = std::make_shared<FakeScanner>(Guid::New(), sensFilter);
    std::lock_guard lock(Get().mutex);
    Get().fakeObjects[scanner->Id] = scanner;
    return scanner;
}

static std::shared_ptr<FakeSensorBase> Build(SensorInfo info, const FakeSensorConnectContext& connectContext) {
    auto id = Guid::New();
    auto withSerialNumber = [&] {
        info.SerialNumber = FakeSensorSettingsUtils::GetSensorInfo(info.SensFamily).SerialNumber;
        return info;
    };
    switch (info.SensFamily) {
    case SensorFamily::SensorLEMiotra:
    case SensorFamily::SensorLEPinnet:
        return FakeSensorBase::Create<FakeMiotraSensor>(id, withSerialNumber());
    case SensorFamily::SensorLEMiotraNext:
        return FakeSensorBase::Create<FakeMiotraNextSensor>(id, withSerialNumber());
    case SensorFamily::SensorLEVeltra:
        if (connectContext.vlType == EFakeVeltraType::Sorel)
            return FakeSensorBase::Create<FakeVeltraSorelSensor>(id, info);
        return FakeSensorBase::Create<FakeVeltraSensor>(id, info);
    case SensorFamily::SensorLEVeltraBlack:
        return FakeSensorBase::Create<FakeVeltraBlackSensor>(id, info);
    case SensorFamily::SensorLEHeadband:
        return FakeSensorBase::Create<FakeHeadbandSensor>(id, info);
    case SensorFamily::SensorLEVeltra2:
    case SensorFamily::SensorLEVeltraPro:
    case SensorFamily::SensorLEVeltraSorel:
        return FakeSensorBase::Create<FakeVeltra2Sensor>(id, info);
    default:
        throw FakeSensorNotImplException("Create FakeSensor is not supported for SensFamily '" +
                                         engine::EnumName(info.SensFamily) + "'");
    }
}

std::shared_ptr<FakeSensorBase> FakeSynaptaSDKInstance::CreateSensor(SensorInfo info,
                                                                     const FakeSensorConnectContext& connectContext) {
    auto sensor = Build(std::move(info), connectContext);
    std::lock_guard lock(Get().mutex);
    Get().fakeObjects[sensor->Id] = sensor;
    Get().fakeSensorChannels.push_back(sensor);
    return sensor;
}

void FakeSynaptaSDKInstance::RemoveFakeObject(const FakeObjectBase& fakeObj) {
    auto id = fakeObj.Id;
    std::vector<std::shared_ptr<void>> removed; // destroyed after the lock is released
    std::lock_guard lock(Get().mutex);
    auto& objects = Get().fakeObjects;
    if (auto found = objects.find(id); found != objects.end()) {
        removed.push_back(found->second);
        objects.erase(found);
    }
    std::erase_if(Get().fakeSensorChannels, [&](auto& sensor) { return sensor->Id == id; });
}

int FakeSynaptaSDKInstance::FindSensorChannelIndex(const FakeSensorBase& sensor) {
    std::lock_guard lock(Get().mutex);
    auto& channels = Get().fakeSensorChannels;
    auto found = std::ranges::find_if(channels, [&](auto& each) { return each->Id == sensor.Id; });
    return found == channels.end() ? -1 : int(found - channels.begin());
}

bool FakeSynaptaSDKInstance::HasSensorAtChannel(int channelId) {
    std::lock_guard lock(Get().mutex);
    return channelId >= 0 && channelId < int(Get().fakeSensorChannels.size());
}

std::shared_ptr<FakeSensorBase> FakeSynaptaSDKInstance::GetSensorAtChannel(int channelId) {
    std::lock_guard lock(Get().mutex);
    auto& channels = Get().fakeSensorChannels;
    if (channelId < 0 || channelId >= int(channels.size()))
        throw FakeSynaptaSDKException("No fake sensors for channel " + std::to_string(channelId));
    return channels[size_t(channelId)];
}

void FakeSynaptaSDKInstance::StartTaskIfDelay(std::function<void()> act, int delayMs) {
    if (delayMs <= 0)
        return RunInMain(std::move(act));
    RunAsync([act = std::move(act), delayMs]() mutable {
        engine::Clock::Get().Sleep(delayMs / 1000.0);
        RunInMain(std::move(act));
    });
}

void FakeSynaptaSDKInstance::RunAsync(std::function<void()> act) {
    engine::RunInBackground(std::move(act));
}

void FakeSynaptaSDKInstance::RunInMain(std::function<void()> act) {
    engine::Post(std::move(act));
}

} // namespace devices::simulation
