#pragma once

#include "games/space/battle/ApproachingObject.h"
#include "games/space/models/ThingModels.h"

namespace games::space {

/// A repair item that drifts along the lane of its target ship, and repairs a player's ship that it collides with. Any
/// collision removes it, except with bullets and shields.
class Healer : public ApproachingObject<ModelHealer>, public framework::core::IAidable {
public:
    engine::Ref<engine::Object> aidEffectTemplate; ///< effect that appears when the item repairs a ship

    int Aid() const override { return aid; }

    void OnCreated() override;
    void OnFrame(float) override { StopIfOffscreen(); }
    void OnTriggerEnter(engine::Collider& other) override;

private:
    int aid = 0;

    BOOST_DESCRIBE_CLASS(Healer, (ApproachingObject<ModelHealer>), (aidEffectTemplate), (), ())
};

} // namespace games::space
