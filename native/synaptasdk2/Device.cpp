#include "Device.h"

#include "Failure.h"

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <utility>

namespace synaptasdk2 {

static constexpr int64_t second = 1'000'000'000;

static int SamplingFrequencyToHertz(int frequency) {
    constexpr int rates[] = {10, 20, 100, 125, 250, 500, 1000};
    if (frequency < 0 || size_t(frequency) >= std::size(rates))
        throw badArgument;
    return rates[frequency];
}

Device::Device(const Model& model, int number)
    : model(model), number(number), name(model.name), settings(model.settings) {
    char text[32];
    std::snprintf(text, sizeof text, "D4:5E:%02X:%02X:00:%02X", int(model.family), model.number, number + 1);
    address = text;
    serialNumber = std::to_string(model.serialNumber + number);
    if (model.IsSecondGenerationHeadband())
        for (size_t channel = 0; channel < model.electrodes.size(); ++channel) {
            amplifierParams.ChSignalMode[channel] = Veltra2ChannelMode::ChModeNormal;
            amplifierParams.ChResistUse[channel] = 1;
            amplifierParams.ChGain[channel] = SensorGain::SensorGain6;
        }
    amplifierParams.Current = GenCurrent::GenCurr6nA;
    clinicalAmplifierParams = {1, SensorSamplingFrequency::FrequencyHz250, EEGRefMode::RefHeadTop, {}, {}};
    std::ranges::fill(clinicalAmplifierParams.ChannelMode, EEGChannelMode::EEGChModeSignalResist);
    std::ranges::fill(clinicalAmplifierParams.ChannelGain, SensorGain::SensorGain6);
}

SensorInfo Device::Info() const {
    SensorInfo info = {};
    info.SensFamily = model.family;
    info.SensModel = model.number;
    std::snprintf(info.Name, sizeof info.Name, "%s", name.c_str());
    std::snprintf(info.Address, sizeof info.Address, "%s", address.c_str());
    if (!model.IsBodySensor())
        std::snprintf(info.SerialNumber, sizeof info.SerialNumber, "%s", serialNumber.c_str());
    return info;
}

void Device::Connect(SdkHandle handle, int64_t time) {
    owner = handle;
    now = connectedAt = time;
    reportedBatteryPercent = -1;
}

void Device::Disconnect() {
    owner = 0;
    StopStreams();
    isPoweredDown = false;
    ampMode = SensorAmpMode::Idle;
    electrodeState = MiotraElectrodeState::ElStDetached;
    muscleStimulator.Stop();
    muscleStimulator.DisableAssistance();
    photoStimulator = nullptr;
    fileStream = {};
    files.recordingFileName.clear();
}

struct Device::StreamCommand {
    SensorCommand start;
    SensorCommand stop;
    StreamKind kind;
};

const Device::StreamCommand* Device::FindStreamCommand(SensorCommand command) {
    using enum SensorCommand;
    static constexpr StreamCommand commands[] = {
        {CommandStartSignal, CommandStopSignal, Signal},
        {CommandStartSignalAndResist, CommandStopSignalAndResist, Signal},
        {CommandStartResist, CommandStopResist, Resist},
        {CommandStartMEMS, CommandStopMEMS, Motion},
        {CommandStartAngle, CommandStopAngle, Angle},
        {CommandStartFPG, CommandStopFPG, Pulse},
        {CommandStartRespiration, CommandStopRespiration, Breath},
        {CommandStartEnvelope, CommandStopEnvelope, Envelope},
    };
    auto* found =
        std::ranges::find_if(commands, [&](auto& each) { return each.start == command || each.stop == command; });
    return found == std::end(commands) ? nullptr : found;
}

void Device::Execute(SensorCommand command, int64_t time, const SimulationState& simulationState) {
    if (!std::ranges::count(model.commands, command))
        throw notSupported;
    now = time;
    isPoweredDown = false;
    auto* stream = FindStreamCommand(command);
    if (!stream) {
        ExecuteNonStreamCommand(command);
    } else if (command == stream->stop) {
        streams[stream->kind].on = false;
    } else {
        if (stream->kind == Signal)
            signalIncludesResistances = command == SensorCommand::CommandStartSignalAndResist;
        StartStream(stream->kind, simulationState.seed);
    }
    ampMode = CurrentAmpMode();
}

void Device::ExecuteNonStreamCommand(SensorCommand command) {
    using enum SensorCommand;
    switch (command) {
    case CommandIdle:
        return StopStreams();
    case CommandPowerDown:
        isPoweredDown = true;
        return StopStreams();
    case CommandCalibrateMEMS:
        isMotionCalibrated = true;
        return;
    case CommandResetQuaternion:
        zeroAngle = Arm::At(Seconds(now - connectedAt)).angle;
        return;
    case CommandResetMotionCounter:
        detectedMovementCount = 0;
        return;
    case CommandStartCurrentStimulation:
        return muscleStimulator.Start(Seconds(now));
    case CommandStopCurrentStimulation:
        return muscleStimulator.Stop();
    case CommandEnableMotionAssistant:
        return muscleStimulator.EnableAssistance();
    case CommandDisableMotionAssistant:
        return muscleStimulator.DisableAssistance();
    case CommandPhotoStimEnable:
        return CurrentPhotoStimulation().Synchronize(Seconds(now));
    case CommandPhotoStimDisable:
        return CurrentPhotoStimulation().Desynchronize();
    case CommandStartPhotoStimulation:
        return CurrentPhotoStimulation().Start(Seconds(now));
    case CommandStopPhotoStimulation:
        return CurrentPhotoStimulation().Stop();
    case CommandFileSystemEnable:
    case CommandFileSystemDisable:
        files.isEnabled = command == CommandFileSystemEnable;
        return;
    case CommandFileSystemStreamClose:
        files.recordingFileName.clear();
        fileStream = {};
        return;
    default:
        throw notSupported;
    }
}

SensorAmpMode Device::CurrentAmpMode() const {
    using Mode = SensorAmpMode;
    if (streams[Signal].on)
        return signalIncludesResistances ? Mode::SignalResist : Mode::Signal;
    if (streams[Resist].on)
        return Mode::Resist;
    if (streams[Envelope].on)
        return Mode::Envelope;
    return isPoweredDown ? Mode::PowerDown : Mode::Idle;
}

/// Starts a stream. Most amplifiers can send only one of signal, resistances and envelope at a time, so this function
/// stops the others. First-generation body sensors can send signal and envelope together.
void Device::StartStream(StreamKind kind, uint64_t seed) {
    using enum SensorParameter;
    static constexpr SensorParameter rates[StreamKindCount] = {
        ParameterSamplingFrequency,        ParameterSamplingFrequencyResist, ParameterSamplingFrequencyMEMS,
        ParameterSamplingFrequencyFPG,     ParameterSamplingFrequencyResp,   ParameterSamplingFrequencyMEMS,
        ParameterSamplingFrequencyEnvelope};
    static constexpr StreamKind amplified[] = {Signal, Resist, Envelope};
    bool usesAmplifier = std::ranges::count(amplified, kind) && (!model.IsBodySensor() || model.HasAmpMode());
    for (StreamKind other : amplified)
        if (usesAmplifier && other != kind)
            streams[other].on = false;
    Stream& stream = streams[kind];
    if (stream.on)
        return;
    stream = {.on = true, .start = now, .seed = seed, .artifacts = {}, .contactStartSamples = {}};
    stream.rate = SamplingFrequencyToHertz(settings.at(rates[kind]));
    constexpr int packetsPerSecond = 10;
    stream.samplesPerPacket = kind == Signal ? 10 : uint32_t(std::max(1, stream.rate / packetsPerSecond));
}

void Device::StopStreams() {
    for (auto& stream : streams)
        stream.on = false;
}

void Device::SetSamplingFrequency(SensorSamplingFrequency frequency) {
    constexpr int slowest = 125;
    if (SamplingFrequencyToHertz(int(frequency)) < slowest)
        throw badArgument;
    settings[SensorParameter::ParameterSamplingFrequency] = int(frequency);
    if (!streams[Signal].on)
        return;
    streams[Signal].on = false;
    StartStream(Signal, streams[Signal].seed);
}

void Device::AddArtifact(ArtifactKind kind) {
    constexpr size_t remembered = 8;
    for (auto& stream : streams) {
        if (!stream.on)
            continue;
        if (stream.artifacts.size() == remembered)
            stream.artifacts.erase(stream.artifacts.begin());
        stream.artifacts.push_back({kind, stream.sent});
    }
}

Levels Device::LevelsAt(const Stream& stream, uint32_t sample, const SimulationState& simulationState) const {
    Person person(stream.seed, stream.rate);
    int64_t time = stream.start + int64_t(sample) * second / stream.rate;
    Levels levels =
        model.IsBodySensor() ? person.ScriptedBodySensorLevelsAt(sample) : person.ScriptedHeadbandLevelsAt(sample);
    if (auto& mood = simulationState.mood)
        levels = model.IsBodySensor() ? mood->BodySensorLevelsAt(time, stream.seed)
                                      : mood->HeadbandLevelsAt(time, stream.seed);
    return {simulationState.relax.value_or(levels.relax), simulationState.focus.value_or(levels.focus),
            simulationState.tension.value_or(levels.tension)};
}

Levels Device::CurrentUserActivity(int64_t time, const SimulationState& simulationState) const {
    auto stream = streams[Signal];
    if (!stream.on) {
        stream.start = time;
        stream.seed = simulationState.seed;
    }
    return LevelsAt(stream, stream.on ? stream.sent : 0, simulationState);
}

std::function<void()> Device::NextNotification(int64_t time, const SimulationState& simulationState,
                                               Callbacks& callbacks) {
    if (!owner)
        return {};
    now = time;
    if (!present || !simulationState.inRange) {
        auto lost = owner;
        Disconnect();
        return [&callbacks, lost] {
            callbacks.Raise<ConnectionStateCallbackSensor>(lost, Topic::ConnectionStateCallback,
                                                           SensorState::StateOutOfRange);
        };
    }
    if (auto notification = NextBatteryNotification(callbacks))
        return notification;
    if (auto notification = NextElectrodeNotification(simulationState, callbacks))
        return notification;
    if (auto notification = NextPhotoStimulationNotification(callbacks))
        return notification;
    if (auto notification = NextFileNotification(callbacks))
        return notification;

    std::optional<StreamKind> first;
    int64_t due = now;
    for (int kind = 0; kind < StreamKindCount; ++kind) {
        auto& stream = streams[kind];
        int64_t ready = stream.start + int64_t(stream.sent + stream.samplesPerPacket) * second / stream.rate;
        if (stream.on && ready <= due) {
            first = StreamKind(kind);
            due = ready;
        }
    }
    return first ? MakeNextPacket(*first, simulationState, callbacks) : Notification();
}

int Device::BatteryPercent() const {
    return int(std::ceil(battery));
}

int Device::BatteryMillivolt() const {
    constexpr int empty = 3300, perPercent = 9;
    return empty + perPercent * BatteryPercent();
}

Device::Notification Device::NextBatteryNotification(Callbacks& callbacks) {
    int percent = BatteryPercent();
    if (percent == reportedBatteryPercent || now - connectedAt < second)
        return {};
    reportedBatteryPercent = percent;
    return [&callbacks, percent, millivolt = BatteryMillivolt(), owner = owner] {
        callbacks.Raise<BatteryCallbackSensor>(owner, Topic::BatteryCallback, percent);
        callbacks.Raise<BatteryVoltageCallbackSensor>(owner, Topic::BatteryVoltageCallback, millivolt);
    };
}

Device::Notification Device::NextElectrodeNotification(const SimulationState& simulationState, Callbacks& callbacks) {
    if (!model.IsBodySensor())
        return {};
    auto& stream = streams[Signal];
    auto state = electrodeState;
    if (!simulationState.HasContact(EEGChannelId::EEGChIdUnknown))
        state = MiotraElectrodeState::ElStDetached;
    else if (stream.on && stream.sent >= uint32_t(stream.rate / 2))
        state = MiotraElectrodeState::ElStNormal;
    if (state == electrodeState)
        return {};
    electrodeState = state;
    auto topic = model.family == SensorFamily::SensorLEMiotraNext ? Topic::ElectrodeStateCallbackMiotraNext
                                                                  : Topic::ElectrodeStateCallbackMiotra;
    return [&callbacks, topic, state, owner = owner] {
        callbacks.Raise<ElectrodeStateCallbackMiotraSensor>(owner, topic, state);
    };
}

PhotoStimulation& Device::CurrentPhotoStimulation() {
    if (model.IsPhotoStimulator())
        return photoStimulation;
    if (!photoStimulator)
        throw noPhotoStimulator;
    return photoStimulator->photoStimulation;
}

/// Reports changes in the mode and synchronisation of the photo-stimulator, which is this device or one attached to it.
/// Reports an error if an attached photo-stimulator disconnects.
Device::Notification Device::NextPhotoStimulationNotification(Callbacks& callbacks) {
    auto mode = SensorStimulMode::StimulModeStopped;
    auto sync = SensorStimulSyncState::StimulSyncNormal;
    if (photoStimulator && !photoStimulator->owner) {
        mode = SensorStimulMode::StimulModeError;
        sync = SensorStimulSyncState::StimulSyncTimeOut;
    } else if (photoStimulator || model.IsPhotoStimulator()) {
        mode = CurrentPhotoStimulation().Mode(Seconds(now));
    }
    bool isNewMode = std::exchange(stimulMode, mode) != mode, isNewSync = std::exchange(stimulSyncState, sync) != sync;
    if (!isNewMode && !isNewSync)
        return {};
    return [=, &callbacks, owner = owner] {
        if (isNewMode)
            callbacks.Raise<StimulModeCallbackSensor>(owner, Topic::PhotoStimModeCallback, mode);
        if (isNewSync)
            callbacks.Raise<StimulSyncStateCallbackSensor>(owner, Topic::PhotoStimSyncStateCallback, sync);
    };
}

VantorFSStatus Device::FileSystemStatus() const {
    using enum SensorFSStreamStatus;
    bool records = !files.recordingFileName.empty();
    return {files.isEnabled ? SensorFSStatus::FSStatusOK : SensorFSStatus::FSStatusNoInit,
            SensorFSIOStatus::FSIOStatusNoError,
            fileStream ? FSStreamStatusRead
            : records  ? FSStreamStatusWrite
                       : FSStreamStatusClosed,
            records};
}

void Device::StreamFile(const std::string& name, uint32_t count, uint32_t offset) {
    fileStream = FileStream{files.Read(name, count, offset), offset, 0, now};
}

/// Sends the next part of a file, at the speed of a radio connection.
Device::Notification Device::NextFileNotification(Callbacks& callbacks) {
    constexpr uint32_t chunk = 1024;
    constexpr double bytesPerSecond = 50e3;
    if (!fileStream)
        return {};
    auto& stream = *fileStream;
    uint32_t left = uint32_t(stream.data.size()) - stream.sent, count = std::min(chunk, left);
    if (stream.sent + count > Seconds(now - stream.start) * bytesPerSecond)
        return {};
    std::vector<uint8_t> part(stream.data.begin() + stream.sent, stream.data.begin() + stream.sent + count);
    SensorFileDataNative record = {stream.offset + stream.sent, uint32_t(stream.data.size()), count, nullptr};
    stream.sent += count;
    if (count == left)
        fileStream = {};
    return [&callbacks, record, part = std::move(part), owner = owner]() mutable {
        record.Data = part.data();
        callbacks.Raise<FileStreamReadCallbackVantorSensor>(owner, Topic::FileStreamReadCallbackVantor, &record, 1);
    };
}

} // namespace synaptasdk2
