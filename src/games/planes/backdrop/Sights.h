#pragma once

#include "engine/scene/Object.h"

namespace games::planes {

/// Sights that go by behind the game, one after the other and round again: a place to be in.
class Sights : public engine::Component {
public:
    std::vector<engine::Ref<engine::Object>> sights; ///< in the order in which they come
    float scrollSpeed = 0.04f; ///< views a second, as the strips of the backdrop
    float spacing = 1.5f; ///< views from one to the next; together they take 1.5 at least

    void OnFrame(float seconds) override;

private:
    float passed = 0; ///< views

    BOOST_DESCRIBE_CLASS(Sights, (Component), (sights, scrollSpeed, spacing), (), ())
};

} // namespace games::planes
