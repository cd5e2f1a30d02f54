#pragma once

#include <algorithm>
#include <cstdint>

namespace records {

/// An achievement as the running game sees it.
struct AchieveState {
    int32_t Id = 0;
    double Progress = 0; ///< in this game alone, where one game must be enough
    int32_t MaxCount = 0; ///< how often it can be completed; 0 or less: any number of times
    bool Updated = false; ///< the game changed the progress
    int32_t Points = 0;
    int32_t ProgressMax = 0; ///< progress that completes it once

    bool isUpdated() const { return Updated; }

    void AddProgress(double incCnt) { RaiseTo(Progress + incCnt); }
    /// What was reached stays reached: less changes nothing.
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
