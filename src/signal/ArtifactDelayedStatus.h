#pragma once

#include <cstdint>
#include <functional>

namespace signals {

/// Tracks whether the signal has artifacts. The status becomes active with the first artifact. After the last artifact,
/// it stays active for two consecutive delays. During the second one, samples may already be collected again. Not
/// thread-safe.
class ArtifactDelayedStatus {
public:
    ArtifactDelayedStatus(int64_t statusDisableDelayMs, int64_t statusDisableDelayDataCollectMs)
        : statusDisableDelayMs(statusDisableDelayMs), statusDisableDelayDataCollectMs(statusDisableDelayDataCollectMs) {
    }

    /// Called when an artifact begins, so that the handler can replace the latest data, which may already be disturbed.
    std::function<void()> OnProcessLastDataReplace;

    /// Updates the status, and returns it. `isArtifactActive` is true if the latest samples contain an artifact.
    bool Process(bool isArtifactActive);
    void Reset();

    /// Ignores new artifacts until AllowArtifactEnabling() or Reset() is called.
    void DenyArtifactEnabling() { allowsEnabling = false; }
    void AllowArtifactEnabling() { allowsEnabling = true; }
    /// Restarts both delays. An active status then stays active at least until they have passed.
    void DenyArtifactDisabling();
    /// Cancels the delays, but doesn't change the status. If the status is active, the next Process() call without an
    /// artifact starts the delays again.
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
    int64_t collectTime = 0; ///< engine::Clock time at which the second delay starts, in nanoseconds
    int64_t disableTime = 0;
};

} // namespace signals
