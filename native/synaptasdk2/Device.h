#pragma once

#include "Callbacks.h"
#include "FileStore.h"
#include "Model.h"
#include "Mood.h"
#include "MuscleStimulator.h"
#include "Person.h"
#include "PhotoStimulation.h"
#include "RawSignal.h"

#include <array>
#include <functional>
#include <memory>
#include <optional>
#include <string>

namespace synaptasdk2 {

/// State that all simulated sensors share: the user's activity, the contact of the electrodes, and whether the sensors
/// are in range.
struct SimulationState {
    uint64_t seed = 1;
    /// Levels of the user's activity, 0..1, that were set with Simulation::RunCommand(). If a level is empty, it is
    /// computed from `mood`. If `mood` is empty too, the level follows a built-in sequence, in which the user slowly
    /// learns to relax or to tense a muscle.
    std::optional<double> relax, focus, tension;
    std::optional<Mood> mood; ///< the user's simulated mood, or empty to use a built-in sequence of moods
    bool hasContactByDefault = true;
    /// Contact states that were set with Simulation::RunCommand(). EEGChIdUnknown stands for the electrodes of the body
    /// sensor.
    std::map<EEGChannelId, bool> contact;
    std::map<EEGChannelId, double> resistance; ///< ohms; set with Simulation::RunCommand()
    bool inRange = true;
    bool needsPairing = false;

    bool HasContact(EEGChannelId electrode) const {
        auto found = contact.find(electrode);
        return found == contact.end() ? hasContactByDefault : found->second;
    }
};

/// A simulated sensor. This class isn't thread-safe, so Simulation locks a mutex for each access.
class Device {
public:
    Device(const Model& model, int number);

    SensorInfo Info() const;

    void Connect(SdkHandle handle, int64_t now);
    void Disconnect();
    void Execute(SensorCommand command, int64_t now, const SimulationState& simulationState);
    /// Adds an artifact to all running streams, starting at their current sample.
    void AddArtifact(ArtifactKind kind);
    void SetSamplingFrequency(SensorSamplingFrequency frequency);
    void StopStreams();

    /// Returns a function that reports the next event or packet that is due, or an empty function if there is none.
    std::function<void()> NextNotification(int64_t now, const SimulationState& simulationState, Callbacks& callbacks);

    int BatteryPercent() const;
    int BatteryMillivolt() const;
    Levels CurrentUserActivity(int64_t now, const SimulationState& simulationState) const;

    const Model& model;
    const int number; ///< index among the devices of this model
    bool present = false;
    SdkHandle owner = 0; ///< handle of the current connection, or 0
    std::string name;
    std::string address;
    std::string serialNumber;
    /// Charge in percent. Never falls by itself, because users can't charge a simulated sensor.
    double battery = 80;
    SensorAmpMode ampMode = SensorAmpMode::Idle;
    MiotraElectrodeState electrodeState = MiotraElectrodeState::ElStDetached;
    std::map<SensorParameter, int> settings;
    std::vector<SensorFilter> filters;
    std::vector<MiotraNextChCfg> channelSetup = {MiotraNextChCfg::ChCfgUnknown};
    MiotraSignalType signalType = MiotraSignalType::EEG;
    Veltra2AmplifierParamNative amplifierParams = {}; ///< only used by second-generation headbands
    uint8_t marker = 0; ///< set by pingOrnaly(); sent with the next signal sample, then reset to 0

    // Settings and state of body sensors.

    MiotraMotionCounterParam motionCounterParam = {250, 2};
    uint32_t detectedMovementCount = 0;
    bool isMotionCalibrated = false;
    MuscleStimulator muscleStimulator;
    MiotraStimulatorMAState StimulatorState() const { return muscleStimulator.State(Seconds(now)); }

    // Settings and state of clinical amplifiers.

    VantorAmplifierParamNative clinicalAmplifierParams = {};
    uint32_t surveyId = 0;
    FileStore files;
    VantorFSStatus FileSystemStatus() const;
    void StreamFile(const std::string& name, uint32_t count, uint32_t offset);

    // State of photo-stimulators, and of clinical amplifiers with an attached photo-stimulator.

    std::shared_ptr<Device> photoStimulator;
    PhotoStimulation& CurrentPhotoStimulation(); ///< throws a Failure if no photo-stimulator is attached
    SensorStimulMode stimulMode = SensorStimulMode::StimulModeStopped;
    SensorStimulSyncState stimulSyncState = SensorStimulSyncState::StimulSyncNormal;

private:
    enum StreamKind { Signal, Resist, Motion, Pulse, Breath, Angle, Envelope, StreamKindCount };

    struct Stream {
        bool on = false;
        int64_t start = 0;
        uint32_t sent = 0; ///< number of samples sent
        int rate = 1;
        uint32_t samplesPerPacket = 1;
        uint64_t seed = 1;
        std::vector<Artifact> artifacts;
        /// Maps each electrode to the index of the sample at which its current contact with the skin began.
        std::map<EEGChannelId, uint32_t> contactStartSamples;
    };

    /// A stored file that is being sent.
    struct FileStream {
        std::vector<uint8_t> data;
        uint32_t offset = 0; ///< position in the file at which `data` starts
        uint32_t sent = 0;
        int64_t start = 0;
    };

    struct StreamCommand;
    static const StreamCommand* FindStreamCommand(SensorCommand command);

    static double Seconds(int64_t time) { return double(time) * 1e-9; }
    static double Seconds(const Stream& stream, uint32_t sample) {
        return Seconds(stream.start) + double(sample) / stream.rate;
    }
    void StartStream(StreamKind kind, uint64_t seed);
    void ExecuteNonStreamCommand(SensorCommand command);
    SensorAmpMode CurrentAmpMode() const;
    Levels LevelsAt(const Stream& stream, uint32_t sample, const SimulationState& simulationState) const;

    // A notification reports an event or packet when it is called. These functions return an empty one if there is
    // nothing to report.

    using Notification = std::function<void()>;
    Notification NextBatteryNotification(Callbacks& callbacks);
    Notification NextElectrodeNotification(const SimulationState& simulationState, Callbacks& callbacks);
    Notification NextPhotoStimulationNotification(Callbacks& callbacks);
    Notification NextFileNotification(Callbacks& callbacks);
    Notification MakeNextPacket(StreamKind kind, const SimulationState& simulationState, Callbacks& callbacks);
    Notification MakeHeadbandSignalPacket(const Stream& stream, const SimulationState& simulationState,
                                          Callbacks& callbacks) const;
    Notification MakeClinicalPacket(Stream& stream, const SimulationState& simulationState, Callbacks& callbacks);
    Notification MakeMusclePacket(const Stream& stream, const SimulationState& simulationState,
                                  Callbacks& callbacks) const;
    Notification MakeResistPacket(Stream& stream, const SimulationState& simulationState, Callbacks& callbacks) const;
    Notification MakeMotionPacket(const Stream& stream, Callbacks& callbacks);
    Notification MakeAnglePacket(const Stream& stream, Callbacks& callbacks) const;
    Notification MakePulsePacket(const Stream& stream, Callbacks& callbacks) const;
    Notification MakeBreathPacket(const Stream& stream, const SimulationState& simulationState,
                                  Callbacks& callbacks) const;
    Notification MakeEnvelopePacket(const Stream& stream, const SimulationState& simulationState,
                                    Callbacks& callbacks) const;

    double Sample(const Stream& stream, size_t channel, uint32_t sample, const Levels& levels,
                  const SimulationState& simulationState) const;
    double ClinicalSample(const Stream& stream, size_t channel, uint32_t sample, const Levels& levels,
                          const SimulationState& simulationState) const;
    std::vector<double> MeasureChannelResistances(Stream& stream, const SimulationState& simulationState) const;
    void MeasureAllResistances(AmplifierReading& reading, Stream& stream, const SimulationState& simulationState) const;
    Arm ArmMotionAt(const Stream& stream, uint32_t sample) const;
    void CountMovement(const Accelerometer& acceleration);

    std::array<Stream, StreamKindCount> streams;
    bool signalIncludesResistances = false;
    bool isPoweredDown = false;
    int64_t now = 0; ///< time of the last update in nanoseconds
    int64_t connectedAt = 0;
    int reportedBatteryPercent = -1;
    /// Angle of the user's arm, in radians, at which the sensor on the arm reports a rotation of 0.
    double zeroAngle = 0;
    int movingSampleCount = 0; ///< number of consecutive samples with strong movement
    std::optional<FileStream> fileStream;
    PhotoStimulation photoStimulation;
};

} // namespace synaptasdk2
