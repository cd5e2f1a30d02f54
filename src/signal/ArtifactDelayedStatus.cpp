#include "signal/ArtifactDelayedStatus.h"

#include "engine/core/Clock.h"

namespace signals {

using engine::Clock;

static constexpr int64_t millisecond = Clock::second / 1000;

bool ArtifactDelayedStatus::Process(bool isArtifactActive) {
    if (DelayProcess(isArtifactActive)) {
        AllowArtifactDisabling();
        AllowArtifactEnabling();
        isActive = isArtifactActive;
    }
    return isActive;
}

void ArtifactDelayedStatus::Reset() {
    isActive = false;
    AllowArtifactDisabling();
    AllowArtifactEnabling();
}

/// Returns true if the status must now change to `isArtifact`.
bool ArtifactDelayedStatus::DelayProcess(bool isArtifact) {
    if (isArtifact) {
        if (!isActive && !isArtifactEnablingAllowed)
            return false;
        if (isCountingDown)
            DenyArtifactDisabling();
        if (isCountingDown || !isActive)
            InvokeArtifactLastDataReplace();
        return !isActive;
    }
    if (!isActive)
        return false;
    if (!isCountingDown) {
        DenyArtifactDisabling();
        return false;
    }
    auto now = Clock::Get().Now();
    canCollectDuringDelay = now >= collectAgainAt && now < disableAt;
    return now >= disableAt;
}

void ArtifactDelayedStatus::DenyArtifactDisabling() {
    isCountingDown = true;
    canCollectDuringDelay = false;
    collectAgainAt = Clock::Get().Now() + statusDisableDelayDataCollectMs * millisecond;
    disableAt = collectAgainAt + statusDisableDelayMs * millisecond;
}

void ArtifactDelayedStatus::AllowArtifactDisabling() {
    isCountingDown = canCollectDuringDelay = false;
}

void ArtifactDelayedStatus::InvokeArtifactLastDataReplace() const {
    if (OnProcessLastDataReplace)
        OnProcessLastDataReplace();
}

} // namespace signals
