#pragma once

#include "engine/sound/AudioSource.h"
#include "framework/ApplicationSignals.h"
#include "ui/shell/calibration/EegResultView.h"
#include "ui/shell/calibration/StepButtonView.h"
#include "ui/shell/navigation/ShellScreen.h"

namespace signals {
class EegCalibration;
}

namespace ui::shell {

/// Measures the user's EEG rhythms, first with eyes closed, then with eyes open. A sound marks the end of each
/// measurement, because the user may have their eyes closed.
class DeviceCalibrationScreen : public ShellScreen {
public:
    /// Seconds to wait before the user can start the eyes-open measurement.
    float needEnableAcceptBtnDelaySec = 3;
    /// If true, the eyes-open measurement starts automatically after needEnableAcceptBtnDelaySec.
    bool autoNextStepOnDelay = false;

    void Show(framework::ScreenShowAnimationDir moveFromScreenSide) override;
    void Hide(framework::ScreenShowAnimationDir moveToScreenSide) override;
    void OnFixedStep(float seconds) override;

    void OnAcceptClick(); ///< continues the calibration

protected:
    void OnBackPressed() override;

private:
    enum class CalibrationStage { None, Instruction, PreFirst, First, PreSecond, Second, Error, Complete };

    void InstructionStage();
    void PreFirstStage();
    void PreSecondStage();
    void StartStage(CalibrationStage begun);
    void OnAppPause(framework::AppStatus status);
    void CompleteCurStage();
    void ErrorStage();
    void EndStage();
    bool Calculate() const;
    void CompleteCalibration();
    void ShowPage(CalibrationStage shown, const char* headerKey, const char* textKey, const char* btnKey);
    void ShowProgress(float progress);
    void SetEventsSubscribed(bool subscribed);
    signals::EegCalibration& Calibration() const;

    engine::Ref<engine::Object> headerPanel;
    engine::Ref<widgets::Label> headerLabel, messageLabel, progressBarPercentLabel;
    engine::Ref<widgets::Image> progressBar; ///< a ring that fills during a measurement
    engine::Ref<engine::Object> idlePicture; ///< shown inside the ring while no measurement is running
    engine::Ref<engine::Object> openEye; ///< part of idlePicture, visible before the eyes-open measurement
    engine::Ref<engine::Object> stage, resultCard; ///< only one of the two is visible
    engine::Ref<EegResultView> resultView;
    engine::Ref<StepButtonView> acceptButtonView;
    engine::Ref<engine::AudioSource> audioSource;
    engine::AudioClip alarmSound, stageDoneSound;
    CalibrationStage calibrationState = CalibrationStage::None;

    BOOST_DESCRIBE_CLASS(DeviceCalibrationScreen, (ShellScreen),
                         (needEnableAcceptBtnDelaySec, autoNextStepOnDelay, OnAcceptClick), (),
                         (headerPanel, headerLabel, messageLabel, progressBarPercentLabel, progressBar, idlePicture,
                          openEye, stage, resultCard, resultView, acceptButtonView, audioSource, alarmSound,
                          stageDoneSound))
};

} // namespace ui::shell
