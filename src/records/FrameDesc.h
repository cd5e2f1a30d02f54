#pragma once

#include <boost/describe.hpp>

#include <cstdint>
#include <string>
#include <vector>

namespace records {

/// One move of the frame to new limits. Times are seconds.
struct FramePhase {
    uint32_t id = 0;
    double duration = 0;
    double changeTime = 0; ///< how long the frame takes to reach the limits
    double frameMax = 0;
    double frameMin = 0;
};
BOOST_DESCRIBE_STRUCT(FramePhase, (), (id, duration, changeTime, frameMax, frameMin))

/// Phases that repeat together.
struct FrameStage {
    uint32_t id = 0;
    int32_t repeatCount = 1;
    std::vector<FramePhase> phases;
};
BOOST_DESCRIBE_STRUCT(FrameStage, (), (id, repeatCount, phases))

/// A programme by which the frame moves during a session.
struct FrameDesc {
    uint32_t id = 0;
    std::vector<FrameStage> stages;
};
BOOST_DESCRIBE_STRUCT(FrameDesc, (), (id, stages))

/// The file "frame_desc.json".
struct FrameDescArray {
    std::vector<FrameDesc> frameDescs;
};
BOOST_DESCRIBE_STRUCT(FrameDescArray, (), (frameDescs))

} // namespace records
