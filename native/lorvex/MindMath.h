#pragma once

#include "Hemisphere.h"
#include "MindEstimator.h"

#include <deque>
#include <span>
#include <vector>

namespace lorvex {

/// Processes one stream of samples: divides it into windows, calibrates, estimates relaxation and attention, and
/// detects artifacts.
class MindMath {
public:
    /// Throws std::invalid_argument with a readable reason if the settings are invalid.
    explicit MindMath(const Settings& settings);

    void Push(std::span<const RawChannels> samples);
    void Push(std::span<const double* const> samples);
    /// Processes the pushed samples, but stops after `windows` analysis windows. The next call continues from there.
    void Process(int64_t windows);
    void ProcessWithPriority(SideType side);

    void SetPrioritySide(SideType side);
    void SetIndependentAttention(bool independent) { estimator.independentAttention = independent; }
    void SetWindowFunction(native::WindowFunction function);
    void SetCalibrationLength(int spectra);
    void SetWindowsToSkipAfterArtifact(int windows);
    void SetEnabledBands(const std::array<bool, BandCount>& bands);
    void SetBandWeights(const BandPowers& weights);
    void SetNormalizeByBandwidth(bool on) { normalizeByBandwidth = on; }
    void SetBandWeightsEnabled(bool on) { bandWeightsEnabled = on; }

    void StartCalibration();
    bool IsCalibrated() const { return calibrated; }
    int CalibrationPercent() const;

    bool IsArtifactedWindow(SideType side) const;
    bool IsArtifactedSequence() const;
    bool AreBothSidesArtifacted() const;

    int UnreadMindDataCount() const { return unreadMindDataCount; }
    int ReadMindData(std::span<MindData> records);
    MindData AverageMindData(int windows) const;
    int UnreadBandPercentsCount() const { return int(bandPercents.size()); }
    int ReadBandPercents(std::span<SpectralDataPercents> records);
    RawSpectVals RawAlphaAndBeta() const { return rawAlphaAndBeta; }

private:
    void ProcessWindow();
    void DiscardUnwornWindows();
    void MeasureBands();
    void AddCalibrationWindow();
    void MeasureBaseline();
    bool IsSideInUse(int side) const;
    bool IsSideIgnored(int side) const;
    size_t MaxRecordCount() const;
    int64_t RequiredCalibrationWindows() const;

    Settings settings;
    std::array<Hemisphere, 2> hemispheres;
    MindEstimator estimator;
    SideType priority = SideType::NONE;

    std::vector<RawChannels> pending;
    int64_t sampleCount = 0;
    int64_t windowCount = 0; ///< number of analysis windows so far; the first ones are counted, but not processed

    std::vector<double> windowWeights;
    std::array<bool, BandCount> enabledBands;
    BandPowers bandWeights;
    bool normalizeByBandwidth = false;
    bool bandWeightsEnabled = false;

    int calibrationLength = 6; ///< length of a calibration, in units of `fft_window` / 2 samples
    int calibrationWindowCount = 0; ///< number of analysis windows without artifacts in the current calibration
    bool calibrating = false;
    bool calibrated = false;
    int64_t windowCountAtCalibrationEnd = 0;
    int windowsToSkipAfterArtifact = 5;
    int windowsLeftToSkip = 0;
    /// Number of successive analysis windows without contact, up to the latest one, for each side.
    std::array<int, 2> lostWindowCounts{};
    /// Number of successive analysis windows with IsArtifactedSequence(), up to the latest one, for each side.
    std::array<int, 2> artifactedWindowCounts{};

    std::deque<MindData> mindData;
    int unreadMindDataCount = 0;
    std::deque<SpectralDataPercents> bandPercents;
    RawSpectVals rawAlphaAndBeta;
};

} // namespace lorvex
