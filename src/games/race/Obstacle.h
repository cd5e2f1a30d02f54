#pragma once

#include "engine/physics/Rigidbody.h"
#include "games/race/RoadLine.h"

namespace games::race {

/// Stands on one of the lanes. The cars drive round it; one that touches it pushes it away.
class Obstacle : public engine::Component {
public:
    RoadLine RoadPosition = RoadLine::EdgeLeft;

    void Reset(); ///< upright and at rest, at the scene's origin

    void OnCreated() override { rigidBody = Get<engine::Rigidbody>(); }
    void OnFrame(float) override; ///< never below the ground

private:
    engine::Ref<engine::Rigidbody> rigidBody;

    BOOST_DESCRIBE_CLASS(Obstacle, (Component), (RoadPosition), (), ())
};

} // namespace games::race
