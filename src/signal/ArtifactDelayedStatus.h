#pragma once

#include <cstdint>
#include <functional>

namespace signals {

/// Whether the signal is disturbed. On with the first artifact; off again only when there has been none for a while:
/// first the time in which the signal settles, then a time in which it may already be collected. One thread at a time.
class ArtifactDelayedStatus {
public:
    ArtifactDelayedStatus(int64_t statusDisableDelayMs, int64_t statusDisableDelayDataCollectMs)
        : statusDisableDelayMs(statusDisableDelayMs), statusDisableDelayDataCollectMs(statusDisableDelayDataCollectMs) {
    }

    /// What was collected last came just before an artifact.
    std::function<void()> OnProcessLastDataReplace;

    /// The status after this report.
    bool Process(bool isArtifactActive);
    void Reset();

    /// Artifacts don't count until they are allowed again.
    void DenyArtifactEnabling() { allowsEnabling = false; }
    void AllowArtifactEnabling() { allowsEnabling = true; }
    /// The time without artifacts begins anew: now, or with the next report.
    void DenyArtifactDisabling();
    void AllowArtifactDisabling();

    bool LastIsActive() const { return isActive; }
    bool LastCanCollectDataForDelay() const { return canCollectForDelay; }

private:
    bool DelayProcess(bool isArtifact);
    void InvokeArtifactLastDataReplace() const;

    const int64_t statusDisableDelayMs;
    const int64_t statusDisableDelayDataCollectMs;
    bool isActive = false;
    bool canCollectForDelay = false;
    bool isCountingDown = false;
    bool allowsEnabling = true;
    int64_t collectTime = 0; ///< on the clock that nobody sets
    int64_t disableTime = 0;
};

} // namespace signals
