#pragma once

#include "engine/scene/Object.h"
#include "framework/core/ComponentMover.h"
#include "framework/core/GameInterfaces.h"

namespace games::planes {

/// A piece of scenery that moves past the player. Play() shows it and starts its movement. After it has moved far to
/// the left, it hides itself.
class Landscape : public engine::Component, public framework::core::IPoolable, public framework::core::IPlayable {
public:
    engine::Ref<framework::core::ComponentMover> mover;

    void Play() override {
        InUse = true;
        GetObject().SetActive(true);
        if (mover)
            mover->Play();
    }
    void Stop() override {
        InUse = false;
        if (mover)
            mover->Stop();
        GetObject().SetActive(false);
        OnStateChanged();
    }
    void OnFrame(float) override {
        if (GetTransform().Position().x < -8000)
            Stop();
    }

private:
    BOOST_DESCRIBE_CLASS(Landscape, (Component), (mover), (), ())
};

} // namespace games::planes
