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

/// Gets to know a person's own rhythms: first with closed eyes, then with open ones. Sounds tell those whose eyes are
/// closed when a stage is over.
class DeviceCalibrationScreen : public ShellScreen {
public:
    float needEnableAcceptBtnDelaySec = 3; ///< between the stages
    bool autoNextStepOnDelay = false; ///< the second stage then begins by itself

    void Show(framework::ScreenShowAnimationDir moveFromScreenSide) override;
    void Hide(framework::ScreenShowAnimationDir moveToScreenSide) override;
    void OnFixedStep(float seconds) override;

    void OnAcceptClick(); ///< the button, or the end of its delay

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
    engine::Ref<widgets::Image> progressBar; ///< a filled ring
    engine::Ref<engine::Object> restingPicture; ///< within it, between the stages
    engine::Ref<engine::Object> openEye; ///< on that picture, ahead of the second stage
    engine::Ref<engine::Object> stage, resultCard; ///< one in the other's place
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
