#pragma once

#include "engine/scene/Object.h"

namespace games::planes {

/// Objects in the background that pass one after another, in a loop.
class PassingScenery : public engine::Component {
public:
    std::vector<engine::Ref<engine::Object>> scenery; ///< in the order in which they appear
    float scrollSpeed = 0.04f; ///< view widths per second
    /// Distance from one object to the next, in view widths. Multiplied by the number of objects, it must be at least
    /// 1.5. Otherwise, objects would suddenly appear on the screen instead of scrolling in.
    float spacing = 1.5f;

    void OnFrame(float seconds) override;

private:
    float passed = 0; ///< scrolled distance in view widths

    BOOST_DESCRIBE_CLASS(PassingScenery, (Component), (scenery, scrollSpeed, spacing), (), ())
};

} // namespace games::planes
