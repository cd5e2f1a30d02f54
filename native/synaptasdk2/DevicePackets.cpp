#include "Device.h"
#include "Noise.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <numbers>

namespace synaptasdk2 {

Device::News Device::NextPacket(Kind kind, const Situation& situation, Callbacks& callbacks) {
    Stream& stream = streams[kind];
    auto make = [&]() -> News {
        switch (kind) {
        case Signal:
            return model.IsBody()       ? MusclePacket(stream, situation, callbacks)
                   : model.IsClinical() ? ClinicalPacket(stream, situation, callbacks)
                                        : SignalPacket(stream, situation, callbacks);
        case Resist:
            return ResistPacket(stream, situation, callbacks);
        case Motion:
            return MotionPacket(stream, callbacks);
        case Pulse:
            return PulsePacket(stream, callbacks);
        case Breath:
            return BreathPacket(stream, situation, callbacks);
        case Angle:
            return AnglePacket(stream, callbacks);
        default:
            return EnvelopePacket(stream, situation, callbacks);
        }
    };
    auto packet = make();
    if (kind == Signal)
        marker = 0;
    stream.sent += stream.packet;
    return packet;
}

// Functions that create the data packets of headbands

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

Device::News Device::SignalPacket(const Stream& stream, const Situation& situation, Callbacks& callbacks) const {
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

std::vector<double> Device::Resistances(Stream& stream, const Situation& situation) const {
    Person person(stream.seed, stream.rate);
    std::vector<double> values;
    for (size_t channel = 0; channel < model.electrodes.size(); ++channel) {
        EEGChannelId electrode = model.electrodes[channel];
        uint32_t& from = stream.contactFrom[electrode];
        if (!situation.Touches(electrode))
            from = stream.sent + 1;
        bool measured = model.IsClinical()
                            ? clinicalAmplifier.ChannelMode[channel] == EEGChannelMode::EEGChModeSignalResist
                            : !model.IsSecondGeneration() || amplifier.ChResistUse[channel];
        bool touches = from <= stream.sent && measured;
        auto steered = situation.resistance.find(electrode);
        values.push_back(!touches                                ? std::numeric_limits<double>::infinity()
                         : steered != situation.resistance.end() ? steered->second
                                                                 : person.Resistance(electrode, stream.sent - from));
    }
    return values;
}

Device::News Device::ResistPacket(Stream& stream, const Situation& situation, Callbacks& callbacks) const {
    if (model.IsClinical()) {
        AmplifierInstant instant;
        Measure(instant, stream, situation);
        return [&callbacks, owner = owner, instant = std::move(instant)]() mutable {
            auto record = instant.ResistRecord();
            callbacks.Raise<ResistCallbackVantorSensor>(owner, Topic::ResistCallbackVantor, &record, 1);
        };
    }
    return [&callbacks, family = model.family, second = model.IsSecondGeneration(), owner = owner, number = stream.sent,
            values = Resistances(stream, situation)] {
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

Device::News Device::PulsePacket(const Stream& stream, Callbacks& callbacks) const {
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

// Functions that create the data packets of clinical amplifiers

/// Measures all resistances at one instant, including those of the reference electrodes behind the ears and on the
/// forehead.
void Device::Measure(AmplifierInstant& instant, Stream& stream, const Situation& situation) const {
    constexpr auto open = std::numeric_limits<double>::infinity();
    Person person(stream.seed, stream.rate);
    auto reference = [&](int place) {
        bool measured = clinicalAmplifier.ReferentResistMesureAllow && situation.touchesByDefault;
        return measured ? person.Resistance(EEGChannelId(100 + place), stream.sent) : open;
    };
    instant.number = stream.sent;
    instant.hasResistances = true;
    instant.A1 = reference(0);
    instant.A2 = reference(1);
    instant.Bias = reference(2);
    instant.resistances = Resistances(stream, situation);
}

double Device::ClinicalSample(const Stream& stream, size_t channel, uint32_t sample, const Levels& levels,
                              const Situation& situation) const {
    constexpr double testVolt = 1e-3;
    switch (clinicalAmplifier.ChannelMode[channel]) {
    case EEGChannelMode::EEGChModeOff:
    case EEGChannelMode::EEGChModeShorted:
        return 0;
    case EEGChannelMode::EEGChModeTest:
        return sample / uint32_t(stream.rate) % 2 ? testVolt : -testVolt;
    default:
        break;
    }
    double value = Sample(stream, channel, sample, levels, situation);
    double flashes = photoStimulator ? photoStimulator->flashes.Frequency(Seconds(stream, sample)) : 0;
    EEGChannelId electrode = model.electrodes[channel];
    if (situation.Touches(electrode))
        value += Person(stream.seed, stream.rate).Flicker(electrode, sample, flashes);
    return value;
}

/// Creates the amplifier's next packet of samples, and appends it to the current recording, if there is one. If
/// `measuresBoth` is true, also measures the resistances once per packet. The returned function passes the packet to
/// the callbacks.
Device::News Device::ClinicalPacket(Stream& stream, const Situation& situation, Callbacks& callbacks) {
    std::vector<AmplifierInstant> instants(stream.packet);
    if (measuresBoth)
        Measure(instants[0], stream, situation);
    instants[0].marker = marker;
    std::vector<uint8_t> raw;
    for (uint32_t i = 0; i < stream.packet; ++i) {
        auto& instant = instants[i];
        instant.number = stream.sent + i;
        Levels levels = LevelsAt(stream, instant.number, situation);
        for (size_t channel = 0; channel < model.electrodes.size(); ++channel)
            instant.samples.push_back(ClinicalSample(stream, channel, instant.number, levels, situation));
        RawSignal::Append(raw, instant, clinicalAmplifier);
    }
    files.Record(raw);
    return [&callbacks, both = measuresBoth, owner = owner, instants = std::move(instants),
            raw = std::move(raw)]() mutable {
        std::vector<SignalChannelsDataNative> signal;
        for (auto& instant : instants)
            signal.push_back(instant.SignalRecord());
        auto count = int32_t(signal.size());
        if (both) {
            auto resist = instants[0].ResistRecord();
            callbacks.Raise<SignalResistCallbackVantorSensor>(owner, Topic::SignalResistCallbackVantor, signal.data(),
                                                              count, &resist, 1);
        } else {
            callbacks.Raise<SignalCallbackVantorSensor>(owner, Topic::SignalCallbackVantor, signal.data(), count);
        }
        callbacks.Raise<SignalRawCallbackVantorSensor>(owner, Topic::SignalRawCallbackVantor, raw.data(),
                                                       int32_t(raw.size()));
    };
}

// Functions that create the data packets of body sensors

Device::News Device::MusclePacket(const Stream& stream, const Situation& situation, Callbacks& callbacks) const {
    Person person(stream.seed, stream.rate);
    std::vector<double> values;
    for (uint32_t sample = stream.sent; sample < stream.sent + stream.packet; ++sample) {
        if (situation.Touches(EEGChannelId::EEGChIdUnknown))
            values.push_back(person.Muscle(sample, LevelsAt(stream, sample, situation), stream.artifacts) +
                             muscleStimulator.Pulse(Seconds(stream, sample), 1.0 / stream.rate, ArmAt(stream, sample)));
        else
            values.push_back(person.Floating(EEGChannelId::EEGChIdUnknown, sample));
    }
    bool next = model.family == SensorFamily::SensorLEMiotraNext;
    return [&callbacks, next, number = stream.sent / stream.packet, owner = owner, values = std::move(values)] {
        auto count = uint32_t(values.size());
        MiotraSignalDataNative first = {number, values.data(), count};
        MiotraNextChannelDataNative second = {number, count, values.data()};
        if (next)
            callbacks.Raise<SignalCallbackMiotraNextSensor>(owner, Topic::SignalCallbackMiotraNext, &second, 1);
        else
            callbacks.Raise<SignalCallbackMiotraSensor>(owner, Topic::SignalCallbackMiotra, &first, 1);
    };
}

Device::News Device::EnvelopePacket(const Stream& stream, const Situation& situation, Callbacks& callbacks) const {
    Person person(stream.seed, stream.rate);
    std::vector<double> values;
    for (uint32_t sample = stream.sent; sample < stream.sent + stream.packet; ++sample)
        values.push_back(situation.Touches(EEGChannelId::EEGChIdUnknown)
                             ? person.Envelope(sample, LevelsAt(stream, sample, situation), stream.artifacts)
                             : std::abs(person.Floating(EEGChannelId::EEGChIdUnknown, sample)));
    bool next = model.family == SensorFamily::SensorLEMiotraNext;
    return [&callbacks, next, first = stream.sent, owner = owner, values = std::move(values)] {
        if (next) {
            auto count = uint32_t(values.size());
            MiotraNextChannelDataNative record = {first / count, count, values.data()};
            callbacks.Raise<EnvelopeCallbackMiotraNextSensor>(owner, Topic::EnvelopeCallbackMiotraNext, &record, 1);
            return;
        }
        std::vector<MiotraEnvelopeData> records;
        for (double value : values)
            records.push_back({first + uint32_t(records.size()), value});
        callbacks.Raise<EnvelopeDataCallbackMiotraSensor>(owner, Topic::EnvelopeDataCallbackMiotra, records.data(),
                                                          int32_t(records.size()));
    };
}

Device::News Device::BreathPacket(const Stream& stream, const Situation& situation, Callbacks& callbacks) const {
    Person person(stream.seed, stream.rate);
    std::vector<double> values;
    for (uint32_t sample = stream.sent; sample < stream.sent + stream.packet; ++sample)
        values.push_back(person.Breath(sample, LevelsAt(stream, sample, situation)));
    return [&callbacks, number = stream.sent / stream.packet, owner = owner, values = std::move(values)] {
        MiotraRespirationDataNative record = {number, values.data(), uint32_t(values.size())};
        callbacks.Raise<RespirationCallbackMiotraSensor>(owner, Topic::RespirationCallbackMiotra, &record, 1);
    };
}

// Functions that create packets of motion data

/// Returns the position of the arm on which the sensor is worn. The position depends on the time since the sensor was
/// connected, so that all streams of the sensor show the same movement.
Arm Device::ArmAt(const Stream& stream, uint32_t sample) const {
    return Arm::At(Seconds(stream, sample) - Seconds(connectedAt));
}

static constexpr double degrees = 180 / std::numbers::pi;

/// Simulates the motion data of an arm that swings around the shoulder: acceleration in g, and angular velocity in
/// degrees per second.
static MEMSData ArmMotion(const Arm& arm, uint32_t number, bool isCalibrated) {
    constexpr double length = 0.3, gravity = 9.81, offset = 2.5;
    return {number,
            {std::sin(arm.angle) + length * arm.acceleration / gravity, 0,
             std::cos(arm.angle) - length * arm.speed * arm.speed / gravity},
            {0, arm.speed * degrees + (isCalibrated ? 0 : offset), 0}};
}

static MEMSData HeadMotion(uint64_t seed, uint32_t number, double seconds) {
    auto sway = [&](uint64_t key) { return Wander(Hash(seed, 1000 + key), seconds); };
    return {number, {0.02 * sway(0), 0.02 * sway(1), 1 + 0.01 * sway(2)}, {sway(3), sway(4), sway(5)}};
}

Device::News Device::MotionPacket(const Stream& stream, Callbacks& callbacks) {
    std::vector<MEMSData> records;
    for (uint32_t sample = stream.sent; sample < stream.sent + stream.packet; ++sample) {
        records.push_back(model.IsBody() ? ArmMotion(ArmAt(stream, sample), sample, isMotionCalibrated)
                                         : HeadMotion(stream.seed, sample, double(sample) / stream.rate));
        CountMotion(records.back().Accelerometer);
    }
    return [&callbacks, records = std::move(records), owner = owner] {
        callbacks.Raise<MEMSDataCallbackSensor>(owner, Topic::MEMSDataCallback, records.data(),
                                                intptr_t(records.size()));
    };
}

/// Counts a motion when the acceleration has exceeded the threshold for InsenseThresholdSample consecutive samples.
void Device::CountMotion(const Accelerometer& acceleration) {
    double away = 1000 * std::hypot(acceleration.X, acceleration.Y, acceleration.Z - 1);
    movedSamples = away > motionCounter.InsenseThresholdMG ? movedSamples + 1 : 0;
    motions += movedSamples == std::max<int>(motionCounter.InsenseThresholdSample, 1);
}

Device::News Device::AnglePacket(const Stream& stream, Callbacks& callbacks) const {
    std::vector<QuaternionData> records;
    for (uint32_t sample = stream.sent; sample < stream.sent + stream.packet; ++sample) {
        double half = (ArmAt(stream, sample).angle - restAngle) / 2;
        records.push_back({sample, float(std::cos(half)), 0, float(std::sin(half)), 0});
    }
    return [&callbacks, records = std::move(records), owner = owner] {
        callbacks.Raise<QuaternionDataCallbackSensor>(owner, Topic::QuaternionDataCallback, records.data(),
                                                      intptr_t(records.size()));
    };
}

} // namespace synaptasdk2
