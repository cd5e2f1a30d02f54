#include "Person.h"

#include "Noise.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <numbers>

namespace synaptasdk2 {

static constexpr double microvolt = 1e-6;

/// How strongly an electrode receives each signal, 0..1.
struct ElectrodeSensitivity {
    double rhythm; ///< alpha and beta rhythms, which are strongest at the back of the head
    double muscle;
    double eyes;
};

static ElectrodeSensitivity SensitivityOf(EEGChannelId electrode) {
    switch (electrode) {
    case EEGChannelId::EEGChIdO1:
        return {1, 0.2, 0.03};
    case EEGChannelId::EEGChIdO2:
        return {0.95, 0.2, 0.03};
    case EEGChannelId::EEGChIdT3:
    case EEGChannelId::EEGChIdT4:
        return {0.12, 1, 0.3};
    case EEGChannelId::EEGChIdFp1:
    case EEGChannelId::EEGChIdFp2:
        return {0.2, 0.4, 1};
    default:
        return {0.5, 0.3, 0.1};
    }
}

enum NoiseId : uint64_t {
    AlphaNoise = 1,
    BetaNoise,
    BlinkNoise,
    RelaxNoise,
    FocusNoise,
    TenseNoise,
    MuscleNoise,
    BreathNoise,
    ElectrodeNoise = 100
};

static double SineAt(double frequency, double seconds, double phase) {
    return std::sin(2 * std::numbers::pi * frequency * seconds + phase);
}

/// The pulse starts at 0 and lasts `length` seconds. Its peak is 1.
static double SmoothPulseAt(double seconds, double length) {
    if (seconds < 0 || seconds > length)
        return 0;
    double half = std::sin(std::numbers::pi * seconds / length);
    return half * half;
}

/// Returns the disturbance after an electrode slips, in microvolts: a jump that fades within a second.
static double JoltSignalAt(double seconds) {
    constexpr double height = 3000, recovery = 0.25;
    return seconds < 0 ? 0 : height * std::exp(-seconds / recovery);
}

Levels Person::ScriptedHeadbandLevelsAt(uint64_t sample) const {
    double seconds = Seconds(sample);
    double learned = 1 - std::exp(-seconds / 240);
    double relax = 0.3 + 0.45 * learned + 0.15 * SmoothNoise(Hash(seed, RelaxNoise), seconds / 12);
    double focus = 0.2 + 0.1 * SmoothNoise(Hash(seed, FocusNoise), seconds / 15);
    return {relax, focus, 0.03};
}

Levels Person::ScriptedBodySensorLevelsAt(uint64_t sample) const {
    double seconds = Seconds(sample);
    double learned = 1 - std::exp(-seconds / 240);
    return {0.3, 0.2, 0.2 + 0.3 * learned + 0.12 * SmoothNoise(Hash(seed, TenseNoise), seconds / 8)};
}

double Person::AlphaSignalAt(double seconds, const Levels& levels) const {
    uint64_t key = Hash(seed, AlphaNoise);
    double peak = (6 + 30 * levels.relax) * (1 - 0.5 * levels.focus);
    double swell = 1 + 0.25 * SmoothNoise(key, seconds * 0.8);
    return peak * swell * SineAt(10, seconds, 1.5 * SmoothNoise(key + 1, seconds * 0.5));
}

double Person::BetaSignalAt(double seconds, const Levels& levels) const {
    uint64_t key = Hash(seed, BetaNoise);
    double sum = 0;
    for (double frequency : {15.7, 18.9, 23.3}) {
        ++key;
        sum += (1 + 0.5 * SmoothNoise(key, seconds)) * SineAt(frequency, seconds, 3 * SmoothNoise(key + 100, seconds));
    }
    return (1.5 + 5 * levels.focus) * sum;
}

double Person::BlinkSignalAt(double seconds) const {
    constexpr double every = 5, length = 0.35, height = 80;
    uint64_t key = Hash(seed, BlinkNoise);
    double slot = std::floor(seconds / every);
    double begin = (WhiteNoise(key, uint64_t(slot)) + 1) / 2 * (every - length);
    return height * SmoothPulseAt(seconds - slot * every - begin, length);
}

/// Returns mostly high frequencies, with an RMS of about 1.
double Person::MuscleNoiseAt(uint64_t key, uint64_t sample) const {
    return 1.55 * (WhiteNoise(key, sample + 1) - 0.5 * WhiteNoise(key, sample));
}

double Person::BrainSignalAt(EEGChannelId electrode, uint64_t sample, const Levels& levels,
                             const std::vector<Artifact>& artifacts) const {
    double seconds = Seconds(sample);
    ElectrodeSensitivity sensitivity = SensitivityOf(electrode);
    uint64_t own = Hash(seed, ElectrodeNoise + uint64_t(electrode));

    double muscle = 0.5 + 40 * levels.tension * levels.tension;
    double eyes = BlinkSignalAt(seconds);
    double jolt = 0;
    for (auto& artifact : artifacts) {
        double since = seconds - Seconds(artifact.from);
        if (artifact.kind == ArtifactKind::Blink)
            eyes += 120 * SmoothPulseAt(since, 0.35);
        if (artifact.kind == ArtifactKind::MuscleBurst)
            muscle += 250 * SmoothPulseAt(since, 2);
        if (artifact.kind == ArtifactKind::Jolt)
            jolt += JoltSignalAt(since);
    }
    double mains = 1.5 * SineAt(50, seconds, 0);
    double rhythm = AlphaSignalAt(seconds, levels) + BetaSignalAt(seconds, levels);
    return microvolt *
           (sensitivity.rhythm * rhythm + sensitivity.eyes * eyes +
            sensitivity.muscle * (muscle * MuscleNoiseAt(own, sample) + jolt) + 2.5 * PinkNoise(own, seconds) + mains);
}

double Person::MuscleRmsMicrovoltsAt(double seconds, const Levels& levels,
                                     const std::vector<Artifact>& artifacts) const {
    double strength = 5 + 195 * levels.tension;
    for (auto& artifact : artifacts)
        if (artifact.kind == ArtifactKind::MuscleBurst)
            strength += 400 * SmoothPulseAt(seconds - Seconds(artifact.from), 2);
    return strength * (1 + 0.15 * SmoothNoise(Hash(seed, MuscleNoise) + 2, seconds * 3));
}

double Person::MuscleSignalAt(uint64_t sample, const Levels& levels, const std::vector<Artifact>& artifacts) const {
    double seconds = Seconds(sample);
    double jolt = 0;
    for (auto& artifact : artifacts)
        if (artifact.kind == ArtifactKind::Jolt)
            jolt += JoltSignalAt(seconds - Seconds(artifact.from));
    double strength = MuscleRmsMicrovoltsAt(seconds, levels, artifacts);
    return microvolt * (strength * MuscleNoiseAt(Hash(seed, MuscleNoise), sample) + jolt);
}

double Person::MuscleEnvelopeAt(uint64_t sample, const Levels& levels, const std::vector<Artifact>& artifacts) const {
    constexpr double meanOfRms = 0.85;
    return microvolt * meanOfRms * MuscleRmsMicrovoltsAt(Seconds(sample), levels, artifacts);
}

double Person::BreathSignalAt(uint64_t sample, const Levels& levels) const {
    constexpr double breathsPerSecond = 0.25;
    double seconds = Seconds(sample);
    uint64_t own = Hash(seed, BreathNoise);
    double depth = (0.5 + levels.relax) * (1 + 0.1 * SmoothNoise(own, seconds / 4));
    return 1000 * microvolt * depth * SineAt(breathsPerSecond, seconds, 0.5 * SmoothNoise(own + 1, seconds / 10));
}

double Person::FlashResponseAt(EEGChannelId electrode, uint64_t sample, double frequency) const {
    return frequency > 0 ? 12 * microvolt * SensitivityOf(electrode).rhythm * SineAt(frequency, Seconds(sample), 0) : 0;
}

double Person::FloatingElectrodeNoiseAt(EEGChannelId electrode, uint64_t sample) const {
    double seconds = Seconds(sample);
    uint64_t own = Hash(seed, ElectrodeNoise + uint64_t(electrode));
    double hum = 400 * (1 + 0.5 * WhiteNoise(own, 1));
    double phase = std::numbers::pi * WhiteNoise(own, 0);
    double noise = 5.5 + 4.5 * WhiteNoise(own, 2);
    return microvolt * (hum * SineAt(50, seconds, phase) + 300 * SmoothNoise(own, seconds * 3) +
                        noise * std::numbers::sqrt3 * WhiteNoise(own + 4, sample));
}

double Person::ResistanceAt(EEGChannelId electrode, uint64_t sample) const {
    constexpr double touching = 0.3, settling = 0.6;
    double seconds = Seconds(sample);
    if (seconds < touching)
        return std::numeric_limits<double>::infinity();
    uint64_t own = Hash(seed, ElectrodeNoise + uint64_t(electrode));
    double level = 330e3 + 110e3 * WhiteNoise(own, 1);
    return level * (1 + 12 * std::exp(-seconds / settling)) * (1 + 0.03 * SmoothNoise(own + 3, seconds));
}

} // namespace synaptasdk2
