#include "training/AdaptationController.h"

#include <algorithm>
#include <numeric>

namespace training {

using enum records::EFrameZoneType;
using records::AdaptationType;

AdaptationController::AdaptationController(const records::Methodology& param, const FrameSessionBuffer& buffer,
                                           CalibrationController& calibration, FrameController& frames,
                                           const records::EegFrameConfig& frameConfig)
    : type(param.adaptationType), frameConfig(frameConfig), buffer(buffer), calibration(calibration), frames(frames) {}

void AdaptationController::adaptationTick(const FrameItem& item) {
    if (!previous || calibration.getState() != devices::EDeviceCalibrationState::READY) {
        timeZoneRed = 0;
        previous = item;
        return;
    }
    double seconds = item.TimeCreate - previous->TimeCreate;
    if (type == AdaptationType::COLUMN)
        MeasureRedZoneTime(seconds);
    else
        AddToPeriodStatistics(item, seconds);
    previous = item;

    constexpr double maxRedTime = 30, framePeriod = 25;
    if (type == AdaptationType::COLUMN && timeZoneRed > maxRedTime) {
        // Reset the time. Otherwise, the first sample after the new calibration could request another one at once.
        timeZoneRed = 0;
        calibration.invokeCalibrationRequired();
    } else if (type == AdaptationType::FRAME && periodStatistics.seconds >= framePeriod)
        AdaptTargetFrame(item);
    else if (type == AdaptationType::COLUMN_AND_FRAME && periodStatistics.seconds >= frameConfig.TSec)
        AdaptTargetFrameToColumn();
}

/// Measures how long the player's value stays in the red zones, far outside the range that it must reach. The first
/// orange sample after a red one still counts as red; further orange samples leave the time unchanged. A green sample
/// (inside the range) resets the time to 0.
void AdaptationController::MeasureRedZoneTime(double seconds) {
    auto before = buffer.getZone(*previous), now = buffer.getCurrentFrameZoneType();
    auto isRed = [](auto zone) { return zone == RED_DOWN || zone == RED_UP; };
    bool isOrange = now == ORANGE_DOWN || now == ORANGE_UP;
    if (now == GREEN)
        timeZoneRed = 0;
    else if (isRed(now) ? now == before : isOrange && isRed(before))
        timeZoneRed += seconds;
}

void AdaptationController::AddToPeriodStatistics(const FrameItem& item, double seconds) {
    if (!item.Used || !previous->Used)
        return;
    periodStatistics.seconds += seconds;
    ++periodStatistics.AttemptCount;
    periodStatistics.AttemptSuccessfully += buffer.getCurrentFrameZoneType() == GREEN;
}

void AdaptationController::AdaptTargetFrame(const FrameItem& item) {
    frames.SetFrame({getNewFrameBottom(periodStatistics.Efficiency(), item.FrameBottom, 90, 10), 100});
    periodStatistics = {};
}

int getNewFrameBottom(float efficiency, int frameBottom, int limitTop, int limitBottom) {
    int change = efficiency < 20 ? -10 : efficiency < 40 ? -5 : efficiency < 60 ? 0 : efficiency < 80 ? 5 : 10;
    return std::max(std::min(frameBottom + change, limitTop), limitBottom);
}

void AdaptationController::AdaptTargetFrameToColumn() {
    float average = TakeColumnAverage(), distance = average - lastTargetFrameBottom, bottom = lastTargetFrameBottom;
    if (distance > float(frameConfig.DifMax))
        bottom = average + float(frameConfig.IncreaseDelta);
    if (distance < float(frameConfig.DifMin))
        bottom = average - float(frameConfig.DecreaseDelta);
    bottom = std::min(std::max(bottom, float(frameConfig.LimitMin)), float(frameConfig.LimitMax));
    lastTargetFrameBottom = bottom;
    periodStatistics = {};
    frames.SetFrame({int(bottom), 100});
}

void AdaptationController::ColumnChanged(float value) {
    std::lock_guard lock(columnMutex);
    columnValues.push_back(value);
}

float AdaptationController::TakeColumnAverage() {
    std::lock_guard lock(columnMutex);
    if (columnValues.empty())
        return 0;
    float sum = std::accumulate(columnValues.begin(), columnValues.end(), 0.f);
    float average = sum / float(columnValues.size());
    columnValues.clear();
    return average;
}

} // namespace training
