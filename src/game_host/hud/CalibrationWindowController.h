#pragma once

#include "game_host/core/GameComponent.h"
#include "widgets/Label.h"
#include "widgets/ProgressBar.h"

namespace game_host {

/// Tells how the calibration goes: a text, with dots while no data comes, a bar, and a percentage. Where the percentage
/// is hidden, the bar fills again and again.
class CalibrationWindowController : public GameComponent {
public:
    engine::Ref<widgets::Label> calibrationText, percentText;
    engine::Ref<widgets::ProgressBar> progressBar;
    float noProgressCalibrationCycleTime = 3; ///< seconds that fill the bar without a percentage

    void Show(const widgets::LiveText& text); ///< and waits for data
    void OutOfTime(const widgets::LiveText& text, bool waitData);
    void SetProgressLabelEnabled(bool enabled);
    void Hide() { GetObject().SetActive(false); }

    void OnGameFrame(float seconds) override;

private:
    void ShowText(float seconds);
    void ShowProgress(int progress, float seconds);

    widgets::LiveText baseText;
    bool waitsForData = false;
    int progressAtShow = -1; ///< may be left from the last calibration; -1: not read yet
    float dotsTime = 0;
    float cycleTime = 0;

    BOOST_DESCRIBE_CLASS(CalibrationWindowController, (GameComponent),
                         (calibrationText, percentText, progressBar, noProgressCalibrationCycleTime), (), ())
};

} // namespace game_host
