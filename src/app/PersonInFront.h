#pragma once

#include "engine/scene/World.h"
#include "widgets/Label.h"

namespace app {

/// Makes the person in front of the window the simulated one: the up arrow is more of what they train, calm or focus,
/// the down arrow less, and left alone they drift like anybody. A line says so in the first game, until they have
/// steered for a while, or seem to have no keys. Another one tells who has put the phone into a viewer how to look and
/// press there.
class PersonInFront : public engine::Component {
public:
    /// Adds it to the application, from the template of its name.
    static void Join();

    engine::Ref<engine::Object> hint; ///< a display of its own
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

    int effort = 0; ///< 1 to grow calmer, -1 to grow more tense
    float steered = 0; ///< seconds of play with an effort, so far
    float watched = 0; ///< and without one
    float inViewer = 0; ///< seconds, likewise

    BOOST_DESCRIBE_CLASS(PersonInFront, (Component), (hint, hintText), (), ())
};

} // namespace app
