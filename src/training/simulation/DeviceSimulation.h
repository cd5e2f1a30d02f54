#pragma once

#include "training/simulation/Panels.h"

namespace training::simulation {

/// Main panel of the sensor simulation. Its buttons set the type, connection, electrode contact and battery charge of
/// the simulated sensor.
class DeviceSimulation : public engine::Component {
public:
    enum class ElectrodeState { NORMAL = 0, WARNING = 1, LOST = 2 };
    BOOST_DESCRIBE_NESTED_ENUM(ElectrodeState, NORMAL, WARNING, LOST)

    static constexpr const char* ELECTRODES_TITLE = "Electrodes:";
    static constexpr const char* RESIST_TITLE = "Resist:";

    engine::Ref<widgets::Label> electrodeStateTitle, deviceTypeLabel, connectionStateLabel, electrodeStateLabel,
        batteryValueLabel;
    engine::Ref<widgets::PopupList> deviceType, connectionState, electrodeState;
    engine::Ref<widgets::Button> deviceTypeBtn, connectionStateBtn, electrodeTypeBtn, electrodeStateBtn,
        batteryUpValueBtn, batteryDownValueBtn, batterySendValueBtn, closeBtn;

    void OnSendDeviceTypeButtonClick();
    void OnSendConnectionStateButtonClick();
    void OnSetElectrodesTypeButtonClick();
    void OnSendElectrodesStateButtonClick();
    void OnBatteryChargeUp() { ChangeBattery(10); }
    void OnBatteryChargeDown() { ChangeBattery(-10); }
    void OnSendBatteryValue();
    void OnCloseSimulationPanelClick() { GetObject().SetActive(false); }

    void OnEnabled() override;
    void OnStarted() override;

private:
    static bool IsVeltraDevice();
    bool IsResistTitleShown() const { return TextOf(electrodeStateTitle) == RESIST_TITLE; }
    void ChangeBattery(int step);
    void ShowBattery();
    void ShowDeviceType() { SetText(deviceTypeLabel, deviceType->Value()); }
    void ShowConnectionState() { SetText(connectionStateLabel, connectionState->Value()); }
    void ShowElectrodeState() { SetText(electrodeStateLabel, electrodeState->Value()); }

    int batteryChargeValue = 100;

    BOOST_DESCRIBE_CLASS(DeviceSimulation, (Component),
                         (electrodeStateTitle, deviceTypeLabel, connectionStateLabel, electrodeStateLabel,
                          batteryValueLabel, deviceType, connectionState, electrodeState, deviceTypeBtn,
                          connectionStateBtn, electrodeTypeBtn, electrodeStateBtn, batteryUpValueBtn,
                          batteryDownValueBtn, batterySendValueBtn, closeBtn),
                         (), ())
};

} // namespace training::simulation
