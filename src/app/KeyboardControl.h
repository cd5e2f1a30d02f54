#pragma once

#include "engine/scene/World.h"
#include "widgets/Label.h"

namespace app {

/// Lets the user control the simulated sensors with the keyboard. The up arrow makes the simulated user calmer, or more
/// tense if the training method trains focus. The down arrow does the opposite. While neither key is pressed, the
/// simulated user's state changes randomly. During the calibration, it doesn't change at all. Otherwise, the baseline
/// would depend on chance or on a key that is already held, and so would the result of the same effort.
///
/// During games, a hint explains the keys, until the user has held them for 5 seconds or has played for a minute
/// without them. Its arrows can also be held with a finger, because tablets have no arrow keys. So a touch beside the
/// buttons shows it again. Another hint explains how to look around and press buttons in virtual reality.
class KeyboardControl : public engine::Component {
public:
    /// Creates an object from the template "KeyboardControl". The object persists across scene changes.
    static void Create();

    engine::Ref<engine::Object> hint; ///< root object of the hint, with its own UiRoot
    engine::Ref<widgets::Label> hintText;
    engine::Ref<engine::Object> upArrow, downArrow; ///< the parts of the hint that act as arrow keys

    void OnStarted() override;
    void OnFrame(float seconds) override;

private:
    static constexpr float maxHintSecondsWithKeyHeld = 5;
    static constexpr float maxHintSecondsWithoutKey = 60;
    static constexpr float maxHintSecondsInViewer = 10;

    int TouchedArrow() const;
    static bool IsGameRunning();
    static bool IsCalibrating(); ///< true from the start of a game until it has calibrated the sensor
    static bool TrainsFocus();
    void KeepHintOnTop();

    bool hasSimulation = false; ///< false if the sensor library isn't the simulation; the keys then have no effect
    bool usesTouch = false; ///< true if the user last held an arrow of the hint, not a key; the hint then stays
    std::string lastCommand; ///< the last command that set the simulated user's state
    float secondsWithKeyHeld = 0; ///< time in games while an arrow key was held down
    float secondsWithoutKey = 0; ///< time in games without an arrow key or a touch beside the buttons
    float secondsInViewer = 0; ///< time since the VR viewer was turned on

    BOOST_DESCRIBE_CLASS(KeyboardControl, (Component), (hint, hintText, upArrow, downArrow), (), ())
};

} // namespace app
