#pragma once

#include "engine/scene/World.h"

namespace games::space {

/// The parent objects under which new ships, probes and hostile objects are placed in the scene.
class GalaxyHolder : public engine::Component {
public:
    engine::Ref<engine::Object> PlayersContainer, ProbeContainer;
    engine::Ref<engine::Object> HostilesContainer; ///< also contains asteroids and healers

private:
    BOOST_DESCRIBE_CLASS(GalaxyHolder, (Component), (PlayersContainer, ProbeContainer, HostilesContainer), (), ())
};

} // namespace games::space
