#include "RawSignal.h"

#include <cmath>
#include <cstring>
#include <limits>

namespace synaptasdk2 {

/// The binary format of an AmplifierReading. It is little-endian, like all data of the library's interface.
struct [[gnu::packed]] Frame {
    static constexpr uint8_t signalOnly = 0x5A, withResistances = 0x5B;
    static constexpr uint16_t open = 0xFFFF;

    uint8_t kind;
    uint8_t marker;
    uint32_t number;
    float samples[VantorMaxChCount]; ///< volts, multiplied by the gain
    uint16_t references[3]; ///< resistances of the electrodes A1, A2 and bias; all resistances are in kiloohms
    uint16_t resistances[VantorMaxChCount];
    uint16_t checksum;
};
static_assert(sizeof(Frame) == RawSignal::frameBytes);

uint32_t Crc32(const uint8_t* data, size_t size) {
    uint32_t value = ~0u;
    for (size_t at = 0; at < size; ++at) {
        value ^= data[at];
        for (int bit = 0; bit < 8; ++bit)
            value = (value >> 1) ^ (value & 1 ? 0xEDB88320 : 0);
    }
    return ~value;
}

static uint16_t ChecksumOf(const Frame& frame) {
    return uint16_t(Crc32(reinterpret_cast<const uint8_t*>(&frame), offsetof(Frame, checksum)));
}

static double GainFactor(SensorGain gain) {
    constexpr double factors[] = {1, 2, 3, 4, 6, 8, 12, 5, 2, 4};
    return size_t(gain) < std::size(factors) ? factors[size_t(gain)] : 1;
}

static uint16_t ToKiloOhm(double ohm) {
    return ohm < (Frame::open - 1) * 1e3 ? uint16_t(std::lround(ohm / 1e3)) : Frame::open;
}

static double ToOhm(uint16_t kiloOhm) {
    return kiloOhm == Frame::open ? std::numeric_limits<double>::infinity() : kiloOhm * 1e3;
}

void RawSignal::Append(std::vector<uint8_t>& bytes, const AmplifierReading& reading,
                       const VantorAmplifierParamNative& amplifier) {
    Frame frame = {};
    frame.kind = reading.hasResistances ? Frame::withResistances : Frame::signalOnly;
    frame.marker = reading.marker;
    frame.number = reading.number;
    for (size_t channel = 0; channel < reading.samples.size(); ++channel)
        frame.samples[channel] = float(reading.samples[channel] * GainFactor(amplifier.ChannelGain[channel]));
    if (reading.hasResistances) {
        const double references[] = {reading.A1, reading.A2, reading.Bias};
        for (size_t i = 0; i < std::size(references); ++i)
            frame.references[i] = ToKiloOhm(references[i]);
        for (size_t channel = 0; channel < reading.resistances.size(); ++channel)
            frame.resistances[channel] = ToKiloOhm(reading.resistances[channel]);
    }
    frame.checksum = ChecksumOf(frame);
    auto* begin = reinterpret_cast<const uint8_t*>(&frame);
    bytes.insert(bytes.end(), begin, begin + sizeof frame);
}

bool RawSignal::Parse(const uint8_t* bytes, uint32_t size, const VantorAmplifierParamNative& amplifier,
                      AmplifierReading& reading) {
    Frame frame;
    if (size < sizeof frame)
        return false;
    std::memcpy(&frame, bytes, sizeof frame);
    reading.hasResistances = frame.kind == Frame::withResistances;
    if ((!reading.hasResistances && frame.kind != Frame::signalOnly) || frame.checksum != ChecksumOf(frame))
        return false;
    reading.number = frame.number;
    reading.marker = frame.marker;
    reading.A1 = ToOhm(frame.references[0]);
    reading.A2 = ToOhm(frame.references[1]);
    reading.Bias = ToOhm(frame.references[2]);
    for (size_t channel = 0; channel < reading.samples.size(); ++channel) {
        reading.samples[channel] = frame.samples[channel] / GainFactor(amplifier.ChannelGain[channel]);
        reading.resistances[channel] = ToOhm(frame.resistances[channel]);
    }
    return true;
}

} // namespace synaptasdk2
