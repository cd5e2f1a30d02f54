#pragma once

#include <array>
#include <cmath>
#include <numbers>
#include <random>
#include <utility>

/// Simulates the EEG of a user: an alpha rhythm of varying strength, a beta rhythm and 1/f noise. Can add blinks and
/// muscle noise from a clenched jaw.
class Brain {
public:
    static constexpr int rate = 250;
    using Sample = std::array<double, 4>; ///< volts at O1, O2, T3 and T4

    explicit Brain(int seed) : random(seed) {}

    double alpha = 10; ///< RMS at the back of the head, in microvolts
    double beta = 3;
    double pink = 5;
    double muscle = 0; ///< RMS of the muscle noise from a clenched jaw, in microvolts

    void Blink(double microvolt) {
        blinkHeight = microvolt;
        blinkAge = 0;
    }

    Sample Next() {
        double blink = 0;
        if (blinkAge < blinkLength)
            blink = blinkHeight * std::pow(std::sin(std::numbers::pi * blinkAge++ / blinkLength), 2);
        Sample sample;
        for (int i = 0; i < 4; i++) {
            auto& place = places[i];
            bool temple = i >= 2;
            double value = alpha * (temple ? 0.3 : 1) * place.alpha.Next(noise(random), 10, 2);
            value += beta * place.beta.Next(noise(random), 20, 8) + pink * place.Pink(noise(random));
            double clench = noise(random);
            value += muscle * (clench - place.lastClench) / std::numbers::sqrt2;
            place.lastClench = clench;
            sample[i] = (value + (temple ? blink : 0.2 * blink)) * 1e-6;
        }
        return sample;
    }

private:
    /// Generates noise around one frequency, with a given bandwidth and an RMS close to 1.
    struct Rhythm {
        double last = 0;
        double beforeLast = 0;

        double Next(double noise, double hertz, double width) {
            double r = std::exp(-std::numbers::pi * width / rate);
            double turn = 2 * std::numbers::pi * hertz / rate;
            double value = noise + 2 * r * std::cos(turn) * last - r * r * beforeLast;
            beforeLast = std::exchange(last, value);
            double power = (1 + r * r) / ((1 - r * r) * (1 + r * r * r * r - 2 * r * r * std::cos(2 * turn)));
            return value / std::sqrt(power);
        }
    };
    struct Place {
        Rhythm alpha;
        Rhythm beta;
        std::array<double, 6> slow{};
        double lastClench = 0;

        /// Returns 1/f noise: the sum of several noises, each with four times the time constant of the previous one.
        double Pink(double noise) {
            double sum = 0;
            for (int i = 0; i < 6; i++) {
                double keep = std::exp(-0.4 * std::pow(0.25, i));
                slow[i] = keep * slow[i] + std::sqrt(1 - keep * keep) * noise;
                sum += slow[i];
            }
            return sum / 3.2;
        }
    };

    std::mt19937 random;
    std::normal_distribution<> noise;
    std::array<Place, 4> places;
    static constexpr int blinkLength = 75;
    int blinkAge = blinkLength;
    double blinkHeight = 0;
};
