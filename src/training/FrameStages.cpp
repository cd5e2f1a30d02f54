#include "training/FrameStages.h"

#include "engine/core/Format.h"
#include "engine/core/Log.h"

namespace training {

/// Gives the lower limit of the target frame three times as much weight as the upper one, because the player has to
/// raise the value above it.
static double Difficulty(const records::FramePhase& phase) {
    return phase.frameMin + (phase.frameMin + phase.frameMax) * 0.5;
}

static double AverageDifficulty(const std::vector<records::FrameStage>& stages) {
    double sum = 0;
    int count = 0;
    for (auto& stage : stages)
        for (auto& phase : stage.phases) {
            sum += Difficulty(phase);
            ++count;
        }
    return count ? sum / count : 0;
}

std::vector<records::FrameStage> GetFrameStages(std::vector<records::FrameStage> stages, const records::GameDesc& game,
                                                double difficultyMultiplier) {
    float change = game.frameStageChangeMultiplier, duration = game.frameStageDurationMultiplier;
    if (!(change > 0) && !(duration > 0) && !(difficultyMultiplier > 0))
        return stages;
    auto text = [](auto value) { return value > 0 ? engine::NumberText(value) : "no"; };
    engine::Log::Info(engine::Format("[DataProvider][GetFrameStages] override frame, stages change/duration/durInRange "
                                     "multiplier {0}/{1}/{2}",
                                     text(change), text(duration), text(difficultyMultiplier)));
    double average = AverageDifficulty(stages);
    for (auto& stage : stages)
        for (auto& phase : stage.phases) {
            if (duration > 0)
                phase.duration *= duration;
            if (change > 0)
                phase.changeTime *= change;
            if (difficultyMultiplier > 0 && Difficulty(phase) >= average)
                phase.duration *= difficultyMultiplier;
        }
    return stages;
}

} // namespace training
