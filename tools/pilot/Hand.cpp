#include "pilot/Hand.h"

#include "engine/host/SideBySideViewer.h"
#include "pilot/PilotError.h"

#include <algorithm>

namespace pilot {

using engine::Input;

/// Returns the position at which to simulate a touch of `place`. In a VR viewer, touches only work where the user is
/// looking, so this function first turns the user's head towards `place`.
static glm::vec2 LookAtTouchPosition(glm::vec2 place) {
    auto& viewer = engine::SideBySideViewer::Get();
    if (!viewer.IsOn())
        return place;
    viewer.LookAt(place);
    return viewer.GazePosition();
}

void Hand::Press(int finger, glm::vec2 place) {
    if (!positions.emplace(finger, place).second)
        throw PilotError("this finger is already on the screen");
    Input::Get().Press(finger, LookAtTouchPosition(place));
    pass(0);
}

static glm::vec2& PositionOf(int finger, std::map<int, glm::vec2>& positions) {
    auto place = positions.find(finger);
    if (place == positions.end())
        throw PilotError("this finger is not on the screen");
    return place->second;
}

void Hand::Move(int finger, glm::vec2 way, double seconds) {
    constexpr int minSteps = 12, stepsPerSecond = 30;
    auto& place = PositionOf(finger, positions);
    auto from = place;
    int steps = std::max(minSteps, int(seconds * stepsPerSecond));
    for (int step = 1; step <= steps; ++step) {
        place = from + way * (float(step) / float(steps));
        Input::Get().Move(finger, LookAtTouchPosition(place));
        pass(seconds / steps);
    }
}

void Hand::Release(int finger) {
    Input::Get().Release(finger, PositionOf(finger, positions));
    positions.erase(finger);
    pass(0);
    pass(0);
}

void Hand::Tap(glm::vec2 place) {
    Press(0, place);
    pass(0);
    Release(0);
}

void Hand::PressKeys(const std::vector<engine::Key>& keys, double seconds) {
    for (auto key : keys)
        Input::Get().SetKey(key, true);
    pass(seconds);
    for (auto key : keys)
        Input::Get().SetKey(key, false);
    pass(0);
}

} // namespace pilot
