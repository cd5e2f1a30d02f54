#pragma once

#include "engine/scene/Object.h"

namespace game_host {

/// Raises OnUpdate every rendered frame. CoroutineManager handles this event and runs the game's coroutines.
class CoroutineTimeProvider : public engine::Component {
public:
    /// Adds the component to a new child of `parent`.
    static CoroutineTimeProvider& CreateWithGO(engine::Object& parent);

    engine::Event<float> OnUpdate; ///< raised with the seconds since the last frame; exceptions of handlers are logged

    void OnFrame(float seconds) override;

private:
    BOOST_DESCRIBE_CLASS(CoroutineTimeProvider, (Component), (), (), ())
};

} // namespace game_host
