#include "Simulation.h"

#include "Noise.h"

#include <algorithm>
#include <chrono>
#include <cstring>

namespace synaptasdk2 {

static constexpr int64_t millisecond = 1'000'000;
static constexpr int64_t tick = 10 * millisecond;

static int64_t SystemNow(void*) {
    auto now = std::chrono::steady_clock::now().time_since_epoch();
    return std::chrono::duration_cast<std::chrono::nanoseconds>(now).count();
}

static void SystemWaitUntil(void*, int64_t time) {
    std::this_thread::sleep_for(std::chrono::nanoseconds(time - SystemNow(nullptr)));
}

static constexpr SimulationClock systemClock = {nullptr, SystemNow, SystemWaitUntil};

Simulation& Simulation::Get() {
    static auto* simulation = new Simulation;
    return *simulation;
}

Simulation::Simulation() : clock(systemClock) {
    Reset();
    std::thread([this] { RunClock(); }).detach();
}

void Simulation::Reset() {
    simulationState = {};
    connectAttemptsToFail = 0;
    connectAttemptCount = 0;
    for (auto& device : devices)
        if (device.use_count() == 1)
            device = std::make_shared<Device>(device->model, device->number);
    SetDevices({"3", "18"});
}

SdkHandle Simulation::CreateScanner(std::vector<SensorFamily> families) {
    std::lock_guard lock(mutex);
    SdkHandle id = NewHandle();
    scanners[id].families = std::move(families);
    changed.notify_all();
    return id;
}

void Simulation::FreeScanner(SdkHandle scanner) {
    {
        std::lock_guard lock(mutex);
        scanners.erase(scanner);
    }
    callbacks.RemoveAll(scanner);
}

Simulation::Scanner& Simulation::RequireScanner(SdkHandle scanner) {
    auto found = scanners.find(scanner);
    if (found == scanners.end())
        throw noSuchHandle;
    return found->second;
}

void Simulation::StartScanner(SdkHandle scanner) {
    std::lock_guard lock(mutex);
    Scanner& target = RequireScanner(scanner);
    if (target.scanning)
        return;
    target.scanning = true;
    target.found.clear();
    target.startedAt = target.reportedAt = clock.now(clock.user);
}

void Simulation::StopScanner(SdkHandle scanner) {
    std::lock_guard lock(mutex);
    RequireScanner(scanner).scanning = false;
}

std::vector<SensorInfo> Simulation::InfosOf(const Scanner& scanner) const {
    std::vector<SensorInfo> infos;
    for (auto& device : scanner.found) {
        infos.push_back(device->Info());
        infos.back().PairingRequired = simulationState.needsPairing;
        infos.back().RSSI = int16_t(-58 + 6 * WhiteNoise(device->model.serialNumber, uint64_t(scanner.reportedAt)));
    }
    return infos;
}

std::vector<SensorInfo> Simulation::FoundSensors(SdkHandle scanner) {
    std::lock_guard lock(mutex);
    return InfosOf(RequireScanner(scanner));
}

/// Returns a function that reports the found sensors, or an empty function if there is nothing to report. The scanner
/// finds sensors one at a time. It reports the whole list after each change, and otherwise every second to update the
/// signal strengths.
std::function<void()> Simulation::NextDiscoveryNotification(SdkHandle id, Scanner& scanner, int64_t now) {
    constexpr int64_t eachFind = 300 * millisecond, repeat = 1000 * millisecond;
    if (!scanner.scanning)
        return {};
    auto lost = [&](auto& device) { return !device->present || !simulationState.inRange; };
    bool isListChanged = std::erase_if(scanner.found, lost) > 0;
    for (auto& device : devices) {
        bool wanted = std::ranges::count(scanner.families, device->model.family) && !lost(device);
        bool known = std::ranges::count(scanner.found, device);
        if (!wanted || known || now - scanner.startedAt < eachFind * int64_t(scanner.found.size() + 1))
            continue;
        scanner.found.push_back(device);
        isListChanged = true;
        break;
    }
    if (!isListChanged && (scanner.found.empty() || now - scanner.reportedAt < repeat))
        return {};
    scanner.reportedAt = now;
    return [this, id, infos = InfosOf(scanner)] {
        callbacks.Raise<SensorsCallbackScanner>(id, Topic::SensorsCallbackScanner, infos.data(),
                                                intptr_t(infos.size()));
    };
}

std::shared_ptr<Device> Simulation::RequireDevice(SdkHandle sensor) const {
    auto found = sensors.find(sensor);
    if (found == sensors.end())
        throw noSuchHandle;
    return found->second;
}

std::shared_ptr<Device> Simulation::RequireConnectedDevice(SdkHandle sensor) const {
    auto device = RequireDevice(sensor);
    if (device->owner != sensor)
        throw notConnected;
    return device;
}

SdkHandle Simulation::AddCallback(SdkHandle owner, Topic topic, Callbacks::Function function, void* user) {
    std::lock_guard lock(mutex);
    bool exists = topic == Topic::SensorsCallbackScanner ? scanners.contains(owner) : sensors.contains(owner);
    if (!exists)
        throw noSuchHandle;
    if (!function)
        throw badArgument;
    return callbacks.Add(owner, topic, function, user);
}

SdkHandle Simulation::CreateSensor(SdkHandle scanner, const SensorInfo& info) {
    std::lock_guard lock(mutex);
    RequireScanner(scanner);
    std::string address(info.Address, strnlen(info.Address, sizeof info.Address));
    auto device = std::ranges::find(devices, address, [](auto& each) { return each->address; });
    if (device == devices.end())
        throw noSuchSensor;
    SdkHandle id = NewHandle();
    sensors[id] = *device;
    changed.notify_all();
    return id;
}

void Simulation::FreeSensor(SdkHandle sensor) {
    {
        std::lock_guard lock(mutex);
        auto found = sensors.find(sensor);
        if (found == sensors.end())
            return;
        if (found->second->owner == sensor)
            found->second->Disconnect();
        sensors.erase(found);
    }
    callbacks.RemoveAll(sensor);
}

void Simulation::Connect(SdkHandle sensor) {
    SimulationClock time;
    int64_t end;
    {
        std::lock_guard lock(mutex);
        auto device = RequireDevice(sensor);
        if (device->owner == sensor)
            return;
        if (device->owner)
            throw alreadyInUse;
        time = clock;
        int64_t duration = 200 + int64_t(Hash(simulationState.seed, ++connectAttemptCount) % 600);
        end = time.now(time.user) + duration * millisecond;
        ++clockWaiterCount;
    }
    while (time.now(time.user) < end)
        time.waitUntil(time.user, end);
    {
        std::lock_guard lock(mutex);
        --clockWaiterCount;
        changed.notify_all();
    }
    // Complete the connection on the callback thread, so that the sensor can't be reported as lost before it is
    // reported as connected.
    std::optional<Failure> failure;
    callbacks.Run([&] {
        failure = CompleteConnection(sensor, end);
        if (!failure)
            callbacks.Raise<ConnectionStateCallbackSensor>(sensor, Topic::ConnectionStateCallback,
                                                           SensorState::StateInRange);
    });
    if (failure)
        throw *failure;
}

std::optional<Failure> Simulation::CompleteConnection(SdkHandle sensor, int64_t now) {
    std::lock_guard lock(mutex);
    auto found = sensors.find(sensor);
    if (found == sensors.end())
        return noSuchHandle;
    auto& device = *found->second;
    if (device.owner)
        return alreadyInUse;
    bool fails = connectAttemptsToFail > 0;
    if (fails)
        --connectAttemptsToFail;
    if (fails || !device.present || !simulationState.inRange)
        return connectFailed;
    device.Connect(sensor, now);
    return {};
}

void Simulation::Disconnect(SdkHandle sensor) {
    {
        std::lock_guard lock(mutex);
        auto device = RequireDevice(sensor);
        if (device->owner != sensor)
            return;
        device->Disconnect();
    }
    callbacks.Run([&] {
        callbacks.Raise<ConnectionStateCallbackSensor>(sensor, Topic::ConnectionStateCallback,
                                                       SensorState::StateOutOfRange);
    });
}

SensorState Simulation::State(SdkHandle sensor) {
    return With(sensor, [&](Device& device) {
        return device.owner == sensor ? SensorState::StateInRange : SensorState::StateOutOfRange;
    });
}

void Simulation::Execute(SdkHandle sensor, SensorCommand command) {
    std::lock_guard lock(mutex);
    auto device = RequireConnectedDevice(sensor);
    auto before = device->ampMode;
    device->Execute(command, clock.now(clock.user), simulationState);
    if (device->ampMode == before || !device->model.HasAmpMode())
        return;
    callbacks.Post([this, sensor, mode = device->ampMode] {
        callbacks.Raise<AmpModeCallbackSensor>(sensor, Topic::AmpModeCallback, mode);
    });
}

SdkHandle Simulation::NewPhotoStimulatorHandle(SdkHandle amplifier) {
    std::lock_guard lock(mutex);
    auto found = std::ranges::find_if(
        devices, [](auto& device) { return device->model.IsPhotoStimulator() && device->present; });
    if (!RequireDevice(amplifier)->model.IsClinicalAmplifier() || found == devices.end())
        return 0;
    SdkHandle id = NewHandle();
    sensors[id] = *found;
    return id;
}

void Simulation::AttachPhotoStimulator(SdkHandle amplifier, SdkHandle stimulator) {
    std::lock_guard lock(mutex);
    auto device = RequireConnectedDevice(amplifier);
    auto attached = stimulator ? RequireDevice(stimulator) : nullptr;
    if (!device->model.IsClinicalAmplifier() || (attached && !attached->model.IsPhotoStimulator()))
        throw notSupported;
    device->photoStimulator = attached;
}

/// Updates all scanners and sensors on each clock tick. Has its own thread, so that callbacks can still run while a
/// test has stopped the clock.
void Simulation::RunClock() {
    std::unique_lock lock(mutex);
    while (true) {
        changed.wait(lock, [&] { return !scanners.empty() || !sensors.empty(); });
        auto time = clock;
        ++clockWaiterCount;
        lock.unlock();
        time.waitUntil(time.user, time.now(time.user) + tick);
        callbacks.Run([&] { SendDueNotifications(); });
        lock.lock();
        --clockWaiterCount;
        changed.notify_all();
    }
}

void Simulation::SendDueNotifications() {
    int64_t now;
    {
        std::lock_guard lock(mutex);
        now = clock.now(clock.user);
    }
    while (auto notification = NextNotification(now))
        notification();
}

std::function<void()> Simulation::NextNotification(int64_t now) {
    std::lock_guard lock(mutex);
    for (auto& [id, scanner] : scanners)
        if (auto notification = NextDiscoveryNotification(id, scanner, now))
            return notification;
    for (auto& device : devices)
        if (auto notification = device->NextNotification(now, simulationState, callbacks))
            return notification;
    return {};
}

bool Simulation::SetClock(const SimulationClock* replacement) {
    std::unique_lock lock(mutex);
    if (!scanners.empty() || !sensors.empty())
        return false;
    changed.wait(lock, [&] { return clockWaiterCount == 0; });
    clock = replacement ? *replacement : systemClock;
    return true;
}

} // namespace synaptasdk2
