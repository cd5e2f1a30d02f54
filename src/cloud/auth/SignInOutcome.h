#pragma once

namespace cloud {

/// Loads the application's data for the new user, then raises AuthCompleted or AuthFailed.
void LoadAppDataAfterSignIn();
void AnnounceAuthCompleted();
void AnnounceAuthFailed();

} // namespace cloud
