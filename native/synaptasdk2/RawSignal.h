#pragma once

#include "synaptasdk2.h"

#include <vector>

namespace synaptasdk2 {

/// What a clinical amplifier measured at one instant. Signals are in volt, resistances in ohm.
struct AmplifierInstant {
    uint32_t number = 0;
    uint8_t marker = 0;
    std::vector<double> samples;
    bool hasResistances = false;
    double A1 = 0, A2 = 0, Bias = 0;
    std::vector<double> resistances; ///< of the channels

    // As the callbacks tell it; they point into this.

    SignalChannelsDataNative SignalRecord() { return {number, marker, uint32_t(samples.size()), samples.data()}; }
    ResistChannelsDataNative ResistRecord() {
        return {number, A1, A2, Bias, uint32_t(resistances.size()), resistances.data()};
    }
};

/// The bytes in which the amplifier sends and stores its instants, as it measured them: still amplified.
namespace RawSignal {

inline constexpr uint32_t frameBytes = 158;

void Append(std::vector<uint8_t>& bytes, const AmplifierInstant& instant, const VantorAmplifierParamNative& amplifier);

/// Reads the frame at the front. False when there is none, or one that is damaged.
bool Parse(const uint8_t* bytes, uint32_t size, const VantorAmplifierParamNative& amplifier, AmplifierInstant& instant);

} // namespace RawSignal

uint32_t Crc32(const uint8_t* data, size_t size);

} // namespace synaptasdk2
