#pragma once

#include "engine/scene/Object.h"

namespace games::planes {

/// Ground without an end: the tile that has gone by on the left comes again on the right. A mover carries them all.
class LoopGround : public engine::Component {
public:
    std::vector<engine::Ref<engine::Object>> groundItems; ///< from left to right
    float offset = 600; ///< from one tile to the next
    float itemMovePercent = 0.6f; ///< how much of the way to the next tile has gone by when one moves

    void OnStarted() override;
    void OnLateFrame(float) override;

private:
    void SetNext(size_t tile);

    size_t index = 0; ///< moves next
    float nextX = 0; ///< when the ground has come this far

    BOOST_DESCRIBE_CLASS(LoopGround, (Component), (groundItems, offset, itemMovePercent), (), ())
};

} // namespace games::planes
