#include "Device.h"
#include "Noise.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <numbers>

namespace synaptasdk2 {

Device::Notification Device::MakeNextPacket(StreamKind kind, const SimulationState& simulationState,
                                            Callbacks& callbacks) {
    Stream& stream = streams[kind];
    auto make = [&]() -> Notification {
        switch (kind) {
        case Signal:
            return model.IsBodySensor()          ? MakeMusclePacket(stream, simulationState, callbacks)
                   : model.IsClinicalAmplifier() ? MakeClinicalPacket(stream, simulationState, callbacks)
                                                 : MakeHeadbandSignalPacket(stream, simulationState, callbacks);
        case Resist:
            return MakeResistPacket(stream, simulationState, callbacks);
        case Motion:
            return MakeMotionPacket(stream, callbacks);
        case Pulse:
            return MakePulsePacket(stream, callbacks);
        case Breath:
            return MakeBreathPacket(stream, simulationState, callbacks);
        case Angle:
            return MakeAnglePacket(stream, callbacks);
        default:
            return MakeEnvelopePacket(stream, simulationState, callbacks);
        }
    };
    auto packet = make();
    if (kind == Signal)
        marker = 0;
    stream.sent += stream.samplesPerPacket;
    return packet;
}

// Functions that create the data packets of headbands

double Device::Sample(const Stream& stream, size_t channel, uint32_t sample, const Levels& levels,
                      const SimulationState& simulationState) const {
    Person person(stream.seed, stream.rate);
    EEGChannelId electrode = model.electrodes[channel];
    if (model.IsSecondGenerationHeadband() && amplifierParams.ChSignalMode[channel] == Veltra2ChannelMode::ChModeShort)
        return 0;
    if (model.HasMuscleElectrode() && channel > 1)
        return 0;
    if (!simulationState.HasContact(electrode))
        return person.FloatingElectrodeNoiseAt(electrode, sample);
    if (model.HasMuscleElectrode() && channel == 1)
        return person.MuscleSignalAt(sample, levels, stream.artifacts);
    return person.BrainSignalAt(electrode, sample, levels, stream.artifacts);
}

Device::Notification Device::MakeHeadbandSignalPacket(const Stream& stream, const SimulationState& simulationState,
                                                      Callbacks& callbacks) const {
    size_t channels = model.electrodes.size();
    std::vector<double> values;
    for (uint32_t sample = stream.sent; sample < stream.sent + stream.samplesPerPacket; ++sample) {
        Levels levels = LevelsAt(stream, sample, simulationState);
        for (size_t channel = 0; channel < channels; ++channel)
            values.push_back(Sample(stream, channel, sample, levels, simulationState));
    }
    if (model.IsSecondGenerationHeadband())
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

std::vector<double> Device::MeasureChannelResistances(Stream& stream, const SimulationState& simulationState) const {
    Person person(stream.seed, stream.rate);
    std::vector<double> values;
    for (size_t channel = 0; channel < model.electrodes.size(); ++channel) {
        EEGChannelId electrode = model.electrodes[channel];
        uint32_t& from = stream.contactStartSamples[electrode];
        if (!simulationState.HasContact(electrode))
            from = stream.sent + 1;
        bool measured = model.IsClinicalAmplifier()
                            ? clinicalAmplifierParams.ChannelMode[channel] == EEGChannelMode::EEGChModeSignalResist
                            : !model.IsSecondGenerationHeadband() || amplifierParams.ChResistUse[channel];
        bool hasContact = from <= stream.sent && measured;
        auto fixedResistance = simulationState.resistance.find(electrode);
        values.push_back(!hasContact ? std::numeric_limits<double>::infinity()
                         : fixedResistance != simulationState.resistance.end()
                             ? fixedResistance->second
                             : person.ResistanceAt(electrode, stream.sent - from));
    }
    return values;
}

Device::Notification Device::MakeResistPacket(Stream& stream, const SimulationState& simulationState,
                                              Callbacks& callbacks) const {
    if (model.IsClinicalAmplifier()) {
        AmplifierReading reading;
        MeasureAllResistances(reading, stream, simulationState);
        return [&callbacks, owner = owner, reading = std::move(reading)]() mutable {
            auto record = reading.ResistRecord();
            callbacks.Raise<ResistCallbackVantorSensor>(owner, Topic::ResistCallbackVantor, &record, 1);
        };
    }
    return [&callbacks, family = model.family, second = model.IsSecondGenerationHeadband(), owner = owner,
            number = stream.sent, values = MeasureChannelResistances(stream, simulationState)] {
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

Device::Notification Device::MakePulsePacket(const Stream& stream, Callbacks& callbacks) const {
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

/// Also measures the reference electrodes behind the ears and on the forehead.
void Device::MeasureAllResistances(AmplifierReading& reading, Stream& stream,
                                   const SimulationState& simulationState) const {
    constexpr auto open = std::numeric_limits<double>::infinity();
    Person person(stream.seed, stream.rate);
    auto reference = [&](int index) {
        bool measured = clinicalAmplifierParams.ReferentResistMesureAllow && simulationState.hasContactByDefault;
        return measured ? person.ResistanceAt(EEGChannelId(100 + index), stream.sent) : open;
    };
    reading.number = stream.sent;
    reading.hasResistances = true;
    reading.A1 = reference(0);
    reading.A2 = reference(1);
    reading.Bias = reference(2);
    reading.resistances = MeasureChannelResistances(stream, simulationState);
}

double Device::ClinicalSample(const Stream& stream, size_t channel, uint32_t sample, const Levels& levels,
                              const SimulationState& simulationState) const {
    constexpr double testVolt = 1e-3;
    switch (clinicalAmplifierParams.ChannelMode[channel]) {
    case EEGChannelMode::EEGChModeOff:
    case EEGChannelMode::EEGChModeShorted:
        return 0;
    case EEGChannelMode::EEGChModeTest:
        return sample / uint32_t(stream.rate) % 2 ? testVolt : -testVolt;
    default:
        break;
    }
    double value = Sample(stream, channel, sample, levels, simulationState);
    double flashFrequency = photoStimulator ? photoStimulator->photoStimulation.Frequency(Seconds(stream, sample)) : 0;
    EEGChannelId electrode = model.electrodes[channel];
    if (simulationState.HasContact(electrode))
        value += Person(stream.seed, stream.rate).FlashResponseAt(electrode, sample, flashFrequency);
    return value;
}

/// Creates the amplifier's next packet of samples, and appends it to the current recording, if there is one. If
/// `signalIncludesResistances` is true, also measures the resistances once per packet. The returned function passes the
/// packet to the callbacks.
Device::Notification Device::MakeClinicalPacket(Stream& stream, const SimulationState& simulationState,
                                                Callbacks& callbacks) {
    std::vector<AmplifierReading> readings(stream.samplesPerPacket);
    if (signalIncludesResistances)
        MeasureAllResistances(readings[0], stream, simulationState);
    readings[0].marker = marker;
    std::vector<uint8_t> raw;
    for (uint32_t i = 0; i < stream.samplesPerPacket; ++i) {
        auto& reading = readings[i];
        reading.number = stream.sent + i;
        Levels levels = LevelsAt(stream, reading.number, simulationState);
        for (size_t channel = 0; channel < model.electrodes.size(); ++channel)
            reading.samples.push_back(ClinicalSample(stream, channel, reading.number, levels, simulationState));
        RawSignal::Append(raw, reading, clinicalAmplifierParams);
    }
    files.Record(raw);
    return [&callbacks, both = signalIncludesResistances, owner = owner, readings = std::move(readings),
            raw = std::move(raw)]() mutable {
        std::vector<SignalChannelsDataNative> signal;
        for (auto& reading : readings)
            signal.push_back(reading.SignalRecord());
        auto count = int32_t(signal.size());
        if (both) {
            auto resist = readings[0].ResistRecord();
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

Device::Notification Device::MakeMusclePacket(const Stream& stream, const SimulationState& simulationState,
                                              Callbacks& callbacks) const {
    Person person(stream.seed, stream.rate);
    std::vector<double> values;
    for (uint32_t sample = stream.sent; sample < stream.sent + stream.samplesPerPacket; ++sample) {
        if (simulationState.HasContact(EEGChannelId::EEGChIdUnknown))
            values.push_back(
                person.MuscleSignalAt(sample, LevelsAt(stream, sample, simulationState), stream.artifacts) +
                muscleStimulator.VoltageAt(Seconds(stream, sample), 1.0 / stream.rate, ArmMotionAt(stream, sample)));
        else
            values.push_back(person.FloatingElectrodeNoiseAt(EEGChannelId::EEGChIdUnknown, sample));
    }
    bool next = model.family == SensorFamily::SensorLEMiotraNext;
    return
        [&callbacks, next, number = stream.sent / stream.samplesPerPacket, owner = owner, values = std::move(values)] {
            auto count = uint32_t(values.size());
            MiotraSignalDataNative first = {number, values.data(), count};
            MiotraNextChannelDataNative second = {number, count, values.data()};
            if (next)
                callbacks.Raise<SignalCallbackMiotraNextSensor>(owner, Topic::SignalCallbackMiotraNext, &second, 1);
            else
                callbacks.Raise<SignalCallbackMiotraSensor>(owner, Topic::SignalCallbackMiotra, &first, 1);
        };
}

Device::Notification Device::MakeEnvelopePacket(const Stream& stream, const SimulationState& simulationState,
                                                Callbacks& callbacks) const {
    Person person(stream.seed, stream.rate);
    std::vector<double> values;
    for (uint32_t sample = stream.sent; sample < stream.sent + stream.samplesPerPacket; ++sample)
        values.push_back(
            simulationState.HasContact(EEGChannelId::EEGChIdUnknown)
                ? person.MuscleEnvelopeAt(sample, LevelsAt(stream, sample, simulationState), stream.artifacts)
                : std::abs(person.FloatingElectrodeNoiseAt(EEGChannelId::EEGChIdUnknown, sample)));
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

Device::Notification Device::MakeBreathPacket(const Stream& stream, const SimulationState& simulationState,
                                              Callbacks& callbacks) const {
    Person person(stream.seed, stream.rate);
    std::vector<double> values;
    for (uint32_t sample = stream.sent; sample < stream.sent + stream.samplesPerPacket; ++sample)
        values.push_back(person.BreathSignalAt(sample, LevelsAt(stream, sample, simulationState)));
    return [&callbacks, number = stream.sent / stream.samplesPerPacket, owner = owner, values = std::move(values)] {
        MiotraRespirationDataNative record = {number, values.data(), uint32_t(values.size())};
        callbacks.Raise<RespirationCallbackMiotraSensor>(owner, Topic::RespirationCallbackMiotra, &record, 1);
    };
}

// Functions that create packets of motion data

/// Returns the motion of the arm on which the sensor is worn. It depends on the time since the sensor was connected, so
/// that all streams of the sensor show the same movement.
Arm Device::ArmMotionAt(const Stream& stream, uint32_t sample) const {
    return Arm::At(Seconds(stream, sample) - Seconds(connectedAt));
}

static constexpr double degreesPerRadian = 180 / std::numbers::pi;

/// Simulates the motion data of an arm that swings around the shoulder: acceleration in g, and angular velocity in
/// degrees per second.
static MEMSData MakeArmMemsData(const Arm& arm, uint32_t number, bool isCalibrated) {
    constexpr double length = 0.3, gravity = 9.81, offset = 2.5;
    return {number,
            {std::sin(arm.angle) + length * arm.acceleration / gravity, 0,
             std::cos(arm.angle) - length * arm.speed * arm.speed / gravity},
            {0, arm.speed * degreesPerRadian + (isCalibrated ? 0 : offset), 0}};
}

static MEMSData MakeHeadMemsData(uint64_t seed, uint32_t number, double seconds) {
    auto sway = [&](uint64_t key) { return SmoothNoise(Hash(seed, 1000 + key), seconds); };
    return {number, {0.02 * sway(0), 0.02 * sway(1), 1 + 0.01 * sway(2)}, {sway(3), sway(4), sway(5)}};
}

Device::Notification Device::MakeMotionPacket(const Stream& stream, Callbacks& callbacks) {
    std::vector<MEMSData> records;
    for (uint32_t sample = stream.sent; sample < stream.sent + stream.samplesPerPacket; ++sample) {
        records.push_back(model.IsBodySensor()
                              ? MakeArmMemsData(ArmMotionAt(stream, sample), sample, isMotionCalibrated)
                              : MakeHeadMemsData(stream.seed, sample, double(sample) / stream.rate));
        CountMovement(records.back().Accelerometer);
    }
    return [&callbacks, records = std::move(records), owner = owner] {
        callbacks.Raise<MEMSDataCallbackSensor>(owner, Topic::MEMSDataCallback, records.data(),
                                                intptr_t(records.size()));
    };
}

/// Counts a movement when the acceleration has exceeded the threshold for InsenseThresholdSample consecutive samples.
void Device::CountMovement(const Accelerometer& acceleration) {
    double away = 1000 * std::hypot(acceleration.X, acceleration.Y, acceleration.Z - 1);
    movingSampleCount = away > motionCounterParam.InsenseThresholdMG ? movingSampleCount + 1 : 0;
    detectedMovementCount += movingSampleCount == std::max<int>(motionCounterParam.InsenseThresholdSample, 1);
}

Device::Notification Device::MakeAnglePacket(const Stream& stream, Callbacks& callbacks) const {
    std::vector<QuaternionData> records;
    for (uint32_t sample = stream.sent; sample < stream.sent + stream.samplesPerPacket; ++sample) {
        double half = (ArmMotionAt(stream, sample).angle - zeroAngle) / 2;
        records.push_back({sample, float(std::cos(half)), 0, float(std::sin(half)), 0});
    }
    return [&callbacks, records = std::move(records), owner = owner] {
        callbacks.Raise<QuaternionDataCallbackSensor>(owner, Topic::QuaternionDataCallback, records.data(),
                                                      intptr_t(records.size()));
    };
}

} // namespace synaptasdk2
