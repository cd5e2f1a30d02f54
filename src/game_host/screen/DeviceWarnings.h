#pragma once

#include "engine/sound/AudioSource.h"
#include "game_host/core/GameComponent.h"
#include "widgets/Grid.h"
#include "widgets/Label.h"

namespace game_host {

/// Shows what to do about problems of the sensor: a picture for each, and a text for the most urgent one.
class DeviceWarnings : public GameComponent {
public:
    engine::Ref<engine::Object> lowBattery, criticalBattery, lostDevice, lostElectrode, weakSignal, signalArtifacts;
    engine::Ref<engine::Object> panel; ///< parent of all pictures and the text
    engine::Ref<widgets::Grid> pictures; ///< arranges some of the pictures side by side
    engine::Ref<widgets::Label> words;
    engine::Ref<engine::AudioSource> call; ///< heard by whoever trains with closed eyes

    void OnGameFrame(float seconds) override;

private:
    void Show(engine::Object* picture, bool on, const char* textKey);
    void Call(float seconds, bool isStill);

    std::string said, urgent; ///< text keys: the one on the panel, and the most urgent one of this frame
    float still = 0; ///< seconds since the sensor stopped the game

    BOOST_DESCRIBE_CLASS(DeviceWarnings, (GameComponent),
                         (lowBattery, criticalBattery, lostDevice, lostElectrode, weakSignal, signalArtifacts, panel,
                          pictures, words, call),
                         (), ())
};

} // namespace game_host
