#pragma once

#include "synaptasdk2.h"

#include <vector>

namespace synaptasdk2 {

/// The state of the simulated user. All values are 0..1.
struct Levels {
    double relax = 0;
    double focus = 0;
    double tension = 0;
};

enum class ArtifactKind { Blink, MuscleBurst, Jolt };

/// A signal disturbance that starts at sample `from`.
struct Artifact {
    ArtifactKind kind;
    uint64_t from;
};

/// Simulates the user's body signals. The results depend only on the seed, the sampling rate and the arguments, so a
/// stream can be reproduced exactly. The public functions return signals in volts, and resistances in ohms.
class Person {
public:
    Person(uint64_t seed, int rate) : seed(seed), rate(rate) {}

    /// Returns the state of a user who is learning to relax: relaxation increases over several minutes, with
    /// fluctuations.
    Levels ScriptedHeadbandLevelsAt(uint64_t sample) const;
    /// Returns the state of a user who is learning to tense a muscle: tension increases over several minutes, with
    /// fluctuations.
    Levels ScriptedBodySensorLevelsAt(uint64_t sample) const;

    double BrainSignalAt(EEGChannelId electrode, uint64_t sample, const Levels& levels,
                         const std::vector<Artifact>& artifacts) const;
    double MuscleSignalAt(uint64_t sample, const Levels& levels, const std::vector<Artifact>& artifacts) const;
    /// Returns the smoothed strength of the muscle signal.
    double MuscleEnvelopeAt(uint64_t sample, const Levels& levels, const std::vector<Artifact>& artifacts) const;
    /// Returns the signal of a breathing sensor around the chest. Relaxed users breathe more deeply.
    double BreathSignalAt(uint64_t sample, const Levels& levels) const;
    /// Returns a signal to add to the EEG. `frequency` is in flashes per second.
    double FlashResponseAt(EEGChannelId electrode, uint64_t sample, double frequency) const;
    /// Returns the noise of an electrode without contact.
    double FloatingElectrodeNoiseAt(EEGChannelId electrode, uint64_t sample) const;
    /// Returns a value that falls from infinity to its final level within seconds. `sample` is the number of samples
    /// since the electrode touched the skin.
    double ResistanceAt(EEGChannelId electrode, uint64_t sample) const;

private:
    double Seconds(uint64_t sample) const { return double(sample) / rate; }
    double AlphaSignalAt(double seconds, const Levels& levels) const;
    double BetaSignalAt(double seconds, const Levels& levels) const;
    double BlinkSignalAt(double seconds) const;
    double MuscleNoiseAt(uint64_t key, uint64_t sample) const;
    double MuscleRmsMicrovoltsAt(double seconds, const Levels& levels, const std::vector<Artifact>& artifacts) const;

    uint64_t seed;
    int rate;
};

} // namespace synaptasdk2
