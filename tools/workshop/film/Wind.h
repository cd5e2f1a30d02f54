#pragma once

#include "engine/scene/Object.h"

namespace film {

/// Bends everything that stands on its object, in gusts that wander over the land.
class Wind : public engine::Component {
public:
    float strength = 12; ///< degrees in a gust

    void OnStarted() override;
    void OnFrame(float) override;

private:
    float GustAt(glm::vec3 place, float time) const; ///< 0..1

    std::vector<glm::quat> rest; ///< of each child, where no wind blows

    BOOST_DESCRIBE_CLASS(Wind, (Component), (strength), (), ())
};

} // namespace film
