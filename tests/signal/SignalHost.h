#pragma once

#include "engine/core/Clock.h"
#include "records/EegCalibration.h" // must precede gtest, whose macro TEST conflicts with an enumerator
#include "signal/ISignalHost.h"

#include <gtest/gtest.h>

#include <cmath>
#include <numbers>
#include <vector>

namespace signals {

/// Simulates the application for the signal code. By default, the electrodes have good contact.
struct SignalHost : ISignalHost {
    bool contact = true;
    bool artifact = false;

    records::EGameDeviceType SelectedDeviceType() const override { return records::EGameDeviceType::Veltra; }
    bool IsElectrodeNormal() const override { return contact; }
    bool ArtifactIsActive() const override { return artifact; }
    bool EegIsCalibrated() const override { return false; }
};

/// Returns a sine wave with the amplitude `strength`, at 250 samples per second.
inline std::vector<double> Sine(double hertz, double strength, int samples, int from = 0) {
    std::vector<double> signal(samples);
    for (int i = 0; i < samples; ++i)
        signal[i] = strength * std::sin(2 * std::numbers::pi * hertz * (from + i) / 250);
    return signal;
}

} // namespace signals
