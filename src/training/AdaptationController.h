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

/// Adapts the running session to the player. Depending on the training method, moves the lower edge of the target
/// frame, or requests a new calibration if the player's value stays in the red zones for too long.
class AdaptationController {
public:
    AdaptationController(const records::Methodology& param, const FrameSessionBuffer& buffer,
                         CalibrationController& calibration, FrameController& frames,
                         const records::EegFrameConfig& frameConfig = {});

    void adaptationTick(const FrameItem& item); ///< called for each sample, on the worker thread of `buffer`
    void ColumnChanged(float value); ///< called on the main thread whenever the player's value is updated

private:
    /// The samples since the target frame was last adapted: their duration, their number, and how many of them were in
    /// the green zone.
    struct Period {
        double seconds = 0;
        int AttemptCount = 0;
        int AttemptSuccessfully = 0;

        float Efficiency() const {
            return AttemptCount > 0 ? float(AttemptSuccessfully) / float(AttemptCount) * 100 : 0;
        }
    };

    void CountRedTime(double seconds);
    void CountAttempt(const FrameItem& item, double seconds);
    void AdaptFrame(const FrameItem& item);
    void AdaptFrameToColumn();
    float TakeColumnAverage();

    const records::AdaptationType type;
    const records::EegFrameConfig frameConfig;
    const FrameSessionBuffer& buffer;
    CalibrationController& calibration;
    FrameController& frames;

    std::optional<FrameItem> previous;
    double timeZoneRed = 0;
    Period period;
    float lastFrameBottom = 0;

    std::mutex columnMutex;
    std::vector<float> columnInStage;
};

/// Returns the new lower edge of the target frame. `efficiency` is the percentage of samples in the green zone.
int getNewFrameBottom(float efficiency, int frameBottom, int limitTop, int limitBottom);

} // namespace training
