#pragma once

namespace cloud {

/// Loads the application's data for who has just signed in, and then announces the outcome to the whole application.
void LoadAppDataAfterSignIn();
void AnnounceAuthCompleted();
void AnnounceAuthFailed();

} // namespace cloud
