#include "game_host/hud/CalibrationWindowController.h"

#include <cmath>

namespace game_host {

static constexpr float dotInterval = 0.45f; ///< seconds
static constexpr int dotStepCount = 4; ///< the text is followed by 0, 1, 2 or 3 dots
static constexpr int minProgress = 5; ///< percent; makes the bar visible from the start

void CalibrationWindowController::Show(const widgets::LocalizedText& text) {
    OutOfTime(text, true);
    progressAtShow = -1;
    GetObject().SetActive(true);
}

void CalibrationWindowController::OutOfTime(const widgets::LocalizedText& text, bool waitData) {
    if (!calibrationText)
        return;
    baseText = text;
    calibrationText->text = text;
    waitsForData = waitData;
    dotAnimationTime = 0;
}

void CalibrationWindowController::SetProgressLabelEnabled(bool enabled) {
    if (percentText)
        percentText->GetObject().SetActive(enabled);
}

void CalibrationWindowController::OnGameTick(float seconds) {
    const int progress = Device().CalibrationProgress();
    if (progressAtShow < 0)
        progressAtShow = progress;
    if (progress > 0 && progress != progressAtShow)
        waitsForData = false;
    ShowText(seconds);
    ShowProgress(progress, seconds);
}

void CalibrationWindowController::ShowText(float seconds) {
    if (waitsForData)
        dotAnimationTime = std::fmod(dotAnimationTime + seconds, dotInterval * dotStepCount);
    if (calibrationText)
        calibrationText->text = baseText.InCurrentLanguage() + std::string(size_t(dotAnimationTime / dotInterval), '.');
}

void CalibrationWindowController::ShowProgress(int progress, float seconds) {
    if (percentText)
        percentText->text = std::to_string(progress) + "%";
    if (!progressBar)
        return;
    if (percentText && percentText->GetObject().IsActive()) {
        progressBar->SetValue(float(std::max(progress, minProgress)) * 0.01f);
        return;
    }
    timeInCalibrationCycle = std::fmod(timeInCalibrationCycle + seconds, noProgressCalibrationCycleTime);
    progressBar->SetValue(timeInCalibrationCycle / noProgressCalibrationCycleTime);
}

} // namespace game_host
