#pragma once

#include "lorvex.h"
#include "RecentShare.h"
#include "WornCheck.h"

#include <array>
#include <span>
#include <vector>

namespace lorvex {

struct Settings {
    MathLibSetting lib;
    ArtifactDetectSetting artifacts;
    ShortArtifactDetectSetting shortArtifacts;
    MentalAndSpectralSetting mental;
};

enum Band { Delta, Theta, Alpha, Beta, Gamma, BandCount };
using BandPowers = std::array<double, BandCount>;

/// Stores the latest EEG signal of one hemisphere of the brain, in microvolts. Detects artifacts and measures the alpha
/// and beta rhythms in the last 0.4 seconds, so that games react quickly. Measures the power of each frequency band in
/// the latest `fft_window` samples.
class Hemisphere {
public:
    explicit Hemisphere(const Settings& settings);

    void Push(double volt);
    void EvaluateWindow();

    /// Return the power over the last 0.4 seconds, in squared microvolts.
    double ShortWindowAlpha() const { return shortWindowAlpha; }
    double ShortWindowBeta() const { return shortWindowBeta; }
    /// Returns the power density at 26 to 31 Hz without muscle noise, in squared microvolts per hertz. It hardly
    /// depends on the user's mental state, so a change means that the electrodes receive a stronger or weaker signal
    /// than before.
    double Background() const { return background; }
    /// Returns the RMS of the mains hum over the last 0.4 seconds, in microvolts.
    double Hum() const { return hum; }
    /// Returns true if the last 0.4 seconds of the signal contain an artifact or a sudden jump, or if the electrodes
    /// aren't on a head.
    bool IsUnusableWindow() const { return isUnusableWindow; }
    /// Returns true if the last 0.4 seconds of the signal contain an artifact, or if the electrodes aren't on a head.
    bool IsArtifactedWindow() const { return isArtifactedWindow; }
    bool IsWorn() const { return wornCheck.IsWorn(); }
    /// Returns true if the signal has contained many artifacts recently, or if the electrodes aren't on a head.
    bool IsArtifactedSequence() const;

    /// Returns the power of each frequency band in the latest `fft_window` samples, in squared microvolts. If the
    /// setting `squared_spectrum` is off, returns sums of magnitudes instead. `weights` is the window function;
    /// only a Hann window gives exact values.
    BandPowers MeasureBandPowers(std::span<const double> weights);

private:
    std::span<const double> LatestSamples(int samples) const;
    void DetectMovementAndJumps();
    bool HasArtifact() const;

    Settings settings;
    Spectrum shortWindow;
    WornCheck wornCheck;
    native::FourierTransform longWindowTransform;
    int capacity;
    std::vector<double> ring; ///< contains each sample twice, so that the latest samples are always contiguous
    int next = 0;
    double lastValidSample = 0;

    double shortWindowAlpha = 0;
    double shortWindowBeta = 0;
    double background = 0;
    double hum = 0;
    double shortWindowVariance = 0;
    /// Number of samples in the last 0.4 seconds whose amplitude exceeds the setting `art_bord`, after mains hum is
    /// removed.
    int artifactPointCount = 0;
    bool hasMovementArtifact = false;
    bool isBrainSignalMasked = false; ///< by a movement artifact
    bool hasJump = false; ///< a jump between two samples, as when an electrode loses contact
    bool isUnusableWindow = false;
    bool isArtifactedWindow = false;
    RecentShare artifactedWindowShare;
    RecentShare unusableWindowShare;
};

} // namespace lorvex
