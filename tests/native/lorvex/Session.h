#pragma once

#include "Brain.h"
#include "lorvex.h"

#include <algorithm>
#include <functional>
#include <stdexcept>
#include <vector>

/// Calls the library as the application does for a headband: pushes packets of ten bipolar samples, and reads one
/// result for each packet.
class Session {
public:
    static constexpr int packet = 10;
    static constexpr int packetsPerSecond = Brain::rate / packet;

    static lorvex::MathLibSetting Lib() { return {250, 25, 1000, 4, true, true, 4, 0}; }
    static constexpr lorvex::ArtifactDetectSetting artifacts{110, 70, 800000, 80000000, 4, true, true, false, 50};
    static constexpr lorvex::ShortArtifactDetectSetting shortArtifacts{200, 200, 25};
    static constexpr lorvex::MentalAndSpectralSetting mental{2, 4};

    Session() {
        handle = lorvex::createMathLib(Lib(), artifacts, shortArtifacts, mental, &status);
        Check();
        lorvex::MathLibSetMentalEstimationMode(handle, 0, &status);
        lorvex::MathLibSetZeroSpectWaves(handle, 1, 0, 1, 1, 1, 0, &status);
        lorvex::MathLibSetCallibrationLength(handle, 6, &status);
        lorvex::MathLibSetSkipWinsAfterArtifact(handle, 10, &status);
        lorvex::MathLibSetSpectNormalizationByBandsWidth(handle, 1, &status);
        lorvex::MathLibSetPrioritySide(handle, lorvex::SideType::NONE, &status);
        Check();
    }
    ~Session() { lorvex::freeMathLib(handle, &status); }
    Session(const Session&) = delete;

    struct Result {
        double relaxation = 0;
        bool artifact = false;
    };

    Result Packet(const std::function<Brain::Sample()>& next) {
        std::array<lorvex::RawChannels, packet> pairs;
        for (auto& pair : pairs) {
            auto sample = next();
            pair = {sample[2] - sample[0], sample[3] - sample[1]};
        }
        lorvex::MathLibPushData(handle, pairs.data(), packet, &status);
        Check();
        lorvex::MathLibProcessDataArr(handle, &status);
        Check();
        lorvex::MindData mind;
        lorvex::MathLibReadAverageMentalData(handle, 3, &mind, &status);
        Check();
        int32_t count = 0;
        lorvex::MathLibReadSpectralDataPercentsArrSize(handle, &count, &status);
        percents.resize(count);
        lorvex::MathLibReadSpectralDataPercentsArr(handle, percents.data(), &count, &status);
        Check();
        int32_t artifact = 0;
        if (IsCalibrated())
            lorvex::MathLibIsArtifactedSequence(handle, &artifact, &status);
        else
            lorvex::MathLibIsBothSidesArtifacted(handle, &artifact, &status);
        Check();
        return {mind.RelRelaxation, artifact != 0};
    }
    Result Packet(Brain& brain) {
        return Packet([&] { return brain.Next(); });
    }

    /// Runs the session for `seconds`. Returns the relaxation after each packet.
    std::vector<double> Run(const std::function<Brain::Sample()>& next, double seconds) {
        std::vector<double> values;
        for (int i = 0; i < seconds * packetsPerSecond; i++)
            values.push_back(Packet(next).relaxation);
        return values;
    }
    std::vector<double> Run(Brain& brain, double seconds) {
        return Run([&] { return brain.Next(); }, seconds);
    }

    void StartCalibration() { lorvex::MathLibStartCalibration(handle, &status); }
    bool IsCalibrated() {
        int32_t finished = 0;
        lorvex::MathLibCalibrationFinished(handle, &finished, &status);
        return finished != 0;
    }
    int CalibrationPercent() {
        int32_t percent = -1;
        lorvex::MathLibGetCallibrationPercents(handle, &percent, &status);
        return percent;
    }

    /// Pushes samples for three seconds, then calibrates. Returns false if the calibration takes longer than `seconds`.
    bool Calibrate(Brain& brain, double seconds = 20) {
        Run(brain, 3);
        StartCalibration();
        for (int i = 0; i < seconds * packetsPerSecond && !IsCalibrated(); i++)
            Packet(brain);
        return IsCalibrated();
    }

    void* handle = nullptr;
    lorvex::OpStatus status;
    std::vector<lorvex::SpectralDataPercents> percents;

private:
    void Check() const {
        if (!status.Success)
            throw std::runtime_error(status.ErrorMsg);
    }
};

inline double Median(std::vector<double> values) {
    std::ranges::nth_element(values, values.begin() + values.size() / 2);
    return values[values.size() / 2];
}

inline double Spread(const std::vector<double>& values) {
    double mean = 0;
    for (double value : values)
        mean += value / double(values.size());
    double sum = 0;
    for (double value : values)
        sum += (value - mean) * (value - mean);
    return std::sqrt(sum / double(values.size()));
}
