#pragma once

#include "engine/host/Input.h"

#include <functional>
#include <map>
#include <vector>

namespace pilot {

/// The person's fingers, on the screen and on the keys.
class Hand {
public:
    /// `pass` lets the application run for so many seconds, one frame at least.
    explicit Hand(std::function<void(double seconds)> pass) : pass(std::move(pass)) {}

    void Press(int finger, glm::vec2 place); ///< in pixels; the finger stays there
    void Move(int finger, glm::vec2 way, double seconds);
    void Release(int finger);
    void Tap(glm::vec2 place);
    void Forget() { places.clear(); } ///< the application has lost its touches

    /// All at once, the last one last.
    void PressKeys(const std::vector<engine::Key>& keys, double seconds = 0);

private:
    std::function<void(double seconds)> pass;
    std::map<int, glm::vec2> places; ///< of the fingers that are down
};

} // namespace pilot
