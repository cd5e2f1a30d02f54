#pragma once

#include <cstdint>
#include <functional>

namespace signals {

/// Tracks whether the signal has artifacts. The status becomes active with the first artifact. After the last artifact,
/// it stays active for two consecutive delays: statusDisableDelayDataCollectMs, then statusDisableDelayMs. During the
/// second delay, samples may already be collected again. Not thread-safe.
class ArtifactDelayedStatus {
public:
    ArtifactDelayedStatus(int64_t statusDisableDelayMs, int64_t statusDisableDelayDataCollectMs)
        : statusDisableDelayMs(statusDisableDelayMs), statusDisableDelayDataCollectMs(statusDisableDelayDataCollectMs) {
    }

    /// Called when an artifact begins, so that the handler can replace the latest data, which may already be distorted.
    /// If another artifact begins during the delays, every Process() call calls the handler until that artifact ends.
    std::function<void()> OnProcessLastDataReplace;

    /// Updates the status, and returns it. `isArtifactActive` is true if the latest samples contain an artifact.
    bool Process(bool isArtifactActive);
    void Reset();

    /// Prevents the artifact status from becoming active until AllowArtifactEnabling() or Reset() is called. Has no
    /// effect if the status is already active.
    void DenyArtifactEnabling() { isArtifactEnablingAllowed = false; }
    void AllowArtifactEnabling() { isArtifactEnablingAllowed = true; }
    /// Restarts both delays before the artifact status becomes inactive.
    void DenyArtifactDisabling();
    /// Cancels both delays, but doesn't change the artifact status. If the status is active, the next Process() call
    /// without an artifact starts the delays again.
    void AllowArtifactDisabling();

    bool LastIsActive() const { return isActive; }
    /// Returns true during the second delay after an artifact. Samples can then be collected again, although Process()
    /// and LastIsActive() still report the artifact.
    bool LastCanCollectDataForDelay() const { return canCollectDuringDelay; }

private:
    bool DelayProcess(bool isArtifact);
    void InvokeArtifactLastDataReplace() const;

    const int64_t statusDisableDelayMs;
    const int64_t statusDisableDelayDataCollectMs;
    bool isActive = false;
    bool canCollectDuringDelay = false;
    bool isCountingDown = false;
    bool isArtifactEnablingAllowed = true;
    int64_t collectAgainAt = 0; ///< engine::Clock time from which samples may be collected again, in nanoseconds
    int64_t disableAt = 0; ///< engine::Clock time at which the status becomes inactive, in nanoseconds
};

} // namespace signals
