#pragma once

#include "synaptasdk2.h"

#include <vector>

namespace synaptasdk2 {

/// The activity of the simulated user, each 0..1.
struct Levels {
    double relax = 0;
    double focus = 0;
    double tension = 0;
};

enum class ArtifactKind { Blink, Burst, Jolt };

/// A disturbance of the signal, from one sample on.
struct Artifact {
    ArtifactKind kind;
    uint64_t from;
};

/// Simulates the signals of the user's body. They depend only on the seed, the number of the sample and the arguments,
/// so a stream can be repeated exactly. Signals are in volt, resistances in ohm.
class Person {
public:
    Person(uint64_t seed, int rate) : seed(seed), rate(rate) {}

    /// Returns the levels that apply while no command sets them: relaxation improves slowly, with ups and downs.
    Levels Script(uint64_t sample) const;
    /// Returns the levels of a user who trains a muscle, while no command sets them.
    Levels MuscleScript(uint64_t sample) const;

    double Brain(EEGChannelId electrode, uint64_t sample, const Levels& levels,
                 const std::vector<Artifact>& artifacts) const;
    double Muscle(uint64_t sample, const Levels& levels, const std::vector<Artifact>& artifacts) const;
    /// Returns the strength of the muscle signal as a smooth curve.
    double Envelope(uint64_t sample, const Levels& levels, const std::vector<Artifact>& artifacts) const;
    /// Returns the signal of a belt around the chest. A relaxed user breathes deeper.
    double Breath(uint64_t sample, const Levels& levels) const;
    /// Returns what flashes of light add to the EEG. `frequency` is in flashes per second.
    double Flicker(EEGChannelId electrode, uint64_t sample, double frequency) const;
    /// Returns the noise of an electrode without contact.
    double Floating(EEGChannelId electrode, uint64_t sample) const;
    /// Returns a resistance that falls from infinity to its final level within seconds. `sample` counts from the first
    /// contact.
    double Resistance(EEGChannelId electrode, uint64_t sample) const;

private:
    double Seconds(uint64_t sample) const { return double(sample) / rate; }
    double Alpha(double seconds, const Levels& levels) const;
    double Beta(double seconds, const Levels& levels) const;
    double Blinks(double seconds) const;
    double Twitching(uint64_t key, uint64_t sample) const;
    double MuscleStrength(double seconds, const Levels& levels, const std::vector<Artifact>& artifacts) const;

    uint64_t seed;
    int rate;
};

} // namespace synaptasdk2
