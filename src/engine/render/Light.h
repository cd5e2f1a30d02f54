#pragma once

#include "engine/scene/World.h"

namespace engine {

/// Lights the objects in the scene. A directional light shines along its object's z axis.
class Light : public Component {
public:
    enum class Kind {
        Directional,
        Point,
        Ambient, ///< shines from all directions
    };

    Kind kind = Kind::Directional;
    Color color{1};
    float intensity = 1;
    float range = 10; ///< maximum distance that a point light reaches
    float shadows = 0; ///< only for directional lights: maximum distance of shadows from the camera; 0 for no shadows
    /// Only for ambient lights: colour of the light from the ground. If its alpha is 0, `color` is used instead.
    Color below{0};
    Color edge{0}; ///< only for ambient lights: colour of the rim light

    /// Returns the first enabled ambient light, or null.
    static Light* Ambient();

    void OnEnabled() override;
    void OnDisabled() override;

private:
    BOOST_DESCRIBE_NESTED_ENUM(Kind, Directional, Point, Ambient)
    BOOST_DESCRIBE_CLASS(Light, (Component), (kind, color, intensity, range, shadows, below, edge), (), ())
};

} // namespace engine
