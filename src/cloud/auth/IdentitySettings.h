#pragma once

#include "backend/IdentityProvider.h"

#include <map>
#include <string>

namespace cloud {

/// The outside identity providers of this deployment, by their ids. One that isn't configured lets nobody in.
std::map<std::string, backend::IdentityProvider> IdentitySettings();

} // namespace cloud
