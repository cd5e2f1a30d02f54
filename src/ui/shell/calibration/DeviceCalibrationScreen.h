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

/// Measures the user's EEG rhythms, first with closed eyes, then with open ones. A sound marks the end of each stage,
/// because the user may have their eyes closed.
class DeviceCalibrationScreen : public ShellScreen {
public:
    float needEnableAcceptBtnDelaySec = 3; ///< seconds to wait before the user can start the second stage
    /// If true, the second stage starts automatically after needEnableAcceptBtnDelaySec.
    bool autoNextStepOnDelay = false;

    void Show(framework::ScreenShowAnimationDir moveFromScreenSide) override;
    void Hide(framework::ScreenShowAnimationDir moveToScreenSide) override;
    void OnFixedStep(float seconds) override;

    /// Starts the next step of the calibration. Called when the accept button is clicked. If autoNextStepOnDelay is
    /// true, also called when the delay of this button ends.
    void OnAcceptClick();

protected:
    void OnBackPressed() override;

private:
    enum class CalibrationStage { None, Instruction, PreFirst, First, PreSecond, Second, Error, Complete };

    void InstructionStage();
    void PreFirstStage();
    void PreSecondStage();
    void StartStage(CalibrationStage begun);
    void GiveUpStage(framework::AppStatus status);
    void CompleteCurStage();
    void ErrorStage();
    void EndStage();
    bool Calculate() const;
    void CompleteCalibration();
    void ShowPage(CalibrationStage shown, const char* headerKey, const char* textKey, const char* btnKey);
    void ShowProgress(float progress);
    void Listen(bool isOn);
    signals::EegCalibration& Calibration() const;

    engine::Ref<engine::Object> headerPanel;
    engine::Ref<widgets::Label> headerLabel, messageLabel, progressBarPercentLabel;
    engine::Ref<widgets::Image> progressBar; ///< a ring that fills while a stage is running
    engine::Ref<engine::Object> restingPicture; ///< shown inside the ring while no stage is running
    engine::Ref<engine::Object> openEye; ///< part of restingPicture, visible before the second stage
    engine::Ref<engine::Object> stage, resultCard; ///< only one of the two is visible
    engine::Ref<EegResultView> resultView;
    engine::Ref<StepButtonView> acceptButtonView;
    engine::Ref<engine::AudioSource> audioSource;
    engine::AudioClip alarmSound, stageDoneSound;
    CalibrationStage calibrationState = CalibrationStage::None;

    BOOST_DESCRIBE_CLASS(DeviceCalibrationScreen, (ShellScreen),
                         (needEnableAcceptBtnDelaySec, autoNextStepOnDelay, OnAcceptClick), (),
                         (headerPanel, headerLabel, messageLabel, progressBarPercentLabel, progressBar, restingPicture,
                          openEye, stage, resultCard, resultView, acceptButtonView, audioSource, alarmSound,
                          stageDoneSound))
};

} // namespace ui::shell
