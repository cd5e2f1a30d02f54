#pragma once

#include "engine/physics/Rigidbody.h"
#include "games/race/RoadLine.h"

namespace games::race {

/// An obstacle in one of the lanes. The cars steer around it; a car that hits it pushes it away.
class Obstacle : public engine::Component {
public:
    RoadLine RoadPosition = RoadLine::EdgeLeft;

    void Reset(); ///< stops the obstacle, and puts it upright at the scene's origin

    void OnCreated() override { rigidBody = Get<engine::Rigidbody>(); }
    void OnFrame(float) override; ///< keeps the obstacle above the ground

private:
    engine::Ref<engine::Rigidbody> rigidBody;

    BOOST_DESCRIBE_CLASS(Obstacle, (Component), (RoadPosition), (), ())
};

} // namespace games::race
