#pragma once

#include <boost/describe.hpp>

#include <cstdint>
#include <string>
#include <vector>

namespace records {

/// A phase in which the target frame (the range that the player's value must reach) keeps the limits `frameMin` and
/// `frameMax` for `duration` seconds. Then the limits change gradually to those of the next phase, within `changeTime`
/// seconds. If `duration` is 0 or negative, the phase never ends.
struct FramePhase {
    uint32_t id = 0;
    double duration = 0;
    double changeTime = 0;
    double frameMax = 0;
    double frameMin = 0;
};
BOOST_DESCRIBE_STRUCT(FramePhase, (), (id, duration, changeTime, frameMax, frameMin))

/// A sequence of phases. It runs `repeatCount` times, or endlessly if `repeatCount` is negative.
struct FrameStage {
    uint32_t id = 0;
    int32_t repeatCount = 1;
    std::vector<FramePhase> phases;
};
BOOST_DESCRIBE_STRUCT(FrameStage, (), (id, repeatCount, phases))

/// Defines how the target frame, the range that the player's value must reach, changes during a session.
struct FrameDesc {
    uint32_t id = 0;
    std::vector<FrameStage> stages;
};
BOOST_DESCRIBE_STRUCT(FrameDesc, (), (id, stages))

/// Contents of the file "frame_desc.json".
struct FrameDescArray {
    std::vector<FrameDesc> frameDescs;
};
BOOST_DESCRIBE_STRUCT(FrameDescArray, (), (frameDescs))

} // namespace records
