#pragma once

#include "backend/IdentityProvider.h"

#include <map>
#include <string>

namespace cloud {

/// Returns this deployment's external identity providers by id. Sign-ins fail for those that aren't configured.
std::map<std::string, backend::IdentityProvider> IdentitySettings();

} // namespace cloud
