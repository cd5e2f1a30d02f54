#include "training/simulation/SimulationDeviceStage.h"

#include "devices/DeviceSimulator.h"

namespace training::simulation {

void SimulationDeviceStage::OnStarted() {
    auto* manager = DeviceManager::Instance();
    electrodeConnection = manager && manager->IsElectrodeNormal();
}

void SimulationDeviceStage::SetDeviceState() {
    using enum devices::EDeviceConnectionState;
    if (auto* manager = DeviceManager::Instance())
        manager->Simulator().SetConnectionStateToLastDevice(manager->IsConnected() ? DEVICE_LOST : DEVICE_CONNECTED);
}

void SimulationDeviceStage::SetElectrodesConnectionState() {
    using enum devices::EDeviceElectrodeState;
    electrodeConnection = !electrodeConnection;
    auto* manager = DeviceManager::Instance();
    if (!manager)
        return;
    bool on = electrodeConnection;
    if (manager->Type() == records::EGameDeviceType::Veltra)
        manager->Simulator().SetResistState(on, on, on, on);
    else
        manager->Simulator().SetElectrodeState(on ? ELECTRODE_NORMAL : ELECTRODE_LOST);
}

} // namespace training::simulation
