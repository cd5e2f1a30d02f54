#pragma once

#include "engine/scene/Object.h"

namespace game_host {

/// Drives the scheduler, once a frame. It lives as long as its object.
class CoroutineTimeProvider : public engine::Component {
public:
    /// On a new object below the parent.
    static CoroutineTimeProvider& CreateWithGO(engine::Object& parent);

    engine::Event<float> OnUpdate; ///< seconds since the frame before; what it throws is only logged

    void OnFrame(float seconds) override;

private:
    BOOST_DESCRIBE_CLASS(CoroutineTimeProvider, (Component), (), (), ())
};

} // namespace game_host
