#include "cloud/auth/SignInOutcome.h"

#include "cloud/auth/IAppDataLoader.h"
#include "framework/ApplicationSignals.h"

namespace cloud {

using framework::ApplicationSignals;

void AnnounceAuthCompleted() {
    engine::Post([] { ApplicationSignals::Instance().AuthCompleted.Raise(); });
}

void AnnounceAuthFailed() {
    engine::Post([] { ApplicationSignals::Instance().AuthFailed.Raise(); });
}

void LoadAppDataAfterSignIn() {
    if (auto* loader = IAppDataLoader::Current)
        loader->LoadAppData(AnnounceAuthCompleted, AnnounceAuthFailed);
    else
        AnnounceAuthFailed();
}

} // namespace cloud
