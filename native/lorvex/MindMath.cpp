#include "MindMath.h"

#include <algorithm>
#include <limits>
#include <stdexcept>

namespace lorvex {

namespace {

constexpr int maxRecordAgeSeconds = 60;
constexpr int maxSampleCount = 1 << 24;

const Settings& RequireValidSettings(const Settings& settings) {
    auto& lib = settings.lib;
    if (lib.sampling_rate <= 0)
        throw std::invalid_argument("The sampling rate must be above zero");
    if (lib.process_win_freq <= 0 || lib.process_win_freq > lib.sampling_rate)
        throw std::invalid_argument("The number of estimates per second must lie between 1 and the sampling rate");
    if (lib.fft_window <= 0 || lib.fft_window > maxSampleCount || lib.sampling_rate > maxSampleCount)
        throw std::invalid_argument("The spectrum window and the sampling rate must lie between 1 and 16777216");
    if (lib.channels_number < 0 || lib.channel_for_analysis < 0 ||
        lib.channel_for_analysis >= std::max(1, lib.channels_number))
        throw std::invalid_argument("The channel for analysis must be the index of an existing channel");
    return settings;
}

double PercentOf(double part, double whole) {
    return whole > 0 ? part / whole * 100 : 0;
}

} // namespace

MindMath::MindMath(const Settings& settings)
    : settings(RequireValidSettings(settings)), hemispheres{Hemisphere(settings), Hemisphere(settings)},
      estimator(settings), windowWeights(settings.lib.fft_window) {
    enabledBands.fill(true);
    bandWeights.fill(1);
    auto& artifacts = settings.artifacts;
    SetWindowFunction(artifacts.hanning_win_spectrum   ? native::WindowFunction::Hann
                      : artifacts.hamming_win_spectrum ? native::WindowFunction::Hamming
                                                       : native::WindowFunction::Rectangular);
}

void MindMath::Push(std::span<const RawChannels> samples) {
    pending.insert(pending.end(), samples.begin(), samples.end());
}

void MindMath::Push(std::span<const double* const> samples) {
    auto& lib = settings.lib;
    for (auto* channels : samples) {
        if (!channels)
            throw std::invalid_argument("The pointer to a sample's channels is null");
        if (lib.bipolar_mode && lib.channels_number >= 4) {
            pending.push_back({channels[2] - channels[0], channels[3] - channels[1]});
        } else {
            double value = channels[lib.channel_for_analysis];
            pending.push_back({value, value});
        }
    }
}

void MindMath::Process(int64_t wanted) {
    auto& lib = settings.lib;
    auto skipped = int64_t(std::max(0, lib.n_first_sec_skipped)) * lib.sampling_rate;
    auto firstUsed = std::max<int64_t>(skipped, lib.fft_window);
    size_t used = 0;
    while (used < pending.size() && wanted > 0) {
        auto& sample = pending[used++];
        hemispheres[0].Push(sample.LeftBipolar);
        hemispheres[1].Push(sample.RightBipolar);
        sampleCount++;
        if (sampleCount * lib.process_win_freq < (windowCount + 1) * lib.sampling_rate)
            continue;
        windowCount++;
        if (sampleCount < firstUsed)
            continue;
        ProcessWindow();
        wanted--;
    }
    pending.erase(pending.begin(), pending.begin() + used);
}

void MindMath::ProcessWithPriority(SideType side) {
    auto usual = priority;
    SetPrioritySide(side);
    Process(std::numeric_limits<int64_t>::max());
    priority = usual;
}

void MindMath::ProcessWindow() {
    std::array<const Hemisphere*, 2> clean{};
    bool artifact = true;
    bool isWorn = false;
    bool cameOff = false;
    for (int i = 0; i < 2; i++) {
        bool wasWorn = hemispheres[i].IsWorn();
        hemispheres[i].EvaluateWindow();
        if (!IsSideInUse(i))
            continue;
        isWorn = isWorn || hemispheres[i].IsWorn();
        cameOff = cameOff || (wasWorn && !hemispheres[i].IsWorn());
        artifact = artifact && hemispheres[i].IsArtifactedWindow();
        if (!hemispheres[i].IsUnusableWindow())
            clean[i] = &hemispheres[i];
    }
    for (int i = 0; i < 2; i++) {
        bool isIgnored = IsSideIgnored(i);
        if (isIgnored)
            clean[i] = nullptr;
        artifactedWindowCounts[i] = hemispheres[i].IsArtifactedSequence() ? artifactedWindowCounts[i] + 1 : 0;
        // Measure the gain again after half a second without contact, because the electrodes may have moved. Knocks
        // and weak signals look like lost contact too, but usually for less time.
        lostWindowCounts[i] = isIgnored || !hemispheres[i].IsWorn() ? lostWindowCounts[i] + 1 : 0;
        if (calibrated && lostWindowCounts[i] > settings.lib.process_win_freq / 2)
            estimator.RestartGainMeasurement(i);
    }
    windowsLeftToSkip = artifact ? windowsToSkipAfterArtifact : std::max(0, windowsLeftToSkip - 1);
    if (windowsLeftToSkip > 0)
        clean = {};
    if (cameOff)
        DiscardUnwornWindows();
    if (!isWorn)
        estimator.Reset();

    mindData.push_back(estimator.Estimate(clean));
    unreadMindDataCount++;
    if (mindData.size() > MaxRecordCount())
        mindData.pop_front();
    unreadMindDataCount = std::min(unreadMindDataCount, int(mindData.size()));
    MeasureBands();
    if (calibrating && (clean[0] || clean[1]) && !IsArtifactedSequence())
        AddCalibrationWindow();
}

/// Discards the analysis windows that were recorded after the electrodes came off, but before WornCheck detected this.
/// If a calibration ended in this period, measures the baseline again without these windows.
void MindMath::DiscardUnwornWindows() {
    int unworn = int(WornCheck::removalDetectionSeconds * settings.lib.process_win_freq);
    estimator.DiscardLatestHistory(unworn);
    calibrationWindowCount = std::max(0, calibrationWindowCount - unworn);
    if (calibrated && windowCount - windowCountAtCalibrationEnd < unworn)
        MeasureBaseline();
}

void MindMath::MeasureBands() {
    constexpr std::array<double, BandCount> widths{3.5, 4, 5, 17, 15};
    BandPowers bands{};
    const int sideCount = int(IsSideInUse(0)) + int(IsSideInUse(1));
    for (int i = 0; i < 2; i++) {
        if (!IsSideInUse(i))
            continue;
        auto side = hemispheres[i].MeasureBandPowers(windowWeights);
        for (int band = 0; band < BandCount; band++)
            bands[band] += side[band] / sideCount;
    }
    rawAlphaAndBeta = {bands[Alpha], bands[Beta]};
    double total = 0;
    for (int band = 0; band < BandCount; band++) {
        bands[band] *= (enabledBands[band] ? 1 : 0) * (bandWeightsEnabled ? bandWeights[band] : 1) /
                       (normalizeByBandwidth ? widths[band] : 1);
        total += bands[band];
    }
    bandPercents.push_back({PercentOf(bands[Delta], total), PercentOf(bands[Theta], total),
                            PercentOf(bands[Alpha], total), PercentOf(bands[Beta], total),
                            PercentOf(bands[Gamma], total)});
    if (bandPercents.size() > MaxRecordCount())
        bandPercents.pop_front();
}

void MindMath::StartCalibration() {
    calibrating = true;
    calibrated = false;
    calibrationWindowCount = 0;
}

void MindMath::AddCalibrationWindow() {
    if (++calibrationWindowCount < RequiredCalibrationWindows())
        return;
    MeasureBaseline();
    calibrating = false;
    calibrated = true;
    windowCountAtCalibrationEnd = windowCount;
}

/// Measures the baseline from the signal during the calibration. Also uses the last `fft_window` samples before the
/// calibration, because more samples make the baseline more accurate.
void MindMath::MeasureBaseline() {
    int before = int(int64_t(settings.lib.fft_window) * settings.lib.process_win_freq / settings.lib.sampling_rate);
    estimator.MeasureBaseline(calibrationWindowCount + before);
}

int64_t MindMath::RequiredCalibrationWindows() const {
    auto& lib = settings.lib;
    return std::max<int64_t>(1, int64_t(calibrationLength) * lib.fft_window * lib.process_win_freq / lib.sampling_rate /
                                    2);
}

int MindMath::CalibrationPercent() const {
    if (calibrated)
        return 100;
    return calibrating ? int(calibrationWindowCount * 100 / RequiredCalibrationWindows()) : 0;
}

void MindMath::SetPrioritySide(SideType side) {
    if (side != SideType::LEFT && side != SideType::RIGHT && side != SideType::NONE)
        throw std::invalid_argument("The priority side must be LEFT, RIGHT or NONE");
    priority = side;
}

void MindMath::SetWindowFunction(native::WindowFunction function) {
    native::ComputeWindowFunction(windowWeights, function);
}

void MindMath::SetCalibrationLength(int spectra) {
    if (spectra <= 0 || spectra > 3600)
        throw std::invalid_argument("The length of a calibration must lie between 1 and 3600 spectra");
    calibrationLength = spectra;
}

void MindMath::SetWindowsToSkipAfterArtifact(int windows) {
    if (windows < 0)
        throw std::invalid_argument("The number of windows to skip after an artifact can't be below zero");
    windowsToSkipAfterArtifact = windows;
}

void MindMath::SetEnabledBands(const std::array<bool, BandCount>& bands) {
    enabledBands = bands;
    estimator.useAlpha = bands[Alpha];
    estimator.useBeta = bands[Beta];
}

void MindMath::SetBandWeights(const BandPowers& weights) {
    if (!std::ranges::all_of(weights, [](double weight) { return weight >= 0 && weight <= 1e6; }))
        throw std::invalid_argument("Band weights must lie between zero and a million");
    bandWeights = weights;
}

/// Returns true for both sides if there is no priority side, or if the priority side isn't usable. Artifacts only count
/// after some seconds, because the other side may be weak.
bool MindMath::IsSideInUse(int side) const {
    constexpr int maxArtifactSeconds = 5;
    const int other = 1 - side;
    return int(priority) != other || IsSideIgnored(other) ||
           artifactedWindowCounts[other] > maxArtifactSeconds * settings.lib.process_win_freq;
}

/// Returns true if one of the side's electrodes has probably lost contact, because the side picks up much more mains
/// hum than the other one. Chargers and lamps can cause as much hum, so a side is only ignored while the other one is
/// usable.
bool MindMath::IsSideIgnored(int side) const {
    constexpr double minMicrovolts = 100, minRatio = 10;
    auto& other = hemispheres[1 - side];
    return !other.IsArtifactedSequence() && hemispheres[side].Hum() > std::max(minMicrovolts, minRatio * other.Hum());
}

bool MindMath::IsArtifactedWindow(SideType side) const {
    if (side == SideType::NONE)
        return hemispheres[0].IsArtifactedWindow() && hemispheres[1].IsArtifactedWindow();
    return hemispheres[side == SideType::LEFT ? 0 : 1].IsArtifactedWindow();
}

bool MindMath::IsArtifactedSequence() const {
    return (!IsSideInUse(0) || hemispheres[0].IsArtifactedSequence()) &&
           (!IsSideInUse(1) || hemispheres[1].IsArtifactedSequence());
}

bool MindMath::AreBothSidesArtifacted() const {
    return hemispheres[0].IsArtifactedSequence() && hemispheres[1].IsArtifactedSequence();
}

size_t MindMath::MaxRecordCount() const {
    return size_t(maxRecordAgeSeconds) * settings.lib.process_win_freq;
}

int MindMath::ReadMindData(std::span<MindData> records) {
    int count = std::min(unreadMindDataCount, int(records.size()));
    std::copy_n(mindData.end() - unreadMindDataCount, count, records.begin());
    unreadMindDataCount -= count;
    return count;
}

MindData MindMath::AverageMindData(int windows) const {
    size_t count = std::min<size_t>(std::max(1, windows), mindData.size());
    MindData average;
    for (auto each = mindData.end() - count; each != mindData.end(); ++each) {
        average.RelAttention += each->RelAttention / double(count);
        average.RelRelaxation += each->RelRelaxation / double(count);
        average.InstAttention += each->InstAttention / double(count);
        average.InstRelaxation += each->InstRelaxation / double(count);
    }
    return average;
}

int MindMath::ReadBandPercents(std::span<SpectralDataPercents> records) {
    auto count = std::min(bandPercents.size(), records.size());
    std::copy_n(bandPercents.begin(), count, records.begin());
    bandPercents.erase(bandPercents.begin(), bandPercents.begin() + count);
    return int(count);
}

} // namespace lorvex
