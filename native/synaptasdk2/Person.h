#pragma once

#include "synaptasdk2.h"

#include <vector>

namespace synaptasdk2 {

/// The activity of the simulated user. All values are 0..1.
struct Levels {
    double relax = 0;
    double focus = 0;
    double tension = 0;
};

enum class ArtifactKind { Blink, Burst, Jolt };

/// A disturbance of the signal, which starts at sample `from`.
struct Artifact {
    ArtifactKind kind;
    uint64_t from;
};

/// Simulates the signals of the user's body. The results depend only on the seed, the sample's number and the
/// arguments, so a stream can be repeated exactly. The public functions return signals in volts, and resistances in
/// ohms.
class Person {
public:
    Person(uint64_t seed, int rate) : seed(seed), rate(rate) {}

    /// Returns the activity of a user who learns to relax. Relaxation increases over several minutes, with
    /// fluctuations.
    Levels Script(uint64_t sample) const;
    /// Returns the activity of a user who trains a muscle, according to a fixed script.
    Levels MuscleScript(uint64_t sample) const;

    double Brain(EEGChannelId electrode, uint64_t sample, const Levels& levels,
                 const std::vector<Artifact>& artifacts) const;
    double Muscle(uint64_t sample, const Levels& levels, const std::vector<Artifact>& artifacts) const;
    /// Returns the smoothed strength of the muscle signal.
    double Envelope(uint64_t sample, const Levels& levels, const std::vector<Artifact>& artifacts) const;
    /// Returns the signal of a breathing sensor around the chest. Relaxed users breathe more deeply.
    double Breath(uint64_t sample, const Levels& levels) const;
    /// Returns the brain's response to flashing light, which is added to the EEG. `frequency` is in flashes per second.
    double Flicker(EEGChannelId electrode, uint64_t sample, double frequency) const;
    /// Returns the noise of an electrode without contact.
    double Floating(EEGChannelId electrode, uint64_t sample) const;
    /// Returns the resistance of an electrode that has just touched the skin: it falls from infinity to its final level
    /// within seconds. `sample` is the number of samples since the contact began.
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
