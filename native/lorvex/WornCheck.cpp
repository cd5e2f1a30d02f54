#include "WornCheck.h"

#include <algorithm>
#include <cmath>

namespace lorvex {

namespace {

constexpr double windowSeconds = 2;
/// Seconds after a knock against the electrodes during which the samples can't be analysed.
constexpr double maskedSeconds = 1.6;
constexpr int analysesPerSecond = 5;
constexpr int requiredUnwornAnalyses = 3;
/// WornEvidence() above which the electrodes count as put on. After that, a value above 1 is enough to count as worn.
constexpr double minPutOnEvidence = 1.4;
constexpr double minCertainEvidence = 2; ///< WornEvidence() above which the headband is certainly worn
/// The electrodes are on a head if Unevenness() exceeds `minWornAverageUnevenness` for the average spectrum, and
/// `minWornWindowUnevenness` for the latest spectrum. A value of 0.4 means that the power density of the strongest
/// frequency band is 1.5 times that of the weakest band.
constexpr double minWornAverageUnevenness = 0.4;
constexpr double minWornWindowUnevenness = 0.25;
constexpr double maxElectrodeNoise = 3; ///< noise of unworn electrodes, in squared microvolts per hertz

} // namespace

WornCheck::WornCheck(int rate, int callsPerSecond)
    : spectrum(rate, windowSeconds), callsPerAnalysis(std::max(1, callsPerSecond / analysesPerSecond)),
      callsSkippedWhenMasked(int(maskedSeconds * callsPerSecond)), unwornAnalysisCount(requiredUnwornAnalyses) {
    ResetAverage();
}

void WornCheck::Add(std::span<const double> samples, bool isMasked) {
    if (isMasked) {
        callsToSkip = callsSkippedWhenMasked;
        ResetAverage(); // the headband may have been taken off
    }
    if (callsToSkip-- > 0)
        return;
    callsToSkip = callsPerAnalysis - 1;
    spectrum.Measure(samples);
    double evidence = WornEvidence();
    // If `evidence` alone is very clear, add a flat spectrum to the average. The signal's own spectrum would make the
    // headband still seem worn long after it is taken off.
    SpectrumShape shape = evidence > minCertainEvidence ? SpectrumShape() : MeasureShape();
    AddToAverage(shape);
    // A weak brain signal is detected by its uneven spectrum. A single spectrum can be uneven by chance, so the average
    // over several seconds must be uneven too.
    bool isUneven =
        averageShape.Unevenness() > minWornAverageUnevenness && shape.Unevenness() > minWornWindowUnevenness;
    bool convinced = evidence > (unwornAnalysisCount < requiredUnwornAnalyses ? 1 : minPutOnEvidence) || isUneven;
    unwornAnalysisCount = convinced ? 0 : std::min(unwornAnalysisCount + 1, requiredUnwornAnalyses);
    worn = unwornAnalysisCount < requiredUnwornAnalyses;
}

/// Returns how clearly the signal comes from a head. Values above 1 mean that it contains strong brain rhythms, an
/// alpha rhythm that is stronger than the muscle noise, or very strong muscle noise, such as that of a tense jaw.
double WornCheck::WornEvidence() const {
    double noise = spectrum.Density({{72, 94}});
    double brain = spectrum.Density({{8, 30}}) / std::clamp(2 * noise, 0.3, maxElectrodeNoise);
    double rhythm = spectrum.Density({{8, 12.5}}) / std::clamp(3.5 * noise, 0.3, 4.0);
    return std::max({brain, rhythm, noise / maxElectrodeNoise});
}

double WornCheck::SpectrumShape::Unevenness() const {
    auto [lowest, highest] = std::minmax({0.0, low, middle});
    return highest - lowest;
}

WornCheck::SpectrumShape WornCheck::MeasureShape() const {
    /// Squared microvolts per hertz. Added to each power density before its logarithm is computed, because the
    /// logarithm would exaggerate the differences between very low densities.
    constexpr double densityOffset = 0.15;
    auto level = [&](Spectrum::FrequencyRange band) { return std::log(spectrum.Density({band}) + densityOffset); };
    double high = level({72, 94});
    // The middle band starts above 33 Hz, because phones can cause interference at 33 Hz.
    return {level({8, 20}) - high, level({35, 44}) - high};
}

void WornCheck::AddToAverage(const SpectrumShape& shape) {
    constexpr int averagedSeconds = 7;
    averagedAnalysisCount = std::min(averagedAnalysisCount + 1, averagedSeconds * analysesPerSecond);
    averageShape.low += (shape.low - averageShape.low) / averagedAnalysisCount;
    averageShape.middle += (shape.middle - averageShape.middle) / averagedAnalysisCount;
}

/// Resets the average to 0. It then has the weight of one second of analyses, so that the next analysis changes it only
/// slightly.
void WornCheck::ResetAverage() {
    averageShape = {};
    averagedAnalysisCount = analysesPerSecond;
}

} // namespace lorvex
