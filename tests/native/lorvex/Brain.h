#pragma once

#include <array>
#include <cmath>
#include <numbers>
#include <random>
#include <utility>

/// Simulates the signals of a head: alpha that waxes and wanes, beta, 1/f noise, and on demand a blink or a clenched
/// jaw.
class Brain {
public:
    static constexpr int rate = 250;
    using Sample = std::array<double, 4>; ///< volt at O1, O2, T3, T4

    explicit Brain(int seed) : random(seed) {}

    double alpha = 10; ///< microvolt rms over the back of the head
    double beta = 3;
    double pink = 5;
    double muscle = 0; ///< microvolt rms
    double alphaWidth = 2; ///< hertz; a narrower band waxes and wanes more slowly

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
            double value = alpha * (temple ? 0.3 : 1) * place.alpha.Next(noise(random), 10, alphaWidth);
            value += beta * place.beta.Next(noise(random), 20, 8) + pink * place.Pink(noise(random));
            double clench = noise(random);
            value += muscle * (clench - place.lastClench) / std::numbers::sqrt2;
            place.lastClench = clench;
            sample[i] = (value + (temple ? blink : 0.2 * blink)) * 1e-6;
        }
        return sample;
    }

private:
    /// Noise around one frequency with a given bandwidth, and an rms value close to 1.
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

        /// Sums noises, each with four times the time constant of the one before.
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
