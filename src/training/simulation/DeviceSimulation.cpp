#include "training/simulation/DeviceSimulation.h"

#include "devices/DeviceSimulator.h"
#include "devices/VeltraElectrodesProvider.h"

#include <algorithm>
#include <limits>

namespace training::simulation {

using devices::EDeviceConnectionState;
using devices::EDeviceElectrodeState;
using engine::EnumName;
using records::EGameDeviceType;

bool DeviceSimulation::IsVeltraDevice() {
    auto* manager = DeviceManager::Instance();
    return manager && manager->Type() == EGameDeviceType::Veltra;
}

void DeviceSimulation::OnEnabled() {
    bool isVl = IsVeltraDevice();
    Show(electrodeTypeBtn, isVl);
    SetText(electrodeStateTitle, isVl ? RESIST_TITLE : ELECTRODES_TITLE);
    std::vector<std::string> states{EnumName(ElectrodeState::NORMAL), EnumName(ElectrodeState::LOST)};
    if (isVl)
        states.insert(states.begin() + 1, EnumName(ElectrodeState::WARNING));
    Fill(electrodeState, states, states.front());
}

void DeviceSimulation::OnStarted() {
    AnchorToRoot(*this, {nullptr, 0, 0}, {nullptr, 1, -1000}, {nullptr, 1, 0}, {nullptr, 1, 0});
    std::vector<std::string> types;
    if (auto* manager = DeviceManager::Instance()) {
        for (auto type : manager->AvailableDeviceTypes())
            types.push_back(EnumName(type));
        Fill(deviceType, types, EnumName(manager->Type()));
    }
    auto connected = EnumName(EDeviceConnectionState::DEVICE_CONNECTED);
    Fill(connectionState, {connected, EnumName(EDeviceConnectionState::DEVICE_LOST)}, connected);

    using Self = DeviceSimulation;
    if (deviceType)
        deviceType->onChange.Add({this, &Self::ShowDeviceType});
    if (connectionState)
        connectionState->onChange.Add({this, &Self::ShowConnectionState});
    if (electrodeState)
        electrodeState->onChange.Add({this, &Self::ShowElectrodeState});
    OnClick(deviceTypeBtn, this, &Self::OnSendDeviceTypeButtonClick);
    OnClick(connectionStateBtn, this, &Self::OnSendConnectionStateButtonClick);
    OnClick(electrodeTypeBtn, this, &Self::OnSetElectrodesTypeButtonClick);
    OnClick(electrodeStateBtn, this, &Self::OnSendElectrodesStateButtonClick);
    OnClick(batteryUpValueBtn, this, &Self::OnBatteryChargeUp);
    OnClick(batteryDownValueBtn, this, &Self::OnBatteryChargeDown);
    OnClick(batterySendValueBtn, this, &Self::OnSendBatteryValue);
    OnClick(closeBtn, this, &Self::OnCloseSimulationPanelClick);
    ShowBattery();
}

void DeviceSimulation::OnSendDeviceTypeButtonClick() {
    auto type = engine::ParseEnum<EGameDeviceType>(TextOf(deviceTypeLabel));
    if (type)
        Simulator().DeviceFound(*type);
}

void DeviceSimulation::OnSendConnectionStateButtonClick() {
    auto state = engine::ParseEnum<EDeviceConnectionState>(TextOf(connectionStateLabel));
    if (state)
        Simulator().SetConnectionStateToLastDevice(*state);
}

void DeviceSimulation::OnSetElectrodesTypeButtonClick() {
    SetText(electrodeStateTitle, IsResistTitleShown() ? ELECTRODES_TITLE : RESIST_TITLE);
}

void DeviceSimulation::OnSendElectrodesStateButtonClick() {
    auto state = engine::ParseEnum<ElectrodeState>(TextOf(electrodeStateLabel));
    auto* manager = DeviceManager::Instance();
    if (!state)
        return;
    if (!IsVeltraDevice() || !IsResistTitleShown())
        return Simulator().SetElectrodeState(*state == ElectrodeState::LOST ? EDeviceElectrodeState::ELECTRODE_LOST
                                                                            : EDeviceElectrodeState::ELECTRODE_NORMAL);
    double warning = devices::VeltraElectrodesProvider::GetWarningResistanceFor(
        manager->IsDeviceInfoForVlBlack(), manager->IsDeviceInfoForHeadband(), manager->IsDeviceInfoForVl2());
    double resist = *state == ElectrodeState::LOST      ? std::numeric_limits<double>::infinity()
                    : *state == ElectrodeState::WARNING ? warning + 1
                                                        : (warning + 1) * 0.5;
    Simulator().SetResistState(resist, resist, resist, resist);
}

void DeviceSimulation::ChangeBattery(int step) {
    batteryChargeValue = std::clamp(batteryChargeValue + step, 0, 100);
    ShowBattery();
}

void DeviceSimulation::ShowBattery() {
    SetText(batteryValueLabel, std::to_string(batteryChargeValue));
}

void DeviceSimulation::OnSendBatteryValue() {
    Simulator().SetBatteryValue(batteryChargeValue);
}

} // namespace training::simulation
