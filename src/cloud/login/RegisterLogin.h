#pragma once

namespace cloud {

/// Registers the components of the login screens, so that scene files can use them.
void RegisterLogin();

} // namespace cloud
