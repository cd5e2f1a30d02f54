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

/// One hemisphere: its signal in microvolt, and what its newest windows say. Two windows run together: a short one
/// that is quick enough to steer by, and the long one of the settings for the band percentages.
class Side {
public:
    explicit Side(const Settings& settings);

    void Push(double volt);
    void Judge();

    /// Rhythms of the short window, in squared microvolt.
    double ShortAlpha() const { return shortAlpha; }
    double ShortBeta() const { return shortBeta; }
    /// Squared microvolt per hertz above them, less what muscles add there. It hardly follows the mind, so it tells how
    /// loud the head is heard.
    double Background() const { return background; }
    /// The short window can't be used: an artifact, or just a jump of the signal.
    bool IsDisturbed() const { return disturbed; }
    /// The short window is an artifact.
    bool IsBadWindow() const { return badWindow; }
    /// The electrodes sit on a head.
    bool IsWorn() const { return wornCheck.IsWorn(); }
    /// Artifacts have been going on, or nobody wears the electrodes.
    bool IsArtifacted() const;

    /// Band powers of the long window, in squared microvolt, or magnitudes if the settings say so.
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
    std::vector<double> ring; ///< written twice, so that the latest samples are always in one piece
    int next = 0;
    double lastGood = 0;

    double shortAlpha = 0;
    double shortBeta = 0;
    double background = 0;
    double variance = 0;
    int farPoints = 0; ///< samples beyond the amplitude border, hum aside
    bool knocked = false; ///< something moved the electrode
    bool shaken = false; ///< and hard
    bool jumped = false; ///< an electrode popped
    bool disturbed = false;
    bool badWindow = false;
    RecentShare badWindows;
    RecentShare disturbedWindows;
};

} // namespace lorvex
