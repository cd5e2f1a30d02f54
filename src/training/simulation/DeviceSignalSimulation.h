#pragma once

#include "training/simulation/Panels.h"

namespace training::simulation {

/// Panel with buttons that change the strength of the simulated signal.
class DeviceSignalSimulation : public engine::Component {
public:
    static constexpr const char* EMG_OK_LABEL = "emg +";
    static constexpr const char* EMG_BAD_LABEL = "emg -";

    engine::Ref<widgets::Label> signalTitle, calibrationStageTitle, calibrationStagePopupLabel, emgBtnLabel;
    engine::Ref<widgets::Button> signalUpBtn, signalDownBtn, calibrationStageBtn, emgBtn;
    engine::Ref<widgets::Widget> calibrationStageContainer;
    engine::Ref<widgets::PopupList> calibrationStagePopupList;

    void IncreaseSignalValue();
    void DecreaseSignalValue();
    void OnCalibrationStageSelected(); ///< shows the name of the stage that was selected in the list
    void OnCalibrationStageBtnClick() {} ///< does nothing, because the simulated sensors don't use the selected stage
    void OnEmgBtnClick();

    void OnEnabled() override;
    void OnStarted() override;

private:
    BOOST_DESCRIBE_CLASS(DeviceSignalSimulation, (Component),
                         (signalTitle, calibrationStageTitle, calibrationStagePopupLabel, emgBtnLabel, signalUpBtn,
                          signalDownBtn, calibrationStageBtn, emgBtn, calibrationStageContainer,
                          calibrationStagePopupList),
                         (), ())
};

} // namespace training::simulation
