#pragma once

#include "game_host/core/GameComponent.h"
#include "widgets/Label.h"
#include "widgets/ProgressBar.h"

namespace game_host {

/// Shows the progress of the calibration as text, bar and percentage. Moving dots follow the text until data arrives.
/// If the percentage is hidden, the bar fills repeatedly.
class CalibrationWindowController : public GameComponent {
public:
    engine::Ref<widgets::Label> calibrationText, percentText;
    engine::Ref<widgets::ProgressBar> progressBar;
    float noProgressCalibrationCycleTime = 3; ///< seconds in which the bar fills if the percentage is hidden

    void Show(const widgets::LocalizedText& text); ///< shows the window, with moving dots until data arrives
    void OutOfTime(const widgets::LocalizedText& text, bool waitData);
    void SetProgressLabelEnabled(bool enabled);
    void Hide() { GetObject().SetActive(false); }

    void OnGameTick(float seconds) override;

private:
    void ShowText(float seconds);
    void ShowProgress(int progress, float seconds);

    widgets::LocalizedText baseText;
    bool waitsForData = false;
    /// Progress in the first frame after Show(), which may belong to the last calibration; -1 before that frame.
    int progressAtShow = -1;
    float dotsTime = 0;
    float cycleTime = 0;

    BOOST_DESCRIBE_CLASS(CalibrationWindowController, (GameComponent),
                         (calibrationText, percentText, progressBar, noProgressCalibrationCycleTime), (), ())
};

} // namespace game_host
