#pragma once

#include "engine/host/Input.h"

#include <functional>
#include <map>
#include <vector>

namespace pilot {

/// Simulates the user's fingers on the touch screen and the keyboard.
class Hand {
public:
    /// `pass` must run the application for the given number of seconds, and for at least one frame.
    explicit Hand(std::function<void(double seconds)> pass) : pass(std::move(pass)) {}

    /// Puts a finger on the screen, at a position in pixels. The finger stays down until Release().
    void Press(int finger, glm::vec2 place);
    void Move(int finger, glm::vec2 way, double seconds);
    void Release(int finger);
    void Tap(glm::vec2 place);
    /// Forgets which fingers are down. Call this after pausing the application, because the pause cancels all touches.
    void ClearFingers() { positions.clear(); }

    /// Presses the keys one after the other, and releases them after `seconds`.
    void PressKeys(const std::vector<engine::Key>& keys, double seconds = 0);

private:
    std::function<void(double seconds)> pass;
    std::map<int, glm::vec2> positions; ///< of the fingers that are down
};

} // namespace pilot
