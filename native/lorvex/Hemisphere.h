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

/// The signal of one hemisphere in microvolts, and the analysis of its newest windows: a short window, quick enough to
/// control a game, and a long one of `fft_window` samples for the band percentages.
class Hemisphere {
public:
    explicit Hemisphere(const Settings& settings);

    void Push(double volt);
    void Judge();

    /// Power of the alpha and beta rhythms in the short window, in squared microvolts.
    double ShortAlpha() const { return shortAlpha; }
    double ShortBeta() const { return shortBeta; }
    /// Power density at 26 to 31 Hz without muscle noise, in squared microvolts per hertz. It hardly depends on the
    /// mental state, so it shows the gain of the electrodes.
    double Background() const { return background; }
    /// True if the short window can't be used: it is an artifact, or the signal jumped.
    bool IsDisturbed() const { return disturbed; }
    /// True if the short window is an artifact or nobody wears the electrodes.
    bool IsBadWindow() const { return badWindow; }
    /// True while the electrodes are on a head.
    bool IsWorn() const { return wornCheck.IsWorn(); }
    /// True if many recent windows were artifacts, or nobody wears the electrodes.
    bool IsArtifacted() const;

    /// Returns the band powers of the long window in squared microvolts, or the sums of magnitudes if
    /// `squared_spectrum` is off.
    BandPowers LongBands(std::span<const double> weights);

private:
    std::span<const double> Latest(int samples) const;
    void MeasureAmplitude();
    bool IsOutOfBounds() const;

    Settings settings;
    Spectrum shortWindow;
    WornCheck wornCheck;
    native::Transform longTransform;
    int capacity;
    std::vector<double> ring; ///< holds each sample twice, so that the latest samples are always contiguous
    int next = 0;
    double lastGood = 0;

    double shortAlpha = 0;
    double shortBeta = 0;
    double background = 0;
    double variance = 0;
    int farPoints = 0; ///< samples beyond the amplitude border, without mains hum
    bool knocked = false; ///< the electrode was moved
    bool shaken = false; ///< the electrode was moved so hard that nothing else can be detected
    bool jumped = false; ///< the signal jumped from one sample to the next, as when an electrode loses contact
    bool disturbed = false;
    bool badWindow = false;
    RecentShare badWindows;
    RecentShare disturbedWindows;
};

} // namespace lorvex
