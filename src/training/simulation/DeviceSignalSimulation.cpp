#include "training/simulation/DeviceSignalSimulation.h"

#include "devices/DeviceSimulator.h"
#include "devices/simulation/FakeVeltraSorelDataSignal.h"

namespace training::simulation {

using devices::EDeviceElectrodeState;
using devices::simulation::ECalibrationStagePreset;

void DeviceSignalSimulation::OnEnabled() {
    if (calibrationStageContainer)
        calibrationStageContainer->GetObject().SetActive(false);
    Show(emgBtn, false);
}

void DeviceSignalSimulation::OnStarted() {
    AnchorToRoot(*this, {nullptr, 0, 0}, {nullptr, 0, 50}, {nullptr, 0, 0}, {nullptr, 0, 190});
    std::vector<std::string> stages;
    for (auto stage : engine::EnumValues<ECalibrationStagePreset>())
        stages.push_back(engine::EnumName(stage));
    Fill(calibrationStagePopupList, stages, engine::EnumName(ECalibrationStagePreset::None));
    if (calibrationStagePopupList)
        calibrationStagePopupList->onChange.Add({this, &DeviceSignalSimulation::OnCalibrationStageSelected});
    OnClick(signalUpBtn, this, &DeviceSignalSimulation::IncreaseSignalValue);
    OnClick(signalDownBtn, this, &DeviceSignalSimulation::DecreaseSignalValue);
    OnClick(calibrationStageBtn, this, &DeviceSignalSimulation::OnCalibrationStageBtnClick);
    OnClick(emgBtn, this, &DeviceSignalSimulation::OnEmgBtnClick);
}

void DeviceSignalSimulation::IncreaseSignalValue() {
    Simulator().UpSignalValue();
}

void DeviceSignalSimulation::DecreaseSignalValue() {
    Simulator().DownSignalValue();
}

void DeviceSignalSimulation::OnCalibrationStageSelected() {
    SetText(calibrationStagePopupLabel, calibrationStagePopupList->Value());
}

void DeviceSignalSimulation::OnEmgBtnClick() {
    bool isOk = TextOf(emgBtnLabel) != EMG_OK_LABEL;
    SetText(emgBtnLabel, isOk ? EMG_OK_LABEL : EMG_BAD_LABEL);
    Simulator().SetElectrodeState(isOk ? EDeviceElectrodeState::ELECTRODE_NORMAL
                                       : EDeviceElectrodeState::ELECTRODE_LOST);
}

} // namespace training::simulation
