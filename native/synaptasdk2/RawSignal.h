#pragma once

#include "synaptasdk2.h"

#include <vector>

namespace synaptasdk2 {

/// The measurements of a clinical amplifier at one instant. Signals are in volts, resistances in ohms.
struct AmplifierReading {
    uint32_t number = 0;
    uint8_t marker = 0;
    std::vector<double> samples;
    bool hasResistances = false;
    double A1 = 0, A2 = 0, Bias = 0;
    std::vector<double> resistances; ///< resistance of each channel's electrode, in ohms

    // These functions return the records that are passed to the application's callbacks. Each record points to a vector
    // of this object, so it is valid only while this object exists.

    SignalChannelsDataNative SignalRecord() { return {number, marker, uint32_t(samples.size()), samples.data()}; }
    ResistChannelsDataNative ResistRecord() {
        return {number, A1, A2, Bias, uint32_t(resistances.size()), resistances.data()};
    }
};

/// The raw format in which a clinical amplifier sends and stores measurements. In this format, signal samples are
/// multiplied by the gain of their channel.
namespace RawSignal {

inline constexpr uint32_t frameBytes = 158;

void Append(std::vector<uint8_t>& bytes, const AmplifierReading& reading, const VantorAmplifierParamNative& amplifier);

/// Parses the frame at the beginning of `bytes`. Returns false if it is incomplete or damaged.
bool Parse(const uint8_t* bytes, uint32_t size, const VantorAmplifierParamNative& amplifier, AmplifierReading& reading);

} // namespace RawSignal

uint32_t Crc32(const uint8_t* data, size_t size);

} // namespace synaptasdk2
