#pragma once

#include "engine/scene/World.h"

namespace engine {

/// Lights what stands in the scene; a directional one shines along its object's z.
class Light : public Component {
public:
    enum class Kind {
        Directional,
        Point,
        Ambient, ///< from everywhere
    };

    Kind kind = Kind::Directional;
    Color color{1};
    float intensity = 1;
    float range = 10; ///< where a point light ends
    float shadows = 0; ///< how far from the camera a directional light throws them; 0 throws none
    Color below{0}; ///< of an ambient light: what comes from the ground; without alpha, the same as from above
    Color edge{0}; ///< of an ambient light: shines on what turns away from the viewer

    /// The scene's ambient light, none when nothing in it is one.
    static Light* Ambient();

    void OnEnabled() override;
    void OnDisabled() override;

private:
    BOOST_DESCRIBE_NESTED_ENUM(Kind, Directional, Point, Ambient)
    BOOST_DESCRIBE_CLASS(Light, (Component), (kind, color, intensity, range, shadows, below, edge), (), ())
};

} // namespace engine
