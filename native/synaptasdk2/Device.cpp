#include "Device.h"

#include "Failure.h"
#include "Noise.h"

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <limits>
#include <memory>

namespace synaptasdk2 {

static constexpr int64_t second = 1'000'000'000;
static constexpr double secondsPerBatteryPercent = 180;

static int Hertz(SensorSamplingFrequency frequency) {
    switch (frequency) {
    case SensorSamplingFrequency::FrequencyHz125:
        return 125;
    case SensorSamplingFrequency::FrequencyHz250:
        return 250;
    case SensorSamplingFrequency::FrequencyHz500:
        return 500;
    case SensorSamplingFrequency::FrequencyHz1000:
        return 1000;
    default:
        throw badArgument;
    }
}

Device::Device(const Model& model, int number)
    : model(model), number(number), name(model.name), settings(model.settings) {
    char text[32];
    std::snprintf(text, sizeof text, "D4:5E:%02X:%02X:00:%02X", int(model.family), model.number, number + 1);
    address = text;
    serialNumber = std::to_string(model.serialNumber + number);
    for (size_t channel = 0; channel < model.electrodes.size(); ++channel) {
        amplifier.ChSignalMode[channel] = Veltra2ChannelMode::ChModeNormal;
        amplifier.ChResistUse[channel] = 1;
        amplifier.ChGain[channel] = SensorGain::SensorGain6;
    }
    amplifier.Current = GenCurrent::GenCurr6nA;
}

SensorInfo Device::Info() const {
    SensorInfo info = {};
    info.SensFamily = model.family;
    info.SensModel = model.number;
    std::snprintf(info.Name, sizeof info.Name, "%s", name.c_str());
    std::snprintf(info.Address, sizeof info.Address, "%s", address.c_str());
    if (!model.IsBody())
        std::snprintf(info.SerialNumber, sizeof info.SerialNumber, "%s", serialNumber.c_str());
    return info;
}

void Device::Connect(SdkHandle handle, int64_t now) {
    owner = handle;
    connectedAt = drainedAt = now;
    reportedBattery = -1;
}

void Device::Disconnect() {
    owner = 0;
    for (auto& stream : streams)
        stream.on = false;
    ampMode = SensorAmpMode::Idle;
    electrodeState = MiotraElectrodeState::ElStDetached;
}

void Device::Execute(SensorCommand command, int64_t now, const Situation& situation) {
    using enum SensorCommand;
    if (!std::ranges::count(model.commands, command))
        throw notSupported;
    switch (command) {
    case CommandStartSignal:
        streams[Resist].on = false;
        Start(Signal, now, situation.seed);
        break;
    case CommandStartResist:
        streams[Signal].on = false;
        Start(Resist, now, situation.seed);
        break;
    case CommandStartMEMS:
        Start(Motion, now, situation.seed);
        break;
    case CommandStartFPG:
        Start(Pulse, now, situation.seed);
        break;
    case CommandStopSignal:
        streams[Signal].on = false;
        break;
    case CommandStopResist:
        streams[Resist].on = false;
        break;
    case CommandStopMEMS:
        streams[Motion].on = false;
        break;
    case CommandStopFPG:
        streams[Pulse].on = false;
        break;
    default:
        throw notSupported;
    }
    ampMode = streams[Signal].on   ? SensorAmpMode::Signal
              : streams[Resist].on ? SensorAmpMode::Resist
                                   : SensorAmpMode::Idle;
}

void Device::Start(Kind kind, int64_t now, uint64_t seed) {
    Stream& stream = streams[kind];
    if (stream.on)
        return;
    stream = {.on = true, .start = now, .rate = 10, .seed = seed, .artifacts = {}, .contactFrom = {}};
    if (kind == Signal) {
        stream.rate = Hertz(SensorSamplingFrequency(settings[SensorParameter::ParameterSamplingFrequency]));
        stream.packet = 10;
    }
}

void Device::SetSamplingFrequency(SensorSamplingFrequency frequency, int64_t now) {
    Hertz(frequency);
    settings[SensorParameter::ParameterSamplingFrequency] = int(frequency);
    if (!streams[Signal].on)
        return;
    streams[Signal].on = false;
    Start(Signal, now, streams[Signal].seed);
}

void Device::Disturb(ArtifactKind kind) {
    constexpr size_t remembered = 8;
    for (auto& stream : streams) {
        if (!stream.on)
            continue;
        if (stream.artifacts.size() == remembered)
            stream.artifacts.erase(stream.artifacts.begin());
        stream.artifacts.push_back({kind, stream.sent});
    }
}

Levels Device::LevelsAt(const Stream& stream, uint32_t sample, const Situation& situation) const {
    Person person(stream.seed, stream.rate);
    int64_t time = stream.start + int64_t(sample) * second / stream.rate;
    Levels levels = model.IsBody() ? person.MuscleScript(sample) : person.Script(sample);
    if (auto& mood = situation.mood)
        levels = model.IsBody() ? mood->Muscle(time, stream.seed) : mood->Brain(time, stream.seed);
    return {situation.relax.value_or(levels.relax), situation.focus.value_or(levels.focus),
            situation.tension.value_or(levels.tension)};
}

int Device::BatteryPercent() const {
    return int(std::ceil(battery));
}

Levels Device::CurrentLevels(int64_t now, const Situation& situation) const {
    auto stream = streams[Signal];
    if (!stream.on)
        stream.start = now;
    return LevelsAt(stream, stream.on ? stream.sent : 0, situation);
}

std::function<void()> Device::Next(int64_t now, const Situation& situation, Callbacks& callbacks) {
    if (!owner)
        return {};
    if (!present || !situation.inRange) {
        auto lost = owner;
        Disconnect();
        return [&callbacks, lost] {
            callbacks.Raise<ConnectionStateCallbackSensor>(lost, Topic::ConnectionStateCallback,
                                                           SensorState::StateOutOfRange);
        };
    }
    if (auto news = BatteryNews(now, callbacks))
        return news;
    if (auto news = ElectrodeNews(situation, callbacks))
        return news;

    std::optional<Kind> first;
    int64_t due = now;
    for (Kind kind : {Signal, Resist, Motion, Pulse}) {
        auto& stream = streams[kind];
        int64_t ready = stream.start + int64_t(stream.sent + stream.packet) * second / stream.rate;
        if (stream.on && ready <= due) {
            first = kind;
            due = ready;
        }
    }
    return first ? NextPacket(*first, situation, callbacks) : std::function<void()>();
}

std::function<void()> Device::NextPacket(Kind kind, const Situation& situation, Callbacks& callbacks) {
    Stream& stream = streams[kind];
    std::function<void()> packet;
    if (kind == Signal)
        packet =
            model.IsBody() ? MusclePacket(stream, situation, callbacks) : SignalPacket(stream, situation, callbacks);
    else if (kind == Resist)
        packet = ResistPacket(stream, situation, callbacks);
    else
        packet = kind == Motion ? MotionPacket(stream, callbacks) : PulsePacket(stream, callbacks);
    if (kind == Signal)
        marker = 0;
    stream.sent += stream.packet;
    return packet;
}

double Device::Sample(const Stream& stream, size_t channel, uint32_t sample, const Levels& levels,
                      const Situation& situation) const {
    Person person(stream.seed, stream.rate);
    EEGChannelId electrode = model.electrodes[channel];
    if (model.IsSecondGeneration() && amplifier.ChSignalMode[channel] == Veltra2ChannelMode::ChModeShort)
        return 0;
    if (model.WatchesMuscle() && channel > 1)
        return 0;
    if (!situation.Touches(electrode))
        return person.Floating(electrode, sample);
    if (model.WatchesMuscle() && channel == 1)
        return person.Muscle(sample, levels, stream.artifacts);
    return person.Brain(electrode, sample, levels, stream.artifacts);
}

std::function<void()> Device::SignalPacket(const Stream& stream, const Situation& situation,
                                           Callbacks& callbacks) const {
    size_t channels = model.electrodes.size();
    std::vector<double> values;
    for (uint32_t sample = stream.sent; sample < stream.sent + stream.packet; ++sample) {
        Levels levels = LevelsAt(stream, sample, situation);
        for (size_t channel = 0; channel < channels; ++channel)
            values.push_back(Sample(stream, channel, sample, levels, situation));
    }
    if (model.IsSecondGeneration())
        return
            [=, &callbacks, owner = owner, marker = marker, first = stream.sent, values = std::move(values)]() mutable {
                std::vector<SignalChannelsDataNative> records;
                for (size_t at = 0; at < values.size(); at += channels)
                    records.push_back({first++, 0, uint32_t(channels), &values[at]});
                records[0].Marker = marker;
                callbacks.Raise<SignalCallbackVeltra2Sensor>(owner, Topic::SignalCallbackVeltra2, records.data(),
                                                             int32_t(records.size()));
            };
    std::vector<VeltraSignalData> records;
    uint32_t number = stream.sent;
    for (size_t at = 0; at < values.size(); at += channels)
        records.push_back({number++, 0, values[at], values[at + 1], values[at + 2], values[at + 3]});
    records[0].Marker = marker;
    auto topic = model.family == SensorFamily::SensorLEHeadband ? Topic::SignalDataCallbackHeadband
                                                                : Topic::SignalDataCallbackVeltra;
    return [&callbacks, topic, owner = owner, records = std::move(records)] {
        callbacks.Raise<SignalDataCallbackVeltraSensor>(owner, topic, records.data(), int32_t(records.size()));
    };
}

std::function<void()> Device::MusclePacket(const Stream& stream, const Situation& situation,
                                           Callbacks& callbacks) const {
    Person person(stream.seed, stream.rate);
    std::vector<double> values;
    for (uint32_t sample = stream.sent; sample < stream.sent + stream.packet; ++sample) {
        if (situation.Touches(EEGChannelId::EEGChIdUnknown))
            values.push_back(person.Muscle(sample, LevelsAt(stream, sample, situation), stream.artifacts));
        else
            values.push_back(person.Floating(EEGChannelId::EEGChIdUnknown, sample));
    }
    uint32_t number = stream.sent / stream.packet;
    bool next = model.family == SensorFamily::SensorLEMiotraNext;
    return [&callbacks, next, number, owner = owner, values = std::move(values)] {
        auto count = uint32_t(values.size());
        MiotraSignalDataNative first = {number, values.data(), count};
        MiotraNextChannelDataNative second = {number, count, values.data()};
        if (next)
            callbacks.Raise<SignalCallbackMiotraNextSensor>(owner, Topic::SignalCallbackMiotraNext, &second, 1);
        else
            callbacks.Raise<SignalCallbackMiotraSensor>(owner, Topic::SignalCallbackMiotra, &first, 1);
    };
}

std::function<void()> Device::ResistPacket(Stream& stream, const Situation& situation, Callbacks& callbacks) const {
    Person person(stream.seed, stream.rate);
    std::vector<double> values;
    for (size_t channel = 0; channel < model.electrodes.size(); ++channel) {
        EEGChannelId electrode = model.electrodes[channel];
        uint32_t& from = stream.contactFrom[electrode];
        if (!situation.Touches(electrode))
            from = stream.sent + 1;
        bool measured = !model.IsSecondGeneration() || amplifier.ChResistUse[channel];
        bool touches = from <= stream.sent && measured;
        auto steered = situation.resistance.find(electrode);
        values.push_back(!touches                                ? std::numeric_limits<double>::infinity()
                         : steered != situation.resistance.end() ? steered->second
                                                                 : person.Resistance(electrode, stream.sent - from));
    }
    return [&callbacks, family = model.family, second = model.IsSecondGeneration(), owner = owner, number = stream.sent,
            values = std::move(values)] {
        if (second) {
            ResistRefChannelsDataNative record = {number, uint32_t(values.size()), 0, values.data(), nullptr};
            callbacks.Raise<ResistCallbackVeltra2Sensor>(owner, Topic::ResistCallbackVeltra2, &record, 1);
        } else if (family == SensorFamily::SensorLEHeadband) {
            HeadbandResistData record = {number, values[0], values[1], values[2], values[3]};
            callbacks.Raise<ResistCallbackHeadbandSensor>(owner, Topic::ResistCallbackHeadband, record);
        } else {
            VeltraResistData record = {values[0], values[1], values[2], values[3]};
            callbacks.Raise<ResistCallbackVeltraSensor>(owner, Topic::ResistCallbackVeltra, record);
        }
    };
}

std::function<void()> Device::MotionPacket(const Stream& stream, Callbacks& callbacks) const {
    double seconds = double(stream.sent) / stream.rate;
    auto sway = [&](uint64_t key) { return Wander(Hash(stream.seed, 1000 + key), seconds); };
    MEMSData record = {stream.sent, {0.02 * sway(0), 0.02 * sway(1), 1 + 0.01 * sway(2)}, {sway(3), sway(4), sway(5)}};
    return [&callbacks, record, owner = owner] {
        callbacks.Raise<MEMSDataCallbackSensor>(owner, Topic::MEMSDataCallback, &record, intptr_t(1));
    };
}

std::function<void()> Device::PulsePacket(const Stream& stream, Callbacks& callbacks) const {
    constexpr double beatsPerSecond = 1.15;
    double seconds = double(stream.sent) / stream.rate;
    double beat = std::exp(-4 * std::fmod(seconds * beatsPerSecond, 1.0));
    auto lamp = [&](SensorParameter parameter) { return settings.at(parameter) / 7.0; };
    FPGData record = {stream.sent, lamp(SensorParameter::ParameterIrAmplitude) * (1 + 0.1 * beat),
                      lamp(SensorParameter::ParameterRedAmplitude) * (0.7 + 0.05 * beat)};
    return [&callbacks, record, owner = owner] {
        callbacks.Raise<FPGDataCallbackSensor>(owner, Topic::FPGDataCallback, &record, 1);
    };
}

std::function<void()> Device::BatteryNews(int64_t now, Callbacks& callbacks) {
    battery = std::max(0.0, battery - double(now - drainedAt) / second / secondsPerBatteryPercent);
    drainedAt = now;
    int percent = BatteryPercent();
    if (percent == reportedBattery || now - connectedAt < second)
        return {};
    reportedBattery = percent;
    return [&callbacks, percent, owner = owner] {
        callbacks.Raise<BatteryCallbackSensor>(owner, Topic::BatteryCallback, percent);
    };
}

std::function<void()> Device::ElectrodeNews(const Situation& situation, Callbacks& callbacks) {
    if (!model.IsBody())
        return {};
    auto& stream = streams[Signal];
    auto state = electrodeState;
    if (!situation.Touches(EEGChannelId::EEGChIdUnknown))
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

} // namespace synaptasdk2
