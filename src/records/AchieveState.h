#pragma once

#include <algorithm>
#include <cstdint>

namespace records {

/// An achievement as the running game sees it.
struct AchieveState {
    int32_t Id = 0;
    double Progress = 0; ///< in total; for achievements that must be earned in a single session, only in this one
    int32_t MaxCount = 0; ///< maximum number of completions; 0 or less: no limit
    bool Updated = false; ///< the game changed the progress
    int32_t Points = 0;
    int32_t ProgressMax = 0; ///< progress for one completion

    bool isUpdated() const { return Updated; }

    void AddProgress(double incCnt) { RaiseTo(Progress + incCnt); }
    /// Never lowers the progress.
    void SetProgress(double setCnt) { RaiseTo(setCnt); }

private:
    void RaiseTo(double progress) {
        if (MaxCount > 0 && ProgressMax > 0)
            progress = std::min(progress, double(MaxCount) * ProgressMax);
        if (progress <= Progress)
            return;
        Progress = progress;
        Updated = true;
    }
};

} // namespace records
