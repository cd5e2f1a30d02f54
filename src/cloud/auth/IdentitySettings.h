#pragma once

#include "backend/identity_providers/IdentityProvider.h"

#include <map>
#include <string>

namespace cloud {

/// Returns the external identity providers from the application's settings, by id. Signing in with a provider fails if
/// it isn't configured.
std::map<std::string, backend::IdentityProvider> IdentitySettings();

} // namespace cloud
