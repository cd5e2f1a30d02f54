#include "Person.h"

#include "Noise.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <numbers>

namespace synaptasdk2 {

static constexpr double microvolt = 1e-6;

/// How strongly an electrode receives each signal, 0..1.
struct Place {
    double rhythm; ///< alpha and beta rhythms, which are strongest at the back of the head
    double muscle;
    double eyes;
};

static Place PlaceOf(EEGChannelId electrode) {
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

enum Source : uint64_t {
    AlphaSource = 1,
    BetaSource,
    BlinkSource,
    RelaxSource,
    FocusSource,
    TenseSource,
    BodySource,
    BreathSource,
    ElectrodeSource = 100
};

static double Tone(double frequency, double seconds, double phase) {
    return std::sin(2 * std::numbers::pi * frequency * seconds + phase);
}

/// Returns the value of a smooth pulse at time `seconds`. The pulse lasts `length` seconds, and its peak is 1.
static double Hump(double seconds, double length) {
    if (seconds < 0 || seconds > length)
        return 0;
    double half = std::sin(std::numbers::pi * seconds / length);
    return half * half;
}

/// Returns the disturbance after an electrode slips, in microvolts: a jump that fades within a second.
static double Knock(double seconds) {
    constexpr double height = 3000, recovery = 0.25;
    return seconds < 0 ? 0 : height * std::exp(-seconds / recovery);
}

Levels Person::Script(uint64_t sample) const {
    double seconds = Seconds(sample);
    double learned = 1 - std::exp(-seconds / 240);
    double relax = 0.3 + 0.45 * learned + 0.15 * Wander(Hash(seed, RelaxSource), seconds / 12);
    double focus = 0.2 + 0.1 * Wander(Hash(seed, FocusSource), seconds / 15);
    return {relax, focus, 0.03};
}

Levels Person::MuscleScript(uint64_t sample) const {
    double seconds = Seconds(sample);
    double learned = 1 - std::exp(-seconds / 240);
    return {0.3, 0.2, 0.2 + 0.3 * learned + 0.12 * Wander(Hash(seed, TenseSource), seconds / 8)};
}

double Person::Alpha(double seconds, const Levels& levels) const {
    uint64_t key = Hash(seed, AlphaSource);
    double peak = (6 + 30 * levels.relax) * (1 - 0.5 * levels.focus);
    double swell = 1 + 0.25 * Wander(key, seconds * 0.8);
    return peak * swell * Tone(10, seconds, 1.5 * Wander(key + 1, seconds * 0.5));
}

double Person::Beta(double seconds, const Levels& levels) const {
    uint64_t key = Hash(seed, BetaSource);
    double sum = 0;
    for (double frequency : {15.7, 18.9, 23.3}) {
        ++key;
        sum += (1 + 0.5 * Wander(key, seconds)) * Tone(frequency, seconds, 3 * Wander(key + 100, seconds));
    }
    return (1.5 + 5 * levels.focus) * sum;
}

double Person::Blinks(double seconds) const {
    constexpr double every = 5, length = 0.35, height = 80;
    uint64_t key = Hash(seed, BlinkSource);
    double slot = std::floor(seconds / every);
    double begin = (White(key, uint64_t(slot)) + 1) / 2 * (every - length);
    return height * Hump(seconds - slot * every - begin, length);
}

/// Returns the noise of muscle fibres: mostly high frequencies, with an RMS of about 1.
double Person::Twitching(uint64_t key, uint64_t sample) const {
    return 1.55 * (White(key, sample + 1) - 0.5 * White(key, sample));
}

double Person::Brain(EEGChannelId electrode, uint64_t sample, const Levels& levels,
                     const std::vector<Artifact>& artifacts) const {
    double seconds = Seconds(sample);
    Place place = PlaceOf(electrode);
    uint64_t own = Hash(seed, ElectrodeSource + uint64_t(electrode));

    double muscle = 0.5 + 40 * levels.tension * levels.tension;
    double eyes = Blinks(seconds);
    double knock = 0;
    for (auto& artifact : artifacts) {
        double since = seconds - Seconds(artifact.from);
        if (artifact.kind == ArtifactKind::Blink)
            eyes += 120 * Hump(since, 0.35);
        if (artifact.kind == ArtifactKind::Burst)
            muscle += 250 * Hump(since, 2);
        if (artifact.kind == ArtifactKind::Jolt)
            knock += Knock(since);
    }
    double mains = 1.5 * Tone(50, seconds, 0);
    double rhythm = Alpha(seconds, levels) + Beta(seconds, levels);
    return microvolt * (place.rhythm * rhythm + place.eyes * eyes +
                        place.muscle * (muscle * Twitching(own, sample) + knock) + 2.5 * Pink(own, seconds) + mains);
}

/// Returns the RMS of the muscle signal in microvolts.
double Person::MuscleStrength(double seconds, const Levels& levels, const std::vector<Artifact>& artifacts) const {
    double strength = 5 + 195 * levels.tension;
    for (auto& artifact : artifacts)
        if (artifact.kind == ArtifactKind::Burst)
            strength += 400 * Hump(seconds - Seconds(artifact.from), 2);
    return strength * (1 + 0.15 * Wander(Hash(seed, BodySource) + 2, seconds * 3));
}

double Person::Muscle(uint64_t sample, const Levels& levels, const std::vector<Artifact>& artifacts) const {
    double seconds = Seconds(sample);
    double knock = 0;
    for (auto& artifact : artifacts)
        if (artifact.kind == ArtifactKind::Jolt)
            knock += Knock(seconds - Seconds(artifact.from));
    double strength = MuscleStrength(seconds, levels, artifacts);
    return microvolt * (strength * Twitching(Hash(seed, BodySource), sample) + knock);
}

double Person::Envelope(uint64_t sample, const Levels& levels, const std::vector<Artifact>& artifacts) const {
    constexpr double meanOfRms = 0.85;
    return microvolt * meanOfRms * MuscleStrength(Seconds(sample), levels, artifacts);
}

double Person::Breath(uint64_t sample, const Levels& levels) const {
    constexpr double breathsPerSecond = 0.25;
    double seconds = Seconds(sample);
    uint64_t own = Hash(seed, BreathSource);
    double depth = (0.5 + levels.relax) * (1 + 0.1 * Wander(own, seconds / 4));
    return 1000 * microvolt * depth * Tone(breathsPerSecond, seconds, 0.5 * Wander(own + 1, seconds / 10));
}

double Person::Flicker(EEGChannelId electrode, uint64_t sample, double frequency) const {
    return frequency > 0 ? 12 * microvolt * PlaceOf(electrode).rhythm * Tone(frequency, Seconds(sample), 0) : 0;
}

double Person::Floating(EEGChannelId electrode, uint64_t sample) const {
    double seconds = Seconds(sample);
    uint64_t own = Hash(seed, ElectrodeSource + uint64_t(electrode));
    double hum = 400 * (1 + 0.5 * White(own, 1));
    double phase = std::numbers::pi * White(own, 0);
    double noise = 5.5 + 4.5 * White(own, 2);
    return microvolt * (hum * Tone(50, seconds, phase) + 300 * Wander(own, seconds * 3) +
                        noise * std::numbers::sqrt3 * White(own + 4, sample));
}

double Person::Resistance(EEGChannelId electrode, uint64_t sample) const {
    constexpr double touching = 0.3, settling = 0.6;
    double seconds = Seconds(sample);
    if (seconds < touching)
        return std::numeric_limits<double>::infinity();
    uint64_t own = Hash(seed, ElectrodeSource + uint64_t(electrode));
    double level = 330e3 + 110e3 * White(own, 1);
    return level * (1 + 12 * std::exp(-seconds / settling)) * (1 + 0.03 * Wander(own + 3, seconds));
}

} // namespace synaptasdk2
