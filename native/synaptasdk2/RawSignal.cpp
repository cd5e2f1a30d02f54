#include "RawSignal.h"

#include <cmath>
#include <cstring>
#include <limits>

namespace synaptasdk2 {

/// The binary format of an AmplifierInstant. It is little-endian, like all data of the library's interface.
struct [[gnu::packed]] Frame {
    static constexpr uint8_t signalOnly = 0x5A, withResistances = 0x5B;
    static constexpr uint16_t open = 0xFFFF;

    uint8_t kind;
    uint8_t marker;
    uint32_t number;
    float samples[VantorMaxChCount]; ///< volts, multiplied by the gain
    uint16_t references[3]; ///< resistances of the electrodes A1, A2 and bias; all resistances are in kiloohms
    uint16_t resistances[VantorMaxChCount];
    uint16_t check;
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

static uint16_t CheckOf(const Frame& frame) {
    return uint16_t(Crc32(reinterpret_cast<const uint8_t*>(&frame), offsetof(Frame, check)));
}

static double Factor(SensorGain gain) {
    constexpr double factors[] = {1, 2, 3, 4, 6, 8, 12, 5, 2, 4};
    return size_t(gain) < std::size(factors) ? factors[size_t(gain)] : 1;
}

static uint16_t ToKiloOhm(double ohm) {
    return ohm < (Frame::open - 1) * 1e3 ? uint16_t(std::lround(ohm / 1e3)) : Frame::open;
}

static double ToOhm(uint16_t kiloOhm) {
    return kiloOhm == Frame::open ? std::numeric_limits<double>::infinity() : kiloOhm * 1e3;
}

void RawSignal::Append(std::vector<uint8_t>& bytes, const AmplifierInstant& instant,
                       const VantorAmplifierParamNative& amplifier) {
    Frame frame = {};
    frame.kind = instant.hasResistances ? Frame::withResistances : Frame::signalOnly;
    frame.marker = instant.marker;
    frame.number = instant.number;
    for (size_t channel = 0; channel < instant.samples.size(); ++channel)
        frame.samples[channel] = float(instant.samples[channel] * Factor(amplifier.ChannelGain[channel]));
    if (instant.hasResistances) {
        const double references[] = {instant.A1, instant.A2, instant.Bias};
        for (size_t i = 0; i < std::size(references); ++i)
            frame.references[i] = ToKiloOhm(references[i]);
        for (size_t channel = 0; channel < instant.resistances.size(); ++channel)
            frame.resistances[channel] = ToKiloOhm(instant.resistances[channel]);
    }
    frame.check = CheckOf(frame);
    auto* begin = reinterpret_cast<const uint8_t*>(&frame);
    bytes.insert(bytes.end(), begin, begin + sizeof frame);
}

bool RawSignal::Parse(const uint8_t* bytes, uint32_t size, const VantorAmplifierParamNative& amplifier,
                      AmplifierInstant& instant) {
    Frame frame;
    if (size < sizeof frame)
        return false;
    std::memcpy(&frame, bytes, sizeof frame);
    instant.hasResistances = frame.kind == Frame::withResistances;
    if ((!instant.hasResistances && frame.kind != Frame::signalOnly) || frame.check != CheckOf(frame))
        return false;
    instant.number = frame.number;
    instant.marker = frame.marker;
    instant.A1 = ToOhm(frame.references[0]);
    instant.A2 = ToOhm(frame.references[1]);
    instant.Bias = ToOhm(frame.references[2]);
    for (size_t channel = 0; channel < instant.samples.size(); ++channel) {
        instant.samples[channel] = frame.samples[channel] / Factor(amplifier.ChannelGain[channel]);
        instant.resistances[channel] = ToOhm(frame.resistances[channel]);
    }
    return true;
}

} // namespace synaptasdk2
