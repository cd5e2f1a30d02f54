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

/// Makes the session easier or harder while it runs, as the method asks: calls for a new calibration after long red
/// time, or moves the frame's lower edge. Samples come on the zone timing's thread.
class AdaptationController {
public:
    AdaptationController(const records::Methodology& param, const FrameSessionBuffer& buffer,
                         CalibrationController& calibration, FrameController& frames,
                         const records::EegFrameConfig& frameConfig = {});

    void adaptationTick(const FrameItem& item);
    void ColumnChanged(float value); ///< main thread

private:
    /// Samples that count since the last adaptation, and how many of them were green.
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

/// The frame's lower edge after a period with so many percent green.
int getNewFrameBottom(float efficiency, int frameBottom, int limitTop, int limitBottom);

} // namespace training
