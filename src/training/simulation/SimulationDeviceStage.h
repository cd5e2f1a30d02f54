#pragma once

#include "training/simulation/Panels.h"
#include "widgets/Toggle.h"

namespace training::simulation {

/// Panel that toggles the simulated device's connection and electrode contact during a game.
class SimulationDeviceStage : public engine::Component {
public:
    engine::Ref<engine::Object> deviceMathSimulationPanel;
    engine::Ref<widgets::Toggle> autoDeviceValueControl;

    void SetDeviceState();
    void SetElectrodesConnectionState();
    void AutoControlAction() {}

    void OnStarted() override;

private:
    bool electrodeConnection = false;

    BOOST_DESCRIBE_CLASS(SimulationDeviceStage, (Component),
                         (deviceMathSimulationPanel, autoDeviceValueControl, SetDeviceState,
                          SetElectrodesConnectionState, AutoControlAction),
                         (), ())
};

} // namespace training::simulation
