#pragma once

#include "game_host/core/GameComponent.h"

namespace game_host {

/// Where a person sees and hears how near they are. One in each game's scene; what follows it is bound to it in the
/// scene: MirrorLight, MirrorColor, MirrorVolume, MirrorParticles and others.
class Mirror : public GameComponent {
public:
    static constexpr float reach = 25; ///< points outside the frame at which nothing is left of the closeness
    static constexpr float riseTime = 30; ///< seconds in the frame until all flows
    static constexpr float fallTime = 15; ///< and outside, until nothing does
    static constexpr float journeyTime = 200; ///< seconds in the frame, taken together, until the journey's end

    float Closeness() const { return closeness; } ///< 1 in the frame, and evenly less the farther away
    float Flow() const { return flow; } ///< grows with the time in the frame: what was held stays for a while
    float Journey() const { return journey; } ///< grows with all time in the frame, and is never lost

    /// The one in the scene that shows, or none.
    static Mirror* Find() { return current; }
    /// A game that has begun is paused: what passes by stands still with it.
    static bool IsHeld() { return current && current->held; }

    void OnEnabled() override { current = this; }
    void OnGameFrame(float seconds) override;

private:
    void Follow(float seconds);

    static inline engine::Ref<Mirror> current;

    float closeness = 0;
    float flow = 0;
    float journey = 0;
    bool held = false;

    BOOST_DESCRIBE_CLASS(Mirror, (GameComponent), (), (), ())
};

} // namespace game_host
