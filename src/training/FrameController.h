#pragma once

#include "records/Frame.h"
#include "records/FrameDesc.h"

#include <atomic>
#include <cstdint>
#include <vector>

namespace training {

using records::Frame;

/// Controls the target frame (the range that the player's value must reach) during a session. A session consists of
/// stages. Each stage runs its sequence of phases one or more times. Each phase keeps its own target frame for some
/// time, then changes it gradually to that of the next phase. After the last stage, the first one starts again.
class FrameController {
public:
    explicit FrameController(std::vector<records::FrameStage> frameStages);

    // In these functions, `timeSek` is the game time in seconds.

    /// Returns the target frame at this time.
    Frame CalcFrame(double timeSek) const;
    /// Like CalcFrame(), but scales the target frame around its middle by FrameMultiplier() if this multiplier is
    /// enabled.
    Frame ReadFrame(double timeSek) const;

    bool FrameMultiplierEnabled() const { return frameMultiplierEnabled; }
    float FrameMultiplier() const { return frameMultiplier; }
    void SetFrameMultiplierEnabled(bool value) { frameMultiplierEnabled = value; }
    void SetFrameMultiplier(float value); ///< ignores values that aren't positive
    void ResetFrameMultiplier() { frameMultiplier = 1; }

    /// Makes CalcFrame() return `frame` from now on. Can be called on any thread.
    void SetFrame(Frame frame) { fixedFrame = frame; }

private:
    struct Stage {
        std::vector<records::FramePhase> phases;
        double durationPerRepeat; ///< in seconds; infinite if one of the phases never ends
        double totalDuration; ///< of all repetitions, in seconds
    };

    Frame ScheduledTargetFrame(double time) const;
    static Frame EndlessStageTargetFrame(const Stage& stage, double start, double time);

    std::vector<Stage> stages;
    std::atomic<Frame> fixedFrame = Frame{-1, -1};
    bool frameMultiplierEnabled = false;
    float frameMultiplier = 1;
};

} // namespace training
