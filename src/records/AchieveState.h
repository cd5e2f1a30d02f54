#pragma once

#include <algorithm>
#include <cstdint>

namespace records {

/// Progress of an achievement while a game is running.
struct AchieveState {
    int32_t Id = 0;
    double Progress = 0; ///< total progress, or only this session's if the achievement must be earned in one session
    int32_t MaxCount = 0; ///< maximum number of completions; 0 or less: no limit
    bool Updated = false; ///< true if the game has changed the progress
    int32_t Points = 0;
    int32_t ProgressMax = 0; ///< progress needed to complete the achievement once

    bool isUpdated() const { return Updated; }

    void AddProgress(double incCnt) { RaiseProgressTo(Progress + incCnt); }
    /// Raises the progress to `setCnt`, but never lowers it.
    void SetProgress(double setCnt) { RaiseProgressTo(setCnt); }

private:
    void RaiseProgressTo(double progress) {
        if (MaxCount > 0 && ProgressMax > 0)
            progress = std::min(progress, double(MaxCount) * ProgressMax);
        if (progress <= Progress)
            return;
        Progress = progress;
        Updated = true;
    }
};

} // namespace records
