#pragma once

namespace cloud {

/// Registers the login screens' components for scene files.
void RegisterLogin();

} // namespace cloud
