#pragma once

#include "game_host/core/GameComponent.h"
#include "widgets/Label.h"
#include "widgets/ProgressBar.h"

namespace game_host {

/// Shows the progress of the calibration as text, a bar and a percentage. Until data from the sensor arrives, animated
/// dots appear after the text. If the percentage is hidden, the bar fills repeatedly instead of showing the progress.
class CalibrationWindowController : public GameComponent {
public:
    engine::Ref<widgets::Label> calibrationText, percentText;
    engine::Ref<widgets::ProgressBar> progressBar;
    float noProgressCalibrationCycleTime = 3; ///< seconds that the bar takes to fill if the percentage is hidden

    void Show(const widgets::LocalizedText& text);
    /// Replaces the text. Despite its name, called for every status of the calibration. If `waitData` is true, dots
    /// follow the text until data from the sensor arrives.
    void OutOfTime(const widgets::LocalizedText& text, bool waitData);
    void SetProgressLabelEnabled(bool enabled);
    void Hide() { GetObject().SetActive(false); }

    void OnGameTick(float seconds) override;

private:
    void ShowText(float seconds);
    void ShowProgress(int progress, float seconds);

    widgets::LocalizedText baseText;
    bool waitsForData = false;
    /// Calibration progress in the first frame after Show(), in percent; -1 before this frame. The progress may still
    /// be that of the previous calibration, so only a change shows that new data has arrived.
    int progressAtShow = -1;
    float dotAnimationTime = 0;
    float timeInCalibrationCycle = 0;

    BOOST_DESCRIBE_CLASS(CalibrationWindowController, (GameComponent),
                         (calibrationText, percentText, progressBar, noProgressCalibrationCycleTime), (), ())
};

} // namespace game_host
