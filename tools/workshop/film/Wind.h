#pragma once

#include "engine/scene/Object.h"

namespace film {

/// Bends all child objects as if gusts of wind moved across the scene.
class Wind : public engine::Component {
public:
    float strength = 12; ///< angle in degrees by which objects bend in a gust

    void OnStarted() override;
    void OnFrame(float) override;

private:
    float GustAt(glm::vec3 place, float time) const; ///< returns the strength of the wind, from 0 to 1

    std::vector<glm::quat> rest; ///< rotation of each child object when there is no wind

    BOOST_DESCRIBE_CLASS(Wind, (Component), (strength), (), ())
};

} // namespace film
