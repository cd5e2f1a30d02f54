#pragma once

#include "Brain.h"

/// Simulates electrodes that nobody wears: they hang in the air or lie on a table.
class Room {
public:
    explicit Room(int seed) : random(1000 + seed) {
        for (auto& electrode : electrodes) {
            electrode.hum = Between(200, 600);
            electrode.phase = Between(0, 2 * std::numbers::pi);
            electrode.noise = Between(1, 10);
        }
    }

    Brain::Sample Next() {
        double angle = 2 * std::numbers::pi * 50 * double(time++) / Brain::rate;
        Brain::Sample sample;
        for (int i = 0; i < 4; i++) {
            auto& electrode = electrodes[i];
            electrode.drift += 0.01 * (Between(-2000, 2000) - electrode.drift);
            electrode.smoothDrift += 0.01 * (electrode.drift - electrode.smoothDrift);
            sample[i] = 1e-6 * (electrode.hum * std::sin(angle + electrode.phase) + electrode.smoothDrift +
                                electrode.noise * noise(random));
        }
        return sample;
    }

private:
    struct Electrode {
        double hum = 0; ///< hum, noise and drift are in microvolts
        double phase = 0;
        double noise = 0; ///< RMS of the noise
        double drift = 0;
        double smoothDrift = 0;
    };

    double Between(double min, double max) { return std::uniform_real_distribution<>(min, max)(random); }

    std::mt19937 random;
    std::normal_distribution<> noise;
    std::array<Electrode, 4> electrodes;
    int64_t time = 0;
};
