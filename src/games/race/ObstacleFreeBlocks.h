#pragma once

#include "games/race/BaseBlock.h"

namespace games::race {

/// A block of the road with a crossing or a bridge. It looks the same each time it is reused.
template <BlockState Kind>
class ObstacleFreeBlock : public BaseBlock {
public:
    void Prepare(bool instantDisplay) override {
        BaseBlock::Prepare(instantDisplay);
        State = Kind;
    }
    void Refresh(int, Obstacle*) override {}
};

class CrossBlock : public ObstacleFreeBlock<BlockState::Cross> {
    BOOST_DESCRIBE_CLASS(CrossBlock, (BaseBlock), (), (), ())
};

class BridgeBlock : public ObstacleFreeBlock<BlockState::Bridge> {
    BOOST_DESCRIBE_CLASS(BridgeBlock, (BaseBlock), (), (), ())
};

} // namespace games::race
