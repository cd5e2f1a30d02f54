#pragma once

#include "engine/sound/AudioSource.h"
#include "game_host/core/GameComponent.h"
#include "widgets/Grid.h"
#include "widgets/Label.h"

namespace game_host {

/// Says what is to do about the sensor: a picture for each trouble, and words for the most urgent.
class DeviceWarnings : public GameComponent {
public:
    engine::Ref<engine::Object> lowBattery, criticalBattery, lostDevice, lostElectrode, weakSignal, signalArtifacts;
    engine::Ref<engine::Object> panel; ///< holds them all
    engine::Ref<widgets::Grid> pictures; ///< puts some of them side by side
    engine::Ref<widgets::Label> words;
    engine::Ref<engine::AudioSource> call; ///< heard by whoever trains with closed eyes

    void OnGameFrame(float seconds) override;

private:
    void Show(engine::Object* picture, bool on, const char* textKey);
    void Call(float seconds, bool isStill);

    std::string said, urgent; ///< text keys: what the panel says, and what this frame has found
    float still = 0; ///< seconds for which the sensor has stopped the game

    BOOST_DESCRIBE_CLASS(DeviceWarnings, (GameComponent),
                         (lowBattery, criticalBattery, lostDevice, lostElectrode, weakSignal, signalArtifacts, panel,
                          pictures, words, call),
                         (), ())
};

} // namespace game_host
