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

/// What holds for all simulated sensors at once: the user, and how the sensor sits.
struct Situation {
    uint64_t seed = 1;
    std::optional<double> relax, focus, tension; ///< steered; the mood or the script otherwise
    std::optional<Mood> mood; ///< of someone who is simulated live
    bool touchesByDefault = true;
    std::map<EEGChannelId, bool> contact; ///< electrodes steered one by one; Unknown is the body sensor's
    std::map<EEGChannelId, double> resistance; ///< ohm, steered
    bool inRange = true;
    bool needsPairing = false;

    bool Touches(EEGChannelId electrode) const {
        auto found = contact.find(electrode);
        return found == contact.end() ? touchesByDefault : found->second;
    }
};

/// One simulated sensor. Not safe for several threads: the simulation guards it.
class Device {
public:
    Device(const Model& model, int number);

    SensorInfo Info() const;

    void Connect(SdkHandle handle, int64_t now);
    void Disconnect();
    void Execute(SensorCommand command, int64_t now, const Situation& situation);
    /// Starts from the present sample of every stream that runs.
    void Disturb(ArtifactKind kind);
    void SetSamplingFrequency(SensorSamplingFrequency frequency);

    /// The next thing to tell that is due, if any: packets, and what has changed by itself.
    std::function<void()> Next(int64_t now, const Situation& situation, Callbacks& callbacks);

    int BatteryPercent() const;
    int BatteryMillivolt() const;
    Levels CurrentLevels(int64_t now, const Situation& situation) const;

    const Model& model;
    const int number; ///< among its kind
    bool present = false;
    SdkHandle owner = 0; ///< the handle that is connected
    std::string name;
    std::string address;
    std::string serialNumber;
    double battery = 80; ///< percent
    SensorAmpMode ampMode = SensorAmpMode::Idle;
    MiotraElectrodeState electrodeState = MiotraElectrodeState::ElStDetached;
    std::map<SensorParameter, int> settings;
    std::vector<SensorFilter> filters;
    std::vector<MiotraNextChCfg> channelSetup = {MiotraNextChCfg::ChCfgUnknown};
    MiotraSignalType signalType = MiotraSignalType::EEG;
    Veltra2AmplifierParamNative amplifier = {};
    uint8_t marker = 0; ///< for the next sample

    // Of a body sensor.

    MiotraMotionCounterParam motionCounter = {250, 2};
    uint32_t motions = 0;
    bool isMotionCalibrated = false;
    MuscleStimulator muscleStimulator;
    MiotraStimulatorMAState StimulatorState() const { return muscleStimulator.State(Seconds(now)); }

    // Of a clinical amplifier.

    VantorAmplifierParamNative clinicalAmplifier = {};
    uint32_t surveyId = 0;
    FileStore files;
    VantorFSStatus FileStatus() const;
    void StreamFile(const std::string& name, uint32_t count, uint32_t offset);

    // Of a photo-stimulator, and of the amplifier that one is attached to.

    std::shared_ptr<Device> photoStimulator;
    PhotoStimulation& Flashes(); ///< a Failure when there are none
    SensorStimulMode stimulMode = SensorStimulMode::StimulModeStopped;
    SensorStimulSyncState stimulSyncState = SensorStimulSyncState::StimulSyncNormal;

private:
    enum Kind { Signal, Resist, Motion, Pulse, Breath, Angle, Envelope, KindCount };

    struct Stream {
        bool on = false;
        int64_t start = 0;
        uint32_t sent = 0; ///< samples
        int rate = 1;
        uint32_t packet = 1; ///< samples told at once
        uint64_t seed = 1;
        std::vector<Artifact> artifacts;
        std::map<EEGChannelId, uint32_t> contactFrom; ///< first sample since the electrode touches
    };

    /// A stored file on its way to whoever reads it.
    struct FileStream {
        std::vector<uint8_t> data;
        uint32_t offset = 0; ///< of its first byte in the file
        uint32_t sent = 0;
        int64_t start = 0;
    };

    struct StreamCommand;
    static const StreamCommand* FindStreamCommand(SensorCommand command);

    static double Seconds(int64_t time) { return double(time) * 1e-9; }
    static double Seconds(const Stream& stream, uint32_t sample) {
        return Seconds(stream.start) + double(sample) / stream.rate;
    }
    void Start(Kind kind, uint64_t seed);
    void StopStreams();
    void ExecuteOther(SensorCommand command);
    SensorAmpMode CurrentAmpMode() const;
    Levels LevelsAt(const Stream& stream, uint32_t sample, const Situation& situation) const;

    // News and packets: what there is to tell, or nothing.

    using News = std::function<void()>;
    News BatteryNews(Callbacks& callbacks);
    News ElectrodeNews(const Situation& situation, Callbacks& callbacks);
    News StimulNews(Callbacks& callbacks);
    News FileNews(Callbacks& callbacks);
    News NextPacket(Kind kind, const Situation& situation, Callbacks& callbacks);
    News SignalPacket(const Stream& stream, const Situation& situation, Callbacks& callbacks) const;
    News ClinicalPacket(Stream& stream, const Situation& situation, Callbacks& callbacks);
    News MusclePacket(const Stream& stream, const Situation& situation, Callbacks& callbacks) const;
    News ResistPacket(Stream& stream, const Situation& situation, Callbacks& callbacks) const;
    News MotionPacket(const Stream& stream, Callbacks& callbacks);
    News AnglePacket(const Stream& stream, Callbacks& callbacks) const;
    News PulsePacket(const Stream& stream, Callbacks& callbacks) const;
    News BreathPacket(const Stream& stream, const Situation& situation, Callbacks& callbacks) const;
    News EnvelopePacket(const Stream& stream, const Situation& situation, Callbacks& callbacks) const;

    double Sample(const Stream& stream, size_t channel, uint32_t sample, const Levels& levels,
                  const Situation& situation) const;
    double ClinicalSample(const Stream& stream, size_t channel, uint32_t sample, const Levels& levels,
                          const Situation& situation) const;
    std::vector<double> Resistances(Stream& stream, const Situation& situation) const;
    void Measure(AmplifierInstant& instant, Stream& stream, const Situation& situation) const;
    Arm ArmAt(const Stream& stream, uint32_t sample) const;
    void CountMotion(const Accelerometer& acceleration);

    std::array<Stream, KindCount> streams;
    bool measuresBoth = false; ///< the signal comes with resistances
    bool isPoweredDown = false;
    int64_t now = 0; ///< when it was last looked at
    int64_t connectedAt = 0;
    int64_t drainedAt = 0;
    int reportedBattery = -1;
    double restAngle = 0; ///< of the arm, from which turns are told
    int movedSamples = 0; ///< in a row
    std::optional<FileStream> fileStream;
    PhotoStimulation flashes;
};

} // namespace synaptasdk2
