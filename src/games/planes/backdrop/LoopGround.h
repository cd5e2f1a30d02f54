#pragma once

#include "engine/scene/Object.h"

namespace games::planes {

/// Endless ground: a tile that has passed on the left moves to the right end. A mover on this object moves all tiles.
class LoopGround : public engine::Component {
public:
    std::vector<engine::Ref<engine::Object>> groundItems; ///< from left to right
    float offset = 600; ///< distance between tiles
    float itemMovePercent = 0.6f; ///< fraction of the distance to the next tile after which a tile moves

    void OnStarted() override;
    void OnLateFrame(float) override;

private:
    void SetNext(size_t tile);

    size_t index = 0; ///< the tile that moves next
    float nextX = 0; ///< x of this object at which that tile moves

    BOOST_DESCRIBE_CLASS(LoopGround, (Component), (groundItems, offset, itemMovePercent), (), ())
};

} // namespace games::planes
