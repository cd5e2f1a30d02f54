#pragma once

#include "game_host/core/GameComponent.h"
#include "widgets/Grid.h"
#include "widgets/Label.h"

namespace game_host {

/// Shows sensor problems: an icon for each one, and advice on the most urgent one.
class DeviceWarnings : public GameComponent {
public:
    engine::Ref<engine::Object> lowBattery, criticalBattery, lostDevice, lostElectrode, weakSignal, signalArtifacts;
    engine::Ref<engine::Object> panel; ///< parent of all icons and the text
    /// Arranges the icons for connection, electrodes, signal and artifacts side by side.
    engine::Ref<widgets::Grid> pictures;
    engine::Ref<widgets::Label> words;

    void OnGameTick(float) override;

private:
    void Show(engine::Object* picture, bool on, const char* textKey);

    /// Text keys. `mostUrgentKey` is empty if there is no problem. `shownKey` was last assigned to the label `words`.
    std::string shownKey, mostUrgentKey;

    BOOST_DESCRIBE_CLASS(DeviceWarnings, (GameComponent),
                         (lowBattery, criticalBattery, lostDevice, lostElectrode, weakSignal, signalArtifacts, panel,
                          pictures, words),
                         (), ())
};

} // namespace game_host
