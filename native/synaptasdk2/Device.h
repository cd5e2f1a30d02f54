#pragma once

#include "Callbacks.h"
#include "Model.h"
#include "Mood.h"
#include "Person.h"

#include <array>
#include <functional>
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
    void SetSamplingFrequency(SensorSamplingFrequency frequency, int64_t now);

    /// The next thing to tell that is due, if any: packets, and what has changed by itself.
    std::function<void()> Next(int64_t now, const Situation& situation, Callbacks& callbacks);

    int BatteryPercent() const;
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

private:
    enum Kind { Signal, Resist, Motion, Pulse };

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

    void Start(Kind kind, int64_t now, uint64_t seed);
    std::function<void()> NextPacket(Kind kind, const Situation& situation, Callbacks& callbacks);
    std::function<void()> SignalPacket(const Stream& stream, const Situation& situation, Callbacks& callbacks) const;
    std::function<void()> MusclePacket(const Stream& stream, const Situation& situation, Callbacks& callbacks) const;
    std::function<void()> ResistPacket(Stream& stream, const Situation& situation, Callbacks& callbacks) const;
    std::function<void()> MotionPacket(const Stream& stream, Callbacks& callbacks) const;
    std::function<void()> PulsePacket(const Stream& stream, Callbacks& callbacks) const;
    double Sample(const Stream& stream, size_t channel, uint32_t sample, const Levels& levels,
                  const Situation& situation) const;
    std::function<void()> BatteryNews(int64_t now, Callbacks& callbacks);
    std::function<void()> ElectrodeNews(const Situation& situation, Callbacks& callbacks);
    Levels LevelsAt(const Stream& stream, uint32_t sample, const Situation& situation) const;

    std::array<Stream, 4> streams;
    int64_t connectedAt = 0;
    int64_t drainedAt = 0;
    int reportedBattery = -1;
};

} // namespace synaptasdk2
