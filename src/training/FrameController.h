#pragma once

#include "records/Frame.h"
#include "records/FrameDesc.h"

#include <atomic>
#include <cstdint>
#include <vector>

namespace training {

using records::Frame;

/// Moves the target frame through its programme: each phase holds a frame, then changes it gradually to the next one.
/// Stages repeat, and the whole programme loops.
class FrameController {
public:
    explicit FrameController(std::vector<records::FrameStage> frameStages);

    // `timeSek` is the game time in seconds.

    Frame CalcFrame(double timeSek) const;
    /// Returns the frame, scaled around its middle if the multiplier is enabled.
    Frame ReadFrame(double timeSek) const;

    bool FrameMultiplierEnabled() const { return frameMultiplierEnabled; }
    float FrameMultiplier() const { return frameMultiplier; }
    void SetFrameMultiplierEnabled(bool value) { frameMultiplierEnabled = value; }
    void SetFrameMultiplier(float value); ///< ignores values of 0 or less
    void ResetFrameMultiplier() { frameMultiplier = 1; }

    /// Replaces the programme by this frame from now on. Any thread.
    void SetFrame(Frame frame) { pinned = frame; }

private:
    struct Stage {
        std::vector<records::FramePhase> phases;
        double onePass; ///< seconds of all phases; infinite if one of them never ends
        double total; ///< seconds with all repetitions
    };

    Frame ProgrammeFrame(double time) const;
    static Frame EndlessStageFrame(const Stage& stage, double start, double time);

    std::vector<Stage> stages;
    std::atomic<Frame> pinned = Frame{-1, -1};
    bool frameMultiplierEnabled = false;
    float frameMultiplier = 1;
};

} // namespace training
