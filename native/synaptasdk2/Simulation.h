#pragma once

#include "Callbacks.h"
#include "Device.h"
#include "Failure.h"
#include "synaptasdk2_control.h"

#include <memory>
#include <mutex>

namespace synaptasdk2 {

/// Implements the C interface of the sensor library with simulated sensors. Owns the sensors and the clock.
class Simulation {
public:
    /// Returns the only instance. It is never destroyed, because its threads run until the process ends.
    static Simulation& Get();

    Callbacks callbacks;

    SdkHandle CreateScanner(std::vector<SensorFamily> families);
    void FreeScanner(SdkHandle scanner);
    void StartScanner(SdkHandle scanner);
    void StopScanner(SdkHandle scanner);
    std::vector<SensorInfo> FoundSensors(SdkHandle scanner);

    SdkHandle CreateSensor(SdkHandle scanner, const SensorInfo& info);
    void FreeSensor(SdkHandle sensor);
    void Connect(SdkHandle sensor);
    void Disconnect(SdkHandle sensor);
    void Execute(SdkHandle sensor, SensorCommand command);
    SensorState State(SdkHandle sensor);
    /// Returns a new handle to a photo-stimulator that can be attached to the amplifier, or 0 if there is none.
    SdkHandle NewPhotoStimulatorHandle(SdkHandle amplifier);
    /// Attaches a photo-stimulator to an amplifier. If `stimulator` is 0, detaches the current one.
    void AttachPhotoStimulator(SdkHandle amplifier, SdkHandle stimulator);

    /// Calls `work` with the sensor while the simulation is locked. Throws a Failure if the handle is unknown.
    template <class Work>
    auto With(SdkHandle sensor, Work work) {
        std::lock_guard lock(mutex);
        return work(*RequireDevice(sensor));
    }
    /// Like With(), but also throws if the sensor isn't connected.
    template <class Work>
    auto WithConnected(SdkHandle sensor, Work work) {
        std::lock_guard lock(mutex);
        return work(*RequireConnectedDevice(sensor));
    }
    SdkHandle AddCallback(SdkHandle owner, Topic topic, Callbacks::Function function, void* user);

    bool RunCommand(const std::string& line);
    double Read(const std::string& name);
    bool SetClock(const SimulationClock* replacement);

private:
    struct Scanner {
        std::vector<SensorFamily> families;
        std::vector<std::shared_ptr<Device>> found;
        bool scanning = false;
        int64_t startedAt = 0;
        int64_t reportedAt = 0;
    };

    Simulation();
    void Reset();
    std::shared_ptr<Device> RequireDevice(SdkHandle sensor) const;
    std::shared_ptr<Device> RequireConnectedDevice(SdkHandle sensor) const;
    /// Returns nullopt if the connection succeeds, otherwise the reason for the failure.
    std::optional<Failure> CompleteConnection(SdkHandle sensor, int64_t now);
    Scanner& RequireScanner(SdkHandle scanner);
    std::vector<SensorInfo> InfosOf(const Scanner& scanner) const;

    void RunClock();
    void SendDueNotifications();
    std::function<void()> NextNotification(int64_t now);
    std::function<void()> NextDiscoveryNotification(SdkHandle id, Scanner& scanner, int64_t now);

    void ResumeScriptedLevels();
    void SetMood(const Mood& mood);
    bool SetMoodEffort(const std::string& text);
    bool SetResistance(const std::string& electrode, const std::string& text);
    bool SetValue(const std::string& word, const std::string& text);
    bool SetContact(const std::string& electrode, const std::string& text);
    bool SetDevices(const std::vector<std::string>& words);
    void AddArtifact(ArtifactKind kind);
    double ReadWhileLocked(const std::string& name) const;
    std::shared_ptr<Device> CurrentDevice() const;

    std::mutex mutex;
    std::condition_variable changed;
    std::map<SdkHandle, Scanner> scanners;
    std::map<SdkHandle, std::shared_ptr<Device>> sensors;
    std::vector<std::shared_ptr<Device>> devices; ///< also contains removed devices; their `present` is false
    SimulationState simulationState;
    int connectAttemptsToFail = 0;
    uint64_t connectAttemptCount = 0;
    SimulationClock clock;
    int clockWaiterCount = 0;
};

} // namespace synaptasdk2
