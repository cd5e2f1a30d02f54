#pragma once

#include <algorithm>
#include <cstdint>

namespace records {

/// An achievement as the running game sees it.
struct AchieveState {
    int32_t Id = 0;
    double Progress = 0;
    int32_t MaxCount = 0; ///< how often it can be completed; 0 or less: any number of times
    bool Updated = false; ///< the game changed the progress
    int32_t Points = 0;
    int32_t ProgressMax = 0; ///< progress that completes it once

    bool isUpdated() const { return Updated; }

    void AddProgress(double incCnt) {
        if (incCnt <= 0)
            return;
        const double next = IsLimited() ? std::min(Progress + incCnt, double(ProgressMax)) : Progress + incCnt;
        if (!IsLimited() || next != Progress)
            Take(next);
    }

    void SetProgress(double setCnt) {
        if (setCnt <= 0)
            return;
        const double next = IsLimited() ? std::min(setCnt, double(ProgressMax)) : setCnt;
        if (!IsLimited() || Progress < next)
            Take(next);
    }

private:
    bool IsLimited() const { return MaxCount > 0 && ProgressMax > 0; }

    void Take(double progress) {
        Progress = progress;
        Updated = true;
    }
};

} // namespace records
