#pragma once

#include "framework/screens/HUD.h"
#include "training/simulation/Panels.h"

namespace training::simulation {

/// Corner button for opening the simulation panels. It has no effect yet.
class DeviceSimulationEnabler : public engine::Component {
public:
    int widgetSize = 60;
    engine::Ref<widgets::Button> enablerBtn;

    void OnEnablerBtnClick() {}

    void OnStarted() override {
        hud = framework::HUD::Find();
        auto size = float(widgetSize);
        AnchorToRoot(*this, {nullptr, 1, -size}, {nullptr, 0, size}, {nullptr, 1, 0}, {nullptr, 0, 2 * size});
        OnClick(enablerBtn, this, &DeviceSimulationEnabler::OnEnablerBtnClick);
    }

private:
    engine::Ref<framework::HUD> hud;

    BOOST_DESCRIBE_CLASS(DeviceSimulationEnabler, (Component), (widgetSize, enablerBtn), (), ())
};

} // namespace training::simulation
