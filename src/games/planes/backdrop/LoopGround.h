#pragma once

#include "engine/scene/Object.h"

namespace games::planes {

/// Endless ground made of tiles. A tile that has passed moves from the left end to the right end. A ComponentMover on
/// this object moves all tiles.
class LoopGround : public engine::Component {
public:
    std::vector<engine::Ref<engine::Object>> groundItems; ///< from left to right
    float offset = 600; ///< distance between tiles
    float itemMovePercent = 0.6f; ///< the first tile moves when the second has covered this fraction of its way to x 0

    void OnStarted() override;
    void OnLateFrame(float) override;

private:
    void SetNext(size_t tile);

    size_t index = 0; ///< index of the leftmost tile, which moves next
    float nextX = 0; ///< x of this object at which the leftmost tile moves

    BOOST_DESCRIBE_CLASS(LoopGround, (Component), (groundItems, offset, itemMovePercent), (), ())
};

} // namespace games::planes
