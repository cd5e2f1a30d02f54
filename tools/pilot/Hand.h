#pragma once

#include "engine/host/Input.h"

#include <functional>
#include <map>
#include <vector>

namespace pilot {

/// Simulates the user's fingers, on the screen and on the keys.
class Hand {
public:
    /// Requires a function that runs the application for this many seconds, at least for one frame.
    explicit Hand(std::function<void(double seconds)> pass) : pass(std::move(pass)) {}

    void Press(int finger, glm::vec2 place); ///< position in pixels; the finger stays down
    void Move(int finger, glm::vec2 way, double seconds);
    void Release(int finger);
    void Tap(glm::vec2 place);
    void Forget() { places.clear(); } ///< call when the application has lost its touches

    /// Presses the keys one after the other, and releases them after `seconds`.
    void PressKeys(const std::vector<engine::Key>& keys, double seconds = 0);

private:
    std::function<void(double seconds)> pass;
    std::map<int, glm::vec2> places; ///< positions of the fingers that are down
};

} // namespace pilot
