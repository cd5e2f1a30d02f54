#pragma once

#include "records/Frame.h"
#include "records/FrameDesc.h"

#include <atomic>
#include <cstdint>
#include <vector>

namespace training {

using records::Frame;

/// Moves the target frame through its programme: phases hold a frame, then glide to the next one; stages repeat, and
/// the whole loops.
class FrameController {
public:
    explicit FrameController(std::vector<records::FrameStage> frameStages);

    // At a time of the game in seconds.

    Frame CalcFrame(double timeSek) const;
    /// As wide as the multiplier makes it, around the same middle.
    Frame ReadFrame(double timeSek) const;

    bool FrameMultiplierEnabled() const { return frameMultiplierEnabled; }
    float FrameMultiplier() const { return frameMultiplier; }
    void SetFrameMultiplierEnabled(bool value) { frameMultiplierEnabled = value; }
    void SetFrameMultiplier(float value); ///< only above 0
    void ResetFrameMultiplier() { frameMultiplier = 1; }

    /// Shows this frame from now on instead of the programme. From any thread.
    void SetFrame(Frame frame) { pinned = frame; }

private:
    struct Stage {
        std::vector<records::FramePhase> phases;
        double onePass; ///< seconds of all phases; infinite with one that never ends
        double total; ///< with its repetitions
    };

    Frame ProgrammeFrame(double time) const;
    static Frame EndlessStageFrame(const Stage& stage, double start, double time);

    std::vector<Stage> stages;
    std::atomic<Frame> pinned = Frame{-1, -1};
    bool frameMultiplierEnabled = false;
    float frameMultiplier = 1;
};

} // namespace training
