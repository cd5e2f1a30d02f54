#pragma once

#include "games/space/battle/Battle.h"
#include "games/space/battle/PlayerSpaceship.h"

namespace games::space {

/// Base class of objects that come from the right, along the lane of their target ship. They are inactive before Play()
/// and after Stop().
template <class TModel>
class ApproachingObject : public framework::core::Entity<TModel>,
                          public framework::core::IPoolable,
                          public framework::core::IPlayable {
public:
    void SetTarget(PlayerSpaceship& ship) { ///< also moves this object to the ship's lane
        target = &ship;
        UpdatePosition();
    }
    virtual void UpdatePosition() {
        this->GetTransform().SetPosition({SpawnX(), target->GetTransform().Position().y, 0});
    }
    void Play() override {
        InUse = true;
        this->GetObject().SetActive(true);
    }
    void Stop() override {
        InUse = false;
        target = nullptr;
        this->GetObject().SetActive(false);
    }

protected:
    void StopIfOffscreen() {
        if (this->GetTransform().Position().x < DespawnX())
            Stop();
    }

    engine::Ref<PlayerSpaceship> target;

private:
    BOOST_DESCRIBE_CLASS(ApproachingObject, (framework::core::Entity<TModel>), (), (), ())
};

} // namespace games::space
