#pragma once

#include "records/Frame.h"
#include "records/FrameDesc.h"

#include <atomic>
#include <cstdint>
#include <vector>

namespace training {

using records::Frame;

/// Moves the target frame during a session. Each stage is a list of phases, and can repeat. Each phase holds a frame,
/// then changes it gradually to the next phase's frame. After the last stage, the first one starts again.
class FrameController {
public:
    explicit FrameController(std::vector<records::FrameStage> frameStages);

    // In these functions, `timeSek` is the game time in seconds.

    Frame CalcFrame(double timeSek) const;
    /// Returns the target frame at this time. If the multiplier is enabled, scales the frame around its middle.
    Frame ReadFrame(double timeSek) const;

    bool FrameMultiplierEnabled() const { return frameMultiplierEnabled; }
    float FrameMultiplier() const { return frameMultiplier; }
    void SetFrameMultiplierEnabled(bool value) { frameMultiplierEnabled = value; }
    void SetFrameMultiplier(float value); ///< ignores values that aren't positive
    void ResetFrameMultiplier() { frameMultiplier = 1; }

    /// Replaces the stages with this fixed target frame from now on. Can be called on any thread.
    void SetFrame(Frame frame) { pinned = frame; }

private:
    struct Stage {
        std::vector<records::FramePhase> phases;
        double onePass; ///< seconds for all phases; infinite if one of them never ends
        double total; ///< seconds for all repetitions
    };

    Frame ProgrammeFrame(double time) const;
    static Frame EndlessStageFrame(const Stage& stage, double start, double time);

    std::vector<Stage> stages;
    std::atomic<Frame> pinned = Frame{-1, -1};
    bool frameMultiplierEnabled = false;
    float frameMultiplier = 1;
};

} // namespace training
