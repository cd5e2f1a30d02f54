#pragma once

#include "synaptasdk2.h"

#include <vector>

namespace synaptasdk2 {

/// What the simulated user does, each 0..1.
struct Levels {
    double relax = 0;
    double focus = 0;
    double tension = 0;
};

enum class ArtifactKind { Blink, Burst, Jolt };

/// Something that disturbs the signal from one sample on.
struct Artifact {
    ArtifactKind kind;
    uint64_t from;
};

/// The user behind the electrodes. Everything measured follows from the seed and the number of the sample alone, so a
/// stream repeats exactly. Signals are in volt, resistances in ohm.
class Person {
public:
    Person(uint64_t seed, int rate) : seed(seed), rate(rate) {}

    /// What this person does when nobody steers: relaxes a little better from minute to minute, in waves.
    Levels Script(uint64_t sample) const;
    /// The same for someone who trains a muscle.
    Levels MuscleScript(uint64_t sample) const;

    double Brain(EEGChannelId electrode, uint64_t sample, const Levels& levels,
                 const std::vector<Artifact>& artifacts) const;
    double Muscle(uint64_t sample, const Levels& levels, const std::vector<Artifact>& artifacts) const;
    /// How strong the muscle works, as a smooth line.
    double Envelope(uint64_t sample, const Levels& levels, const std::vector<Artifact>& artifacts) const;
    /// A belt around the chest: who is calm breathes deeper.
    double Breath(uint64_t sample, const Levels& levels) const;
    /// What flashes of light, so many a second, add to the brain's signal.
    double Flicker(EEGChannelId electrode, uint64_t sample, double frequency) const;
    /// What an electrode picks up that touches nothing.
    double Floating(EEGChannelId electrode, uint64_t sample) const;
    /// Falls from infinity to its level within seconds; `sample` counts from the first contact.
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
