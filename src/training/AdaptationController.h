#pragma once

#include "records/EegCalibration.h"
#include "records/Methodology.h"
#include "training/CalibrationController.h"
#include "training/FrameController.h"
#include "training/FrameSessionBuffer.h"

#include <mutex>
#include <optional>
#include <vector>

namespace training {

/// Adapts the running session to the player. Depending on the training method, does one of the following:
/// - moves the lower edge of the target frame (the range that the player's value must reach) at regular intervals
/// - requests a new calibration if the player's value stays far outside the target frame for more than 30 seconds
class AdaptationController {
public:
    AdaptationController(const records::Methodology& param, const FrameSessionBuffer& buffer,
                         CalibrationController& calibration, FrameController& frames,
                         const records::EegFrameConfig& frameConfig = {});

    /// Called for each sample, on the thread that processes the samples of `buffer`.
    void adaptationTick(const FrameItem& item);
    void ColumnChanged(float value); ///< called on the main thread whenever the player's value is updated

private:
    /// Statistics of the player's value since the session was last adapted to the player.
    struct PeriodStatistics {
        double seconds = 0;
        int AttemptCount = 0; ///< number of samples of the player's value
        int AttemptSuccessfully = 0; ///< number of samples inside the target frame

        float Efficiency() const {
            return AttemptCount > 0 ? float(AttemptSuccessfully) / float(AttemptCount) * 100 : 0;
        }
    };

    void MeasureRedZoneTime(double seconds);
    void AddToPeriodStatistics(const FrameItem& item, double seconds);
    void AdaptTargetFrame(const FrameItem& item);
    void AdaptTargetFrameToColumn();
    float TakeColumnAverage();

    const records::AdaptationType type;
    const records::EegFrameConfig frameConfig;
    const FrameSessionBuffer& buffer;
    CalibrationController& calibration;
    FrameController& frames;

    std::optional<FrameItem> previous;
    double timeZoneRed = 0;
    PeriodStatistics periodStatistics;
    float lastTargetFrameBottom = 0;

    std::mutex columnMutex;
    std::vector<float> columnValues;
};

/// Returns the new lower edge of the target frame (the range that the player's value must reach). `efficiency` is the
/// percentage of samples that were inside the current target frame.
int getNewFrameBottom(float efficiency, int frameBottom, int limitTop, int limitBottom);

} // namespace training
