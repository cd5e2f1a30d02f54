#pragma once

#include "engine/scene/Object.h"

namespace games::planes {

/// Endless ground made of tiles. A ComponentMover on this object moves the ground to the left. This component keeps
/// moving the leftmost tile to the right end.
class LoopGround : public engine::Component {
public:
    std::vector<engine::Ref<engine::Object>> groundItems; ///< from left to right
    float offset = 600; ///< distance between the centres of adjacent tiles
    /// The larger this value, the later the leftmost tile is moved to the right end. If the value is 1, the tile is
    /// moved when its centre reaches x = 0. Increase the value if tiles are moved while they are still visible.
    float itemMovePercent = 0.6f;

    void OnStarted() override;
    void OnLateFrame(float) override;

private:
    void ScheduleTileMove(size_t tile);

    size_t index = 0; ///< index of the leftmost tile, which moves next
    float nextX = 0; ///< the leftmost tile is moved when this object's x position falls below this value

    BOOST_DESCRIBE_CLASS(LoopGround, (Component), (groundItems, offset, itemMovePercent), (), ())
};

} // namespace games::planes
