#pragma once

#include "engine/scene/World.h"

namespace engine {

/// Lights the objects in the scene. A directional light shines along its object's z axis.
class Light : public Component {
public:
    enum class Kind {
        Directional,
        Point,
        Ambient, ///< from all directions
    };

    Kind kind = Kind::Directional;
    Color color{1};
    float intensity = 1;
    float range = 10; ///< distance at which a point light ends
    float shadows = 0; ///< distance from the camera up to which a directional light casts shadows; 0 casts none
    Color below{0}; ///< ambient only: light from the ground; alpha 0 uses `color` instead
    Color edge{0}; ///< ambient only: rim light on surfaces that turn away from the viewer

    /// Returns the first enabled ambient light, or null.
    static Light* Ambient();

    void OnEnabled() override;
    void OnDisabled() override;

private:
    BOOST_DESCRIBE_NESTED_ENUM(Kind, Directional, Point, Ambient)
    BOOST_DESCRIBE_CLASS(Light, (Component), (kind, color, intensity, range, shadows, below, edge), (), ())
};

} // namespace engine
