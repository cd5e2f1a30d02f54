#pragma once

#include "game_host/core/GameComponent.h"
#include "widgets/Table.h"

namespace game_host {

/// Says all that is to do about the sensor.
class DeviceWarnings : public GameComponent {
public:
    engine::Ref<engine::Object> lowBattery, criticalBattery, lostDevice, lostElectrode, weakSignal, signalArtifacts;
    engine::Ref<widgets::Table> list; ///< stacks them

    void OnGameFrame(float) override;

private:
    void Show(engine::Object* warning, bool on);

    BOOST_DESCRIBE_CLASS(DeviceWarnings, (GameComponent),
                         (lowBattery, criticalBattery, lostDevice, lostElectrode, weakSignal, signalArtifacts, list),
                         (), ())
};

} // namespace game_host
