#pragma once

#include "engine/scene/Object.h"

namespace games::planes {

/// Scenery that passes behind the game, one object after another in a loop.
class Sights : public engine::Component {
public:
    std::vector<engine::Ref<engine::Object>> sights; ///< in the order in which they appear
    float scrollSpeed = 0.04f; ///< view widths per second, as for the strips of the backdrop
    float spacing = 1.5f; ///< view widths from one sight to the next; all sights together need at least 1.5

    void OnFrame(float seconds) override;

private:
    float passed = 0; ///< view widths

    BOOST_DESCRIBE_CLASS(Sights, (Component), (sights, scrollSpeed, spacing), (), ())
};

} // namespace games::planes
