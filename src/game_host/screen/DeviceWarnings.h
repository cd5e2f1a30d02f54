#pragma once

#include "game_host/core/GameComponent.h"
#include "widgets/Grid.h"
#include "widgets/Label.h"

namespace game_host {

/// Shows problems of the sensor: a picture for each, and a text that says what to do about the most urgent one.
class DeviceWarnings : public GameComponent {
public:
    engine::Ref<engine::Object> lowBattery, criticalBattery, lostDevice, lostElectrode, weakSignal, signalArtifacts;
    engine::Ref<engine::Object> panel; ///< parent of all pictures and the text
    engine::Ref<widgets::Grid> pictures; ///< arranges some of the pictures side by side
    engine::Ref<widgets::Label> words;

    void OnGameTick(float) override;

private:
    void Show(engine::Object* picture, bool on, const char* textKey);

    /// Keys of the text on the panel, and of the text for the most urgent problem in this frame.
    std::string said, urgent;

    BOOST_DESCRIBE_CLASS(DeviceWarnings, (GameComponent),
                         (lowBattery, criticalBattery, lostDevice, lostElectrode, weakSignal, signalArtifacts, panel,
                          pictures, words),
                         (), ())
};

} // namespace game_host
