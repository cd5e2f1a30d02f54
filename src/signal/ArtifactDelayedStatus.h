#pragma once

#include <cstdint>
#include <functional>

namespace signals {

/// Tracks whether the signal has artifacts. The status turns on with the first artifact. It turns off after two delays
/// in a row without an artifact. During the second delay, data may be collected again. Not thread-safe.
class ArtifactDelayedStatus {
public:
    ArtifactDelayedStatus(int64_t statusDisableDelayMs, int64_t statusDisableDelayDataCollectMs)
        : statusDisableDelayMs(statusDisableDelayMs), statusDisableDelayDataCollectMs(statusDisableDelayDataCollectMs) {
    }

    /// Called when an artifact begins, because the data collected just before it may already be disturbed.
    std::function<void()> OnProcessLastDataReplace;

    /// Updates the status with the latest detection, and returns the new status.
    bool Process(bool isArtifactActive);
    void Reset();

    /// Ignores new artifacts until AllowArtifactEnabling().
    void DenyArtifactEnabling() { allowsEnabling = false; }
    void AllowArtifactEnabling() { allowsEnabling = true; }
    /// Restart the delays after which the status turns off: DenyArtifactDisabling() now, AllowArtifactDisabling() with
    /// the next update.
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
    int64_t collectTime = 0; ///< start of the second delay, in the time of engine::Clock
    int64_t disableTime = 0;
};

} // namespace signals
