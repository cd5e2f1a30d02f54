#pragma once

#include "engine/scene/World.h"
#include "widgets/Label.h"

namespace app {

/// Lets the user at the keyboard steer the simulated sensors: the up arrow increases the calm or focus that is trained,
/// the down arrow decreases it, and without keys the values drift. A hint explains this in the first game, until the
/// user has steered for a while or doesn't seem to have a keyboard. Another hint explains how to look around and press
/// buttons while the phone is in a viewer.
class KeyboardControl : public engine::Component {
public:
    /// Instantiates the template "KeyboardControl" and keeps it across scenes.
    static void Join();

    engine::Ref<engine::Object> hint; ///< has its own UiRoot
    engine::Ref<widgets::Label> hintText;

    void OnStarted() override { Try(0); }
    void OnFrame(float seconds) override;

private:
    static constexpr float secondsToLearn = 5;
    static constexpr float secondsToTry = 60;
    static constexpr float secondsToRead = 10;

    static bool IsGamePlayed();
    static bool TrainsFocus();
    void Try(int newEffort);
    void KeepHintOnTop();

    int effort = 0; ///< 1 makes the simulated user calmer, -1 makes them more tense
    float steered = 0; ///< seconds of play with an arrow key held down
    float watched = 0; ///< seconds of play without an arrow key held down
    float inViewer = 0; ///< seconds with the viewer on

    BOOST_DESCRIBE_CLASS(KeyboardControl, (Component), (hint, hintText), (), ())
};

} // namespace app
