#pragma once

namespace cloud {

/// Loads the application's data for the user who has just signed in, then raises AuthCompleted or AuthFailed.
void LoadAppDataAfterSignIn();
void AnnounceAuthCompleted();
void AnnounceAuthFailed();

} // namespace cloud
