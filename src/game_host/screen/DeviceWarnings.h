#pragma once

#include "game_host/core/GameComponent.h"

namespace game_host {

/// Shows what is wrong with the sensor, each as long as it lasts.
class DeviceWarnings : public GameComponent {
public:
    engine::Ref<engine::Object> lowBattery, criticalBattery, lostDevice, lostElectrode, weakSignal, signalArtifacts;

    void OnGameFrame(float) override;

private:
    BOOST_DESCRIBE_CLASS(DeviceWarnings, (GameComponent),
                         (lowBattery, criticalBattery, lostDevice, lostElectrode, weakSignal, signalArtifacts), (), ())
};

} // namespace game_host
